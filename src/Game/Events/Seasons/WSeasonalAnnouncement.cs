/*
 * Shows one window with three faces, chosen by the clock: season coming, open or over. Build makes
 * the parts for all of them and picks the first face through UpdateCooldown, which then runs each
 * second and calls Show when the face changes. The garlands load on their own and may arrive after
 * the window is open, so both HangGarlands and Show can let them drop. OnButton only notes what
 * was pressed; OnWindowClosed decides where the player goes.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Parlour.Game.Decor;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>Tells of the season's room: that it comes, that it stands in the garden, or that it is gone. It changes while it is open.</summary>
public sealed class WSeasonalAnnouncement : WindowBase
{
    const int Room = 12;
    const float Slides = .25f, Drop = 60;

    /// <summary>Which of its three faces it shows.</summary>
    enum Face { None, Before, Open, Over }

    /// <summary>
    /// Entries stay null until the room's pictures have loaded, and for good if the garland is not
    /// found, so users check for null.
    /// </summary>
    readonly SceneObject[] garlands = new SceneObject[2];
    Ui panel;
    Label time = null!;
    SceneObject timePill = null!, closeButton = null!, dusk = null!, owner = null!, tag = null!;
    Button go = null!, ok = null!;
    string pressed = "";
    /// <summary>
    /// None until UpdateCooldown first runs in Build; Show uses that to tell the first face from a
    /// later change.
    /// </summary>
    Face face;

    static Season Season => Season.Instance;

    public static void Register(GameApp app) => Register<WSeasonalAnnouncement>(app, "Decor/WSeasonalAnnouncement", (w, ui) => w.Build(ui), "rooms");

    void Build(Ui ui)
    {
        // The room needs its row in the client data, as name and pictures are taken from it
        // without a check.
        var row = ClientRoomData.Instance.Find(Room)!;
        panel = ui.Panel("Panel", 250, 92, 1420, 830, "window_gold");
        var frame = panel.Box("Picture", 276, 116, 1368, 766);
        frame.Object.Add<ClipArea>(c => c.Shape = RoundedShape.Get(684, 383, 25));
        frame.Picture($"client_bg_{Room}", 960, 882 - 389, 1384);
        var night = frame.Stretched("well_dark", 200, 60, 1520, 900);
        night.Color = ((Color)"#281A48").WithAlpha(.48f);
        dusk = night.Object;
        var client = frame.Picture(row.ClientSprite, 600, 966 - 340, 0, 680);
        client.KeepAspect = true;
        owner = client.Object;
        tag = panel.Backed("Name", "name_tag_left", 460, 856, 280, 80).Object;
        panel.On(tag).Text(Phrases.Of(row.ClientName, row.ClientName), 600, 895, Theme.OnButton(40, Theme.Coral), width: 230).MinSize = 18;
        time = panel.Backed("Time", "pill_time", 775, 136, 370, 68).Text("", 960, 171, new(30, Color.White), width: 330);
        time.MinSize = 14;
        timePill = time.Object.Parent!;
        panel.Ribbon(row.Name, Theme.Coral, 700, 56);
        closeButton = panel.PictureButton("close", "btn_close", 1644, 112, 90).Object;
        go = panel.BigButton("go", Phrases.Of("ui_go", "Let’s go"), 960, 916, width: 430, height: 125);
        ok = panel.BigButton("ok", Phrases.Of("ok", "OK"), 960, 916, width: 430, height: 125);
        timePill.Active = closeButton.Active = false;
        // Must come last, since Show switches parts that are made above.
        UpdateCooldown();
    }

    protected override void Created()
    {
        App.Delays.Every(this, "time", 1, 1, UpdateCooldown);
        StartTask(HangGarlands());
    }

    // They belong to the room itself, whose pictures may take a moment.
    IEnumerator HangGarlands()
    {
        yield return RoomBundle.Load(Room, _ => { });
        var variant = Season.currentSeasonType switch { Player.SeasonalType.Halloween => 2, Player.SeasonalType.Christmas => 3, _ => 1 };
        if (App.Sprites.Find($"decor_{Room}-garland_{variant}") == null) yield break;
        for (var side = 0; side < 2; side++)
        {
            // The halves mirror each other about x = 960: the left box ends at 60 + 780 = 840 and
            // the right one starts at 1080, both 120 away.
            var half = panel.Box("Garland", side == 0 ? 60 : 1080, 102, 780, 300);
            half.Object.Add<ClipArea>();
            var garland = half.Picture($"decor_{Room}-garland_{variant}", side == 0 ? 903.5f : 1016.5f, 181, 1419);
            if (side == 0) garland.Object.LocalScale = new(-1, 1);
            garlands[side] = half.Object;
            // Takes the pill's place among the siblings, so that the garland is drawn behind the
            // pill.
            half.Object.SiblingIndex = timePill.SiblingIndex;
            half.Object.Active = face == Face.Open;
        }
        // The season's face may have been chosen before the garlands existed, when there was
        // nothing to drop.
        if (face == Face.Open) DropGarlands();
    }

    void DropGarlands()
    {
        foreach (var garland in garlands)
        {
            if (garland == null) continue;
            garland.Active = true;
            // The present position counts as the place of rest, so a garland must not be moving
            // when this starts.
            var rest = garland.Rect!.AnchoredPosition;
            garland.Rect.AnchoredPosition = rest + new Vector2(0, Drop);
            garland.MoveAnchoredTo(rest, .5f).WithEase(Ease.OutBack).InRealTime();
        }
    }

    public override void OnWindowOpen()
    {
        // Marks the news as told on opening, so HasNews turns false and the hub's pop-ups don't
        // bring the same announcement again.
        Season.SetTold();
        timePill.Active = true;
        // Without a close button, the face for a season that is over leaves OK as the way out.
        closeButton.Active = face != Face.Over;
        foreach (var part in (ReadOnlySpan<SceneObject>)[timePill, closeButton])
        {
            var rest = part.Rect!.AnchoredPosition;
            part.Rect.AnchoredPosition = rest + new Vector2(0, 90);
            part.MoveAnchoredTo(rest, Slides).WithEase(Ease.OutQuad).InRealTime();
        }
    }

    void UpdateCooldown()
    {
        var now = TimeManager.Now;
        // An open season goes first. Coming finds one that starts within three days and is null
        // while another runs; whatever is left counts as over.
        var next = SeasonalManager.isActive ? Face.Open : Season.Coming != null ? Face.Before : Face.Over;
        time.Text = next switch
        {
            Face.Open => Left("seasonal_decor_announcement_3", "Ends in {0}", Season.TimeLeft),
            Face.Before => Left("seasonal_decor_announcement_2", "Starting in {0}", Season.Coming!.Value.Period.Start - now),
            _ => Phrases.Of("event_expired_desc", "This event is over"),
        };
        if (face != next) Show(next);
    }

    static string Left(string key, string fallback, TimeSpan left)
        => string.Format(CultureInfo.InvariantCulture, Phrases.Of(key, fallback), CooldownManager.GetCooldownTextFromTimeLeft(left, shortened: true));

    void Show(Face next)
    {
        var isFirst = face == Face.None;
        face = next;
        owner.Active = tag.Active = next != Face.Open;
        dusk.Active = next != Face.Open;
        go.Object.Active = next == Face.Open;
        ok.Object.Active = next == Face.Over;
        // On the first face, chosen in Build, the close button stays hidden until OnWindowOpen
        // slides it in, and there are no garlands yet.
        if (isFirst) return;
        closeButton.Active = next != Face.Over;
        if (next == Face.Open) DropGarlands();
        else foreach (var garland in garlands) if (garland != null) garland.Active = false;
    }

    protected override void OnButton(string name)
    {
        // Kept for OnWindowClosed; it stays empty when the window closes without a button.
        pressed = name;
        Close();
    }

    public override void OnWindowClosed()
    {
        // While the game quits or a scene already loads, no other scene or window may be started
        // from here.
        if (App.IsQuitting || Core.isLoadingScene) return;
        // Whoever is still in an unfinished room that is gone goes home, however the window closed.
        if (face == Face.Over && ClientRoomData.Instance.isSeasonalRoom && !RoomAccess.MayStay(DecorManager.CurrentRoom)) Core.LoadScene(SceneID.DecorScene, withLoadingScreen: true);
        else if (pressed == "go" && !ClientRoomData.Instance.isSeasonalRoom && DecorSceneController.Current is { } hub) WChangeRoom.Open(hub, WChangeRoom.SeasonTab);
    }
}

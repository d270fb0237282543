/*
 * Draws one card in the list of rooms, from which the player enters a room, fetches its pictures
 * or learns why it is locked. Build makes the widgets; Show fills them from a row and listens to
 * that row's download, whose last report leads back into Show. What the button does is not stored:
 * a press asks RoomAccess again, then closes the window, downloads or enters.
 */
using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>A room in the list of rooms: what it looks like, for whom it is, how far it is furnished, and the way into it.</summary>
public sealed class ClientScrollViewCell : Cell<ClientRoomDataRow>, IButtonListener, IPressable
{
    public const float Width = 640, Height = 810;

    Image picture = null!, client = null!, padlock = null!;
    Label title = null!, clientName = null!, desc = null!;
    ProgressBar progress = null!;
    Button enter = null!;

    /// <summary>
    /// Null until the first Show, whatever its type says; Show and Destroyed allow for that.
    /// </summary>
    public ClientRoomDataRow data { get; private set; } = null!;

    protected override void Build(Ui ui)
    {
        var panel = ui.Panel("Panel", 20, 30, 600, 770, "window_medium");
        var frame = panel.Box("Picture", 56, 112, 528, 330);
        frame.Object.Add<ClipArea>(c => c.Shape = RoundedShape.Get(528, 330, 34));
        picture = frame.Stretched("client_bg_0", 27, 112, 586.7f, 330);
        // Behind the lower edge of the picture, but taller than it.
        var front = panel.Box("Client", 30, 60, 580, 382);
        // Cuts the figure off at 60 + 382 = 442, the line where the picture ends too (112 + 330),
        // so both boxes have to change together.
        front.Object.Add<ClipArea>();
        client = front.Picture("clara_smile_pose", 452, 296, 300);
        clientName = panel.Backed("Client name", "tag", 372, 412, 160, 50).Text("", 452, 434, new(25, Theme.Cocoa), width: 140);
        clientName.MinSize = 14;
        title = panel.Ribbon("", Theme.Teal, 480, 46);
        desc = panel.TextBox("", 70, 462, 500, 100, Theme.Body);
        progress = panel.Bar(80, 578, 480, "green", height: 58);
        enter = panel.Button("enter", "", 320, 706, 300, size: 42, height: 104);
        padlock = panel.Picture("lock", 320, 700, 100);
    }

    protected override void Show(ClientRoomDataRow row)
    {
        // Has to come before data changes: rows outlive the card, and the old room's download
        // would go on writing into this one.
        data?.DecorDataBundleDownload.Remove(OnDecorDataBundleDownload);
        data = row;
        row.DecorDataBundleDownload.Add(OnDecorDataBundleDownload);
        Object.Name = string.Create(CultureInfo.InvariantCulture, $"Client Item {row.RoomIdx}");
        // More than a question: a regular room found enterable for the first time is marked as
        // unlocked and saved, so showing its card is enough.
        var state = RoomAccess.StateOf(row);
        // Narrower than RoomState.Coming, which also covers a numbered room whose story is not
        // available; that one keeps its own picture and description.
        var isComing = row.RoomIdx < 0;
        // Free rooms count from 0 again, so the prefix keeps them apart: room 2 shows client_bg_2,
        // free room 2 free_decor_client_bg_2.
        var (number, kind) = (Math.Max(0, row.RoomIdx).ToString(CultureInfo.InvariantCulture), row.IsFree ? "free_decor_" : "");
        picture.SpriteName = isComing ? "client_bg_0#soft" : kind + "client_bg_" + number;
        picture.Color = state is RoomState.Coming or RoomState.Locked ? "#B9A9A0" : Color.White;
        client.SpriteName = row.ClientSprite;
        clientName.Text = isComing || row.IsFree ? "" : Phrases.Of(row.ClientName, row.ClientName);
        clientName.Object.Parent!.Active = clientName.Text.Length > 0;
        title.Text = state == RoomState.Coming ? Phrases.Of("coming_soon", "Coming soon") : row.Name;
        var isDone = state == RoomState.Enterable && !row.IsFree && DecorManager.Instance.IsAllDecorCategoryBought(row.RoomIdx);
        desc.Text = isComing ? "" : Phrases.Of((row.IsFree ? "free_decor_desc_" : "room_desc_") + number + (isDone ? "_done" : ""), row.Desc);
        padlock.Object.Active = state is RoomState.Coming or RoomState.Locked;
        enter.Object.Active = !padlock.Object.Active;
        enter.Caption!.Text = state switch
        {
            RoomState.ToDownload => Phrases.Of("download", "Download"),
            RoomState.ToUpdate => Phrases.Of("update", "Update"),
            _ => Phrases.Of("enter", "Enter"),
        };
        progress.Object.Active = !isComing;
        var (text, share) = state == RoomState.Enterable ? RoomAccess.Progress(row) : (Phrases.Of("locked", "Locked"), 0);
        (progress.Words!.Text, progress.Value) = (text, share);
    }

    /// <summary>Its lock shakes and falls, and the card jumps.</summary>
    public void PlayUnlock()
    {
        // Goes by what Show last found, so the card must already show the room as open. The lock
        // that falls is a second one, made for this and destroyed after its fall.
        if (padlock.Object.Active) return;
        var falling = new Ui(Object, default, new(Width, Height)).Picture("lock", 320, 280, 190).Object;
        App.Audio.Play("cage_open");
        falling.PunchRotation(14, .5f, 10).InRealTime().OnDone(() =>
        {
            falling.MoveBy(new(0, -700), .5f).WithEase(Ease.InBack).InRealTime().OnDone(falling.Destroy);
            falling.FadeTo(0, .5f).InRealTime();
            enter.Object.PunchScale(.2f, .5f);
            App.Audio.Play("win_prize");
        });
    }

    protected override void Destroyed() => data?.DecorDataBundleDownload.Remove(OnDecorDataBundleDownload);

    void OnDecorDataBundleDownload(int room, float share)
    {
        // The last report is 1 even after a failure, so the state is asked afresh: the button then
        // offers the download again or the way in.
        if (share >= 1) Show(data);
        else (progress.Words!.Text, progress.Value) = ($"{Phrases.Of("downloading", "Downloading")} {Phrases.Percent((int)(share * 100))}", share);
    }

    void IButtonListener.ButtonPressed(string name)
    {
        DialogueEvent.Raise("enter_or_download_click");
        if (RoomAccess.IsCurrent(data)) Core.windowManager.CloseActiveWindow();
        else if (RoomAccess.StateOf(data) != RoomState.Enterable) Download();
        else
        {
            // Keeps the room that was pressed, since data may be another row by the time the
            // callback runs.
            var room = data;
            DecorSceneController.Current?.Leave(() => RoomAccess.Enter(room));
        }
    }

    void Download()
    {
        // An empty version asks for nothing. A further press during a download gets through to the
        // row, which ignores it.
        if (data.NeededVersion.Length > 0 && !Utilities.IsCurrentVersionEnough(data.NeededVersion))
            Core.windowManager.ShowWindow("AllScene/WUpdateApp", new WUpdateAppData(Phrases.Of("update_version_decor", "Please update the game to download the new decor!")));
        else if (!AssetBundleManager.Instance.isInitialized)
            Core.windowManager.ShowInfo(new(Phrases.Of("dependency_failed", "Connection Failed"), Phrases.Of("dependency_failed_info", "Failed connecting to our server"), Plate.Offline));
        else data.DownloadExtensionAsset(data.RoomIdx);
    }

    void IPressable.Pressed(PointerPress press) { }

    void IPressable.Released(PointerPress press, bool click)
    {
        if (!click) return;
        Object.GetAbove<WChangeRoom>()?.ScrollTo(data.RoomIdx);
        if (RoomAccess.StateOf(data) == RoomState.Locked) TooltipManager.Instance.ShowTooltip(padlock.Object, "", WhyLocked(data), width: 350);
    }

    /// <summary>
    /// The level shown is one above the number in the requirement: "game_level:&gt;= 11" reads as
    /// level 12. If anything else is missing, the required room is named, or nothing if there is
    /// none.
    /// </summary>
    static string WhyLocked(ClientRoomDataRow row)
        => row.MissingLevel is { } level ? string.Create(CultureInfo.InvariantCulture, $"{Phrases.Of("unlock_at_game_level", "Unlocks at level")} {level + 1}")
            : ClientRoomData.Instance.Find(row.RequirementRoom) is { } before ? string.Format(CultureInfo.InvariantCulture, Phrases.Of("complete_decor_room", "Complete {0} to unlock"), before.Name) : "";

    // The room in the middle stands in front.
    protected override void LateUpdate()
    {
        // Distance from the scroll area's origin: 0 gives full size, 320 gives .93, and from 640
        // on it stays at .86.
        var aside = Object.GetAbove<ScrollArea>()!.Object.FromScreen(Object.OnScreen(Object.Rect!.Center)).X;
        Object.LocalScale = new(1 - .14f * Math.Min(1, MathF.Abs(aside) / Width));
    }
}

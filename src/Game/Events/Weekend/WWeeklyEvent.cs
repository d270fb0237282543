/*
 * Brings the way with its chests, the tokens, the deal and the play button together and keeps them
 * up to the clock. Build makes the parts once; Show sets their state from WeekendEvent and
 * EventTokens, repeatedly and after each refill. Chests that were reached open in a chain:
 * OpenChest shows a window for the next one, and coming back from it calls OpenChest again.
 * Closing goes through Leave, so that the time pill slides away first.
 */
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The weekend at a glance: how far the player has come, the chests, the tokens, and the way into the next level.</summary>
public sealed class WWeeklyEvent : WindowBase
{
    /// <summary>
    /// How far the time pill slides, in when the window starts and out when it leaves.
    /// </summary>
    const float Behind = 74;

    WeekendWay way = null!;
    TokenBar tokens = null!;
    WeekendDeal deal = null!;
    Label time = null!, info = null!;
    Button play = null!, ads = null!;
    SceneObject refill = null!, padlock = null!, level = null!;

    static WeekendEvent Weekend => WeekendEvent.Instance;

    public static void Register(GameApp app) => Register<WWeeklyEvent>(app, "AllScene/WWeeklyEvent", (w, ui) => w.Build(ui), "events", "shop");

    void Build(Ui over)
    {
        var panel = over.Panel("Panel", 140, 66, 1640, 988, "window_large");
        way = WeekendWay.Create(panel);
        // Without notes beside it there is room for more words.
        var width = Weekend.IsComplete ? 480 : 280;
        // Centred on 950 at either width: it begins at 710 when 480 wide, at 810 when 280 wide. It
        // is added before the ribbon, to come out from behind it.
        time = panel.Pill(Theme.TimePill, "", 950 - width / 2, 158, width);
        time.Object.Name = "time";
        way.AddNotes(panel);
        panel.Ribbon(Phrases.Of("weeklyevent_title", "Weekend Event"), Theme.Purple, 680, 52);
        panel.CloseButton(88);
        panel.PictureButton("help", "btn_help", 206, 130, 68);
        deal = WeekendDeal.Create(panel);
        tokens = TokenBar.Create(panel);
        info = panel.TextBox(Phrases.Of("token_desc", "Every weekend level costs a token. Win, and you get it back."), 1062, 674, 400, 100, Theme.Body with { Size = 25 }, Align.Start);
        var corner = panel.Box("Corner", 1040, 560, 694, 456);
        corner.Object.Add<ClipArea>();
        corner.Picture("boy_smile_pose", 1572, 836, height: 400);
        play = panel.BigButton("play", Phrases.Of("ui_play", "Play"), 1240, 918, hard: true, "icon_play", 370);
        // Put inside the play button, so it also vanishes when that one is switched off.
        padlock = panel.Inside(play).Picture("lock", 1408, 858, 76).Object;
        // Takes the same place as the play button; Show keeps just one of the two active.
        refill = panel.RefillButton("refill", Phrases.Of("ui_refill_tokens", "Five new tokens"), EventTokens.RefillCost, 1240, 918, 370).Object;
        ads = panel.AdButton("ads", Phrases.Of("free", "FREE"), 1240, 790, 260);
        var tag = panel.Backed("Level", "tag", 1155, 794, 170, 52);
        tag.Text("", 1240, 819, new(27, Theme.Cocoa), width: 150).MinSize = 14;
        level = tag.Object;
    }

    /// <summary>
    /// Repeats Show, so that a countdown, a refill or the end of the weekend appears without a
    /// press.
    /// </summary>
    protected override void Created() => App.Delays.Every(this, "weekend", 0, 1, Show);

    protected override void Start()
    {
        time.SlideFrom(Behind);
        AudioController.Instance.PlayMusic("event");
    }

    public override void OnWindowClosed()
    {
        // The room gets its music back only if the player stays in it, not while the app quits or
        // a scene loads.
        if (!App.IsQuitting && !Core.isLoadingScene) DecorSceneController.Current?.PlayRoomMusic();
    }

    public override void OnWindowOpen()
    {
        WrapperClass.LogEvent("weekendevent_popup");
        // The first chest waits for Fill to call back.
        way.Fill(OpenChest);
    }

    public override void OnWindowReactivated() => OpenChest();

    // One after the other, also those that a player fetches who was away.
    void OpenChest()
    {
        Show();
        // Only the window on top that isn't closing may open a chest, or a late callback could put
        // one over another window. With chests 0 and 1 unopened, 0 comes first and 1 follows once
        // 0 is taken; an untaken one stays first in line.
        if (Chests.Next is { } chest && Core.windowManager.currentActiveWindow == Object && !WindowController.isClosing) Core.windowManager.ShowWindow("Decor/WOpenEventBox", chest);
    }

    void Show()
    {
        // Goes first because it may add the tokens that are counted next.
        EventTokens.Update();
        bool canPlay = Weekend.HasLevel, hasToken = EventTokens.Count > 0;
        way.Show();
        tokens.Show();
        deal.Show();
        time.Text = Weekend.StartsIn is { } wait ? Phrases.Pair(Phrases.Of("start_in", "Starts in"), CooldownManager.GetCooldownTextFromTimeLeft(wait, shortened: true)) : EventWords.TimeLeft(Weekend, Weekend.IsComplete);
        // Three cases: with a level and a token, play is usable; with a level but no token, refill
        // stands in its place; without a level, play is shown grey and locked, whatever the
        // tokens.
        play.Object.Active = hasToken || !canPlay;
        play.Look = canPlay ? "hard_button_on" : "icon_bg";
        play.Usable = canPlay;
        padlock.Active = !canPlay;
        refill.Active = !play.Object.Active;
        // An ad is offered only beside the refill button. It displaces the note about tokens and
        // the level tag, which has the same spot.
        ads.Object.Active = refill.Active && Advertisements.Instance.IsAdReady(AdsTarget.WeeklyEvent);
        info.Object.Active = !ads.Object.Active;
        level.Active = canPlay && !ads.Object.Active;
        // Level counts from zero, so 0 reads "Level 1".
        level.GetBelow<Label>()!.Text = $"{Phrases.Of("stage", "Level")} {Weekend.Level + 1}";
    }

    protected override bool ClosesByItself => false;

    public override bool OnBackPressed()
    {
        Leave();
        return true;
    }

    protected override void OnButton(string name)
    {
        TooltipManager.Instance.HideTooltipImmediately();
        switch (name)
        {
            // Checked again here, as the weekend may have ended since Show last ran; the press
            // then does nothing. The level is prepared by the action that Leave passes on to
            // Close.
            case "play" when Weekend.HasLevel && EventTokens.Count > 0: Leave(() => DecorSceneController.Current?.Prepare(Weekend.Kind)); break;
            case "refill": Refill(); break;
            case "ads": AskForAd(); break;
            case "buy": WeekendDeal.Buy(); break;
            case "help": Core.windowManager.ShowWindow("Decor/WWeeklyEventHelp"); break;
            case "tokens": tokens.Explain(); break;
            case "close": Leave(); break;
        }
    }

    void Leave(Action? then = null)
    {
        time.SlideFrom(Behind, hides: true);
        Close(then);
    }

    void Refill()
    {
        // The gems are asked for last, so none are spent when the weekend is over or tokens have
        // come back meanwhile.
        if (!Weekend.HasLevel || EventTokens.Count > 0 || !GemsManager.Instance.TrySubtract(EventTokens.RefillCost, GemSpending.WeeklyEvent, useAnimation: true, "refill_weekend_token")) return;
        EventTokens.Add(EventTokens.Most);
        WrapperClass.LogEvent("Recharge Bypass");
        ShowRefilled();
    }

    void ShowRefilled()
    {
        Show();
        // Play now appears just where refill was pressed, and a second quick tap would start a
        // level.
        StartTask(Calm.DropStrayTaps(play.Object));
    }

    void AskForAd() => Advertisements.Instance.OfferAd(AdsTarget.WeeklyEvent, Phrases.Of("weeklyevent_title", "Weekend Event"), Phrases.Of("watch_ad_weekly_event", "Watch a short ad to get 1 free token?"),
        () =>
        {
            // It may have become Monday meanwhile.
            Utilities.AddRegular(Utilities.ParseRegular("1 event_bypass"));
            // The token is granted even if the window has gone; only the redraw needs it alive.
            if (IsAlive) ShowRefilled();
        });
}

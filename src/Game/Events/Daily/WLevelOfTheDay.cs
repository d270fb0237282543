/*
 * Leads into the day's level while tries are left, and otherwise offers new ones for gems or an
 * ad. The window keeps no tally of its own: buttons change DailyLevel, and Show, which also runs
 * on a timer, draws its state afresh. Only the prize cards are kept between runs, until ShowPrize
 * sees another period.
 */
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The level of the day: its prize, the tries that are left, and the way into it.</summary>
public sealed class WLevelOfTheDay : WindowBase
{
    const float Middle = 1180, Behind = 90;

    readonly List<Image> tries = [];
    readonly List<SceneObject> checks = [];
    Ui panel;
    SceneObject? prize;
    /// <summary>
    /// The period whose prize cards are on the panel; AddChoice sets it to null to have them built
    /// again.
    /// </summary>
    Period? shown;
    Label time = null!;
    Button play = null!, ads = null!;
    SceneObject padlock = null!, refill = null!, owner = null!;

    static DailyLevel Day => DailyLevel.Instance;

    public static void Register(GameApp app) => Register<WLevelOfTheDay>(app, "Decor/WLevelOfTheDay", (w, ui) => w.Build(ui));

    void Build(Ui ui)
    {
        time = ui.Pill(Theme.TimePill, "", 750, 934, 420);
        time.Object.Name = "time";
        panel = ui.Panel("Panel", 300, 96, 1320, 850, "window_large");
        var view = panel.Box("View", 326, 120, 1268, 788);
        view.Object.Add<ClipArea>();
        view.Rays(532, 516, 1000, 60).Color = Color.White.WithAlpha(.45f);
        view.Picture("icon_day", 428, 272, 150);
        owner = view.Picture(ClientRoomData.Instance.Find(DecorManager.CurrentRoom)!.ClientSprite, 538, 646, height: 640).Object;
        panel.Ribbon(Phrases.Of("leveloftheday_txt", "Level of the Day"), Theme.Purple, 800, 50);
        panel.CloseButton(88);
        // The centring by i - 1 fits exactly three icons, at 1052, 1180 and 1308; another number
        // of tries needs another offset.
        for (var i = 0; i < DailyLevel.Tries; i++) tries.Add(panel.Picture("lose_empty_icon", Middle + 128 * (i - 1), 600, 108));
        play = panel.BigButton("play", Phrases.Of("ui_play", "Play"), Middle, 786, hard: true, "icon_play", 410);
        padlock = panel.Inside(play).Picture("lock", Middle + 188, 722, 76).Object;
        // Overlaps the play button, so Show must never have both active.
        refill = panel.RefillButton("refill", Phrases.Of("ui_refill_tries", "Three new tries"), DailyLevel.RefillCost, Middle, 734, 410).Object;
        if (Settings.cheatActivate) AddChoice(panel);
        ads = panel.AdButton("ads", Phrases.Of("free", "FREE"), Middle, 856, 260, 30, 76);
    }

    // Testers play the level of any day.
    void AddChoice(Ui ui)
    {
        var day = ui.Text($"{Day.LevelDay}", 1492, 786, Theme.Strong, width: 60);
        Add("cheatMin", "icon_back", 1426, -1);
        Add("cheatPlus", "icon_forward", 1558, 1);

        void Add(string name, string icon, float x, int step) => ui.RoundButton(name, "teal", icon, x, 786, 64).Does(() =>
        {
            // Wraps round within 31 days: a step back from day 1 gives (0 - 1 + 31) % 31 + 1 = 31.
            Day.Choose(step);
            day.Text = $"{Day.LevelDay}";
            // The period is still the same, but a step forward has reset the tier and with it the
            // prize.
            shown = null;
            Show();
        });
    }

    // Another day has another prize.
    void ShowPrize()
    {
        // The first run is known by the missing prize, since shown may equal Current when both are
        // null.
        if (prize != null && shown == Day.Current) return;
        shown = Day.Current;
        prize?.Destroy();
        // These marks went with the destroyed cards; Show would otherwise go on switching them.
        checks.Clear();
        var ui = panel.Well("Prize", 776, 208, 790, 330, "light");
        prize = ui.Object;
        ui.Text(Phrases.Of("ui_daily_prize", "Today’s prize"), Middle, 252, Theme.Strong with { Size = 34 }, width: 700).MinSize = 18;
        var won = Day.Prize;
        // Centred on Middle: two cards stand at 1085 and 1275.
        for (var i = 0; i < won.Count; i++) checks.Add(ui.PrizeCard(won[i], Middle + 190 * (i - (won.Count - 1) / 2f), 370, 170, 176));
        if (Day.PaysMoreTomorrow) ui.Text(Phrases.Of("ui_tomorrow_more", "Win tomorrow, too, and there’s more."), Middle, 496, Theme.Body with { Size = 28 }, width: 720).MinSize = 16;
    }

    protected override void Created() => App.Delays.Every(this, "day", 0, 1, Show);

    protected override void Start()
    {
        time.SlideFrom(Behind);
        // Read before the picture is lowered, or it would come to rest 60 units too low.
        var rest = owner.Rect!.AnchoredPosition.Y;
        owner.Rect.AnchoredPosition -= new System.Numerics.Vector2(0, 60);
        owner.MoveAnchoredYTo(rest, .4f).WithEase(Ease.OutBack).InRealTime();
    }

    public override void OnWindowOpen()
    {
        // Only 1 to Tries lost have an icon to drop; the second lost try is tries[1].
        if (!Day.HasNewLoss || Day.Lost is 0 or > DailyLevel.Tries) return;
        Day.HasNewLoss = false;
        // It drops onto its place.
        var lost = tries[Day.Lost - 1].Object;
        lost.LocalScale = new(2);
        lost.ScaleTo(1, .45f).WithEase(Ease.OutBounce).InRealTime().OnDone(() => Object.PunchRotation(.6f, .3f));
    }

    void Show()
    {
        // Comes first because it may replace the check marks that are set below.
        ShowPrize();
        bool canPlay = Day.HasLevel, hasTry = Day.HasTry;
        for (var i = 0; i < tries.Count; i++) tries[i].SpriteName = i < Day.Lost ? "lose_icon" : "lose_empty_icon";
        foreach (var check in checks) check.Active = Day.IsWon;
        time.Text = EventWords.TimeLeft(Day, Day.IsWon);
        // With the level on and no try left, refill takes the place of play. If the level is won
        // or over, play stays, grey and locked, whatever tries are left.
        play.Object.Active = hasTry || !canPlay;
        play.Look = canPlay ? "hard_button_on" : "icon_bg";
        play.Usable = canPlay;
        padlock.Active = !canPlay;
        refill.Active = !play.Object.Active;
        ads.Object.Active = refill.Active && Advertisements.Instance.IsAdReady(AdsTarget.LevelOfTheDay);
    }

    protected override void OnButton(string name)
    {
        switch (name)
        {
            case "play" when Day.HasLevel && Day.HasTry: Close(() => DecorSceneController.Current?.Prepare(Day.Kind)); break;
            // The payment is the last condition, so no gems go when the level is over or a try is
            // still there.
            case "refill" when Day.HasLevel && !Day.HasTry && GemsManager.Instance.TrySubtract(DailyLevel.RefillCost, GemSpending.LevelOfTheDay, useAnimation: true, "reset_lotd"):
                WrapperClass.LogEvent("Reset Level of The Day");
                Renew(DailyLevel.Tries);
                break;
            case "ads": AskForAd(); break;
        }
    }

    void Renew(int count)
    {
        // Leaves at least count tries: after three losses, an ad's single try makes it min(3, 3 -
        // 1) = 2 lost.
        Day.Renew(count);
        // The tries are saved by now, even if the window went away before the callback came.
        if (!IsAlive) return;
        Show();
        // Play now stands where refill was tapped, so a hasty second tap could start the level.
        StartTask(Calm.DropStrayTaps(play.Object));
    }

    void AskForAd() => Advertisements.Instance.OfferAd(AdsTarget.LevelOfTheDay, Phrases.Of("leveloftheday_txt", "Level of the Day"), Phrases.Of("watch_ad_level_of_the_day", "Watch a short ad to get 1 more chance?"), () => Renew(1));
}

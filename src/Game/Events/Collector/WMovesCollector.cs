/*
 * Shows how full the jar is and lets the player take its prize. Build lays the window out once,
 * for the prize of that moment; Show then runs on a timer and after each change, and sets texts,
 * buttons and check marks from MovesCollector. The claim button stays hidden until the count has
 * finished rising, which OnWindowOpen notes in isCounted.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The jar of the collector, how much is missing, and its prize.</summary>
public sealed class WMovesCollector : WindowBase
{
    const float ForButton = 54, Closes = .2f;

    readonly List<SceneObject> checks = [];
    SceneObject prizes = null!;
    CollectorCount count = null!;
    ButtonJar jar = null!;
    Label time = null!, words = null!;
    Button claim = null!, close = null!;
    bool isCounted;

    static MovesCollector Collector => MovesCollector.Instance;

    public static void Register(GameApp app) => Register<WMovesCollector>(app, "Decor/WMovesCollector", (w, ui) => w.Build(ui), "events");

    void Build(Ui ui)
    {
        time = ui.Pill(Theme.TimePill, "", 750, 950, 420);
        time.Object.Name = "time";
        var panel = ui.Panel("Panel", 560, 96, 800, 858, "window_medium");
        panel.Rays(960, 364, 600, 40).Color = Color.White.WithAlpha(.7f);
        panel.Ribbon(Phrases.Of("moves_collector", "Moves Collector"), Theme.Purple, 660, 48);
        close = panel.CloseButton(84);
        jar = ButtonJar.Create(panel, 960, 364, 330);
        var bar = panel.Bar(710, 570, 530, "gold");
        panel.Picture("round_purple", 710, 600, 104);
        panel.Picture("moves_icon", 710, 596, 70);
        count = new(jar, bar);
        words = panel.TextBox("", 640, 650, 640, 96, Theme.Body with { Size = 28 });
        claim = panel.Button("claim", Phrases.Of("claim", "Claim"), 960, 698, 300, size: 40, height: 104);
        var prize = Collector.Prize;
        // More than three cards are narrower and closer together: five have their centres from 640
        // to 1280 and so reach from 565 to 1355, just inside the panel's 560 to 1360.
        float width = prize.Count > 3 ? 150 : 160, apart = prize.Count > 3 ? 160 : 178;
        var cards = panel.Box("Prizes", 560, 754, 800, 156);
        prizes = cards.Object;
        for (var i = 0; i < prize.Count; i++) checks.Add(cards.PrizeCard(prize[i], 960 + apart * (i - (prize.Count - 1) / 2f), 832, width, 156));
        // Begins at what the player has seen, not at Count, so that the newer moves can still be
        // seen to arrive.
        count.Show(Collector.Shown);
        // The claim button won't show again to trigger this, so the row takes its later place at
        // once.
        if (Collector.IsClaimed) CloseUp(0);
    }

    // Where the button was, nothing else comes.
    void CloseUp(float seconds) => prizes.MoveBy(new(0, ForButton), seconds).WithEase(Ease.OutQuad).InRealTime();

    protected override void Created() => App.Delays.Every(this, "collector", 0, 1, Show);

    protected override void Start() => time.SlideFrom(80);

    public override void OnWindowOpen() => count.Rise(() =>
    {
        isCounted = true;
        Show();
        if (Collector.CanClaim) jar.Object.PunchScale(.08f, .5f);
    });

    void Show()
    {
        var canClaim = isCounted && Collector.CanClaim;
        time.Text = EventWords.TimeLeft(Collector, Collector.IsClaimed);
        // Never below zero, because Count is capped at Target.
        words.Text = string.Format(System.Globalization.CultureInfo.InvariantCulture, Phrases.Of("moves_friday_desc", "Collect a total of {0} remaining moves to get your reward!"), Collector.Target - Collector.Count);
        words.Object.Active = !Collector.IsComplete;
        claim.Object.Active = jar.Rocks = canClaim;
        close.Object.Active = !canClaim;
        // While a prize can be claimed, neither the close button nor the back key leads out; both
        // return once Claim has set its flag.
        WindowController.closableByPressingBack = !canClaim;
        foreach (var check in checks) check.Active = Collector.IsClaimed;
    }

    protected override void OnButton(string name)
    {
        if (name != "claim" || !Collector.CanClaim) return;
        Collector.Claim(prize => Utilities.AddRegular(prize, [.. checks.Select(c => c.Parent!)]));
        CloseUp(Closes);
        // Without waiting for the timer, this hides the claim button and gives the way out back.
        Show();
    }
}

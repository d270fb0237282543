using System.Numerics;
using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>The collector in short, at the right: before a level, and over a won one. Pressed, it opens the window.</summary>
sealed class CollectorStrip : Component
{
    static readonly string[] Buttons = ["red_tile", "yellow_tile", "green_tile", "blue_tile", "purple_tile"];

    const int MostFlying = 12;

    CollectorCount count = null!;
    ButtonJar jar = null!;
    Label time = null!;
    Button button = null!;

    static MovesCollector Collector => MovesCollector.Instance;

    /// <summary>There is something to show.</summary>
    static bool IsShown => Collector.Current != null && !Collector.IsClaimed;

    /// <summary>Beside the window before a level, which keeps what is chosen there.</summary>
    public static IEnumerable<HeadStartSide> CreateSide(Ui window) => IsShown ? [Create(window, Open)] : [];

    /// <summary>Over a won level, whose moves fly into the jar.</summary>
    public static IEnumerable<HeadStartSide> CreateWon(Ui picture)
    {
        if (!IsShown || Collector.Count <= Collector.Shown) return [];
        // Higher than in the room: the coins of the level stand below.
        var side = Create(picture, Open, up: 56);
        var rises = side.Arrived;
        return [side with { Arrived = () => FlyIn(side.Object, rises) }];
    }

    static void Open() => Core.windowManager.ShowWindow("Decor/WMovesCollector");

    static void FlyIn(SceneObject strip, Action rises)
    {
        // Out of the card with the moves left, and so far over it that its number can be read.
        var from = strip.Parent!.FindDeep("won moves")?.OnScreen(new(0, 250)) ?? strip.ScreenPoint;
        for (var i = 0; i < Math.Min(Collector.Count - Collector.Shown, MostFlying); i++) FlyTo.Place(Buttons[i % Buttons.Length], from, () => strip.FindDeep("Jar")?.ScreenPoint ?? default, i, i == 0 ? rises : () => { });
    }

    public static HeadStartSide Create(Ui over, Action pressed, float up = 0)
    {
        // A screen of the usual shape cuts off its right end.
        var button = over.FaceButton("collector_strip", "window_teal", 1670, 528, 640, 252);
        var strip = button.Object.Add<CollectorStrip>(s => s.button = button);
        strip.Build(over.Inside(button), pressed);
        button.Object.Rect!.AnchoredPosition += new Vector2(0, up);
        return new(button.Object, new Vector2(640, 0), .4f) { Arrived = () => strip.count.Rise(strip.Show), IsOver = () => !IsShown };
    }

    void Build(Ui ui, Action pressed)
    {
        jar = ButtonJar.Create(ui, 1474, 518, 170);
        ui.Text(Phrases.Of("moves_collector", "Moves Collector"), 1728, 458, Theme.OnColor(33, Theme.Teal.Lip), width: 320).MinSize = 16;
        count = new(jar, ui.Bar(1568, 490, 322, "gold"));
        time = ui.Pill(Theme.TimePill, "", 1640, 562, 180);
        count.Show(Collector.Shown);
        button.SetHandler(() =>
        {
            if (Collector.IsLocked) TooltipManager.Instance.ShowTooltip(button.Object, "", HubButton.UnlockAt(Collector.FromLevel), width: 350);
            else pressed();
        });
        button.Argument = null;
        if (!Collector.IsLocked) return;
        foreach (var picture in Object.GetAllBelow<Image>(inactive: true)) picture.Grey = true;
    }

    protected override void Created() => App.Delays.Every(this, "strip", 0, 1, Show);

    void Show()
    {
        var isFull = Collector.CanClaim && Collector.Shown == Collector.Count;
        time.Text = isFull ? Phrases.Of("complete", "Complete") : Collector.TimeLeftText;
        time.Color = (isFull ? Theme.GreenPill : Theme.TimePill).Text;
        var pill = time.Object.Parent!;
        pill.Get<Image>()!.SpriteName = (isFull ? Theme.GreenPill : Theme.TimePill).Sprite;
        if (isFull) pill.PunchScale(.12f, .6f);
        jar.Rocks = isFull;
    }
}

using System.Numerics;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>A counter that shows how much of a currency the player has. While it shows, it follows every change.</summary>
public class GlobalPanelController : Component
{
    const float UnitsPerSecond = 20, LongestCount = 1, LeavesAfter = 1, ComesInAfter = .5f, Tick = .16f;

    /// <summary>Those that show now, the newest last.</summary>
    sealed class Shown
    {
        public readonly List<GlobalPanelController> Counters = [];
    }

    Tween? counting;
    Delay? leaving;
    int expected;
    GlobalPanelController? heir;

    public GlobalPanelType type { get; set; }
    public Label text { get; set; } = null!;

    /// <summary>The picture that icons fly to.</summary>
    public SceneObject icon { get; set; } = null!;

    /// <summary>It came in for one change and leaves by itself.</summary>
    public bool isTemporaryWidget { get; private set; }

    public double valueDisplayed { get; private set; }

    /// <summary>Where its icon is on the screen; where that was last, once it is gone.</summary>
    public Vector2 IconPoint => heir?.IconPoint ?? (IsAlive ? lastPoint = icon.ScreenPoint : lastPoint);
    Vector2 lastPoint;

    /// <summary>Where the counter is on the screen when it doesn't slide.</summary>
    public Vector2 RestingPoint => Object.Get<PanelController>()?.RestingPoint ?? Object.ScreenPoint;

    static List<GlobalPanelController> All => GameApp.Current.Single<Shown>().Counters;

    static double TotalOf(GlobalPanelType type) => CurrencyKind.Of(type).Get(SaveManager.playerData);

    protected override void Enabled()
    {
        Show(TotalOf(type));
        // A counter that belongs to the screen takes over from one that came in to help out.
        foreach (var other in All.FindAll(c => c.type == type && c.isTemporaryWidget)) other.Leave();
        All.Add(this);
        Localizer.Instance.Changed.Add(ShowAgain);
    }

    protected override void Disabled()
    {
        All.Remove(this);
        Localizer.Instance.Changed.Remove(ShowAgain);
        counting?.Stop();
        expected = 0;
    }

    // When the window is gone over which it came in, the counter of the one below or of the screen goes on in its place: the player would see two.
    protected override void Update()
    {
        if (!isTemporaryWidget) return;
        var own = Core.windowManager.topWindow is { } window ? All.Find(c => c.type == type && c.Object.IsUnder(window)) : Below(type);
        if (own == null) return;
        heir = own;
        own.Show(valueDisplayed);
        own.UpdateValue();
        Object.Destroy();
    }

    /// <summary>The counter that the player sees now: no window lies over it. If there is none, one comes in from the upper edge.</summary>
    internal static GlobalPanelController Top(GlobalPanelType type) => All.FindLast(c => c.type == type && c.IsOnTop) ?? ComeIn(type);

    bool IsOnTop => Core.windowManager.topWindow is not { } window || Object.IsUnder(window) || Object.IsUnder(Core.topLayerCanvas);

    static GlobalPanelController ComeIn(GlobalPanelType type)
    {
        var counter = new Ui(Core.topLayerCanvas).CounterAbove(type, plus: false);
        counter.isTemporaryWidget = true;
        counter.Object.Add<PanelController>().TweenIn();
        return counter;
    }

    /// <summary>The counter that stands around the screen below all windows and doesn't move; null if there is none.</summary>
    internal static GlobalPanelController? Below(GlobalPanelType type)
        => All.Find(c => c.type == type && !c.isTemporaryWidget && !c.Object.IsUnder(Core.overlayCanvas) && c.Object.GetAbove<PanelController>() is { tweenedIn: true, isTweening: false });

    /// <summary>Lets all counters of a currency go to the new total.</summary>
    internal static void UpdateAll(GlobalPanelType type)
    {
        foreach (var c in All) if (c.type == type && c.expected == 0) c.UpdateValue();
    }

    /// <summary>So many icons are on their way here; the number waits for the first.</summary>
    internal void Expect(int icons)
    {
        leaving?.Stop();
        expected += icons;
    }

    /// <summary>Shows the number without what the player has been paid elsewhere and what is still to fly here.</summary>
    internal void ShowWithout(double amount) => Show(TotalOf(type) - amount);

    /// <summary>Counters of a currency keep their number although the total changes, until the result is called.</summary>
    internal static Action Hold(GlobalPanelType type)
    {
        var held = All.FindAll(c => c.type == type);
        held.ForEach(c => c.Expect(1));
        return () => held.ForEach(c => c.Release());
    }

    void Release()
    {
        if (!IsOn) return;
        expected = Math.Max(0, expected - 1);
        if (expected == 0) UpdateValue();
    }

    /// <summary>A counter that comes in lets the player see the old number first.</summary>
    internal void WaitUntilIn()
    {
        if (Object.Get<PanelController>() is not { isTweening: true }) return;
        Expect(1);
        App.Delays.After(this, ComesInAfter, Landed, realTime: true).Surviving();
    }

    internal void Landed()
    {
        heir?.Landed();
        if (!IsOn) return;
        expected = Math.Max(0, expected - 1);
        App.Tweens.StopAll(t => t.Target == icon);
        icon.LocalScale = Vector2.One;
        icon.PunchScale(.28f, .19f).InRealTime().Surviving();
        // Each brings its share.
        CountTo(valueDisplayed + (TotalOf(type) - valueDisplayed) / (expected + 1), Tick);
    }

    /// <summary>Counts from what it shows to the total.</summary>
    public void UpdateValue() => CountTo(TotalOf(type));

    void CountTo(double to, float longest = LongestCount)
    {
        var from = valueDisplayed;
        counting?.Stop();
        leaving?.Stop();
        var seconds = (float)Math.Min(longest, Math.Abs(to - from) / UnitsPerSecond);
        counting = App.Tweens.Run(this, seconds, t => Show(t == 1 ? to : from + (to - from) * t))
            .WithEase(Ease.OutSine).InRealTime().Surviving().OnDone(Counted);
    }

    void Counted()
    {
        if (isTemporaryWidget && expected == 0) leaving = App.Delays.After(this, LeavesAfter, Leave, realTime: true).Surviving();
    }

    /// <summary>Shows a number. Only whole ones, cut off: a player with 99.5 can't buy what costs 100.</summary>
    protected virtual void Show(double value)
    {
        valueDisplayed = value;
        text.Text = Utilities.AddCommas(Math.Truncate(value));
    }

    // Each language writes "5,000" in its own way.
    void ShowAgain() => Show(valueDisplayed);

    void Leave()
    {
        isTemporaryWidget = false;
        All.Remove(this);
        Object.Get<PanelController>()!.TweenOut(Object.Destroy);
    }
}

public static partial class Kit
{
    /// <summary>A capsule that shows how much of a currency the player has, named "coins", "gems" and so on. A press is named like its icon.</summary>
    public static GlobalPanelController Counter(this Ui ui, GlobalPanelType type, float x, bool plus = true, float y = 36, float width = 230)
    {
        var kind = CurrencyKind.Of(type);
        var text = ui.Capsule(kind.Icon, "", x, plus, y, width);
        var capsule = text.Object.Parent!;
        capsule.Name = kind.Name;
        return capsule.Add<GlobalPanelController>(c => (c.type, c.text, c.icon) = (type, text, capsule.Children[0]));
    }
}

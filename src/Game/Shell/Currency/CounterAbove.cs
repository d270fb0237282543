using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>Keeps a counter over the one that the screen below has of the same currency, whatever shape the window takes.</summary>
sealed class CounterAbove : Component
{
    // Units that a title may reach under it, and that are between the two otherwise.
    const float Touch = 20, Gap = 14;

    Vector2 own;

    protected override void Created()
    {
        own = Object.Rect!.AnchoredPosition;
        Place();
        App.Screen.Resized.Add(Place);
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Place);

    // The one below may slide in later than the window opens.
    protected override void Update()
    {
        if (IsWindows && Below != null) Place();
    }

    SceneObject? Below => GlobalPanelController.Below(Object.Get<GlobalPanelController>()!.type)?.Object;

    void Place()
    {
        var below = Below;
        var size = below?.WorldScale ?? new(LargerWhenHigh.SizeOn(App.Screen));
        var place = below != null ? OnEdge(below) : new Vector2(IsWindows ? 0 : own.X, own.Y) * size;
        (Object.Rect!.AnchoredPosition, Object.LocalScale) = (IsWindows ? place : BesideTitle(place, size), size);
    }

    // Not one that came in for a moment, over whatever shows. It is the only one of its row.
    bool IsWindows => !Object.IsUnder(Core.topLayerCanvas);

    Vector2 OnEdge(SceneObject o) => o.Position - new Vector2(0, App.Screen.CanvasSize.Y / 2);

    // A window's title may reach up to where counters come in. Then coins stand at its left and the others at its right, lower than the row that
    // lies in the dark.
    Vector2 BesideTitle(Vector2 place, Vector2 size)
    {
        if (Core.windowManager.topWindow?.FindDeep(Kit.RibbonName) is not { Rect: { } rect } ribbon) return place;
        var half = (Object.Rect!.Size * size + rect.Size * ribbon.WorldScale) / 2;
        var away = place - OnEdge(ribbon);
        if (MathF.Abs(away.X) >= half.X || MathF.Abs(away.Y) >= half.Y - Touch) return place;
        var gems = CurrencyKind.Of(GlobalPanelType.Gem).PlaceX - ScreenSpace.BaseWidth / 2;
        var x = own.X < gems ? -half.X - Gap : half.X + Gap + (own.X - gems) * size.X;
        return new(OnEdge(ribbon).X + x, place.Y - Object.Rect.Size.Y * size.Y - Gap);
    }
}

public static partial class Kit
{
    /// <summary>A counter over a window. The screen below may have one of its own, which lies in the dark meanwhile; then this one covers it.</summary>
    public static GlobalPanelController CounterAbove(this Ui ui, GlobalPanelType type, bool plus = true)
    {
        var counter = ui.At(.5f, 1).Counter(type, CurrencyKind.Of(type).PlaceX, plus);
        counter.Object.Add<CounterAbove>();
        return counter;
    }
}

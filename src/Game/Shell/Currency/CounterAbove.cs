using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>Keeps a counter over the one that the screen below has of the same currency, whatever shape the window takes.</summary>
sealed class CounterAbove : Component
{
    Vector2 own;

    protected override void Created()
    {
        own = Object.Rect!.AnchoredPosition;
        Place();
        App.Screen.Resized.Add(Place);
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Place);

    void Place()
    {
        var below = GlobalPanelController.Below(Object.Get<GlobalPanelController>()!.type)?.Object;
        var size = below?.WorldScale ?? new(LargerWhenHigh.SizeOn(App.Screen));
        (Object.Rect!.AnchoredPosition, Object.LocalScale) = (below != null ? below.Position - new Vector2(0, App.Screen.CanvasSize.Y / 2) : own * size, size);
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

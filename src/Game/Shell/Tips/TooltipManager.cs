using System.Numerics;

namespace Parlour.Game.Shell;

public enum TooltipTheme { White, Black }

/// <summary>The one tooltip of the game, and texts that float up to tell what was gained or lost.</summary>
public sealed partial class TooltipManager : Singleton<TooltipManager>
{
    const string Id = "tooltip";
    const float FadesIn = .15f, FadesOut = .5f, Gap = 6, FromEdge = 12, Leap = 300;

    SceneObject? tip, pointedAt;
    Vector2 place;
    bool stays;

    public bool IsShowing => tip is { IsAlive: true, IsDying: false };

    /// <summary>
    /// Explains a thing of the interface or the world: above it, or below where there is no room. It goes after some seconds, or at the next
    /// press; one that lasts for ever only when it is told to.
    /// </summary>
    public void ShowTooltip(SceneObject widget, string title, string description, float duration = 4, float width = 300, TooltipTheme theme = TooltipTheme.Black)
    {
        HideTooltipImmediately();
        if (title.Length + description.Length == 0) return;
        App.Audio.Play("tooltip");
        pointedAt = widget;
        stays = !float.IsFinite(duration);
        var (min, max) = Box(widget);
        var screen = App.Screen.CanvasSize;
        // The builder counts from the upper left of the usual screen, which lies in the middle of a larger one.
        var ui = new Ui(Core.topLayerCanvas);
        Vector2 edge = (screen - ui.Size) / 2 + new Vector2(-FromEdge), x = new((min.X + max.X) / 2, 0);
        var aside = Math.Clamp(x.X, width / 2 - edge.X, ui.Size.X + edge.X - width / 2) - x.X;
        var arrow = Math.Clamp(-aside, 50 - width / 2, width / 2 - 50);
        var shown = ui.Tooltip(title, description, x.X + aside + arrow, min.Y - Gap, width, theme == TooltipTheme.Black, aside: -arrow);
        if (shown.Corner.Y < -edge.Y)
        {
            shown.Object.DestroyNow();
            shown = ui.Tooltip(title, description, x.X + aside + arrow, max.Y + Gap, width, theme == TooltipTheme.Black, below: true, -arrow);
        }
        (tip, place) = (shown.Object, PlaceOf(widget));
        // It never stands between the player and what lies behind it.
        tip.Add<InputGroup>(g => g.CatchesPointer = false);
        tip.Opacity = 0;
        tip.FadeTo(1, FadesIn).InRealTime().WithId(Id);
        if (!stays) tip.FadeTo(0, FadesOut).After(duration).InRealTime().WithId(Id).OnDone(HideTooltipImmediately);
    }

    public void HideTooltipImmediately()
    {
        tip?.Destroy();
        if (tip != null) tip.Active = false;
        tip = null;
    }

    /// <summary>A thing's rectangle in the units of drawings.</summary>
    (Vector2 Min, Vector2 Max) Box(SceneObject o)
    {
        var (low, high) = o.BoxOn(Core.topLayerCanvas) ?? default;
        var middle = new Vector2(ScreenSpace.BaseWidth, ScreenSpace.BaseHeight) / 2;
        return (middle + new Vector2(low.X, -high.Y), middle + new Vector2(high.X, -low.Y));
    }

    void Pressed(PointerPress press)
    {
        if (!stays && !press.MayBeSecond) HideTooltipImmediately();
    }

    protected override void Created()
    {
        App.Input.AnyPress.Add(Pressed);
        App.Screen.Resized.Add(HideTooltipImmediately);
    }

    protected override void Destroyed()
    {
        App.Input.AnyPress.Remove(Pressed);
        App.Screen.Resized.Remove(HideTooltipImmediately);
    }

    static Vector2 PlaceOf(SceneObject o) => Core.topLayerCanvas.FromScreen(o.ScreenPoint);

    // What it explains may move, as in a list, or go with its window; a row that leaps has become another one.
    protected override void LateUpdate()
    {
        if (tip == null) return;
        var to = pointedAt is { IsAlive: true, ActiveInTree: true } ? PlaceOf(pointedAt) : new(float.PositiveInfinity);
        if (Vector2.Distance(place, to) > Leap) HideTooltipImmediately();
        else tip.LocalPosition += to - place;
        place = to;
    }
}

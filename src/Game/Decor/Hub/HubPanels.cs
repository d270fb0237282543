using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>Four panels around the room, which slide out of the way to the nearest edge. In a high window all of them are larger.</summary>
sealed class HubPanels
{
    bool isWanted;

    public HubPanels(SceneObject canvas)
    {
        var ui = new Ui(canvas.AddChild("Around the room").Add<LargerWhenHigh>().Object);
        Around = ui.Object;
        Top = Add(ui.At(.5f, 1), "Top Panel", PanelDirection.UP, 0, 0, ScreenSpace.BaseWidth, 170);
        Left = Add(ui.At(0, .5f), "Left Panel", PanelDirection.LEFT, 0, 100, 150, 820);
        Right = Add(ui.At(1, .5f), "Right Panel", PanelDirection.RIGHT, 1770, 100, 150, 820);
        Bottom = Add(ui.At(.5f, 0), "Bottom Panel", PanelDirection.DOWN, 0, 880, ScreenSpace.BaseWidth, 200);
        // As wide as the window, so that things can stand in its corners.
        foreach (var wide in new[] { Top, Bottom })
            (wide.Object.Rect!.AnchorMin, wide.Object.Rect.AnchorMax, wide.Object.Rect.SizeDelta) = (new(0, wide == Top ? 1 : 0), new(1, wide == Top ? 1 : 0), new(0, wide.Size.Y));
    }

    /// <summary>All of them; the place for whatever else keeps to the edges.</summary>
    public SceneObject Around { get; }
    public Ui Top { get; }
    public Ui Left { get; }
    public Ui Right { get; }
    public Ui Bottom { get; }

    /// <summary>The panels are on their way in.</summary>
    public bool IsEntering => isWanted && Slide(Bottom).isTweening;

    static Ui Add(Ui ui, string name, PanelDirection side, float left, float top, float width, float height)
    {
        var panel = ui.Box(name, left, top, width, height);
        panel.Object.Add<PanelController>(p => p.hideDirection = side);
        return panel;
    }

    static PanelController Slide(Ui panel) => panel.Object.Get<PanelController>()!;

    /// <summary>Nothing happens if they are in or on their way already.</summary>
    public void TweenIn(Action done)
    {
        if (isWanted) return;
        isWanted = true;
        foreach (var panel in new[] { Top, Left, Right }) Slide(panel).TweenIn();
        Slide(Bottom).TweenIn(done);
    }

    public void TweenOut(Action? done = null)
    {
        isWanted = false;
        foreach (var panel in new[] { Bottom, Left, Right }) Slide(panel).TweenOut();
        Slide(Top).TweenOut(done);
    }
}

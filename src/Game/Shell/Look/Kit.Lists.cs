using System.Numerics;

namespace Parlour.Game.Shell;

public static partial class Kit
{
    /// <summary>
    /// A list that scrolls and makes objects only for the rows in view. Set how rows are made and filled, then call <c>Refill</c>. A bar
    /// stands at its right unless that is not wanted.
    /// </summary>
    public static RecyclingList List(this Ui ui, string name, float left, float top, float width, float height, bool bar = true, bool sideways = false)
    {
        var area = ui.ScrollArea(name, left, top, width, height, bar, sideways);
        return area.Content!.Add<RecyclingList>(l => (l.Area, l.Sideways) = (area, sideways));
    }

    /// <summary>A view of something higher than itself. What stands on it is built with the result, in the drawing's own places.</summary>
    public static Ui ScrollBox(this Ui ui, string name, float left, float top, float width, float height, float contentHeight, bool bar = true)
    {
        var area = ui.ScrollArea(name, left, top, width, height, bar);
        area.Content!.Rect!.Size = new Vector2(width, contentHeight);
        return new Ui(area.Content, new(left, top), new(width, contentHeight)).At(0, 1);
    }

    public static ScrollArea ScrollArea(this Ui ui, string name, float left, float top, float width, float height, bool bar = true, bool sideways = false)
    {
        var view = ui.Box(name, left, top, width, height);
        view.Object.Add<HitArea>();
        view.Object.Add<ClipArea>();
        var content = view.Box("Content", left, top, width, height).Object;
        var area = view.Object.Add<ScrollArea>(a => (a.Content, a.Horizontal, a.Vertical) = (content, sideways, !sideways));
        if (!bar || sideways) return area;
        var track = ui.Backed("Bar of " + name, "scroll_track", left + width + 6, top, 24, height);
        var thumb = track.Stretched("scroll_thumb", left + width + 6, top + 4, 24, 90);
        track.Object.Add<ScrollBar>(b => (b.Area, b.Thumb) = (area, thumb.Object));
        return area;
    }
}

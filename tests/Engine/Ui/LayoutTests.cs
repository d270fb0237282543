/*
 * Tests how rows and columns place and size their children. Box builds a tree of fixed-size
 * objects under the canvas, a layout component is added, and app.Step(0) lets pending layout run
 * without time passing. Place then turns the result into distances from the parent's upper left
 * corner, so expected values can be worked out by hand.
 */
using System.Numerics;
using Parlour.Engine;

namespace Parlour.Tests.Engine;

public sealed class LayoutTests : IDisposable
{
    readonly GameApp app = new();
    readonly SceneObject canvas;

    public LayoutTests()
    {
        canvas = app.Root.AddChild("Canvas");
        canvas.Add<Canvas>();
    }

    public void Dispose() => app.Dispose();

    static SceneObject Box(SceneObject parent, float width, float height)
    {
        var o = parent.AddChild($"{width} x {height}");
        o.Rect = new UiRect(width, height);
        return o;
    }

    /// <summary>Left, top, width and height, seen from the parent's upper left corner.</summary>
    static Vector4 Place(SceneObject o)
    {
        UiRect r = o.Rect!, p = o.Parent!.Rect!;
        // Scene positions grow upwards, so the top is measured down from the parent's upper edge,
        // Max.Y.
        return new(o.LocalPosition.X + r.Min.X - p.Min.X, p.Max.Y - o.LocalPosition.Y - r.Max.Y, r.Width, r.Height);
    }

    [Fact]
    public void A_row_gives_the_rest_to_the_child_that_takes_it()
    {
        var row = Box(canvas, 500, 80);
        row.Add<Row>(r => (r.Spacing, r.Padding) = (10, new(20, 0, 30, 0)));
        SceneObject a = Box(row, 50, 40), b = Box(row, 1, 60), hidden = Box(row, 200, 10), c = Box(row, 70, 80);
        b.Add<LayoutItem>(i => i.Grow = 1);
        hidden.Active = false;
        app.Step(0);
        // The padding leaves 500 - 20 - 30 = 450, and two gaps of 10 leave 430. After 50 and 70
        // for the fixed children, 310 remain for b. It begins at 20 + 50 + 10 = 80, and c at 80 +
        // 310 + 10 = 400. The hidden child takes neither room nor a gap.
        Assert.Equal(new Vector4(20, 20, 50, 40), Place(a));
        Assert.Equal(new Vector4(80, 10, 310, 60), Place(b));
        Assert.Equal(new Vector4(400, 0, 70, 80), Place(c));
        b.Get<LayoutItem>()!.Ignored = true;
        app.Step(0);
        // An ignored child drops out of the row together with its gap, so c moves to where b
        // began.
        Assert.Equal(new Vector4(80, 0, 70, 80), Place(c));
    }

    [Fact]
    public void Groups_grow_with_what_grows_inside_them()
    {
        var column = Box(canvas, 300, 0);
        column.Add<Column>(c => (c.FitAlong, c.StretchAcross, c.Spacing) = (true, true, 5));
        var inner = Box(column, 10, 10);
        inner.Add<Column>(c => (c.FitAlong, c.Spacing, c.Across) = (true, 10, Align.Start));
        var last = Box(column, 10, 20);
        for (var i = 0; i < 2; i++) Box(inner, 90, 50);
        app.Step(0);
        // The inner column is as high as its content, 50 + 10 + 50 = 110. The last box follows at
        // 110 + 5 = 115, and the outer column ends at 135. Sizes must therefore be settled from
        // the inside out.
        Assert.Equal(new Vector4(0, 0, 300, 110), Place(inner));
        Assert.Equal(new Vector4(0, 115, 300, 20), Place(last));
        Assert.Equal(135, column.Rect!.Height);
        Box(inner, 90, 50);
        // Takes effect at once, without a frame: the inner column is now 170 high, so the last box
        // moves to 175.
        column.ArrangeNow();
        Assert.Equal(new Vector4(0, 175, 300, 20), Place(last));
        Assert.Equal(new Vector4(0, 120, 90, 50), Place(inner.Children[2]));
    }

    [Fact]
    public void What_stretches_with_the_window_is_arranged_anew_when_the_window_changes()
    {
        var row = canvas.AddChild("row");
        row.Rect = UiRect.Fill();
        row.Add<Row>(r => r.Along = Align.End);
        var button = Box(row, 100, 50);
        app.Step(0);
        // The row is as wide as the canvas, and the button stands at its end: 1920 - 100. After
        // the resize it is 2160 - 100.
        Assert.Equal(1820, Place(button).X);
        app.Screen.Resize(2160, 1080);
        app.Step(0);
        Assert.Equal(2060, Place(button).X);
    }

    [Fact]
    public void A_group_that_was_hidden_while_it_had_work_to_do_does_it_when_it_shows()
    {
        var row = Box(canvas, 500, 80);
        row.Add<Row>();
        app.Step(0);
        // The new child gives the row work, but the row is hidden before the next frame can do it.
        // The request must survive the frame that passes in between.
        var a = Box(row, 50, 80);
        row.Active = false;
        app.Step(0);
        row.Active = true;
        app.Step(0);
        Assert.Equal(0, Place(a).X);
    }
}

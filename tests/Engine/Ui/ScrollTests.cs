/*
 * Tests ScrollArea and RecyclingList with a view of 400 by 500 in the middle of the canvas. The
 * constructor wires the list to the area: Make counts the rows it creates, and Fill names a row
 * after its index and takes its height from the heights dictionary, or 100. Tests refill the list,
 * move it by calls or by pointer and wheel, run frames, and compare offsets and row positions.
 */
using System.Numerics;
using Parlour.Engine;

namespace Parlour.Tests.Engine;

public sealed class ScrollTests : IDisposable
{
    readonly GameApp app = new();
    readonly ScrollArea area;
    readonly RecyclingList list;
    /// <summary>
    /// Heights that differ from 100, by index. Fill reads them when a row gets its entry, so a
    /// change here doesn't touch a row already on show.
    /// </summary>
    readonly Dictionary<int, float> heights = [];
    int made;

    public ScrollTests()
    {
        var canvas = app.Root.AddChild("Canvas");
        canvas.Add<Canvas>();
        var view = canvas.AddChild("View");
        view.Rect = new UiRect(400, 500);
        view.Add<HitArea>();
        var content = view.AddChild("Content");
        content.Rect = new UiRect(400, 0);
        area = view.Add<ScrollArea>(a => a.Content = content);
        list = content.Add<RecyclingList>(l =>
        {
            l.Area = area;
            l.Make = _ => { made++; return new SceneObject("row"); };
            l.Fill = (row, i) => { row.Name = $"row {i}"; row.Rect!.Height = heights.GetValueOrDefault(i, 100); };
        });
    }

    public void Dispose() => app.Dispose();

    void Frames(int n) { for (var i = 0; i < n; i++) app.Step(1 / 60f); }

    /// <summary>
    /// Distance from the view's upper edge, 250 above the middle, down to the row's. Negative when
    /// the row begins above the view. The row must be present, or RowAt gives null and this throws.
    /// </summary>
    float Top(int index) => 250 - list.RowAt(index)!.ScreenTop();

    [Fact]
    public void A_long_list_needs_few_rows_wherever_it_stands()
    {
        list.Refill(1000);
        Frames(1);
        Assert.Equal("row 0", list.RowAt(0)!.Name);
        list.JumpTo(500);
        Assert.Null(list.RowAt(0));
        Assert.Equal(0, Top(500));
        Assert.Equal(500, list.Position, .01f);
        list.JumpTo(999, Align.End);
        // The last row ends with the view: 500 - 100 = 400.
        Assert.Equal(400, Top(999));
        // Five rows fill the view. Few more may be created even after two long jumps, so rows must
        // be used again.
        Assert.InRange(made, 5, 8);
        Assert.Equal(999, list.IndexOf(list.RowAt(999)!));
    }

    [Fact]
    public void Rows_of_unknown_height_end_up_exactly_at_the_end_of_the_view()
    {
        // Heights from 40 to 189. Row 49 gets 40 + 1813 % 150 = 53 and row 48 gets 166, so their
        // tops belong at 447 and 281. A list that kept to an estimate would miss the end.
        for (var i = 0; i < 50; i++) heights[i] = 40 + i * 37 % 150;
        list.Refill(50, fromEnd: true);
        Frames(2);
        Assert.Equal(500 - heights[49], Top(49), .01f);
        Assert.Equal(500 - heights[49] - heights[48], Top(48), .01f);
    }

    [Fact]
    public void What_the_player_reads_stays_in_place_when_a_row_above_it_grows()
    {
        list.Refill(100);
        list.JumpTo(20);
        area.Offset += new Vector2(0, 50);
        Frames(1);
        // Row 20 begins 50 above the view and is 100 high, so row 21 begins at 50. When row 20
        // grows to 180, the growth must go upwards, out of sight.
        Assert.Equal(50, Top(21), .01f);
        list.RowAt(20)!.Rect!.Height = 180;
        Frames(1);
        Assert.Equal(50, Top(21), .01f);
        heights[19] = 300;
        area.Offset -= new Vector2(0, 140);             // now row 19 comes in, taller than it was taken for
        Assert.Equal(10, Top(20), .01f);
        // Row 20 went from -130 to 10, and row 19 ends there: 10 - 300 = -290. Its real height
        // counts, without pushing down what is being read.
        Assert.Equal(-290, Top(19), .01f);
    }

    [Fact]
    public void Dragging_follows_the_pointer_throws_and_comes_back_from_the_end()
    {
        list.Refill(100);
        Frames(1);
        app.Input.PointerDown(new(960, 640));
        Frames(1);
        for (var y = 640; y >= 440; y -= 20) { app.Input.PointerMoved(new(960, y)); Frames(1); }
        // The pointer went 200 upwards. A little of that may be lost before the movement counts as
        // dragging.
        Assert.InRange(area.Offset.Y, 170, 200);
        app.Input.PointerUp(new(960, 440));
        Frames(30);
        Assert.True(area.Offset.Y > 300);
        Frames(300);
        Assert.Equal(default, area.Velocity);
        // Goes straight to the lower end, so the next drag pulls beyond it.
        area.Normalized = new(0, 1);
        app.Input.PointerDown(new(960, 640));
        Frames(1);
        for (var y = 640; y >= 440; y -= 20) { app.Input.PointerMoved(new(960, y)); Frames(1); }
        Assert.True(area.Offset.Y > area.Range.Y);
        app.Input.PointerUp(new(960, 440));
        Frames(120);
        // After the release it must spring back exactly to the end, hence no tolerance.
        Assert.Equal(area.Range.Y, area.Offset.Y);
    }

    [Fact]
    public void A_touch_holds_what_moves_but_the_second_of_a_double_click_doesnt()
    {
        var make = list.Make!;
        // Set before Refill, so that the rows are created with a button. Here any row starts a
        // scroll of 0.4 seconds, about 24 frames.
        list.Make = at => make(at).Add<Button>(b => b.Clicked.Add(() => list.ScrollTo(30, .4f))).Object.Add<HitArea>().Object;
        list.Refill(100);
        Frames(1);
        Click();
        Frames(6);
        // Comes while the list is moving, only some frames after the first click. It counts as
        // part of a double click and must not stop the list.
        Click();
        Frames(30);
        Assert.Equal(0, Top(30));
        list.ScrollTo(60, .4f);
        Frames(6);
        // A touch on its own, over half a second after the last click. The 30 frames that follow
        // would be enough to arrive at 60 if it didn't hold the list.
        app.Input.PointerDown(new(960, 540));
        Frames(30);
        Assert.NotEqual(60, list.Position);
    }

    [Fact]
    public void The_second_of_a_double_click_doesnt_press_the_entry_that_comes_into_the_same_row()
    {
        var make = list.Make!;
        list.Make = at => make(at).Add<Button>(b => b.Clicked.Add(() => list.Refill(list.Count - 1))).Object.Add<HitArea>().Object;
        list.Refill(5);
        Frames(1);
        // The row in the middle of the view, where Click presses. After the click the same object
        // shows another entry, which a hasty second click would remove unseen.
        var pressed = list.RowAt(2);
        Click();
        Assert.Same(pressed, list.RowAt(2));
        Click();
        // The second click is swallowed, and the count stays at 4. The third works again, so the
        // protection lasts for one click only.
        Assert.Equal(4, list.Count);
        Click();
        Assert.Equal(3, list.Count);
    }

    void Click()
    {
        app.Input.PointerDown(new(960, 540));
        Frames(1);
        app.Input.PointerUp(new(960, 540));
        Frames(1);
    }

    // In a small window buttons and lists are small, but hands are as unsteady as ever.
    [Theory]
    [InlineData(1920, 1080, 24, true)]
    [InlineData(1920, 1080, 40, false)]
    [InlineData(1024, 600, 24, true)]
    [InlineData(1024, 600, 40, false)]
    [InlineData(3840, 2160, 48, true)]
    public void An_unsteady_press_means_the_row_it_began_on_and_leaves_the_list_where_it_is(int width, int height, float wanders, bool isClick)
    {
        var clicked = new List<string>();
        var make = list.Make!;
        list.Make = at => make(at).Add<Button>(b => b.Clicked.Add(() => clicked.Add(b.Object.Name))).Object.Add<HitArea>().Object;
        list.Refill(100);
        list.JumpTo(20);
        app.Screen.Resize(width, height);
        Frames(1);
        var (row, before) = (list.RowAt(22)!, area.Offset);
        // Three pixels above the row's lower edge, so wandering downwards soon leads into row 23.
        // Taken after the resize and a frame, because it is a place in the window.
        var edge = new Vector2(width / 2, row.OnScreen(row.Rect!.Min).Y - 3);
        app.Input.PointerDown(edge);
        Frames(1);
        for (var way = 0f; way <= wanders; way += 3) { app.Input.PointerMoved(edge + new Vector2(0, way)); Frames(1); }
        app.Input.PointerUp(edge + new Vector2(0, wanders));
        Frames(60);
        // SingleOrDefault throws on a second click. The outcome is one or the other: either row 22
        // is clicked and the offset is untouched, or the list moves and nothing is clicked.
        Assert.Equal((isClick ? "row 22" : null, isClick), (clicked.SingleOrDefault(), area.Offset == before));
    }

    /// <summary>
    /// One notch moves 110. The upright list ignores sideways turning, and also the slight -0.1
    /// that comes with it. The sideways list accepts either direction, but takes the stronger one:
    /// 0.1 beside 1 changes nothing.
    /// </summary>
    [Theory]
    [InlineData(false, -1, 0, 110)]
    [InlineData(false, 0, 1, 0)]
    [InlineData(false, -.1f, 1, 0)]
    [InlineData(true, -1, 0, 110)]
    [InlineData(true, 0, 1, 110)]
    [InlineData(true, .1f, 1, 110)]
    public void A_list_that_runs_sideways_follows_the_wheel_both_ways_and_an_upright_one_only_its_own(bool isSideways, float turn, float sideways, float way)
    {
        (area.Horizontal, area.Vertical) = (isSideways, !isSideways);
        // Larger than the view in both directions, so a movement along the wrong axis would show.
        area.Content!.Rect!.Size = new(1000);
        app.Input.PointerMoved(new(960, 540));
        app.Input.WheelTurned(turn, sideways);
        Frames(30);
        Assert.Equal(isSideways ? new(way, 0) : new Vector2(0, way), area.Offset);
    }

    [Fact]
    public void The_wheel_moves_the_list_and_stops_at_its_ends()
    {
        list.Refill(10);
        app.Input.PointerMoved(new(960, 540));
        for (var i = 0; i < 3; i++) { app.Input.WheelTurned(-1); Frames(1); }
        Frames(30);
        // Three notches of 110. Ten rows of 100 in a view of 500 leave a range of 500, where nine
        // more notches have to stop.
        Assert.Equal(330, area.Offset.Y, .01f);
        for (var i = 0; i < 9; i++) { app.Input.WheelTurned(-1); Frames(1); }
        Frames(30);
        Assert.Equal(500, area.Offset.Y);
    }
}

static class Seen
{
    /// <summary>How high an object's upper edge stands over the middle of the canvas.</summary>
    public static float ScreenTop(this SceneObject o) => o.Position.Y + o.Rect!.Max.Y;
}

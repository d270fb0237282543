/*
 * Checks which object the pointer finds, which clicks and drags count when things move under a
 * quick finger, and who gets the Escape key. Most tests stack objects on the same spot in the
 * middle of the screen, so that only order, layer and timing decide between them. Hit and Order
 * ask the app directly and see a change at once, whereas presses and keys are queued and heard
 * only when the app is stepped.
 */
using System.Numerics;
using Parlour.Engine;

namespace Parlour.Tests.Engine;

public sealed class InputRouterTests : IDisposable
{
    /// <summary>
    /// Later layers lie in front of earlier ones, so "Top" covers "UI" and "Default".
    /// </summary>
    readonly GameApp app = new(new AppOptions { SortingLayers = ["Default", "UI", "Top"] });

    public void Dispose() => app.Dispose();

    static readonly Vector2 Middle = new(960, 540);

    string? Hit => app.Input.Hit(Middle)?.Name;

    /// <summary>
    /// One unit in size around the origin, or around the parent, which puts it under Middle as long
    /// as no camera moves the view.
    /// </summary>
    SceneObject World(string name, int order = 0, string layer = "Default", SceneObject? parent = null)
    {
        var o = (parent ?? app.Scenes.Root).AddChild(name);
        o.Add<HitArea>(h => (h.Size, h.Order, h.SortingLayer) = (Vector2.One, order, layer));
        return o;
    }

    SceneObject Interface(string name, SceneObject parent)
    {
        var o = parent.AddChild(name);
        o.Rect = new UiRect();
        o.Add<HitArea>();
        return o;
    }

    /// <summary>
    /// Lists from back to front, so the last name is the one in front.
    /// </summary>
    string Order() => string.Join(' ', app.DrawOrder.Collect().Select(i => i.Drawable.Name));

    [Fact]
    public void One_order_holds_for_drawing_and_for_the_pointer_and_may_change_at_any_time()
    {
        World("top", layer: "Top");
        World("second", 1);
        var group = app.Scenes.Root.AddChild("group").Add<SortingGroup>();
        // The high orders 9 and 8 count only inside the group. Against the others the group's own
        // order of 0 counts, so both stay behind "second" with its 1.
        World("g2", 9, parent: group.Object);
        World("g1", 8, parent: group.Object);
        World("plain");
        Assert.Equal("g1 g2 plain second top", Order());
        Assert.Equal("top", Hit);
        group.Order = 2;
        // Puts g2 last among its siblings. The drawing order inside the group does not change,
        // because 8 and 9 decide before the place in the tree does.
        group.Object.Children[0].SiblingIndex = -1;
        Assert.Equal("plain second g1 g2 top", Order());

        var canvas = app.Scenes.Root.AddChild("canvas").Add<Canvas>(c => c.SortingLayer = "UI");
        Interface("panel", canvas.Object);
        Assert.Equal("plain second g1 g2 panel top", Order());
        // The pointer finds the interface first, even under the world.
        Assert.Equal("panel", Hit);
        canvas.Order = -1;
        canvas.SortingLayer = "Default";
        Assert.Equal("panel plain second g1 g2 top", Order());
    }

    [Fact]
    public void A_block_lets_marked_objects_pass_with_all_below_them_and_needs_no_tidying_up()
    {
        var marked = World("marked");
        World("part", 1, parent: marked);
        World("front", 2);
        Assert.Equal("front", Hit);
        app.Input.IsBlocked = true;
        Assert.Null(Hit);
        // The mark is on the parent only, but "part" below it may be hit as well and wins by its
        // order. "front" is unmarked and stays out of reach until the block is lifted, and the
        // mark may then stay on without harm.
        marked.Layer = "Unblockable";
        Assert.Equal("part", Hit);
        app.Input.IsBlocked = false;
        Assert.Equal("front", Hit);
    }

    [Fact]
    public void The_second_of_a_double_click_counts_only_on_what_the_first_was_meant_for()
    {
        var heard = new List<string>();
        var first = Named("first");
        Click();
        Click();
        first.Active = false;
        Named("came there");
        // Quick and only 20 aside, this still counts as meant for "first", which has gone, so
        // "came there" hears nothing. The next click at the same pace does count.
        Click(20);
        // The third is meant for what the player sees by now.
        Click();
        Assert.Equal(["first", "first", "came there"], heard);
        Named("in front", 1);
        // At 40 aside this is far enough from the last click to be meant for what is there now,
        // however quick it is.
        Click(40);
        Named("at last", 2);
        // After another .6 seconds a click on the same spot counts for the newcomer again.
        for (var i = 0; i < 6; i++) app.Step(.1f);
        Click(40);
        Assert.Equal(["first", "first", "came there", "in front", "at last"], heard);

        SceneObject Named(string name, int order = 0)
        {
            var o = World(name, order);
            o.Add<Button>(b => b.Clicked.Add(() => heard.Add(name)));
            return o;
        }

        void Click(float aside = 0)
        {
            app.Input.PointerDown(Middle + new Vector2(aside, 0));
            app.Step(.05f);
            app.Input.PointerUp(Middle + new Vector2(aside, 0));
            app.Step(.05f);
        }
    }

    /// <summary>
    /// Neither time decides alone. A rest of .3 is enough after a hold of .25 but not after .1, and
    /// after a hold of .6 a rest of .2 is too short while .4 will do.
    /// </summary>
    [Theory]
    [InlineData(.1, .3, false)]
    [InlineData(.25, .3, true)]
    [InlineData(.6, .2, false)]
    [InlineData(.6, .4, true)]
    public void Slow_fingers_mean_each_press_where_a_list_moves_up(double held, double rests, bool counts)
    {
        var heard = 0;
        var rows = new[] { World("first", 1), World("next") };
        foreach (var row in rows) row.Add<Button>(b => b.Clicked.Add(() =>
        {
            heard++;
            // Taking the row away uncovers the next one on the same spot, as in a list that moves
            // up.
            row.Active = false;
        }));
        foreach (var _ in rows)
        {
            app.Input.PointerDown(Middle);
            Pass(held);
            app.Input.PointerUp(Middle);
            Pass(rests);
        }
        Assert.Equal(counts ? 2 : 1, heard);

        void Pass(double seconds)
        {
            // Rounding matters, since .3 / .05 may come out just below or above 6 and would give a
            // wrong number of frames.
            for (var i = 0; i < Math.Round(seconds / .05); i++) app.Step(.05f);
        }
    }

    [Fact]
    public void A_second_click_drags_nothing_that_came_there_but_from_one_thing_to_drag_to_the_next_one_may_be_quick()
    {
        var button = World("button", 1);
        button.Add<Button>();
        var (slot, next) = (World("slot").Add<Chip>(), World("next", -1).Add<Chip>());
        Press(0);
        button.Active = false;
        // The button was clicked just before and has gone, so this quick press is not meant for
        // the slot and gives it neither a press nor a drag.
        Press(50);
        Assert.Equal((0, 0), (slot.Presses, slot.Drags));
        Press(0);
        slot.Object.Active = false;
        // The last press was on something to drag, so the chip that comes to light may be taken at
        // once, with one press and one drag.
        Press(50);
        Assert.Equal((1, 1, 1), (slot.Presses, next.Presses, next.Drags));

        // A drag is no first click: what comes there next is meant.
        var clicks = 0;
        // Added only now, so the click on the button at the beginning is not counted.
        button.Get<Button>()!.Clicked.Add(() => clicks++);
        Press(20);
        button.Active = true;
        Press(0);
        Assert.Equal(1, clicks);

        // Move and release come before the same step, so a drag has to begin and end even if no
        // frame lies between them.
        void Press(float drag)
        {
            app.Input.PointerDown(Middle);
            app.Step(.05f);
            app.Input.PointerMoved(Middle + new Vector2(drag, 0));
            app.Input.PointerUp(Middle + new Vector2(drag, 0));
            app.Step(.05f);
        }
    }

    sealed class Chip : Component, IPressable, IDraggable
    {
        public int Presses { get; private set; }
        public int Drags { get; private set; }

        void IPressable.Pressed(PointerPress press) => Presses++;
        void IPressable.Released(PointerPress press, bool click) { }

        bool IDraggable.DragStarted(PointerPress press)
        {
            Drags++;
            return true;
        }

        void IDraggable.Dragged(PointerPress press) { }
        void IDraggable.DragEnded(PointerPress press) { }
    }

    /// <summary>
    /// The window floor is asked before the scene floor, and the newest on a floor first. Tip
    /// declines, so the key goes on to the scene, and the window it removed is not asked although
    /// the round had already begun. The second KeyDown comes without a KeyUp and counts as the same
    /// press.
    /// </summary>
    [Fact]
    public void Escape_goes_once_a_press_to_the_newest_listener_that_takes_it()
    {
        var heard = new List<string>();
        Func<bool> Listener(string name, bool takes) => () => { heard.Add(name); return takes; };
        // Kept in a variable because a new call of Listener would make a different delegate, which
        // Remove could not match.
        var window = Listener("window", true);
        app.Input.BackHandlers.Add(BackFloor.Window, window);
        app.Input.BackHandlers.Add(BackFloor.Scene, Listener("scene", true));
        app.Input.BackHandlers.Add(BackFloor.Window, Tip);
        app.Input.KeyDown(Key.Escape);
        app.Input.KeyDown(Key.Escape);      // held
        app.Step(.1f);
        Assert.Equal(["tip", "scene"], heard);
        app.Input.KeyUp(Key.Escape);
        app.Input.KeyDown(Key.Escape);
        app.Step(.1f);
        Assert.Equal(["tip", "scene", "scene"], heard);

        // The last to go takes everything on it along.
        bool Tip()
        {
            heard.Add("tip");
            app.Input.BackHandlers.Remove(window);
            // A delegate made from the same local function and the same captured variables equals
            // the one that was added, so naming Tip again is enough to find it.
            app.Input.BackHandlers.Remove(Tip);
            return false;
        }
    }

    [Fact]
    public void The_world_is_seen_through_the_newest_camera_that_is_left()
    {
        World("thing");
        var eye = app.Scenes.Root.AddChild("eye").Add<Camera>();
        // The camera looks elsewhere, so nothing lies under the middle. Once it is destroyed the
        // earlier view holds again at once, without a step.
        eye.Object.Position = new(5, 0);
        Assert.Null(Hit);
        eye.Object.DestroyNow();
        Assert.Equal("thing", Hit);
    }
}

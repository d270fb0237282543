/*
 * Steps a whole app by hand and compares the order of what is heard with a fixed list. Small
 * components and callbacks write words to one shared log as the app calls them, and the draw
 * callback handed to the app adds "draw". A test sets up objects, input, delays or scenes, then
 * steps, then reads the log, so it must finish its setup before the step in which it wants to hear
 * the result. The test class makes a new app and log for each test and disposes of the app
 * afterwards.
 */
using System.Collections;
using Parlour.Engine;

namespace Parlour.Tests.Engine;

/// <summary>What happens when within a frame, from frame to frame, and from scene to scene.</summary>
public sealed class FrameTests : IDisposable
{
    sealed class Teller : Component
    {
        public Action<string> Tell = _ => { };
        protected override void Start() => Tell("start");
        protected override void Update() => Tell("update");
        protected override void LateUpdate() => Tell("late update");
        protected override void Destroyed() => Tell("removed");
    }

    sealed class Panel : Component, IPressable, IDraggable, IClipEvents
    {
        public Action<string> Tell = _ => { };
        public void Pressed(PointerPress press) => Tell("pressed");
        public void Released(PointerPress press, bool click) => Tell($"released {click}");
        public bool DragStarted(PointerPress press) { Tell("dragged"); return true; }
        public void Dragged(PointerPress press) { }
        public void DragEnded(PointerPress press) { }
        public void OnClipEvent(string call, string text) => Tell("clip");
    }

    readonly GameApp app = new();
    readonly List<string> log = [];

    public void Dispose() => app.Dispose();

    /// <summary>
    /// Leaves one "draw" in the log per frame. The tests call app.Step directly where the drawing
    /// should leave no mark.
    /// </summary>
    void Step(int frames = 1) { for (var i = 0; i < frames; i++) app.Step(.1f, () => log.Add("draw")); }

    /// <summary>
    /// The panel is 400 wide around the middle of the screen, so pointers at 960 and at 1000 both
    /// fall on it.
    /// </summary>
    Panel AddPanel(SceneObject parent)
    {
        var o = parent.AddChild("Canvas").Add<Canvas>().Object.AddChild("Panel");
        o.Rect = new UiRect(400, 400);
        o.Add<HitArea>();
        return o.Add<Panel>(p => p.Tell = log.Add);
    }

    [Fact]
    public void A_frame_has_a_fixed_order()
    {
        var panel = AddPanel(app.Scenes.Root);
        panel.Object.Add(new ClipPlayer(new Clip("Call").Event(0, "Call"))).Play("Call");
        var teller = app.Scenes.Root.AddChild("teller").Add<Teller>(t => t.Tell = log.Add);
        // The single step below carries this past both yields: first to "task", after the delayed
        // calls, then to "end of frame", after the drawing.
        IEnumerator Steps() { yield return null; log.Add("task"); yield return Wait.EndOfFrame; log.Add("end of frame"); }
        teller.StartTask(Steps());
        app.Tweens.Run(teller, 0, _ => log.Add("tween"));
        app.Delays.After(teller, 0, () => log.Add("delayed"));
        app.Input.PointerDown(new(960, 540));
        app.Post(() => log.Add("posted"));
        // Asked for before the frame, yet the teller still starts and updates in it: Destroy only
        // takes effect at the frame's end, which is why "removed" comes last.
        teller.Object.Destroy();
        Step();
        Assert.Equal("posted, pressed, start, update, delayed, task, tween, clip, late update, draw, end of frame, removed", string.Join(", ", log));
    }

    /// <summary>
    /// Four steps of .1 reach .4. The plain delays come at .1, and the throwing one does not keep
    /// "two" from coming. The second "tick" takes the place of the first, so it comes at .1 and .3
    /// and "old tick" is never heard. Switching the owner off stops nothing; only destroying it
    /// does, or more ticks would follow at .5 and .7.
    /// </summary>
    [Fact]
    public void Delayed_calls_stand_side_by_side_and_repeated_ones_replace_each_other_until_their_owner_is_gone()
    {
        var owner = app.Scenes.Root.AddChild("owner");
        app.Delays.After(owner, .1f, () => log.Add("one"));
        app.Delays.After(owner, .1f, () => throw new InvalidOperationException("on purpose"));
        app.Delays.After(owner, .1f, () => log.Add("two"));
        app.Delays.Every(owner, "tick", 0, .1f, () => log.Add("old tick"));
        app.Delays.Every(owner, "tick", .1f, .2f, () => log.Add("tick"));
        owner.Active = false;
        for (var i = 0; i < 4; i++) app.Step(.1f);
        Assert.Equal(["one", "two", "tick", "tick"], log);
        owner.DestroyNow();
        for (var i = 0; i < 4; i++) app.Step(.1f);
        Assert.Equal(4, log.Count);
    }

    [Fact]
    public void A_call_that_asks_for_itself_again_at_once_comes_once_a_frame()
    {
        // One direct call and one in each of three steps make four. If a delay of 0 asked for
        // during a delayed call ran in the same frame, the step would never end.
        var calls = 0;
        void Again() { calls++; app.Delays.After(app.Root, 0, Again); }
        Again();
        for (var i = 0; i < 3; i++) app.Step(.1f);
        Assert.Equal(4, calls);
    }

    [Fact]
    public void A_change_of_scene_asked_for_in_an_update_comes_after_the_frame_and_only_what_survives_it_goes_on()
    {
        app.Scenes.Register(new(1, "first", root => root.AddChild("asks").Add<Teller>(t => t.Tell = call =>
        {
            log.Add(call);
            if (call != "update") return;
            // The first request is accepted and gives something back; a second one made while it
            // waits gives null and does not change the goal.
            Assert.NotNull(app.Scenes.Load(app.Scenes.Find("second")!));
            Assert.Null(app.Scenes.Load(app.Scenes.Find("first")!));
        })));
        app.Scenes.Register(new(2, "second", root => root.AddChild("new").Add<Teller>(t => t.Tell = call => log.Add("new " + call)))
        {
            // The throw must not keep the second scene from coming up, as its teller's calls in
            // the log show.
            FirstSprites = () => throw new InvalidOperationException("on purpose"),
        });
        // This step only brings up the first scene. Its teller's start and update belong to the
        // first of the two steps below, so the "draw" of that step stands between them and
        // "removed".
        app.Step(.1f);
        var kept = app.Scenes.Persistent.AddChild("kept");
        // At .15 these are due in the second frame, after the change of scene at the end of the
        // first. The owner is persistent, but that does not save a delay or tween: those without
        // Surviving go with the scene. The repeated "clock" goes on without being marked.
        app.Delays.After(kept, .15f, () => log.Add("scene's delay"));
        app.Tweens.Run(kept, .15f, _ => { }).OnDone(() => log.Add("scene's tween"));
        app.Delays.After(kept, .15f, () => log.Add("delay")).Surviving();
        app.Tweens.Run(kept, .15f, _ => { }).OnDone(() => log.Add("tween")).Surviving();
        app.Delays.Every(kept, "clock", .15f, 9, () => log.Add("clock"));
        Step(2);
        Assert.Equal("start, update, late update, draw, removed, new start, new update, delay, clock, tween, new late update, draw", string.Join(", ", log));
        Assert.Equal("second", app.Scenes.Current?.Name);
    }

    [Fact]
    public void A_scene_may_send_on_to_another_one_while_it_is_built()
    {
        // The request is made while the gate is still being built. The gate is completed and is
        // current after one step, and the hall replaces it in the next.
        app.Scenes.Register(new(1, "gate", root => app.Scenes.Load(app.Scenes.Find("hall")!)));
        app.Scenes.Register(new(2, "hall", root => root.AddChild("door")));
        app.Step(.1f);
        Assert.Equal("gate", app.Scenes.Current?.Name);
        app.Step(.1f);
        Assert.Equal("hall", app.Scenes.Current?.Name);
        Assert.False(app.Scenes.IsLoading);
        Assert.Equal("door", Assert.Single(app.Scenes.Root.Children).Name);
    }

    [Fact]
    public void A_press_that_outlives_its_scene_reaches_neither_the_old_nor_the_new_one()
    {
        app.Scenes.Register(new(1, "first", root => AddPanel(root)));
        Step();
        app.Input.PointerDown(new(960, 540));
        // Loads the same scene again, so a new panel lies under a pointer that is still down. The
        // old panel hears "pressed" in the coming frame and is gone after it, and the new one must
        // not hear a release without a press.
        app.Scenes.Load(app.Scenes.Find(1)!);
        Step();
        app.Input.PointerMoved(new(1000, 540));
        app.Input.PointerUp(new(1000, 540));
        Step(3);
        Assert.Equal(["draw", "pressed", "draw", "draw", "draw", "draw"], log);
        app.Input.PointerDown(new(960, 540));
        // Down and up arrive before the same step but are heard in two successive frames,
        // "pressed" in the first and "released True" in the second.
        app.Input.PointerUp(new(960, 540));
        Step(2);
        Assert.Equal(["pressed", "draw", "released True", "draw"], log.TakeLast(4));
    }
}

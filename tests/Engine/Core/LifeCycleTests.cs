/*
 * Checks when components are created, enabled, started, switched off and destroyed as their
 * objects enter, change and leave the tree. Components keep a list of the calls they get, and the
 * tests compare it with the exact order expected or, where the tree is changed in the middle of a
 * call, with rules that any right order must meet. Entering the tree and switching Active are
 * heard at once, while start, update and the effect of Destroy need a step of the app. A test must
 * therefore step before it looks for those.
 */
using Parlour.Engine;

namespace Parlour.Tests.Engine;

public class LifeCycleTests
{
    sealed class Probe : Component
    {
        public readonly List<string> Calls = [];
        public bool HideWhenCreated;
        protected override void Created()
        {
            Calls.Add("created");
            if (HideWhenCreated) Object.Active = false;
        }
        protected override void Enabled() => Calls.Add("enabled");
        protected override void Start() => Calls.Add("start");
        /// <summary>
        /// Updates in a row are written once, so the lists do not depend on the number of frames.
        /// Reading the last entry relies on "created" having been written before.
        /// </summary>
        protected override void Update() { if (Calls[^1] != "update") Calls.Add("update"); }
        protected override void Disabled() => Calls.Add("disabled");
        protected override void Destroyed() => Calls.Add("destroyed");
    }

    static string Said(Probe p) => string.Join(' ', p.Calls);

    [Fact]
    public void An_object_wakes_when_it_enters_the_tree_and_starts_in_the_next_frame()
    {
        using var app = new GameApp();
        var window = new SceneObject("window");
        var probe = window.AddChild("part").Add<Probe>();
        // The window is not in the tree yet, so its part hears nothing, although it is already put
        // together.
        Assert.Empty(probe.Calls);
        app.Scenes.Root.AddChild(window);
        Assert.Equal("created enabled", Said(probe));
        app.Step(1 / 60f);
        // Off and on are both heard on the spot, before the next frame, so "disabled enabled"
        // stands between the two updates.
        window.Active = false;
        window.Active = true;
        window.Destroy();
        // Destroy only marks the window. It lives through one more frame, with a last update,
        // before "disabled destroyed".
        Assert.True(window.IsAlive);
        app.Step(1 / 60f);
        Assert.Equal("created enabled start update disabled enabled update disabled destroyed", Said(probe));
        Assert.False(window.IsAlive);
        Assert.False(probe.IsAlive);
        // A second Destroy on something already gone must pass without an exception.
        window.Destroy();
    }

    /// <summary>
    /// Hiding during Created comes before the first Enabled, so that call is held back instead of
    /// being followed by a Disabled. Showing the object later gives the one missing "enabled" and
    /// no second "created".
    /// </summary>
    [Fact]
    public void An_object_that_hides_itself_when_created_is_enabled_when_it_is_shown()
    {
        using var app = new GameApp();
        var o = new SceneObject("shy");
        var probe = o.Add<Probe>(p => p.HideWhenCreated = true);
        app.Scenes.Root.AddChild(o);
        app.Step(.1f);
        Assert.Equal("created", Said(probe));
        o.Active = true;
        Assert.Equal("created enabled", Said(probe));
    }

    /// <summary>Does something to the tree inside one of its own calls, once, and notes whether its calls balance.</summary>
    sealed class Meddler : Component
    {
        public SceneObject Window = null!;
        public string When = "";
        public Action<Meddler>? Deed;
        public readonly List<string> Calls = [];

        /// <summary>
        /// The deed is cleared before it runs, because it can bring about the same call again.
        /// Hiding and showing itself inside "enabled" would otherwise go round without end.
        /// </summary>
        void Heard(string call)
        {
            Calls.Add(call);
            if (call != When || Deed is not { } deed) return;
            Deed = null;
            deed(this);
        }

        protected override void Created() => Heard("created");
        protected override void Enabled() => Heard("enabled");
        protected override void Disabled() => Heard("disabled");
        protected override void Destroyed() => Heard("destroyed");

        /// <summary>
        /// Compares the list of calls with the state the component is in now, so it holds after any
        /// step and whatever the deed was.
        /// </summary>
        public void Check(string where)
        {
            // Works out from the object, the switch and life whether the component should be on,
            // and IsOn has to agree.
            var shows = Object.ActiveInTree && IsEnabled && IsAlive;
            var said = $"{where}, {Name}: {string.Join(' ', Calls)}";
            Assert.True(IsOn == shows, said);
            // Switches must alternate, beginning with "enabled", so an odd count means on:
            // "enabled disabled enabled" is three and fits only a component that shows.
            var switches = Calls.Where(c => c is "enabled" or "disabled").ToList();
            Assert.True(switches.Count % 2 == (shows ? 1 : 0) && switches.Where((c, i) => c != (i % 2 == 0 ? "enabled" : "disabled")).Count() == 0, said);
            Assert.True(Calls.Count == 0 || Calls[0] == "created" && Calls.Count(c => c == "created") == 1, said);
            // "destroyed" must be the last call and fit a dead component. Without it the component
            // is either alive or never heard anything, since one that never woke may go silently.
            Assert.True(Calls.IndexOf("destroyed") is var end && (end < 0 ? Calls.Count == 0 || IsAlive : end == Calls.Count - 1 && !IsAlive), said);
        }
    }

    /// <summary>
    /// Only the names go to the theory, and the test looks the deed up again by its name. This is
    /// worked out when asked for, so it does not matter that the dictionary is declared below it.
    /// </summary>
    public static TheoryData<string> Deeds => [.. deeds.Keys];

    static readonly Dictionary<string, Action<Meddler>> deeds = new()
    {
        ["hides the window"] = m => m.Window.Active = false,
        ["shows the window"] = m => m.Window.Active = true,
        ["hides and shows itself"] = m => { m.Object.Active = false; m.Object.Active = true; },
        ["goes to the end"] = m => m.Object.SiblingIndex = -1,
        ["moves away"] = m => m.Object.SetParent(null),
        ["takes itself off"] = m => m.Remove(),
        ["switches itself off"] = m => m.IsEnabled = false,
        ["removes its object"] = m => m.Object.DestroyNow(),
        ["removes a neighbour"] = m => m.Window.Children.First(c => c != m.Object).DestroyNow(),
        ["removes the window"] = m => m.Window.DestroyNow(),
        ["adds a neighbour"] = m => m.Window.AddChild("new").Add<Probe>(),
    };

    [Theory]
    [MemberData(nameof(Deeds))]
    public void Whatever_a_component_does_to_the_tree_while_it_is_called_nobody_is_left_out_or_called_twice(string deed)
    {
        // Eleven deeds at four moments make 44 runs, and each has its own app so that nothing is
        // carried over.
        foreach (var when in new[] { "created", "enabled", "disabled", "destroyed" })
        {
            using var app = new GameApp();
            // One entry in the log is enough to fail, so trouble that is only logged is noticed
            // too.
            app.Log.Written += e => Assert.Fail($"{when}: {e}");
            var window = new SceneObject("window");
            var all = new List<Meddler>();
            foreach (var name in new[] { "a", "b", "c" })
            {
                var o = window.AddChild(name);
                // Two meddlers on each of three objects. Number 2 in the list is the first one on
                // "b", so the deed is done with another component on the same object and with
                // objects before and after it.
                for (var i = 0; i < 2; i++) all.Add(o.Add<Meddler>(m => m.Window = window));
            }
            (all[2].When, all[2].Deed) = (when, deeds[deed]);
            void Check(string step) { foreach (var m in all) m.Check($"{when}, {step}"); }

            app.Scenes.Root.AddChild(window);
            Check("added");
            window.Active = false;
            Check("hidden");
            window.Active = true;
            Check("shown");
            // The deed may already have removed the window, and only a living one is moved to the
            // persistent part of the tree. The move must keep the calls in balance as well.
            if (window.IsAlive) window.SetParent(app.Scenes.Persistent);
            window.Destroy();
            app.Step(.1f);
            Check("destroyed");
            Assert.False(window.IsAlive);
            // Besides hearing the right calls, dead components must no longer be found by a search
            // from the root.
            Assert.DoesNotContain(app.Root.GetAllBelow<Meddler>(), m => !m.IsAlive);
        }
    }

    [Fact]
    public void What_is_added_in_an_update_starts_in_the_next_frame_before_its_own_first_update()
    {
        using var app = new GameApp();
        Probe? late = null;
        // The assignment happens once, so later updates add nothing more. The new probe wakes
        // inside the running update but gets no start or update in that frame.
        app.Scenes.Root.AddChild("early").Add<Updater>(u => u.Action = () => late ??= app.Scenes.Root.AddChild("late").Add<Probe>());
        app.Step(.1f);
        Assert.Equal("created enabled", Said(late!));
        app.Step(.1f);
        Assert.Equal("created enabled start update", Said(late!));
    }

    sealed class Updater : Component
    {
        public Action Action = () => { };
        protected override void Update() => Action();
    }

    sealed class Listener : Component
    {
        public List<string> Log = [];
        protected override void Paused(bool paused) => Log.Add($"{Name} paused {paused}");
        protected override void Quitting() => Log.Add($"{Name} quits {App.IsQuitting}");
        protected override void Disabled() => Log.Add($"{Name} off {App.IsQuitting}");
    }

    /// <summary>
    /// "shown" is on, "hidden" wakes and is then switched off, and "asleep" enters the tree
    /// inactive and never wakes. A pause reaches only the first, quitting reaches the first two,
    /// and "asleep" hears nothing at all. Going off comes after both have heard of the end, and
    /// with IsQuitting already true.
    /// </summary>
    [Fact]
    public void Whoever_has_woken_hears_of_the_end_before_anything_is_taken_down()
    {
        var app = new GameApp();
        var log = new List<string>();
        foreach (var name in new[] { "shown", "hidden", "asleep" })
        {
            var o = new SceneObject(name) { Active = name != "asleep" };
            o.Add<Listener>(l => l.Log = log);
            app.Scenes.Root.AddChild(o).Active = name == "shown";
        }
        // Drops what was heard during setup, such as "hidden" going off while the app was not yet
        // quitting.
        log.Clear();
        app.SetPaused(true);
        app.SetPaused(false);
        app.Dispose();
        Assert.Equal(["shown paused True", "shown paused False", "shown quits True", "hidden quits True", "shown off True"], log);
    }

    [Fact]
    public void A_reference_to_something_destroyed_answers_every_question()
    {
        using var app = new GameApp();
        var parent = app.Scenes.Root.AddChild("parent");
        var o = parent.AddChild("gone");
        var probe = o.Add<Probe>();
        parent.Destroy();
        // Between Destroy and the end of the next frame the object is dying but still alive and
        // active, even though it was its parent that was destroyed.
        Assert.True(o is { IsAlive: true, IsDying: true, ActiveInTree: true });
        app.Step(.1f);
        Assert.False(o.IsAlive || probe.IsAlive || o.ActiveInTree || probe.IsOn);
        Assert.Equal("gone", probe.Name);
        // The values do not matter here. Reading these members of dead things, and setting two of
        // them on the next line, only has to pass without an exception.
        _ = (o.Position, o.ScreenPoint, o.Canvas, probe.App, o.Find("child"), o.ToString());
        (o.Active, probe.IsEnabled) = (false, false);
        o.Destroy();
        // Moving a dead object is quietly ignored and the root stays empty, whereas moving a live
        // object under a dead one throws and leaves it where it was.
        o.SetParent(app.Scenes.Root);
        Assert.Empty(app.Scenes.Root.Children);
        var live = app.Scenes.Root.AddChild("live");
        Assert.Throws<InvalidOperationException>(() => live.SetParent(o));
        Assert.Same(app.Scenes.Root, live.Parent);
    }

    [Fact]
    public void A_new_parent_leaves_the_object_where_it_is_in_the_world_unless_told_otherwise()
    {
        using var app = new GameApp();
        var turned = app.Scenes.Root.AddChild("turned");
        (turned.LocalPosition, turned.LocalRotation, turned.LocalScale) = (new(3, 4), 90, new(2, 2));
        var o = app.Scenes.Root.AddChild("o");
        o.Position = new(5, 6);
        o.SetParent(turned);
        Assert.Equal(0, (o.Position - new System.Numerics.Vector2(5, 6)).Length(), .001f);
        // The new parent doubles sizes, so the object's own scale becomes .5 to look the same as
        // before: 2 x .5 = 1.
        Assert.Equal(.5f, o.LocalScale.X, .001f);
        o.LocalPosition = new(1, 0);
        // Without keepWorld the local place (1, 0) is kept as it is, and under the root that is
        // also the place in the world.
        o.SetParent(app.Scenes.Root, keepWorld: false);
        Assert.Equal(new(1, 0), o.Position);
    }
}

/*
 * Drives a GameApp by hand to pin down when components get their life-cycle calls and when tasks
 * resume. Game time moves only with Step, so a test can look at the state before, within and after
 * a frame. Probe writes down the calls it receives, and the tests compare that record, or a log
 * filled by iterator tasks, with the expected order. Each test builds and disposes its own app, so
 * its frames count from 1.
 */
using System.Collections;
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
        /// Updates in a row are written once, so the record does not depend on the number of
        /// frames. Calls[^1] needs a filled list, which holds because "created" and "enabled" come
        /// before the first update.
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
        Assert.Empty(probe.Calls);
        app.Scenes.Root.AddChild(window);
        Assert.Equal("created enabled", Said(probe));
        app.Step(1 / 60f);
        // Hiding and showing between two frames is reported at once as "disabled enabled", but
        // brings no second "start".
        window.Active = false;
        window.Active = true;
        window.Destroy();
        // Destroy takes effect in the next frame, which still gives the probe an update before
        // "disabled destroyed".
        Assert.True(window.IsAlive);
        app.Step(1 / 60f);
        Assert.Equal("created enabled start update disabled enabled update disabled destroyed", Said(probe));
        Assert.False(window.IsAlive);
        Assert.False(probe.IsAlive);
        window.Destroy();
    }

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

    [Fact]
    public void A_task_runs_at_once_continues_over_fulfilled_waits_and_releases_its_lock_with_its_object()
    {
        using var app = new GameApp();
        var owner = app.Scenes.Root.AddChild("owner");
        var probe = owner.Add<Probe>();
        var log = new List<string>();
        IEnumerator Inner() { log.Add("inner"); yield return null; log.Add("inner end"); }
        IEnumerator Steps()
        {
            try
            {
                log.Add("first");
                // A wait that is already fulfilled costs no frame, so "inner" is logged before
                // StartTask returns. In frame 1 Inner ends and Steps goes on in that same frame,
                // hence "frame 1".
                yield return Wait.Until(() => true);
                yield return Inner();
                log.Add($"frame {app.Time.Frame}");
                yield return Wait.Seconds(100);
            }
            finally { log.Add("released"); }
        }
        var task = probe.StartTask(Steps());
        Assert.Equal("first inner", string.Join(' ', log));
        app.Step(.1f);
        Assert.Equal("first inner inner end frame 1", string.Join(' ', log));
        // Hiding the owner ends the task in the middle of its 100 s wait and runs the finally
        // block, without another frame.
        owner.Active = false;
        Assert.True(task.IsDone);
        Assert.Equal("released", log[^1]);
    }

    [Fact]
    public void Whoever_waits_for_a_task_goes_on_in_the_frame_in_which_it_ends_even_by_an_error()
    {
        using var app = new GameApp();
        var errors = 0;
        app.Log.Written += e => errors += e.Level == LogLevel.Error ? 1 : 0;
        var probe = app.Scenes.Root.AddChild("owner").Add<Probe>();
        long ended = 0;
        // The first yield moves the exception into frame 1. Waiting must then resume in frame 1
        // too, and the error is logged once instead of leaving Step.
        IEnumerator Faulty() { yield return null; throw new InvalidOperationException("on purpose"); }
        IEnumerator Waiting() { yield return probe.StartTask(Faulty()); ended = app.Time.Frame; }
        probe.StartTask(Waiting());
        app.Step(.1f);
        Assert.Equal(1, ended);
        Assert.Equal(1, errors);
    }

    [Fact]
    public void A_task_goes_on_once_a_frame_whoever_it_waited_for()
    {
        using var app = new GameApp();
        var probe = app.Scenes.Root.AddChild("owner").Add<Probe>();
        var frames = new List<long>();
        FrameTask? first = null;
        IEnumerator First() { yield return null; yield return null; }
        IEnumerator Second()
        {
            yield return first;
            // Positive numbers are resumptions of Second, negative ones come from the callback
            // later in the same frame. First ends in frame 2, so Second logs 2, then 3, and the
            // condition lets it log 4. Two positive numbers side by side would mean that it ran
            // twice in one frame.
            for (var i = 0; i < 3; i++) { frames.Add(app.Time.Frame); yield return i == 1 ? Wait.Until(() => app.Time.Frame > 3) : null; }
        }
        first = probe.StartTask(First());
        probe.StartTask(Second());
        for (var i = 0; i < 5; i++) app.Step(.1f, () => frames.Add(-app.Time.Frame));
        Assert.Equal([-1, 2, -2, 3, -3, 4, -4, -5], frames);
    }

    [Fact]
    public void Waits_for_the_end_of_the_frame_resume_after_drawing()
    {
        using var app = new GameApp();
        var probe = app.Scenes.Root.AddChild("owner").Add<Probe>();
        var log = new List<string>();
        IEnumerator Steps()
        {
            // Two rounds only, so the third frame draws with no "end" after it.
            for (var i = 0; i < 2; i++) { yield return Wait.EndOfFrame; log.Add($"end {app.Time.Frame}"); }
        }
        probe.StartTask(Steps());
        for (var i = 0; i < 3; i++) app.Step(.1f, () => log.Add($"draw {app.Time.Frame}"));
        Assert.Equal("draw 1, end 1, draw 2, end 2, draw 3", string.Join(", ", log));
    }
}

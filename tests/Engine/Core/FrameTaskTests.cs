using System.Collections;
using Parlour.Engine;

namespace Parlour.Tests.Engine;

public class FrameTaskTests
{
    sealed class Owner : Component;

    [Fact]
    public void A_task_runs_at_once_continues_over_fulfilled_waits_and_releases_its_lock_with_its_object()
    {
        using var app = new GameApp();
        var owner = app.Scenes.Root.AddChild("owner");
        var probe = owner.Add<Owner>();
        var log = new List<string>();
        IEnumerator Inner() { log.Add("inner"); yield return null; log.Add("inner end"); }
        IEnumerator Steps()
        {
            try
            {
                log.Add("first");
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
        var probe = app.Scenes.Root.AddChild("owner").Add<Owner>();
        long ended = 0;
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
        var probe = app.Scenes.Root.AddChild("owner").Add<Owner>();
        var frames = new List<long>();
        FrameTask? first = null;
        IEnumerator First() { yield return null; yield return null; }
        IEnumerator Second()
        {
            yield return first;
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
        var probe = app.Scenes.Root.AddChild("owner").Add<Owner>();
        var log = new List<string>();
        IEnumerator Steps()
        {
            for (var i = 0; i < 2; i++) { yield return Wait.EndOfFrame; log.Add($"end {app.Time.Frame}"); }
        }
        probe.StartTask(Steps());
        for (var i = 0; i < 3; i++) app.Step(.1f, () => log.Add($"draw {app.Time.Frame}"));
        Assert.Equal("draw 1, end 1, draw 2, end 2, draw 3", string.Join(", ", log));
    }

    [Fact]
    public void Tasks_that_wait_for_each_other_all_end_where_they_are_when_their_window_is_hidden()
    {
        using var app = new GameApp();
        var window = app.Scenes.Root.AddChild("window");
        Owner one = window.Add<Owner>(), two = window.AddChild("part").Add<Owner>();
        var log = new List<string>();
        IEnumerator Rests(string name) { try { yield return Wait.Seconds(9); } finally { log.Add(name); } }
        IEnumerator After(Wait other) { yield return other; log.Add("went on"); }
        var first = one.StartTask(Rests("first"));
        FrameTask[] waiting = [one.StartTask(After(first)), two.StartTask(After(first))];
        window.Active = false;
        Assert.Equal(["first"], log);
        Assert.All(waiting, t => Assert.True(t.IsDone));

        window.Active = true;
        first = one.StartTask(Rests("second"));
        one.StartTask(After(first));
        one.StopTasks();
        app.Step(.1f);
        Assert.Equal(["first", "second"], log);
        Assert.Equal(0, app.Tasks.Count);
    }

    [Fact]
    public void A_task_may_stop_another_one_or_itself_and_goes_on_to_its_next_wait()
    {
        using var app = new GameApp();
        var owner = app.Scenes.Root.AddChild("owner").Add<Owner>();
        var log = new List<string>();
        FrameTask? one = null, two = null;
        IEnumerator One()
        {
            yield return null;
            two!.Stop();
            one!.Stop();
            log.Add("one");
            yield return Wait.Until(() => true);
            log.Add("too far");
        }
        IEnumerator Two() { yield return null; log.Add("two"); }
        one = owner.StartTask(One());
        two = owner.StartTask(Two());
        for (var i = 0; i < 3; i++) app.Step(.1f);
        Assert.Equal(["one"], log);
    }

    [Fact]
    public void A_condition_that_fails_ends_its_own_task_only()
    {
        using var app = new GameApp();
        var errors = new List<string>();
        app.Log.Written += e => errors.Add(e.Text);
        var owner = app.Scenes.Root.AddChild("window").Add<Owner>();
        var (faulty, ended, others) = (false, false, 0);
        IEnumerator Faulty()
        {
            try { yield return Wait.Until(() => faulty ? throw new InvalidOperationException("on purpose") : false); }
            finally { ended = true; }
        }
        IEnumerator Other() { while (true) { others++; yield return null; } }
        owner.StartTask(Faulty());
        owner.StartTask(Other());
        faulty = true;
        app.Step(.1f);
        app.Step(.1f);
        Assert.True(ended);
        Assert.Equal(3, others);
        Assert.Contains("window", Assert.Single(errors));
    }

    [Fact]
    public void Each_kind_of_wait_takes_its_own_time()
    {
        using var app = new GameApp();
        var owner = app.Scenes.Root.AddChild("owner").Add<Owner>();
        var job = new TaskCompletionSource();
        var ended = new Dictionary<string, long>();
        IEnumerator Steps(string name, object? wait) { yield return wait; ended[name] = app.Time.Frame; }
        void Start(string name, object? wait) => owner.StartTask(Steps(name, wait));
        Start("nothing", null);
        Start("a value", 7);
        Start("no seconds", Wait.Seconds(0));
        Start("seconds", Wait.Seconds(.3f));
        Start("real seconds", Wait.RealSeconds(.3f));
        Start("a worker", job.Task);
        Start("true already", Wait.While(() => false));
        app.Step(.1f);
        app.Time.Scale = 0;
        for (var i = 0; i < 4; i++) app.Step(.1f);
        app.Time.Scale = 1;
        job.SetResult();
        for (var i = 0; i < 4; i++) app.Step(.1f);
        Assert.Equal(new() { ["true already"] = 0, ["nothing"] = 1, ["a value"] = 1, ["no seconds"] = 1, ["real seconds"] = 3, ["a worker"] = 6, ["seconds"] = 7 }, ended);
    }
}

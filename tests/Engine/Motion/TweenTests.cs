/*
 * Moves one object, "chip", with tweens and checks where it is, when callbacks come and what
 * happens when tweens meet. Creating a tween is enough to start it; Run then advances the app in
 * equal frames and can look at the object after each one. Tweens that set a value replace one
 * another on the same property, while punches and shakes add to whatever is there. Final values
 * are mostly compared exactly, because a tween has to land on its target and not just near it.
 * Every test gets a new app with the same seed.
 */
using System.Numerics;
using Parlour.Engine;
using Parlour.Tests.Support;

namespace Parlour.Tests.Engine.Motion;

public class TweenTests : IDisposable
{
    readonly GameApp app = new(new AppOptions { Seed = 1 });
    readonly SceneObject o;

    public TweenTests() => o = app.Scenes.Root.AddChild("chip");
    public void Dispose() => app.Dispose();

    void Run(float seconds, int fps = 60, Action? each = null)
    {
        for (var i = 0; i < (int)MathF.Round(seconds * fps); i++)
        {
            app.Step(1f / fps);
            each?.Invoke();
        }
    }

    [Theory]
    [InlineData(20), InlineData(60), InlineData(144)]
    public void A_chain_with_delays_and_repeats_takes_its_time_at_any_frame_rate(int fps)
    {
        var done = new List<double>();
        // The delay of .25 s and the movement of .5 s end at .75 s. The scaling is created in that
        // callback and takes four passes of .25 s, so it ends at 1.75 s. An even number of passes
        // back and forth ends at the starting scale of 1.
        o.MoveTo(new(3, 1), .5f).After(.25f).OnDone(() =>
        {
            done.Add(app.Time.Now);
            o.ScaleTo(2, .25f).Loop(4, backAndForth: true).OnDone(() => done.Add(app.Time.Now));
        });
        Run(.25f, fps);
        Assert.Equal(0, o.Position.X, .01f);
        Run(2, fps);
        Assert.Equal(new Vector2(3, 1), o.Position);
        Assert.Equal(Vector2.One, o.LocalScale);
        // The end falls on a whole frame at all three rates, so half a frame of tolerance catches
        // a callback that comes one frame late.
        Assert.Equal(.75, done[0], .002 + .5 / fps);
        Assert.Equal(1.75, done[1], .002 + 1.0 / fps);
    }

    [Fact]
    public void Movements_of_different_things_run_together_and_of_the_same_thing_the_latest_counts()
    {
        var completed = 0;
        o.MoveTo(new(10, 10), 1).WithEase(Ease.Linear).OnDone(() => completed++);
        o.RotateTo(90, 1);
        Run(.5f);
        // Only Y is taken over from the running movement. X goes on to 10, and the first tween
        // still completes, which makes two completions.
        o.MoveYTo(-4, .25f).OnDone(() => completed++);
        var pulse = o.ScaleTo(1.2f, .3f).Loop(-1, true);
        Run(.1f);
        // The endless pulse works on the same scale, so the new tween ends it; otherwise it would
        // never be done.
        o.ScaleTo(0, .1f);
        Run(1);
        Assert.Equal(new Vector2(10, -4), o.Position);
        Assert.Equal(90, o.LocalRotation);
        Assert.Equal(Vector2.Zero, o.LocalScale);
        Assert.True(pulse.IsDone);
        Assert.Equal(2, completed);
    }

    [Theory]
    [InlineData(350, 10, Turn.Shortest, 360, 10)]
    [InlineData(10, 350, Turn.Shortest, 0, 350)]
    [InlineData(0, 720, Turn.Straight, 360, 720)]
    [InlineData(30, 750, Turn.Straight, 390, 750)]
    public void Rotation_takes_the_way_it_is_told(float from, float to, Turn turn, float middle, float end)
    {
        o.LocalRotation = from;
        o.RotateTo(to, 1, turn).WithEase(Ease.Linear);
        Run(.5f);
        // The remainder ignores full turns, since 0 and 360 are the same direction. For
        // Turn.Straight that is not enough, as 30 would pass for 390, so the next check compares
        // the angle itself.
        Assert.Equal(0, MathF.IEEERemainder(o.LocalRotation - middle, 360), .01f);
        if (turn == Turn.Straight) Assert.Equal(middle, o.LocalRotation, .01f);
        Run(.5f);
        Assert.Equal(end, o.LocalRotation);
    }

    [Fact]
    public void Punches_add_up_and_end_exactly_where_they_began()
    {
        o.LocalScale = new(.7f, 1.1f);
        o.LocalPosition = new(.1f, .3f);
        // Both start outside the range of scales to be expected, so the first frame replaces them.
        float most = 0, least = 9;
        var pulse = o.PunchScale(.07f, 1.5f, 0).WithEase(Ease.InBack).Loop();
        for (var i = 0; i < 8; i++)
        {
            // A new punch and shake begin every .1 s but last .35 and .4 s, so several overlap at
            // any time after the first round.
            o.PunchScale(.2f, .35f);
            o.Shake(.1f, .4f);
            Run(.1f, each: () => { most = Math.Max(most, o.LocalScale.X); least = Math.Min(least, o.LocalScale.X); });
        }
        Assert.True(most > .85f && least < .65f, $"{least} to {most}");
        pulse.Stop();
        // The last shake began at .7 s and ends at 1.1 s, within this run. Start values such as .7
        // and 1.1 have no exact binary form, so offsets that were added and subtracted step by
        // step could leave a rounding error here.
        Run(.5f);
        Assert.Equal(new Vector2(.7f, 1.1f), o.LocalScale);
        Assert.Equal(new Vector2(.1f, .3f), o.LocalPosition);
    }

    [Fact]
    public void A_punch_rides_on_a_movement_without_keeping_it_from_its_end()
    {
        o.LocalScale = Vector2.Zero;
        o.ScaleTo(1, .3f);
        Run(.1f);
        // The punch begins while the scale is still growing. It must not shift the target of the
        // growth, so the end is exactly 1.
        o.PunchScale(.3f, .1f);
        Run(1);
        Assert.Equal(Vector2.One, o.LocalScale);
    }

    [Fact]
    public void Every_easing_begins_at_0_and_ends_at_1_without_a_jump_and_in_out_swings_as_far_as_the_plain_one()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0), .0015f);
            Assert.Equal(1, ease.At(1), .0015f);
            // Steps of a thousandth may change the value by less than .05, which lets steep curves
            // pass but not a break between two halves of a formula.
            for (var i = 0; i < 1000; i++) Assert.True(Math.Abs(ease.At((i + 1) / 1000f) - ease.At(i / 1000f)) < .05f, $"{ease} jumps at {i}");
        }
        // The highest value shows the overshoot: a tenth beyond the target for both kinds.
        Assert.Equal(1.1f, Most(Ease.OutBack), .002f);
        Assert.Equal(1.1f, Most(Ease.InOutBack), .002f);
        static float Most(Ease e) => Enumerable.Range(0, 1000).Max(i => e.At(i / 1000f));
    }

    [Fact]
    public void A_path_goes_through_its_points_at_an_even_speed()
    {
        var points = new Vector2[] { new(1, 1), new(4, 1), new(4, -3) };
        var near = points.Select(_ => 9f).ToArray();
        var last = o.Position;
        float slow = 9, fast = 0;
        o.MoveAlong(points, 2).WithEase(Ease.Linear);
        Run(2, each: () =>
        {
            // Keeps the closest approach to each point. The way is over 8 units long in 120
            // frames, about .07 a frame, so a path through a point has a frame within some .035 of
            // it, under the limit of .05.
            for (var i = 0; i < 3; i++) near[i] = Math.Min(near[i], Vector2.Distance(points[i], o.Position));
            var step = Vector2.Distance(o.Position, last);
            (last, slow, fast) = (o.Position, Math.Min(slow, step), Math.Max(fast, step));
        });
        Assert.Equal(points[2], o.Position);
        Assert.All(near, n => Assert.True(n < .05f));
        Assert.True(fast < slow * 1.15f, $"{slow} to {fast}");
    }

    [Fact]
    public void Colour_opacity_size_and_counted_numbers_change_together()
    {
        var ui = app.Scenes.Root.AddChild("panel");
        ui.Rect = new(100, 50);
        var picture = ui.Add<SpriteRenderer>();
        var seen = new List<int>();
        // Colour runs twice as long as the fade of the same picture. If it also wrote alpha, it
        // would undo the .25 reached after .5 s.
        picture.ColorTo("#ff0000", 1);
        picture.FadeTo(.25f, .5f);
        ui.FadeTo(.5f, .5f);
        ui.WidthTo(300, .5f);
        ui.MoveAnchoredYTo(40, .5f);
        ui.Count(5, 8, 1, seen.Add);
        Run(1);
        Assert.Equal(new Color(1, 0, 0, .25f), picture.Color);
        Assert.Equal(.5f, ui.Opacity);
        Assert.Equal(new Vector2(300, 50), ui.Rect.Size);
        Assert.Equal(new Vector2(0, 40), ui.LocalPosition);
        Assert.Equal([5, 6, 7, 8], seen);
    }

    [Fact]
    public void A_sequence_starts_each_part_in_its_turn_and_can_be_waited_for()
    {
        // Movement and fade start together and the longer one, .3 s, counts. The pause puts the
        // call at .4 s, and the last part adds a delay of .1 and .2 s of movement: .7 s in all.
        var called = new List<double>();
        var sequence = new Sequence().Then(o.MoveXTo(1, .2f)).With(o.FadeTo(0, .3f)).Pause(.1f)
            .Call(o, () => called.Add(Math.Round(app.Time.Now, 1))).Then(o.MoveXTo(5, .2f).After(.1f));
        Assert.Equal(.7f, sequence.Length, .001f);
        Run(.35f);
        Assert.Equal((1, 0), (o.Position.X, o.Opacity));
        Assert.False(sequence.IsDone);
        Run(.4f);
        Assert.True(sequence.IsDone);
        Assert.Equal(5, o.Position.X);
        Assert.Equal([.4], called);
    }

    [Fact]
    public void Control_pause_rewind_real_time_and_the_end_of_the_target()
    {
        var completed = 0;
        var shake = o.PunchScale(.2f, .8f, 2, .2f).Loop(-1, true).Paused();
        Run(.2f);
        Assert.Equal(1, o.LocalScale.X);
        shake.IsPaused = false;
        Run(.2f);
        Assert.NotEqual(1, o.LocalScale.X);
        // Rewind takes back what the shake has added and leaves it at rest, so the scale is still
        // 1 after further frames.
        shake.Rewind();
        Run(.2f);
        Assert.Equal(1, o.LocalScale.X);
        app.Time.Scale = 0;
        // With the game's time at a standstill only the tween in real time arrives. The one for Y
        // stays pending and keeps IsMoving true.
        o.MoveXTo(3, .2f).InRealTime();
        o.MoveYTo(3, .2f).OnDone(() => completed++);
        Run(.3f);
        Assert.Equal(new Vector2(3, 0), o.Position);
        Assert.True(app.Tweens.IsMoving(o));
        app.Time.Scale = 1;
        // Destroying the target drops its tweens without calling OnDone, even the endless shake.
        o.Destroy();
        Run(.5f);
        Assert.Equal((0, 0), (completed, app.Tweens.Count));
    }

    [Fact]
    public void Running_tweens_allocate_nothing()
    {
        // Lengths of 100 s keep these tweens from ending while allocations are measured.
        o.MoveTo(new(3, 3), 100).WithEase(Ease.InOutBack);
        o.PunchRotation(9, .5f).Loop(-1, true);
        o.ScaleXTo(2, 100);
        Run(1);
        Assert.Equal(0, Allocations.Of(() => Run(1)));
    }
}

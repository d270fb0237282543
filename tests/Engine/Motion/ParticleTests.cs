/*
 * Checks particle effects and trails by what is drawn: Shown draws the scene and turns its quads
 * back into positions. These are interface units from the middle of the screen, 96 to one unit of
 * the world, with Y upwards. Tests add an effect to an object, advance the app with Run and
 * compare the positions with values worked out from the effect's settings. The app has a fixed
 * seed and is new for each test.
 */
using System.Numerics;
using Parlour.Engine;
using Parlour.Tests.Support;

namespace Parlour.Tests.Engine.Motion;

public class ParticleTests : IDisposable
{
    readonly GameApp app = new(new AppOptions { Seed = 1 });

    public ParticleTests() => app.Sprites.Add("dot", new Picture(8, 8, new byte[256]));
    public void Dispose() => app.Dispose();

    void Run(float seconds, int fps = 60) { for (var i = 0; i < (int)MathF.Round(seconds * fps); i++) app.Step(1f / fps); }

    /// <summary>Middles of all quads on the screen, in interface units from the middle of the screen.</summary>
    List<Vector2> Shown()
    {
        using var entered = app.Enter();
        var vertices = app.DrawOrder.Draw().Vertices;
        var found = new List<Vector2>();
        // Four vertices make a quad, and the first and third are opposite corners, so their mean
        // is the middle. With a middle at (1056, 540) on the screen, the result is (96, 0).
        for (var i = 0; i < vertices.Length; i += 4)
        {
            var (a, b) = (vertices[i].Position, vertices[i + 2].Position);
            found.Add(new((a.X + b.X) / 2 - 960, 540 - (a.Y + b.Y) / 2));
        }
        return found;
    }

    [Theory]
    [InlineData(20), InlineData(60), InlineData(144)]
    public void A_burst_looks_the_same_at_any_frame_rate_and_removes_itself_in_time(int fps)
    {
        // The second layer emits at 100, 200 and 300 ms and its last particle lives 300 ms, which
        // makes the duration .6 s.
        var effect = new ParticleEffect(
            new Particles("dot") { Life = 400, Direction = 0, Spread = 0, Out = 96, Drag = 0, Falls = 48 },
            new Particles("dot") { Count = 3, At = 100, Every = 100, Life = 300 }) { RemoveWhenOver = true };
        var o = app.Scenes.Root.AddChild("burst");
        o.Add(effect);
        o.Position = new(1, 0);
        Assert.Equal([new Vector2(96, 0)], Shown());
        Assert.Equal(.6f, effect.Duration, .001f);
        // Components start in the frame after they enter the tree. A frame of no length gets this
        // done without using up any of the effect's time.
        app.Step(0);
        Run(.25f, fps);
        var shown = Shown();
        // After 250 of 400 ms the particle has gone 96 * .625 = 60 units outwards and fallen 48 *
        // .625² = 18.75. With it are the two particles born at 100 and 200 ms, three in all.
        Assert.Equal(96 + 60, shown[0].X, .1f);
        Assert.Equal(-18.75f, shown[0].Y, .1f);
        Assert.Equal(3, shown.Count);
        Run(.3f, fps);
        Assert.True(effect.IsPlaying && o.IsAlive);
        Run(.1f, fps);
        Assert.False(effect.IsPlaying || o.IsAlive);
    }

    [Theory]
    [InlineData(20), InlineData(60), InlineData(144)]
    public void A_moving_source_leaves_an_even_track_behind(int fps)
    {
        var o = app.Scenes.Root.AddChild("star");
        var effect = o.Add(new ParticleEffect(new Particles("dot") { Every = 25, Endless = true, Life = 500, StaysBehind = true }));
        app.Step(0);
        // Ten units in a second are 960 interface units, or 24 in each 25 ms. At 20 frames a
        // second two particles are born per frame and must still be spread along the way. A life
        // of 500 ms leaves 20 of them alive.
        o.MoveXTo(10, 1).WithEase(Ease.Linear);
        Run(1, fps);
        var x = Shown().Select(p => p.X).ToList();
        Assert.Equal(20, x.Count);
        for (var i = 1; i < x.Count; i++) Assert.Equal(24, x[i] - x[i - 1], .2f);
        // Emission ends, but the effect plays on until its last particle has died, at most .5 s
        // later.
        effect.StopEmitting();
        Assert.True(effect.IsPlaying);
        Run(.55f, fps);
        Assert.False(effect.IsPlaying);
        Assert.True(float.IsInfinity(effect.Duration));
    }

    [Fact]
    public void A_seed_repeats_an_effect_and_a_hidden_one_does_not_play()
    {
        var o = app.Scenes.Root.AddChild("fx");
        var effect = o.Add(new ParticleEffect(new Particles("dot") { Count = 9, Out = (50, 90), Life = (300, 500) }), e => e.PlaysWhenShown = false);
        app.Step(0);
        Assert.False(effect.IsPlaying);
        // Play has to begin afresh: particles left from the former seed would spoil the
        // comparison.
        List<Vector2> At(int seed) { effect.Play(seed); Run(.1f); return Shown(); }
        var first = At(7);
        Assert.NotEqual(first, At(8));
        Assert.Equal(first, At(7));
        o.Active = false;
        effect.Play();
        Assert.False(effect.IsPlaying);
    }

    [Fact]
    public void Distances_are_interface_units_in_the_world_and_on_a_canvas()
    {
        var window = app.Scenes.Root.AddChild("canvas");
        window.Add<Canvas>();
        // The same offset must show at the same spot whether the parent is a canvas or the world's
        // root.
        foreach (var parent in new[] { window, app.Scenes.Root }) parent.AddChild("fx").Add(new ParticleEffect(new Particles("dot") { Offset = new(100, 40) }));
        app.Step(0);
        var shown = Shown();
        Assert.Equal(2, shown.Count);
        Assert.All(shown, p => Assert.True(Vector2.Distance(p, new(100, 40)) < .01f, $"{p}"));
    }

    [Fact]
    public void Warm_effects_and_trails_allocate_nothing()
    {
        var o = app.Scenes.Root.AddChild("fx");
        o.Add(new ParticleEffect(new Particles("dot") { Every = 5, Endless = true, Life = (100, 300), Spin = 90, StaysBehind = true, Size = [(0, 0), (100, 1), (300, 0)] }));
        o.Add(new Trail());
        o.MoveXTo(100, 10);
        using var entered = app.Enter();
        void Frames() { for (var i = 0; i < 60; i++) { app.Step(1 / 60f); app.DrawOrder.Draw(); } }
        // Two warm-up seconds outlast the longest life of 300 ms many times, so buffers have grown
        // to their full size before measuring. Draw is called directly because Shown creates a
        // list.
        Frames();
        Frames();
        Assert.Equal(0, Allocations.Of(Frames));
    }

    [Fact]
    public void A_trail_covers_the_way_of_its_time_and_is_gone_after_it()
    {
        var o = app.Scenes.Root.AddChild("coin");
        var trail = o.Add(new Trail { Seconds = .25f });
        o.MoveXTo(10, 1).WithEase(Ease.Linear);
        Run(1);
        // The object covers 2.5 units in .25 s, so the trail reaches 240 interface units back from
        // 960.
        Assert.Equal(960 - 240, Shown().Min(p => p.X), 20f);
        Assert.Equal(960, Shown().Max(p => p.X), 20f);
        Run(.3f);
        Assert.False(trail.IsVisible);
        Assert.Empty(Shown());
        o.Position = default;
        // Clear forgets the old place, so the jump back to the middle leaves no trail.
        trail.Clear();
        Run(.1f);
        Assert.Empty(Shown());
    }
}

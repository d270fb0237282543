/*
 * Plays three small clips on one object and checks poses, calls, timing and allocations. The
 * constructor builds the scene anew for each test: "chip" carries a Piece, which receives the
 * clips' events and field values, and a ClipPlayer, and its child "Flame" is moved by the Rocket
 * clip. Clip keys are in milliseconds, while Run and the player's times are in seconds. Tests
 * start a clip, let frames pass with Run, then read the object, the piece or the player.
 */
using System.Collections;
using System.Numerics;
using Parlour.Engine;
using Parlour.Tests.Support;

namespace Parlour.Tests.Engine.Motion;

public class ClipTests : IDisposable
{
    sealed class Piece : Component, IClipEvents, IClipFields
    {
        public readonly List<string> Calls = [];
        public float Animating;
        public Action<string>? Heard;
        public void OnClipEvent(string call, string text)
        {
            // Trim drops the space left by an event without text, so "Dust" is recorded as just
            // that.
            Calls.Add($"{call} {text}".Trim());
            // Called after recording, and from within the player's own event call, so a test can
            // change clips or destroy the object at that very moment.
            Heard?.Invoke(call);
        }
        public void SetField(string field, float value) { if (field == "animating") Animating = value; }
        public FrameTask Run(IEnumerator steps) => StartTask(steps);
    }

    /// <summary>
    /// Values multiply the scale the object had before: on the chip's scale of 2, the key at 60 ms
    /// gives 2.26 by 1.6. The last event shares its time with the end of the clip, so it tests that
    /// the end does not swallow it.
    /// </summary>
    static readonly Clip Landing = new Clip("Landing")
        .ScaleX((0, 1), (60, 1.13f, Ease.OutQuad), (140, .96f), (200, 1))
        .ScaleY((0, 1), (60, .8f, Ease.OutQuad), (140, 1.07f), (200, 1))
        .Event(0, "SoundShot", "land").Event(150, "Dust").Event(200, "Over");

    /// <summary>
    /// Offsets are interface units added to the object's place: 192 of them move the chip by 2,
    /// from 5 to 7. The tracks after On go to the child of that name. Fade changes the object's
    /// Opacity, Alpha the alpha of its renderer's colour.
    /// </summary>
    static readonly Clip Rocket = new Clip("Rocket")
        .Field("animating", (0, true), (300, false))
        .MoveX((0, 0), (400, 192))
        .On("Flame").Active((0, true), (400, false)).Fade((0, .5f), (400, 1)).Alpha((0, 1), (400, 0)).Sprite((0, "a"), (200, "b"));

    static readonly Clip Idle = new Clip("Idle").Rotate((0, 0), (100, 10), (200, 0)).Event(50, "Tick").Loop();

    readonly GameApp app = new();
    readonly List<LogEntry> said = [];
    readonly SceneObject o, flame;
    readonly Piece piece;
    readonly ClipPlayer player;

    public ClipTests()
    {
        app.Log.Written += said.Add;
        foreach (var name in new[] { "a", "b" }) app.Sprites.Add(name, new Picture(1, 1, new byte[4]));
        // Scale and position differ from the defaults, so a clip that wrote its values outright
        // instead of relative to them would be noticed.
        o = new SceneObject("chip") { LocalScale = new(2, 2), LocalPosition = new(5, 5) };
        flame = o.AddChild("Flame");
        flame.Active = false;
        flame.Add<SpriteRenderer>();
        piece = o.Add<Piece>();
        player = o.Add(new ClipPlayer(Landing, Rocket, Idle));
        app.Scenes.Root.AddChild(o);
    }

    public void Dispose() => app.Dispose();

    /// <summary>
    /// Rounding keeps a product just below a whole number from costing a frame.
    /// </summary>
    void Run(float seconds, int fps = 60) { for (var i = 0; i < (int)MathF.Round(seconds * fps); i++) app.Step(1f / fps); }

    [Fact]
    public void Starting_applies_the_first_frame_and_counts_as_playing_in_the_same_call()
    {
        player.Play("Rocket");
        Assert.True(player.IsPlaying() && player.IsPlaying("Rocket") && !player.IsPlaying("Landing"));
        Assert.Equal(1, piece.Animating);
        Assert.True(flame.Active);
        Assert.Equal(.5f, flame.Opacity);
        Run(.2f);
        // Halfway through 400 ms the offset is 96 units, which is 1, so 5 becomes 6.
        Assert.Equal(6, o.LocalPosition.X, .001f);
        Assert.Equal("b", flame.Get<SpriteRenderer>()!.Sprite!.Name);
        Run(.2f);
        Assert.Equal((false, 0f, 0f, false), (player.IsPlaying(), piece.Animating, flame.Get<SpriteRenderer>()!.Color.A, flame.Active));
        Assert.Equal(7, o.LocalPosition.X);
    }

    [Theory]
    [InlineData(20), InlineData(60), InlineData(144)]
    public void A_clip_ends_in_time_on_its_last_frame_with_each_call_made_once(int fps)
    {
        var ended = 0.0;
        IEnumerator Steps()
        {
            yield return player.Play("Landing");
            ended = app.Time.Now;
            // Waiting for a clip that does not exist must not hold up the task: it goes on at the
            // same game time.
            yield return player.Play("Unknown");
            piece.Calls.Add("went on");
            Assert.Equal(ended, app.Time.Now);
        }
        piece.Run(Steps());
        Run(.5f, fps);
        // The clip moves after the tasks, so they hear of its end in the next frame.
        Assert.Equal(.2, ended, .001 + 2.0 / fps);
        Assert.Equal(new Vector2(2, 2), o.LocalScale);
        Assert.Equal("SoundShot land, Dust, Over, went on", string.Join(", ", piece.Calls));
    }

    [Theory]
    [InlineData(20), InlineData(60), InlineData(144)]
    public void A_loop_calls_once_a_round_and_speed_counts(int fps)
    {
        player.Play("Idle").Speed = .5f;
        // At half speed 2.02 s are 1.01 s of clip, or 5.05 rounds of 200 ms. The event at 50 ms
        // has come in five rounds and is not yet due in the sixth. The tolerance covers the
        // rounding to whole frames.
        Run(2.02f, fps);
        Assert.Equal(5, piece.Calls.Count);
        Assert.Equal(5.05f, player["Idle"].NormalizedTime, .11f);
        // Speed 0 holds the pose, yet the clip still counts as playing.
        player["Idle"].Speed = 0;
        var angle = o.LocalRotation;
        Run(1, fps);
        Assert.True(player.IsPlaying("Idle"));
        Assert.Equal(angle, o.LocalRotation);
        player.Stop();
        Assert.False(player.IsPlaying());
    }

    [Fact]
    public void A_written_time_shows_while_the_game_is_paused_and_real_time_goes_on()
    {
        app.Time.Scale = 0;
        player.Play("Idle");
        Run(.1f);
        Assert.Equal(0, o.LocalRotation);
        // Setting Time applies the pose at once, without a frame. In real time the next .05 s lead
        // from 100 to 150 ms, halfway back from 10 to 0 degrees.
        player["Idle"].Time = .1f;
        Assert.Equal(10, o.LocalRotation);
        player.RealTime = true;
        Run(.05f);
        Assert.Equal(5, o.LocalRotation, .01f);
        player.Stop();
        player.Sample("Landing", .06f);
        Assert.Equal(new Vector2(2.26f, 1.6f), o.LocalScale);
        Assert.False(player.IsPlaying());
    }

    [Fact]
    public void On_a_hidden_object_nothing_plays_and_the_default_clip_begins_when_it_shows()
    {
        o.Active = false;
        player.DefaultClip = "Idle";
        // A clip started while hidden is not kept for later: showing the object begins the default
        // clip instead.
        Assert.False(player.Play("Landing").IsPlaying);
        o.Active = true;
        Assert.True(player.IsPlaying("Idle"));
        o.Active = false;
        Assert.False(player.IsPlaying());
    }

    [Fact]
    public void A_cross_fade_slides_from_the_present_pose()
    {
        // Both clips hold a constant angle, so what is seen in between comes from the fade alone:
        // 90 at its start, 45 after half of .2 s, then 0.
        player.Add(new Clip("Still").Rotate((0, 90), (1000, 90)));
        player.Add(new Clip("Back").Rotate((0, 0), (1000, 0)));
        player.Play("Still");
        player.CrossFade("Back", .2f);
        Assert.Equal(90, o.LocalRotation);
        Run(.1f);
        Assert.Equal(45, o.LocalRotation, .01f);
        Run(.2f);
        Assert.Equal(0, o.LocalRotation);
    }

    [Fact]
    public void A_clip_moves_along_with_what_others_do_to_its_object()
    {
        player.Play("Rocket");
        // The movement holds X at 5 and the clip's offset of 2 comes on top, so both survive in
        // (7, 1).
        o.MoveLocalTo(new(5, 1), .2f);
        Run(.5f);
        Assert.Equal(new Vector2(7, 1), o.LocalPosition);
    }

    [Fact]
    public void A_call_may_start_another_clip_or_remove_the_object()
    {
        piece.Heard = call => { if (call == "Dust") player.Play("Rocket"); };
        player.Play("Landing");
        Run(.2f);
        Assert.True(player.IsPlaying("Rocket"));
        Assert.DoesNotContain("Over", piece.Calls);
        piece.Heard = _ => o.Destroy();
        player.Play("Idle");
        Run(.3f);
        Assert.False(o.IsAlive);
        Assert.Empty(said);
    }

    [Fact]
    public void Playing_clips_allocate_nothing()
    {
        player.Play("Idle");
        // One second is five rounds of Idle. The 2 frames of .04 s then reach about 33 ms, short
        // of the event at 50 ms, for which Piece would build a string.
        Run(1);
        Assert.Equal(0, Allocations.Of(() => Run(.04f)));
    }
}

/*
 * Sets the monkey loose on a scene with one small pad, whose click does what the test wants:
 * throw, block input or quit. The tests then look at the GameFailure that comes out, or at a run
 * that ends without one.
 */
using Parlour.Engine;

namespace Parlour.Tests.Support;

public class MonkeyTests
{
    /// <summary>
    /// Sight.ToPress lists it because it both catches the pointer and is IPressable; with no level
    /// to play, rolls below 45 of 100 go for it.
    /// </summary>
    sealed class Pad : Drawable, IPressable
    {
        public Action Clicked = () => { };
        public Pad() => CatchesPointer = true;
        public override void Draw(DrawContext to) { }
        public void Pressed(PointerPress press) { }
        public void Released(PointerPress press, bool click) { if (click) Clicked(); }
    }

    // A small pad in a corner that random clicks would hardly find.
    static TestGame WithPad(Action<GameApp> clicked) => TestGame.Show(scene =>
    {
        var canvas = scene.AddChild("canvas");
        canvas.Add<Canvas>();
        var o = new SceneObject("pad") { Rect = new UiRect(12, 12) { AnchoredPosition = new(700, -500) } };
        o.Add<Pad>(p => p.Clicked = () => clicked(p.App));
        canvas.AddChild(o);
    });

    [Fact]
    public void It_finds_what_goes_wrong_only_after_several_presses_and_can_do_it_again()
    {
        TestGame Faulty()
        {
            // Counts anew for each game, so the replay needs three presses of its own.
            var presses = 0;
            return WithPad(_ => { if (++presses == 3) throw new InvalidOperationException("third press"); });
        }
        string Fail() { using var game = Faulty(); return Assert.Throws<GameFailure>(() => new Monkey(game, 5).Play(60)).Message; }
        var failure = Fail();
        Assert.Contains("third press", failure);
        Assert.Contains("Seed 5", failure);
        Assert.Equal(failure, Fail());
        using var again = Faulty();
        // A message keeps at most the last 25 steps, so all three presses must lie among them.
        var steps = failure[(failure.IndexOf("The last steps:\n", StringComparison.Ordinal) + 16)..];
        Assert.Contains("third press", Assert.Throws<GameFailure>(() => Monkey.Replay(again, steps)).Message);
    }

    [Fact]
    public void It_reports_a_player_who_can_do_nothing_any_more()
    {
        using var game = WithPad(app => app.Input.IsBlocked = true);
        // The monkey gives up once the block exceeds 30 s, hence a number in the thirties.
        Assert.Contains("blocked for 3", Assert.Throws<GameFailure>(() => new Monkey(game, 1).Play(120)).Message);
    }

    /// <summary>
    /// Nothing is asserted: Play throws if any seed fails.
    /// </summary>
    [Fact]
    public void It_starts_a_game_anew_that_was_left_and_comes_home_from_a_sound_one()
        => Monkey.Play(() => WithPad(app => app.Quit()), seconds: 20, seeds: 2);
}

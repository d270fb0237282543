/*
 * Tests Monkey, which plays a game by itself from a seed, on scenes with a single button.
 * WithButton builds the scene, and each test decides what a click does: throw, block the input or
 * quit. Failures are read from the message of the GameFailure, which also holds the steps that
 * Replay takes.
 */
using Parlour.Engine;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Workshop;

public class MonkeyTests
{
    // A small button in a corner that random clicks would hardly find.
    static TestGame WithButton(Action clicked) => TestGame.Show(scene =>
    {
        var canvas = scene.AddChild("canvas");
        canvas.Add<Canvas>();
        new Ui(canvas).RoundButton("small", "green", "icon_play", 1700, 1000, 14).Clicked.Add(clicked);
    });

    [Fact]
    public void It_finds_what_goes_wrong_only_after_several_presses_and_can_do_it_again()
    {
        // Each game gets its own counter, so a replay starts from zero presses and fails at the
        // third again.
        TestGame Faulty()
        {
            var presses = 0;
            return WithButton(() => { if (++presses == 3) throw new InvalidOperationException("third press"); });
        }
        string Fail() { using var game = Faulty(); return Assert.Throws<GameFailure>(() => new Monkey(game, 5).Play(60)).Message; }
        var failure = Fail();
        Assert.Contains("third press", failure);
        Assert.Contains("Seed 5", failure);
        Assert.Equal(failure, Fail());
        using var again = Faulty();
        // 16 is the length of the heading with its line break; change both together.
        var steps = failure[(failure.IndexOf("The last steps:\n", StringComparison.Ordinal) + 16)..];
        Assert.Contains("third press", Assert.Throws<GameFailure>(() => Monkey.Replay(again, steps)).Message);
    }

    [Fact]
    public void It_reports_a_player_who_can_do_nothing_any_more()
    {
        using var game = WithButton(() => GameApp.Current.Input.IsBlocked = true);
        Assert.Contains("blocked for 3", Assert.Throws<GameFailure>(() => new Monkey(game, 1).Play(120)).Message);
    }

    [Fact]
    public void It_starts_a_game_anew_that_was_left_and_comes_home_from_a_sound_one()
        => Monkey.Play(() => WithButton(() => GameApp.Current.Quit()), seconds: 20, seeds: 2);
}

using System.Diagnostics;
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Bench;

/// <summary>A whole level as it is played: what all but the slowest twentieth of its frames take at most, in milliseconds, without the graphics card's part.</summary>
static class BusyLevel
{
    const int Number = 50, Rounds = 4;

    // The first round still compiles, and others share the machine.
    public static double Measure() => Enumerable.Range(0, Rounds).Min(_ => Play());

    static double Play()
    {
        using var game = TestGame.Start(new TestOptions { Level = Number });
        var (app, times) = (game.App, new List<double>());
        using var entered = app.Enter();
        var draw = () => { app.DrawOrder.Draw(); };
        // With the last move the offer of more would wait for an answer.
        while (Level.Current is { Outcome: LevelOutcome.Open } level && level.Session.GetMovesCount() > 1)
        {
            if (level.Rule.GetMode() == PlayingMode.Wait && LevelPlayers.Greedy(level) is { } move) level.Rule.Play(move);
            var start = Stopwatch.GetTimestamp();
            app.Step(TestGame.Frame, draw);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        return times[times.Count * 95 / 100];
    }
}

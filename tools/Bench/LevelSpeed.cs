using System.Diagnostics;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game;

namespace Parlour.Bench;

/// <summary>Whole levels that a player who taps at random gets through in a second, on one core and without a window. Here, higher is better.</summary>
static class LevelSpeed
{
    const int Rounds = 25;

    public static double Measure()
    {
        using var game = new HeadlessGame(ParlourGame.AddContents);
        var designs = Directory.GetFiles(Path.Combine(ContentFolder.Find(), "levels")).Select(f => DesignReader.Read(game.Content, f, File.ReadAllText(f))).ToList();
        var best = 0.0;
        // The quickest round counts: the first ones still compile, and others share the machine.
        for (var round = 1; round <= Rounds; round++)
        {
            var start = Stopwatch.GetTimestamp();
            foreach (var design in designs) game.Play(design, LevelPlayers.Random, new LevelOptions { Seed = round });
            best = Math.Max(best, designs.Count / Stopwatch.GetElapsedTime(start).TotalSeconds);
        }
        return best;
    }
}

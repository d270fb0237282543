using System.Collections.Concurrent;
using Parlour.Game;
using Parlour.Game.Board;

namespace Parlour.Levels;

/// <summary>How one kind of player did in many runs of a level.</summary>
public sealed record Trial(LevelFile Level, Trial.Kind By)
{
    /// <param name="Time">How many times the level's moves there are. With many, it shows how many a player needs.</param>
    public sealed record Kind(string Name, LevelPlayer Player, int Time = 1);

    public static readonly Kind Random = new("random", LevelPlayers.Random), Greedy = new("greedy", LevelPlayers.Greedy), Patient = new("patient", LevelPlayers.Greedy, 4);

    readonly ConcurrentBag<PlayedLevel> results = [];

    /// <summary>Runs that broke off or ended on a board without any move.</summary>
    public ConcurrentBag<string> Faults { get; } = [];

    public IEnumerable<PlayedLevel> Won => results.Where(r => r.Outcome == LevelOutcome.Won);
    public double WinRate => (double)Won.Count() / Math.Max(1, results.Count);

    /// <summary>The moves with which so large a part of the players wins; null if it takes too many.</summary>
    public int? MovesFor(double part) => WinRate < part ? null : Won.Select(r => r.Moves).Order().ElementAt(Math.Max(0, (int)Math.Ceiling(part * results.Count) - 1));

    /// <summary>Lets players of each kind play each level many times, on all cores.</summary>
    public static List<Trial> Run(IReadOnlyList<LevelFile> levels, int runs)
    {
        const int atOnce = 20;
        var trials = levels.SelectMany(l => new[] { Random, Greedy, Patient }.Select(kind => new Trial(l, kind))).ToList();
        var work = new ConcurrentQueue<(Trial Trial, int Seed)>(from first in Enumerable.Range(0, (runs + atOnce - 1) / atOnce) from t in trials select (t, first * atOnce + 1));
        Parallel.For(0, Environment.ProcessorCount, _ =>
        {
            using var game = new HeadlessGame(ParlourGame.AddContents);
            while (work.TryDequeue(out var job))
                for (var seed = job.Seed; seed < Math.Min(job.Seed + atOnce, runs + 1); seed++) job.Trial.Play(game, seed);
        });
        return trials;
    }

    void Play(HeadlessGame game, int seed)
    {
        var design = Level.Read(game.Content);
        design.movesCount *= By.Time;
        try
        {
            var result = game.Play(design, By.Player, new LevelOptions { Seed = seed, RunSeed = seed, HasBonus = By.Time == 1 });
            results.Add(result);
            if (result.Outcome == LevelOutcome.Lost && result.Moves < design.movesCount) Faults.Add($"seed {seed}: no move possible after {result.Moves}");
        }
        catch (Exception e) { Faults.Add($"seed {seed}: {e.Message}"); }
        foreach (var error in game.Errors) Faults.Add($"seed {seed}: {error}");
        game.Errors.Clear();
    }
}

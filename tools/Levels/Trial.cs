using System.Collections.Concurrent;
using Parlour.Game.Board;

namespace Parlour.Levels;

/// <summary>How one kind of player did in many runs of a level.</summary>
public sealed record Trial(LevelFile Level, string Player)
{
    readonly ConcurrentBag<LevelResult> results = [];

    /// <summary>Runs that broke off or ended on a board without any move.</summary>
    public ConcurrentBag<string> Faults { get; } = [];
    public IReadOnlyCollection<LevelResult> Results => results;
    public double WinRate => (double)results.Count(r => r.Outcome == LevelOutcome.Won) / Math.Max(1, results.Count);

    static readonly (string Name, LevelPlayer Player)[] Players = [("random", LevelPlayers.Random), ("greedy", LevelPlayers.Greedy)];

    /// <summary>Lets players of different skill play each level many times, on all cores.</summary>
    public static List<Trial> Run(IReadOnlyList<LevelFile> levels, int runs)
    {
        const int atOnce = 20;
        var trials = levels.SelectMany(l => Players.Select(p => (Trial: new Trial(l, p.Name), p.Player))).ToList();
        var work = new ConcurrentQueue<(Trial Trial, LevelPlayer Player, int Seed)>(
            from first in Enumerable.Range(0, (runs + atOnce - 1) / atOnce) from t in trials select (t.Trial, t.Player, first * atOnce + 1));
        Parallel.For(0, Environment.ProcessorCount, _ =>
        {
            using var game = new HeadlessGame();
            while (work.TryDequeue(out var job))
                for (var seed = job.Seed; seed < Math.Min(job.Seed + atOnce, runs + 1); seed++) job.Trial.Play(game, job.Player, seed);
        });
        return trials.ConvertAll(t => t.Trial);
    }

    void Play(HeadlessGame game, LevelPlayer player, int seed)
    {
        var design = Level.Read(game.Content);
        try
        {
            var result = game.Play(design, player, new LevelOptions { Seed = seed, RunSeed = seed });
            results.Add(result);
            if (result.Outcome == LevelOutcome.Lost && result.Moves < design.movesCount) Faults.Add($"seed {seed}: no move possible after {result.Moves}");
        }
        catch (Exception e) { Faults.Add($"seed {seed}: {e.Message}"); }
        foreach (var error in game.Errors) Faults.Add($"seed {seed}: {error}");
        game.Errors.Clear();
    }
}

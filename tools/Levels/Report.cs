using Parlour.Game.Board;

namespace Parlour.Levels;

/// <summary>What people need to tune a level.</summary>
static class Report
{
    public static int Write(List<Trial> trials)
    {
        Console.WriteLine("level                          moves   random   greedy   left   score of won levels: low, middle, high");
        foreach (var level in trials.GroupBy(t => t.Level))
        {
            var (random, greedy) = (level.First(), level.Last());
            var won = greedy.Results.Where(r => r.Outcome == LevelOutcome.Won).ToList();
            var moves = greedy.Results.Where(r => r.Outcome == LevelOutcome.Lost).Select(r => r.Moves).Concat(won.Select(r => r.Moves + r.MovesLeft)).FirstOrDefault();
            var scores = won.Select(r => r.Score).Order().ToList();
            int At(double part) => scores.Count == 0 ? 0 : scores[(int)(part * (scores.Count - 1))];
            Console.WriteLine($"{level.Key.Number,3} {level.Key.Title,-26} {moves,5} {random.WinRate,8:P0} {greedy.WinRate,8:P0} {won.Select(r => r.MovesLeft).DefaultIfEmpty().Average(),6:0.0}   {At(.1),6} {At(.5),6} {At(.9),6}");
            foreach (var trial in level)
                foreach (var fault in trial.Faults.Take(3)) Console.WriteLine($"    {trial.Player}, {fault}");
        }
        return trials.Any(t => !t.Faults.IsEmpty) ? 1 : 0;
    }
}

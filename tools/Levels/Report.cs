/*
 * Prints a row for each level from its three trials, with up to three faults of each trial below.
 * Moves left and scores come from the greedy player's wins, the needed moves from the patient one,
 * who has four times the moves. The result serves as exit code, 1 if any trial has a fault.
 */
using Parlour.Game.Board;

namespace Parlour.Levels;

/// <summary>What people need to tune a level.</summary>
static class Report
{
    public static int Write(List<Trial> trials, Content content)
    {
        Console.WriteLine("""
                                                         won by             left   a greedy player    score of
                                                 moves   random   greedy           needs for          won levels
                                                                                   60%   80%   98%    low  middle
            """);
        foreach (var level in trials.GroupBy(t => t.Level))
        {
            Trial Of(Trial.Kind kind) => level.Single(t => t.By == kind);
            var won = Of(Trial.Greedy).Won.ToList();
            // Without a win the list holds a single 0, so the indexes below stay valid. With 50
            // wins, low is scores[5] and middle scores[25].
            var scores = won.Select(r => r.Score).DefaultIfEmpty().Order().ToList();
            var needs = new[] { .6, .8, .98 }.Select(part => Of(Trial.Patient).MovesFor(part)?.ToString() ?? "-").ToList();
            Console.WriteLine($"{$"{level.Key.Id,3} {level.Key.Title}",-38} {level.Key.Read(content).movesCount,3} {Of(Trial.Random).WinRate,8:P0} {Of(Trial.Greedy).WinRate,8:P0} "
                + $"{won.Select(r => r.MovesLeft).DefaultIfEmpty().Average(),6:0.0} {needs[0],8} {needs[1],5} {needs[2],5} {scores[scores.Count / 10],6} {scores[scores.Count / 2],6}");
            foreach (var trial in level)
                foreach (var fault in trial.Faults.Take(3)) Console.WriteLine($"    {trial.By.Name}, {fault}");
        }
        return trials.Any(t => !t.Faults.IsEmpty) ? 1 : 0;
    }
}

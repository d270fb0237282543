using System.Text.RegularExpressions;

namespace Parlour.Check;

/// <summary>What the quests of the week bring into levels.</summary>
static partial class QuestCheck
{
    static readonly string[] Quests = ["monday_quest", "wednesday_quest"];

    public static IEnumerable<Fault> Run(Assets assets)
    {
        var steps = Quests.ToDictionary(q => q, _ => 0);
        foreach (var line in assets.Table("events/quests.tsv"))
        {
            if (line.Cells.Length != 3 || !steps.TryGetValue(line[1], out var before))
            {
                yield return line.Fault($"the second column names one of {string.Join(", ", Quests)}, the third its helpers");
                continue;
            }
            steps[line[1]] = before + 1;
            if (line[0] != $"{line[1]} {before + 1}") yield return line.Fault($"this is '{line[1]} {before + 1}'");
            foreach (var helper in line[2].Split('|'))
                if (!Helper().IsMatch(helper)) yield return line.Fault($"'{helper}' is no helper; write bomb:1, drill:2, battery:1 or moves:3");
        }
        foreach (var (quest, count) in steps)
            if (count == 0) yield return new("assets/events/quests.tsv", 1, $"there is no line for {quest}");
    }

    [GeneratedRegex("^(bomb|drill|battery|moves):[1-9]$")]
    private static partial Regex Helper();
}

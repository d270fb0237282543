/*
 * Takes the quests from DayQuests as the measure and checks that the quest table, the texts and
 * the switchboard have what each of them needs. The table comes first: its rows are counted by
 * quest in steps, and a count still at 0 afterwards shows a quest without a line.
 */
using System.Text.RegularExpressions;
using Parlour.Game.Events;

namespace Parlour.Check;

/// <summary>What the quests of the week bring into levels.</summary>
static partial class QuestCheck
{
    public static IEnumerable<Fault> Run(Assets assets)
    {
        var quests = DayQuests.Make();
        var steps = quests.ToDictionary(q => q.Name, _ => 0);
        foreach (var line in assets.Table("events/quests.tsv"))
        {
            if (line.Cells.Length != 3 || !steps.TryGetValue(line[1], out var before))
            {
                yield return line.Fault($"the second column names one of {string.Join(", ", steps.Keys)}, the third its helpers");
                continue;
            }
            // Each quest counts for itself from 1, even if rows of others stand between, so the
            // third row of a quest ends in 3. A row with a wrong name still counts, and the rows
            // after it keep their numbers.
            steps[line[1]] = before + 1;
            if (line[0] != $"{line[1]} {before + 1}") yield return line.Fault($"this is '{line[1]} {before + 1}'");
            foreach (var helper in line[2].Split('|'))
                if (!Helper().IsMatch(helper)) yield return line.Fault($"'{helper}' is no helper; write bomb:1, drill:2, battery:1 or moves:3");
        }
        foreach (var (quest, count) in steps)
            if (count == 0) yield return new("assets/events/quests.tsv", 1, $"there is no line for {quest}");
        var texts = Phrases.Read(assets, "texts/en/ui.txt", []);
        foreach (var quest in quests)
            foreach (var key in (string[])[quest.Name, quest.Name + "_start_notif_title", quest.Name + "_start_notif_desc"])
                if (!texts.ContainsKey(key)) yield return new("assets/texts/en/ui.txt", 1, $"the text '{key}' is missing");
        // Compared as trimmed text. The closing quote and colon belong to the match, so a code
        // isn't mistaken for a longer one that begins the same.
        var switches = assets.Lines("events/switchboard.json").Select(line => line.Text.Trim()).ToList();
        foreach (var quest in quests)
            if (!switches.Exists(line => line.StartsWith($"\"t{quest.Code}\":", StringComparison.Ordinal))) yield return new("assets/events/switchboard.json", 1, $"there is no switch 't{quest.Code}' for {quest.Name}");
    }

    /// <summary>
    /// The number is a single digit from 1 to 9: bomb:0, bomb:10 and an empty helper all fail.
    /// </summary>
    [GeneratedRegex("^(bomb|drill|battery|moves):[1-9]$")]
    private static partial Regex Helper();
}

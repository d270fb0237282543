/*
 * Checks the event tables against the texts, the sprites and each other, and gathers what is wrong
 * in one list. Run takes the files one after another and goes on after a fault, so one run reports
 * the faults of many rows. Json, Doors and Day add to that list themselves, while Switches returns
 * its faults for Run to add.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Parlour.Check;

/// <summary>The tables of what happens when: days that exist, texts and pictures that are there, prizes for every goal.</summary>
static class EventCheck
{
    public static IEnumerable<Fault> Run(Assets assets)
    {
        var faults = new List<Fault>();
        var texts = Phrases.Read(assets, "texts/en/ui.txt", []);
        // Only the fault that Json adds for unreadable JSON matters here; Switches reads the same
        // file again as plain lines.
        assets.Json("events/switchboard.json", faults);
        Doors(assets, faults);
        faults.AddRange(Switches(assets));
        foreach (var line in assets.Table("events/announcements.tsv"))
        {
            // Columns 1 to 3 hold days, and only the third may be empty. If it is filled, the row
            // also needs a "wait" text below.
            foreach (var column in (int[])[1, 2, 3]) Day(line, column, column == 3, faults);
            if (!assets.HasSprite(line[4])) faults.Add(line.Fault($"there is no sprite '{line[4]}'"));
            if (line[6] is not ("reward" or "window" or "link" or "decor_action" or "")) faults.Add(line.Fault($"nothing does '{line[6]}'"));
            foreach (var part in line[3].Length > 0 ? (string[])["title", "body", "button", "wait"] : ["title", "body", "button"])
                if (!texts.ContainsKey($"news_{line[0]}_{part}")) faults.Add(line.Fault($"the text 'news_{line[0]}_{part}' is missing"));
        }
        foreach (var line in assets.Table("events/achievements.tsv"))
        {
            // Goals are split at commas and prizes at bars: "10,50,100" needs something like
            // "a|b|c". An empty cell still counts as one.
            int goals = line[1].Split(',').Length, prizes = line[2].Split('|').Length;
            if (goals != prizes) faults.Add(line.Fault($"{goals} goals have {prizes} prizes"));
            if (!texts.ContainsKey(line[0]) || !texts.ContainsKey(line[0] + "_desc")) faults.Add(line.Fault($"'{line[0]}' has no name or task among the texts"));
            if (!assets.HasSprite(line[0])) faults.Add(line.Fault($"there is no sprite '{line[0]}'"));
            // The last goal may equal the number of pieces but not exceed it. "is var all" always
            // holds and only names the count; standing late in the condition, it has the room
            // files read for this one row only.
            if (line[0] == "decor_collector" && int.TryParse(line[1].Split(',')[^1], out var last) && Furniture(assets) is var all && last > all) faults.Add(line.Fault($"the last goal is {last}, but all rooms hold only {all} pieces"));
        }
        foreach (var line in assets.Table("events/letters.tsv"))
        {
            if (!int.TryParse(line[1], CultureInfo.InvariantCulture, out _)) faults.Add(line.Fault($"'{line[1]}' is no level"));
            if (!assets.HasSprite(line[3])) faults.Add(line.Fault($"there is no sprite '{line[3]}'"));
            foreach (var key in (string[])[line[4], line[5]])
                if (!texts.ContainsKey(key)) faults.Add(line.Fault($"the text '{key}' is missing"));
        }
        return faults;
    }

    /// <summary>What can be bought for all rooms.</summary>
    static int Furniture(Assets assets) => assets.Files("rooms", "decor_data_*.json").SelectMany(file => assets.Records(file, []))
        .Count(r => r.Record["_Price"] is JsonValue price && price.TryGetValue(out double coins) && coins > 0);

    /// <summary>An event runs in no program for which the switchboard names no lowest version.</summary>
    static IEnumerable<Fault> Switches(Assets assets)
    {
        // Plain lines instead of parsed JSON, so that a fault can name its line.
        var lines = assets.Lines("events/switchboard.json");
        // Looks at the first quoted word of a line, so each switch needs a line of its own. "tAB"
        // gives the code AB and asks for "mVABA", "mVABG" and "mVABH" anywhere in the file, each
        // with its colon right after the quote.
        foreach (var line in lines)
            if (line.Text.Split('"') is [_, ['t', .. var code], ..] && code.All(char.IsAsciiLetterUpper))
                foreach (var version in "AGH".Select(store => $"mV{code}{store}"))
                    if (!lines.Exists(l => l.Text.Contains($"\"{version}\":"))) yield return line.Fault($"'{version}' is missing");
    }

    static void Doors(Assets assets, List<Fault> faults)
    {
        // Stays null until a day has been read, and becomes null again after an unreadable one, so
        // the row after that isn't compared. All days fall in the same year: 01-01 after 12-31
        // counts as a gap.
        DateOnly? before = null;
        foreach (var line in assets.Table("events/advent.tsv"))
        {
            var day = Day(line, 0, mayBeEmpty: false, faults);
            if (before != null && day != before?.AddDays(1)) faults.Add(line.Fault("it isn't the day after the line before"));
            before = day;
        }
    }

    /// <summary>A day such as "12-24"; any year will do, if it has a 29 February.</summary>
    static DateOnly? Day(Line line, int column, bool mayBeEmpty, List<Fault> faults)
    {
        if (mayBeEmpty && line[column].Length == 0) return null;
        // Month and day need two digits each: "12-24" passes, "1-5" doesn't.
        if (DateOnly.TryParseExact("2028-" + line[column], "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)) return day;
        faults.Add(line.Fault($"'{line[column]}' is no day; write month and day, 12-24"));
        return null;
    }
}

/*
 * Reads the tables of presents, chests and packs, and reports prizes that can't be read or shown
 * as well as rows that break their order. Nearly all prize texts end in PrizeFault, which parses
 * one prize and looks for its sprite. Before that, Given splits plain lists, Drawn matches prizes
 * with their chances, and GroupFaults and RangeFault take apart groups and amounts such as 2-5.
 * The game must stay open for as long as prizes are parsed.
 */
using System.Text.RegularExpressions;
using Parlour.Game.Economy;
using Parlour.Game.Events;
using Parlour.Game.Foundation;
using Parlour.Game.Shop;

namespace Parlour.Check;

/// <summary>Tables of presents: each can be read and has a picture, and they come in their order.</summary>
static partial class PrizeCheck
{
    const string Login = "events/login_bonus.tsv";

    /// <summary>
    /// Fills a list instead of yielding: the helpers are lazy, and AddRange makes them run before
    /// the game is closed at the end of this method.
    /// </summary>
    public static IEnumerable<Fault> Run(Assets assets)
    {
        // Prizes are read by the kinds that the whole game knows.
        using var app = assets.OpenGame();
        var faults = new List<Fault>();
        var (day, rows) = (0, assets.Table(Login).ToList());
        foreach (var line in rows)
        {
            // Days may leave gaps but must rise. What can't be parsed leaves 0 in next, so the row
            // after it is compared with day 0.
            if (!int.TryParse(line[0], out var next) || next <= day) faults.Add(line.Fault($"'{line[0]}' is no day after {day}"));
            day = next;
        }
        foreach (var (line, prize) in Given(assets)) if (PrizeFault(assets, prize) is { } fault) faults.Add(line.Fault(fault));
        faults.AddRange(Chests(assets));
        faults.AddRange(Packs(assets));
        faults.AddRange(Ranks(assets));
        faults.AddRange(Others(assets));
        faults.AddRange(assets.Table("events/wheel.tsv").SelectMany(l => Drawn(assets, l, l[0], l[1])));
        // The third column holds chances without prizes of their own. With the empty prize text
        // Drawn doesn't compare the numbers of entries, only that each chance is above 0.
        faults.AddRange(assets.Table("events/daily_cards.tsv").SelectMany(l => Drawn(assets, l, l[0], l[1]).Concat(Drawn(assets, l, "", l[2]))));
        // Zero rows need their own test, since 0 divides evenly into pages.
        if (rows.Count == 0 || rows.Count % LoginBonus.PageLength != 0) faults.Add(new("assets/" + Login, 1, $"{rows.Count} days don't fill pages of {LoginBonus.PageLength}"));
        return faults;
    }

    /// <summary>All prizes that are given as they stand, each with its line.</summary>
    static IEnumerable<(Line Line, string Prize)> Given(Assets assets)
    {
        (string File, Func<Line, string?> Prizes)[] tables =
        [
            (Login, l => l[1]), ("events/leaderboard_prizes.tsv", l => l[1]), ("shop/packs.tsv", l => l[3]), ("events/advent.tsv", l => l[1]),
            ("events/achievements.tsv", l => l[2]), ("events/letters.tsv", l => l[6].Length > 0 ? l[6] : null), ("events/announcements.tsv", l => l[6] == "reward" ? l[7] : null),
        ];
        // One cell can hold several prizes, parted by '|'. A null from Prizes means that the row
        // gives nothing; an empty text would instead be split into one empty prize and be checked
        // as such.
        var inTables = from table in tables
                       from line in assets.Table(table.File)
                       from prize in table.Prizes(line)?.Split('|') ?? []
                       select (line, prize);
        // The rooms keep their rewards in JSON arrays, and an absent array counts as no prizes.
        var inRooms = from record in assets.Records("rooms/prestige_reward_data.json", [])
                      from field in new[] { "_Reward", "_RewardAllDecorVariant" }
                      from prize in record.Record[field]?.AsArray() ?? []
                      select (record.Line, (string)prize!);
        return inTables.Concat(inRooms);
    }

    /// <summary>
    /// A chest and its product must agree: for 500 gems one cell of the product's row must read
    /// exactly '500 gem'. The amount must also be a multiple of IAPChest.FILL_VALUE.
    /// </summary>
    static IEnumerable<Fault> Chests(Assets assets)
    {
        var products = assets.Table("shop/products.tsv").ToDictionary(l => l[0], l => l.Cells);
        foreach (var line in assets.Table("shop/chests.tsv"))
        {
            if (!int.TryParse(line[1], out var gems) || gems <= 0 || gems % IAPChest.FILL_VALUE != 0) yield return line.Fault($"'{line[1]}' gems are never there after some levels");
            if (!products.TryGetValue(line[0], out var cells)) yield return line.Fault($"there is no product '{line[0]}'");
            else if (!cells.Contains($"{gems} gem")) yield return line.Fault($"the product '{line[0]}' doesn't hold {gems} gems");
        }
    }

    static IEnumerable<Fault> Ranks(Assets assets)
    {
        var last = 0;
        foreach (var line in assets.Table("events/leaderboard_prizes.tsv"))
        {
            var ends = line[0].Split('-');
            // A single rank has one part, which is then both its first and its last. The rows 1,
            // 2-3, 4-10 move last to 1, 3 and 10. A faulty row leaves last alone, so the rows
            // below are still measured against the last good one.
            if (ends.Length > 2 || !int.TryParse(ends[0], out var from) || !int.TryParse(ends[^1], out var to) || from != last + 1 || to < from) yield return line.Fault($"'{line[0]}' doesn't go on after rank {last}");
            else last = to;
        }
    }

    /// <summary>
    /// Tests only the id, kind and price; the prizes in these rows are checked through Given.
    /// </summary>
    static IEnumerable<Fault> Packs(Assets assets)
    {
        var ids = new HashSet<string>();
        foreach (var line in assets.Table("shop/packs.tsv"))
        {
            if (!ids.Add(line[0])) yield return line.Fault($"'{line[0]}' stands twice in the table");
            if (line[2] is not ("booster" or "season")) yield return line.Fault($"there is no kind '{line[2]}'");
            if (!int.TryParse(line[4], out var price) || price <= 0) yield return line.Fault("it costs nothing");
        }
    }

    static IEnumerable<Fault> Others(Assets assets)
    {
        // All three names must have a row here, and no other name is allowed.
        foreach (var fault in Named(assets, "events/prizes.tsv", ["wheel_box", "first_tries", "star_box"], [])) yield return fault;
        foreach (var line in assets.Table("events/prizes.tsv"))
            foreach (var fault in GroupFaults(assets, line[1])) yield return line.Fault(fault);
        // Only 'others' must be there; the remaining names may have a row. The quests come from
        // DayQuests, so a new one is accepted without a change here.
        foreach (var fault in Named(assets, "events/coupons.tsv", ["others"], ["weekend", "star_box", "daily_level", "moves_collector", "first_tries", .. DayQuests.Make().Select(q => q.Name)])) yield return fault;
        foreach (var line in assets.Table("events/coupons.tsv"))
            if (!int.TryParse(line[1], out var coupons) || coupons <= 0) yield return line.Fault($"'{line[1]}' is no number of coupons");
        // The file is searched as lines of text, so a fault can give its line. The pattern takes a
        // text that stands alone on its line or follows rewardString or MCReward: "rewardString":
        // "10 gem", gives 10 gem. Lines with other keys don't match.
        foreach (var line in assets.Lines("events/switchboard.json"))
            if (Reward().Match(line.Text) is { Success: true } found)
                foreach (var fault in GroupFaults(assets, found.Groups[1].Value)) yield return line.Fault(fault);
    }

    /// <summary>Each line is for something that is there, and what is needed has one.</summary>
    static IEnumerable<Fault> Named(Assets assets, string file, string[] needed, string[] others)
    {
        var lines = assets.Table(file).ToList();
        foreach (var line in lines) if (!needed.Contains(line[0]) && !others.Contains(line[0])) yield return line.Fault($"nothing is called '{line[0]}' here; what is new belongs into the list in PrizeCheck.Others");
        foreach (var name in needed) if (!lines.Exists(line => line[0] == name)) yield return new("assets/" + file, 1, $"there is no line for {name}");
    }

    /// <summary>What is wrong with prizes of which chance chooses one a group.</summary>
    static IEnumerable<string> GroupFaults(Assets assets, string text)
    {
        IReadOnlyList<RewardChance.PairList> groups;
        // Only the reading can fail here. A text that can't be read gets one message, and its
        // prizes are not looked at.
        try { groups = RewardChance.Read(text); }
        catch (Exception e) when (e is FormatException or OverflowException) { return [$"'{text}' has a chance that is no number"]; }
        // Both the chances and the prizes of each group are tested. RangeFault gives null for a
        // good prize, and OfType drops these nulls.
        return groups.SelectMany(g => g.chance.Where(c => c <= 0).Select(c => $"a chance of {c} is none").Concat(g.rewardStr.Select(prize => RangeFault(assets, prize)).OfType<string>()));
    }

    /// <summary>
    /// For '2-5 gem' the amount is 2-5 and the name gem, and '5 gem' goes on to PrizeFault, so the
    /// upper end speaks for the whole range. 3-3 passes, 0-3 doesn't. A prize without a range goes
    /// on as it is.
    /// </summary>
    static string? RangeFault(Assets assets, string prize)
    {
        if (prize.Split(' ', 2) is not [var amount, var name] || amount.Split('-') is not [var from, var to]) return PrizeFault(assets, prize);
        if (!int.TryParse(from, out var least) || !int.TryParse(to, out var most) || least <= 0 || most < least) return $"'{amount}' is no range";
        return PrizeFault(assets, $"{to} {name}");
    }

    static IEnumerable<Fault> Drawn(Assets assets, Line line, string prizes, string chances)
    {
        var all = prizes.Split('|', StringSplitOptions.RemoveEmptyEntries);
        foreach (var prize in all) if (PrizeFault(assets, prize) is { } fault) yield return line.Fault(fault);
        var numbers = chances.Split(',');
        // Three prizes need three chances, each a whole number above 0. An empty cell of chances
        // still splits into one empty text, which is no number, so it is reported.
        if (all.Length > 0 && numbers.Length != all.Length || numbers.Any(n => !int.TryParse(n, out var chance) || chance <= 0)) yield return line.Fault($"'{chances}' is no chance for each prize");
    }

    /// <summary>What is wrong with a reward text, or null.</summary>
    static string? PrizeFault(Assets assets, string prize)
    {
        // The text must parse to exactly one reward with an amount above 0; two rewards in one
        // text are refused as well. Messages of the parser are put on one line, so that each fault
        // prints as one.
        try
        {
            if (Utilities.ParseRegular(prize) is not [{ amount: > 0 } reward]) return $"'{prize}' gives nothing";
            return assets.HasSprite(reward.texture) ? null : $"there is no sprite '{reward.texture}'";
        }
        catch (Exception e) when (e is FormatException or OverflowException) { return e.Message.ReplaceLineEndings(" "); }
    }

    /// <summary>A line of the switchboard that says what is given.</summary>
    [GeneratedRegex("""^\s*(?:"(?:rewardString|MCReward)":\s*)?"([^":]+)",?\s*$""")]
    private static partial Regex Reward();
}

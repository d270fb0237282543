using Parlour.Game;
using Parlour.Game.Events;
using Parlour.Game.Foundation;

namespace Parlour.Check;

/// <summary>Tables of presents: each can be read, and they come in their order.</summary>
static class PrizeCheck
{
    const string Login = "events/login_bonus.tsv";

    public static IEnumerable<Fault> Run(Assets assets)
    {
        // Prizes are read by the kinds that the whole game knows.
        using var app = ParlourGame.Create(new GameOptions());
        var faults = new List<Fault>();
        var (day, rows) = (0, assets.Table(Login).ToList());
        foreach (var line in rows)
        {
            if (!int.TryParse(line[0], out var next) || next <= day) faults.Add(line.Fault($"'{line[0]}' is no day after {day}"));
            day = next;
            if (PrizeFault(line[1]) is { } fault) faults.Add(line.Fault(fault));
        }
        if (rows.Count == 0 || rows.Count % LoginBonus.PageLength != 0) faults.Add(new("assets/" + Login, 1, $"{rows.Count} days don't fill pages of {LoginBonus.PageLength}"));
        return faults;
    }

    /// <summary>What is wrong with a reward text, or null.</summary>
    public static string? PrizeFault(string prize)
    {
        try { return Utilities.ParseRegular(prize)[0].amount > 0 ? null : $"'{prize}' gives nothing"; }
        catch (Exception e) when (e is FormatException or OverflowException) { return e.Message.ReplaceLineEndings(" "); }
    }
}

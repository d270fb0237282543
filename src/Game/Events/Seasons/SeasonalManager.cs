/*
 * Answers whether a season is open and, while one is, adds coupons to the prizes of other events
 * through a source that Join registers with PrizeExtras.
 */
using Parlour.Game.Economy;

namespace Parlour.Game.Events;

/// <summary>What other parts of the game ask about seasons, and the coupons that events bring while one runs.</summary>
public static class SeasonalManager
{
    public static bool isActive => Season.Instance.IsOpen;

    internal static void Join(GameApp app)
    {
        // Lazy, so the table is read only when a prize is first asked for during a season.
        var table = new Lazy<ILookup<string, int>>(() => DataTable<(string Event, int Coupons)>.Load("events/coupons.tsv", row => (row["event"], row.Int("coupons"))).Rows.ToLookup(row => row.Event, row => row.Coupons));
        app.Single<PrizeExtras>().Sources.Add((name, place) => isActive ? Coupons(table.Value, name, place) : null);
    }

    static RegularData? Coupons(ILookup<string, int> table, string name, int place)
    {
        // A name without rows of its own uses "others"; with no rows there either, the result is
        // null. Places past the end get the last amount: of 30, 20 and 10, place 5 gets 10.
        List<int> amounts = [.. table[table.Contains(name) ? name : "others"]];
        return amounts.Count == 0 ? null : Utilities.ParseRegular(FormattableString.Invariant($"{amounts[Math.Clamp(place, 0, amounts.Count - 1)]} seasonal_currency"))[0];
    }
}

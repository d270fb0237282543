using System.Globalization;
using Parlour.Game.Economy;
using Parlour.Game.Schedule;

namespace Parlour.Game.Shop;

/// <summary>
/// What is sold at times only: on some days of each month, or of a season. Each is a day of the month, "season" for the season's first or last
/// day, or "season-7" for so many days before the last.
/// </summary>
public sealed class Sales
{
    const string Season = "season";

    readonly Dictionary<string, (string From, string To)> days
        = DataTable<(string Product, string From, string To)>.Load("events/sales.tsv", r => (r["product"], r["from"], r["to"])).Rows.ToDictionary(r => r.Product, r => (r.From, r.To));

    public static Sales Instance => GameApp.Current.Single<Sales>();

    /// <summary>The days on which a product is sold now; null if that isn't limited, or if it isn't sold.</summary>
    public Period? Of(string productId)
    {
        var now = TimeManager.Now;
        return days.TryGetValue(productId, out var sale) && Days(sale, now) is { } period && period.Contains(now) ? period : null;
    }

    public bool IsOpen(string productId) => !days.ContainsKey(productId) || Of(productId) != null;

    static Period? Days((string From, string To) sale, DateTime now)
    {
        if (!sale.From.StartsWith(Season, StringComparison.Ordinal)) return new(Day(sale.From, now), Day(sale.To, now).AddDays(1));
        if (Schedule.Calendar.Instance.OpenPeriod(Season) is not { } season) return null;
        return new(sale.From == Season ? season.Start : BeforeEnd(sale.From, season), BeforeEnd(sale.To, season).AddDays(1));
    }

    static DateTime Day(string day, DateTime now) => new(now.Year, now.Month, int.Parse(day, CultureInfo.InvariantCulture), 0, 0, 0, DateTimeKind.Utc);

    static DateTime BeforeEnd(string day, Period season) => season.End.AddDays(-1 + (day == Season ? 0 : int.Parse(day[Season.Length..], CultureInfo.InvariantCulture)));
}

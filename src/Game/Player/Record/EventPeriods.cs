using System.Globalization;
using System.Text.Json.Nodes;

namespace Parlour.Game.Player;

/// <summary>Which periods of an event the player has had, what was paid in them, and what the player had collected.</summary>
public sealed class EventPeriods
{
    // A period may have as many prizes as the advent calendar has doors.
    const int Remembered = 10, PrizesRemembered = 60;

    public DateTime? start; // of the one that runs; null for none
    public DateTime? owner; // the period that the fields of the record belong to
    public List<DateTime> begun = [];
    public List<string> paid = [];
    public int reached; // steps of a quest that keeps them nowhere else
    public Dictionary<string, JsonNode?> collected = []; // what the fields were in other periods

    /// <summary>Notes that a period begins. False if it had begun before, as after a clock that was set back.</summary>
    public bool Begin(DateTime period)
    {
        if (begun.Contains(period)) return false;
        begun.Add(period);
        if (begun.Count > Remembered) begun.RemoveAt(0);
        return true;
    }

    public bool IsPaid(DateTime period, int prize) => paid.Contains($"{Key(period)} {prize}");

    public void SetPaid(DateTime period, int prize)
    {
        if (IsPaid(period, prize)) return;
        paid.Add($"{Key(period)} {prize}");
        if (paid.Count > PrizesRemembered) paid.RemoveAt(0);
    }

    /// <summary>The fields of the record go on as those of a period: as they were there, or as they are at a beginning. The others are kept.</summary>
    public void Bring(DateTime period, Action<PeriodFields> visit)
    {
        if (owner == period) return;
        if (owner is { } last)
        {
            var kept = new PeriodFields();
            visit(kept);
            // Built anew, since a dictionary that something was removed from has no order.
            collected = new(collected.Where(c => c.Key != Key(last)).TakeLast(Remembered - 1).Append(new(Key(last), kept.Values)));
        }
        visit(new PeriodFields(collected.GetValueOrDefault(Key(period)) as JsonObject ?? []));
        owner = period;
    }

    /// <summary>What was collected in the last period before one, whatever others a wrong clock has brought since; null if there was none.</summary>
    public JsonObject? Before(DateTime period)
        => collected.Where(c => string.CompareOrdinal(c.Key, Key(period)) < 0).OrderBy(c => c.Key, StringComparer.Ordinal).LastOrDefault().Value as JsonObject;

    static string Key(DateTime period) => period.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
}

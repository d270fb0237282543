using Parlour.Game.Economy;
using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>Something to tell the players on some days of each year, and what its button does then.</summary>
public sealed record AnnouncementData(string id, DaysOfYear days, DaysOfYear? countdown, string picture, string requirement, string buttonTaskString, string buttonTaskParameter, bool closeable)
{
    public static IReadOnlyList<AnnouncementData> Load() => DataTable<AnnouncementData>.Load("events/announcements.tsv", row => new(
        row["id"], DaysOfYear.Parse(row["first day"], row["last day"]),
        row["countdown until"] is { Length: > 0 } until ? DaysOfYear.Parse(row["first day"], until) : null,
        row["picture"], row["requirement"], row["task"], row["parameter"], row.Bool("closeable"))).Rows;

    /// <summary>Its own words run until that day has begun.</summary>
    public bool IsCountDown(DateTime now) => countdown?.At(now) is { } period && now < period.End.AddDays(-1);

    public string Title => Phrases.Of($"news_{id}_title", "");
    public string Button => Phrases.Of($"news_{id}_button", "");
    public string Body(DateTime now) => Phrases.Of($"news_{id}_{(IsCountDown(now) ? "wait" : "body")}", "");
}

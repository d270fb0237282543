namespace Parlour.Game.Events;

/// <summary>
/// What comes on top of an event's own prizes, such as coupons while there is a season. Whoever gives something adds a source, which is asked
/// with the event's name and the place of the prize among several.
/// </summary>
public sealed class PrizeExtras
{
    /// <summary>Names are "weekend" (chests 0 to 2), "daily_level", "monday_quest", "wednesday_quest", "moves_collector", "first_tries" and "star_box".</summary>
    public List<Func<string, int, RegularData?>> Sources { get; } = [];

    /// <summary>After extras were given; for those that come once only.</summary>
    public Signal<string> Taken { get; } = new();

    /// <summary>The extras of a prize that is handed over now.</summary>
    public static IReadOnlyList<RegularData> Take(string name, int place = 0)
    {
        IReadOnlyList<RegularData> extras = [.. Of(name, place)];
        GameApp.Current.Single<PrizeExtras>().Taken.Raise(name);
        return extras;
    }

    public static IEnumerable<RegularData> Of(string name, int place = 0) => GameApp.Current.Single<PrizeExtras>().Sources.Select(source => source(name, place)).OfType<RegularData>();
}

namespace Parlour.Game.Events;

/// <summary>
/// What comes on top of an event's own prizes, such as coupons while there is a season. Whoever gives something adds a source, which is asked
/// with the event's name and the place of the prize among several.
/// </summary>
public sealed class PrizeExtras
{
    /// <summary>Names are "weekend" (chests 0 to 2), "star_box", "daily_level", "moves_collector", "first_tries" and those of the quests.</summary>
    public List<Func<string, int, RegularData?>> Sources { get; } = [];

    public static IEnumerable<RegularData> Of(string name, int place = 0) => GameApp.Current.Single<PrizeExtras>().Sources.Select(source => source(name, place)).OfType<RegularData>();

    /// <summary>Tells the makers if there were coupons among the prizes that an event has paid; it goes by its code in the switchboard.</summary>
    public static void Report(string code, IEnumerable<RegularData> paid, params ReadOnlySpan<(string Name, object Value)> more)
    {
        if (paid.Any(p => p.type == RegularType.SeasonalCurrency)) WrapperClass.LogEvent("earn_coupon_" + code, more);
    }
}

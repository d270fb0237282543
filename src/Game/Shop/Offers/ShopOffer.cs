using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Shop;

/// <summary>
/// A product that is offered for a while. It rests afterwards, and may come back, as its row says. Whoever decides that its time has come calls
/// <see cref="Begin"/>.
/// </summary>
public abstract class ShopOffer(ShopDataRow row) : TimedEvent
{
    public ShopDataRow Row => row;

    public override string Name => row._Id;

    /// <summary>When it was shown last, in the player's record; null for never.</summary>
    protected abstract DateTime? Shown { get; set; }

    /// <summary>The player may buy it. Unlike <see cref="TimedEvent.IsOpen"/> this is asked of the clock, in a level, too.</summary>
    public bool IsRunning => PeriodAt(Now) != null;

    /// <summary>Time until it ends; none if it doesn't run.</summary>
    public TimeSpan Left => PeriodAt(Now) is { } period ? period.End - Now : TimeSpan.Zero;

    /// <summary>It has never been shown, or has rested long enough.</summary>
    public bool IsDue => !IsSoldOut && (LastShown is not { } last || row._RestockCooldown > 0 && Now >= last.AddMinutes(row._Duration + row._RestockCooldown));

    bool IsSoldOut => row._PurchasedLimit > 0 && IAPManager.Instance.TimesBought(row._Id) >= row._PurchasedLimit;

    // After the clock was set back the offer would last too long.
    DateTime? LastShown
    {
        get
        {
            if (Shown > Now) Shown = Moment(Now);
            return Shown;
        }
    }

    protected override Period? PeriodAt(DateTime now)
        => LastShown is { } start && new Period(start, start.AddMinutes(row._Duration)) is var period && period.Contains(now) && !IsSoldOut ? period : null;

    /// <summary>Offers it from now on.</summary>
    public void Begin()
    {
        Shown = Moment(Now);
        SaveManager.SaveGame();
    }

    /// <summary>It is over at once.</summary>
    public void End()
    {
        Shown = null;
        SaveManager.SaveGame();
    }

    // As exact as the record keeps it.
    static DateTime Moment(DateTime time) => new(time.Ticks - time.Ticks % TimeSpan.TicksPerSecond, DateTimeKind.Utc);
}

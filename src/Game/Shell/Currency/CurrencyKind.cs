using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>The currencies that counters show.</summary>
public enum GlobalPanelType { Money, Gem, Prestige, SeasonalCurrency, Point }

/// <summary>
/// What there is to know of a currency: the name of its counters, its picture, where a counter comes in when none shows,
/// and its place in the record.
/// </summary>
sealed record CurrencyKind(string Name, string Icon, float PlaceX, Func<PlayerData, double> Get, Action<PlayerData, double> Set)
{
    static readonly Dictionary<GlobalPanelType, CurrencyKind> Kinds = new()
    {
        [GlobalPanelType.Money] = new("coins", "money", 610, r => r.privateData.totalCoins, (r, v) => r.privateData.totalCoins = v) { HasFractions = true },
        [GlobalPanelType.Gem] = new("gems", "gem", 890, r => r.privateData.totalGems, (r, v) => r.privateData.totalGems = (int)v),
        // Counted for each room.
        [GlobalPanelType.Prestige] = new("prestige", "prestige", 1440, r => r.privateData.prestigePoint[r.publicData.currentRoom], (r, v) => r.privateData.prestigePoint[r.publicData.currentRoom] = (int)v),
        [GlobalPanelType.SeasonalCurrency] = new("coupons", "seasonal_coupon", 1170, r => r.privateData.totalSeasonalCurrency, (r, v) => r.privateData.totalSeasonalCurrency = (int)v),
        [GlobalPanelType.Point] = new("points", "point", 1170, r => r.privateData.totalPoints, (r, v) => r.privateData.totalPoints = (int)v),
    };

    public static CurrencyKind Of(GlobalPanelType type) => Kinds[type];

    /// <summary>Parts of one are kept, though no counter shows them.</summary>
    public bool HasFractions { get; init; }

    /// <summary>Changes the record, never below nothing.</summary>
    public void Change(double by)
    {
        if (!HasFractions) by = Math.Truncate(by);
        Set(SaveManager.playerData, Math.Clamp(Get(SaveManager.playerData) + by, 0, HasFractions ? double.MaxValue : int.MaxValue));
    }
}

using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>What gems are spent on, by the names that reports use.</summary>
public enum GemSpending { WeeklyEvent, LevelOfTheDay, RefillLives, AddMove, BuyHammer, BuySaw, BuyScraper, BuyShuffle, BoosterShop }

/// <summary>Gems: bought or given, spent on help.</summary>
public sealed class GemsManager() : GlobalPanelBase<GemsManager>(GlobalPanelType.Gem)
{
    /// <summary>Takes a price for something that the makers want to hear of. False, and nothing changed, when there is less.</summary>
    public bool TrySubtract(double amount, GemSpending spending, bool useAnimation = false, string actionType = "")
    {
        if (!TrySubtract(amount, useAnimation, actionType)) return false;
        WrapperClass.LogEvent($"GemSpend {spending}");
        return true;
    }

    public override void Subtract(double amount, bool useAnimation = false, string actionType = "")
    {
        SaveManager.playerData.privateData.currentNormalLvlSpending[(int)LevelSpendingType.Gem] += (int)amount;
        base.Subtract(amount, useAnimation, actionType);
    }
}

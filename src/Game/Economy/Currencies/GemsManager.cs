using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>Gems: bought or given, spent on help.</summary>
public sealed class GemsManager() : GlobalPanelBase<GemsManager>(GlobalPanelType.Gem)
{
    public override void Subtract(double amount, bool useAnimation = false, string actionType = "")
    {
        SaveManager.playerData.privateData.currentNormalLvlSpending[(int)LevelSpendingType.Gem] += (int)amount;
        base.Subtract(amount, useAnimation, actionType);
    }
}

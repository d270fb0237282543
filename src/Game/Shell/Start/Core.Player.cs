using Parlour.Game.Player;

namespace Parlour.Game.Shell;

// What others ask about the player's purchases.
public sealed partial class Core
{
    const int MonthlyPassDays = 31;

    /// <summary>Whether the player counts as one who pays; before the second room everybody does.</summary>
    public static bool IsSpenderBaseOnStatus
    {
        get
        {
            if (Settings.cheatActivate || Settings.isDebugBuild) return Settings.forceSpender;
            var record = SaveManager.playerData;
            return record.privateData.moneySpent > 0 || record.publicData.roomUnlocked is not [_, true, ..];
        }
    }

    public static bool IsIAPSpender => SaveManager.playerData.privateData.moneySpent > 0;

    /// <summary>A monthly pass is running.</summary>
    public static bool IsPremiumUser
    {
        get
        {
            var now = TimeManager.Now;
            return SaveManager.playerData.privateData.purchasedIAPs.Exists(p => p.id == "monthly_pass" && (now - p.purchaseDate).Days < MonthlyPassDays);
        }
    }
}

using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Board;

/// <summary>What a won level pays.</summary>
public readonly record struct LevelPay(int Coins, int Gems, int Stars);

/// <summary>What levels change in the player's record.</summary>
static class LevelRecord
{
    /// <summary>Pays a won level and counts it, all in one save.</summary>
    public static LevelPay Win(LevelRule rule, ILevelSource source)
    {
        if (source.CurrentLevelType != BuildConfig.LevelType.Normal) return default;
        var record = SaveManager.playerData;
        var pay = source.HasPassedNormalLeveling() ? new LevelPay(0, LevelRule.defaultBonusGem, 1) : new LevelPay(rule.bonusCoins, 0, 1);
        if (pay.Gems > 0) record.privateData.currentChallengingLevel++;
        else record.publicData.currentLevelPlayed++;
        CoinsManager.Instance.Add(pay.Coins, actionType: "level_complete_Normal");
        GemsManager.Instance.Add(pay.Gems, actionType: "level_complete_Normal");
        record.consecutiveFailCount = LevelData.Instance.currentLevelFailCount = 0;
        LevelData.Instance.ResetLevelSpendingData();
        LevelStar.Instance.IncreaseCounter(pay.Stars);
        LifeManager.Instance.ForceChangeLife(1);
        SaveManager.SaveGame("public/b", "private/ap");
        return pay;
    }

    /// <summary>Pays the coins of a won level once more, for an advertisement.</summary>
    public static void PayAgain(LevelPay pay) => CoinsManager.Instance.Add(pay.Coins, freeCollectionType: "ads_level_complete");

    public static void Lose(ILevelSource source)
    {
        if (source.CurrentLevelType != BuildConfig.LevelType.Normal) return;
        LevelData.Instance.currentLevelFailCount++;
        SaveManager.playerData.consecutiveFailCount++;
        SaveManager.playerData.privateData.oneShotFailed = true;
        SaveManager.SaveGame("private/ch");
    }

    /// <summary>Counts a bomb that a group has left.</summary>
    public static void CountBomb(ContentTemplate? bomb)
    {
        if (bomb?.Sample is IBomb made) LevelData.Instance.AddLevelSpendingData(LevelSpendingType.GenerateDrill + (int)made.Kind, 1);
    }
}

using Parlour.Game.Player;

namespace Parlour.Game.Levels;

// Counts what the player has spent on the current level, over all attempts.
public sealed partial class LevelData
{
    static readonly (string Name, LevelSpendingType Type)[] Reported =
    [
        ("gem_spent", LevelSpendingType.Gem), ("hsbooster_used", LevelSpendingType.HeadStartBooster), ("booster_used", LevelSpendingType.Booster),
        ("add_move_ads", LevelSpendingType.AddMoveAds), ("hammer_ads", LevelSpendingType.HammerAds), ("hsbooster_ads", LevelSpendingType.HeadstartBoosterAds),
        ("interstitial_ads", LevelSpendingType.InterstitialAds),
    ];

    static List<int> Spending => SaveManager.playerData.privateData.currentNormalLvlSpending;

    public void ResetLevelSpendingData()
    {
        for (var i = 0; i < Spending.Count; i++) Spending[i] = 0;
        SaveManager.SaveGameLater();
    }

    /// <summary>Counts it now; the record is saved a moment later, so that no bomb on the board waits for the disk.</summary>
    public void AddLevelSpendingData(LevelSpendingType type, int amount)
    {
        Spending[(int)type] += amount;
        SaveManager.SaveGameLater();
    }

    public int GetLevelSpendingData(LevelSpendingType type) => Spending[(int)type];

    /// <summary>Tells the makers how hard a level was, and what it took to win it.</summary>
    void ReportWin(LevelResult result)
    {
        var told = new Dictionary<string, object> { ["level"] = result.Number + 1, ["fail_count"] = result.Losses, ["move_left"] = result.MovesLeft };
        if (!result.Kind.IsHard) foreach (var (name, type) in Reported) told[name] = GetLevelSpendingData(type);
        WrapperClass.LogEvent(result.Kind.IsHard ? "Challenge Level Complete" : "Level Complete", told);
    }

    public Dictionary<string, object> GetUsedHeadStartBooster() => Tell(LevelSpendingType.HeadStartDrill, LevelSpendingType.HeadStartBomb, LevelSpendingType.HeadStartBattery);
    public Dictionary<string, object> GetBonusBooster() => Tell(LevelSpendingType.BonusDrill, LevelSpendingType.BonusBomb, LevelSpendingType.BonusBattery);
    public Dictionary<string, object> GetGeneratedBooster() => Tell(LevelSpendingType.GenerateDrill, LevelSpendingType.GenerateBomb, LevelSpendingType.GenerateBattery);

    static Dictionary<string, object> Tell(params ReadOnlySpan<LevelSpendingType> types)
    {
        var told = new Dictionary<string, object>();
        foreach (var type in types) told[type.ToString()] = Spending[(int)type];
        return told;
    }
}

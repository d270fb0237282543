using Parlour.Game.Player;

namespace Parlour.Game.Levels;

// Counts what the player has spent on the current level, over all attempts.
public sealed partial class LevelData
{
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

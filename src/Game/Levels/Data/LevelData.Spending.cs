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

    /// <summary>Pieces on the board that the player brought along, those that quests put there, and those that groups left.</summary>
    public IReadOnlyDictionary<string, int> GetUsedHeadStartBooster() => Tell(LevelSpendingType.HeadStartDrill, LevelSpendingType.HeadStartBomb, LevelSpendingType.HeadStartBattery);
    public IReadOnlyDictionary<string, int> GetBonusBooster() => Tell(LevelSpendingType.BonusDrill, LevelSpendingType.BonusBomb, LevelSpendingType.BonusBattery);
    public IReadOnlyDictionary<string, int> GetGeneratedBooster() => Tell(LevelSpendingType.GenerateDrill, LevelSpendingType.GenerateBomb, LevelSpendingType.GenerateBattery);

    static Dictionary<string, int> Tell(params LevelSpendingType[] types) => types.ToDictionary(t => t.ToString(), t => Spending[(int)t]);
}

using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Board;

// What failures in a row bring the player.
public sealed partial class LevelData
{
    const int FailuresForHelp = 3;

    /// <summary>Failures of the current level in a row.</summary>
    public int currentLevelFailCount { get; set; }

    /// <summary>The boosters that are put on the board when the next level starts.</summary>
    public List<BoosterDataRow> usedBoosterID { get; set; } = [];

    /// <summary>How much the wanted colours are favoured.</summary>
    public int GetHelperLevel()
    {
        var record = SaveManager.playerData;
        if (CurrentLevelType == BuildConfig.LevelType.WeeklyEvent)
            return (record.weeklyEventFailCount ?? []).ElementAtOrDefault(record.privateData.weeklyEventProgress?.currentLevel ?? 0) / FailuresForHelp;
        if (CurrentLevelType != BuildConfig.LevelType.Normal) return 0;
        var help = record.consecutiveFailCount / FailuresForHelp;
        if (help == 0 || HasPassedNormalLeveling()) return help;
        // The first hundred levels help most.
        var far = Math.Min(2, record.publicData.currentLevelPlayed / 100);
        return (3 - far) * (help - 1) + 5 - 2 * far;
    }

    /// <summary>After every third failure the most expensive booster for the start that the player owns; else null.</summary>
    public BoosterDataRow? CheckUseBoosterOffer()
        => currentLevelFailCount == 0 || currentLevelFailCount % FailuresForHelp != 0 ? null
            : BoosterData.Instance.Rows.Where(r => r._Type == BoosterData.HeadStartBooster && SaveManager.playerData.privateData.ownedBoosters[r._Idx] > 0)
                .OrderByDescending(r => r._Price).ThenByDescending(r => r._Idx).FirstOrDefault();
}

using Parlour.Game.Boosters;
using Parlour.Game.Player;

namespace Parlour.Game.Levels;

// What failures in a row bring the player.
public sealed partial class LevelData
{
    const int FailuresForHelp = 3;

    /// <summary>Failures of the current level in a row.</summary>
    public int currentLevelFailCount { get; set; }

    /// <summary>The boosters that are put on the board when the next level starts.</summary>
    public List<BoosterDataRow> usedBoosterID { get; set; } = [];

    /// <summary>What the player last chose for the start of a level, for the next attempt.</summary>
    public IReadOnlyList<BoosterDataRow> ChosenBoosters { get; private set; } = [];

    /// <summary>Lets boosters wait for the start of the next level, which takes them from the player.</summary>
    public void Choose(IEnumerable<BoosterDataRow> boosters)
    {
        ChosenBoosters = [.. boosters];
        usedBoosterID = [.. ChosenBoosters];
    }

    /// <summary>After every third failure the most expensive booster for the start that the player owns and may choose; else null.</summary>
    public BoosterDataRow? CheckUseBoosterOffer()
        => currentLevelFailCount == 0 || currentLevelFailCount % FailuresForHelp != 0 ? null
            : BoosterData.Instance.Rows.Where(r => r._Type == BoosterData.HeadStartBooster && r.IsUnlocked() && SaveManager.playerData.privateData.ownedBoosters[r._Idx] > 0)
                .OrderByDescending(r => r._Price).ThenByDescending(r => r._Idx).FirstOrDefault();
}

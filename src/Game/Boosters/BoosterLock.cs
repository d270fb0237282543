using System.Globalization;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Boosters;

/// <summary>Boosters come one after the other, each with its level.</summary>
static class BoosterLock
{
    public static bool IsUnlocked(this BoosterDataRow row) => Utilities.CheckRequirements(SaveManager.playerData.publicData.currentRoom, row._Requirements);

    /// <summary>Says at a locked one's button with which level it comes.</summary>
    public static void ExplainLock(this BoosterDataRow row, SceneObject button)
        => TooltipManager.Instance.ShowTooltip(button, "", $"{Phrases.Of("unlock_booster_game_level", "Unlocks at level")} {UnlockLevel(row) + 1}", width: 350);

    // A requirement reads "game_level:>= 15", counted from 0.
    static int UnlockLevel(BoosterDataRow row)
        => row._Requirements.FirstOrDefault(r => r.StartsWith("game_level:", StringComparison.Ordinal))?.Split(' ') is [_, var level] && int.TryParse(level, CultureInfo.InvariantCulture, out var number) ? number : 0;
}

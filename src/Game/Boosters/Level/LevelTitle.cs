/*
 * Names the level that is due: one switch picks the phrase and the stored counter by kind of
 * level, and Numbered turns that counter into the number shown.
 */
using Parlour.Game.Board;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Boosters;

static class LevelTitle
{
    /// <summary>What the player calls the level that is due, such as "Level 12".</summary>
    public static string Of(ILevelSource source)
    {
        var record = SaveManager.playerData;
        // The two event kinds are tested first, so they win even when normal leveling is passed.
        // Missing weekly progress counts as 0 and shows number 1.
        return source.CurrentLevelType switch
        {
            BuildConfig.LevelType.WeeklyEvent => Numbered("stage", "Level", record.privateData.weeklyEventProgress?.currentLevel ?? 0),
            BuildConfig.LevelType.LevelOfTheDay => Phrases.Of("special_level", "Special Level"),
            _ when source.HasPassedNormalLeveling() => Numbered("challenge", "Challenge", record.privateData.currentChallengingLevel),
            _ => Numbered("level", "Level", record.publicData.currentLevelPlayed),
        };
    }

    // Records count from 0, players from 1.
    static string Numbered(string key, string fallback, int level) => FormattableString.Invariant($"{Phrases.Of(key, fallback)} {level + 1}");
}

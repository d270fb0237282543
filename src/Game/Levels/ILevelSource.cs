using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>Knows which level the player is about to play.</summary>
public interface ILevelSource
{
    BuildConfig.LevelType CurrentLevelType { get; }

    /// <summary>All built-in levels are done; normal levels are harder ones of those from now on.</summary>
    bool HasPassedNormalLeveling();

    /// <summary>The design of the next level; fails with a message for the player's log if it can't be read.</summary>
    LevelDesign LoadNextLevel();

    /// <summary>Rises with failures in a row.</summary>
    int GetHelperLevel();
}

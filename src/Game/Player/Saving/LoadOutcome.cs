namespace Parlour.Game.Player;

/// <summary>What came of looking for a saved game.</summary>
public enum LoadOutcome
{
    /// <summary>There was none: a new player.</summary>
    None,
    Loaded,

    /// <summary>The newest one was damaged and the one before it is used: the player may miss the last action.</summary>
    Restored,

    /// <summary>One that had been set aside earlier, perhaps for a wrong password, opens again. What was played since is kept beside it.</summary>
    Found,

    /// <summary>None could be read. The damaged files are kept beside the new one.</summary>
    Lost,
}

namespace Parlour.Game.Board;

/// <summary>What a level is busy with. A step of a rule that yields one switches to it.</summary>
public enum PlayingMode
{
    NA,

    /// <summary>The board rests and the player may move.</summary>
    Wait,
    Matching,
    Gravity,

    /// <summary>Pieces act at the end of a turn.</summary>
    Reaction,
    TargetChecking,

    /// <summary>The turn is over; are there moves?</summary>
    Shuffle,
    ResourceChecking,

    /// <summary>The goals are reached; the moves left are spent.</summary>
    Bonus,
    YouWin,
    YouLose,
    Booster,
    ChangingState,
}

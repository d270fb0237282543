using System.Collections;

namespace Parlour.Game.Board;

/// <summary>When a reaction is due.</summary>
[Flags]
public enum ReactionType
{
    /// <summary>In turns that cost a move.</summary>
    Move = 1,

    /// <summary>In every turn.</summary>
    Match = 2,
}

/// <summary>How the turn goes on after a reaction. The last one that its task yields counts.</summary>
public enum ReactionResult
{
    /// <summary>Let things fall first.</summary>
    Gravity,

    /// <summary>Let things fall, then react again.</summary>
    GravityAndRepeat,

    /// <summary>On to the next reaction.</summary>
    Complete,
}

/// <summary>What a kind of piece does once a turn, when the board rests. Registered with <see cref="Content.AddReaction"/>; one for each level.</summary>
public abstract class Reaction
{
    public Level Level { get; internal set; } = null!;

    /// <summary>Lower ones come first.</summary>
    public abstract int GetPriority();
    public abstract ReactionType GetReactionType();

    /// <summary>Whether its pieces are in the level now; asked at the start of each turn.</summary>
    public abstract bool IsSuitable();

    /// <summary>One turn's work. It begins only when it is due, so it sees the board as it is then.</summary>
    public abstract IEnumerator React();
}

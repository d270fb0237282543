namespace Parlour.Game.Board;

/// <summary>Why a slot is hit.</summary>
public enum HitReason
{
    Unknown,

    /// <summary>It belongs to a group that was tapped; layers go all at once.</summary>
    Matching,
    BombExplosion,
    Reaction,
    Vacuum,
}

using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>Marks the part of the level's interface that belongs to the board. It shows nothing.</summary>
public sealed class FieldArea : Component
{
    /// <summary>The board is drawn a quarter larger than the area, so this is how much of its place the area takes.</summary>
    public const float Share = .8f;

    /// <summary>From the middle of the window to the middle of the area, in interface units.</summary>
    public Vector2 position => Object.Position + Object.Rect!.Center;

    public Vector2 size => Object.Rect!.Size;
}

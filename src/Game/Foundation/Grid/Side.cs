namespace Parlour.Game.Foundation;

/// <summary>The eight directions of the board, counter-clockwise from the right in steps of 45 degrees.</summary>
public enum Side
{
    Null = -1,
    Right,
    TopRight,
    Top,
    TopLeft,
    Left,
    BottomLeft,
    Bottom,
    BottomRight,
}

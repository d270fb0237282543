using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Shows a new piece only as far as it has come in under the rim of the board, whose edge lies there on that side.</summary>
sealed class Entrance(float edge, Side from = Side.Top) : Component
{
    // More than any piece is large.
    const float Around = 2, Half = .5f;

    ClipArea area = null!;

    protected override void Created()
    {
        area = Object.Add<ClipArea>();
        LateUpdate();
    }

    // After everything has moved, or the cut would trail behind.
    protected override void LateUpdate()
    {
        var at = Object.LocalPosition;
        var inside = from switch { Side.Top => edge - at.Y, Side.Bottom => at.Y - edge, Side.Left => at.X - edge, _ => edge - at.X };
        area.Inset = new(Cut(Side.Left), Cut(Side.Top), Cut(Side.Right), Cut(Side.Bottom));
        // In the first cell it is all there; what moves it later must not cut it again.
        if (inside < Project.slot_offset / 2 - .001f) return;
        area.Remove();
        Remove();

        float Cut(Side side) => side == from ? Half - inside : -Around;
    }
}

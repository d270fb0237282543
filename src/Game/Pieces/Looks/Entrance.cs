using Parlour.Engine;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Shows a new piece only as far as it has come in under the rim of the board.</summary>
sealed class Entrance(float edge) : Component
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
        var above = edge - Object.LocalPosition.Y;
        area.Inset = new(-Around, Half - above, -Around, -Around);
        // In the highest cell it is all there; what moves it later must not cut it again.
        if (above < Project.slot_offset / 2 - .001f) return;
        area.Remove();
        Remove();
    }
}

using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Shows that things leave the board in a cell: a light ground under the pieces, and a sign on the rim beside it.</summary>
sealed class WayOut(string drawing, string upwards) : Component, IPlaced
{
    // Above the cells, below the light of groups; the sign covers what passes under it.
    const int Ground = -90, Sign = 4;

    public void Place(Slot slot)
    {
        var up = slot[Side.Top] == null && slot[Side.Bottom] != null;
        var name = up ? upwards : drawing;
        Add(name, "Default", Ground, 0);
        Add(name + "_tab", Art.Above, Sign, up ? .5f : -.5f);
    }

    void Add(string sprite, string layer, int order, float y)
    {
        var part = Object.AddChild(sprite);
        (part.LocalPosition, part.LocalScale) = (new Vector2(0, y * Project.slot_offset), new(Art.Scale * Art.Piece));
        part.Add<SpriteRenderer>(r => (r.SortingLayer, r.Order, r.SpriteName) = (layer, order, sprite));
    }
}

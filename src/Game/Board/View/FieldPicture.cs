/*
 * Lays a board's floor: one mesh with a tile for each cell, and the "field" sheet over the same
 * cells, one order higher so that tiles don't cover it.
 */
using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>What lies under all pieces: the cells and the rim around them.</summary>
public static class FieldPicture
{
    const int Below = -100;

    public static void Create(Level level)
    {
        var slots = level.Field.all;
        var field = new SceneObject("Field");
        var mesh = field.Add<MeshRenderer>(m => m.Order = Below);
        var app = GameApp.Current;
        Sprite[] tones = [app.Sprites.Get("field_cell_1"), app.Sprites.Get("field_cell_2")];
        foreach (var at in slots.Select(s => s.position))
        {
            // The parity of x + y picks the tone, so cells that share a side differ: (2, 3) gives
            // 5 & 1 = 1, the second.
            Vector2 min = (Vector2)at * Project.slot_offset, max = (Vector2)(at + int2.one) * Project.slot_offset;
            mesh.Add(tones[(at.x + at.y) & 1], min, max, Vector2.Zero, Vector2.One);
        }
        level.Stage!.AddChild(field);
        SlotRenderer.Create(field, "field", order: Below + 1).Rebuild(slots.Select(s => s.position));
    }
}

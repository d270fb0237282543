using Parlour.Engine;

namespace Parlour.Game.Board;

/// <summary>Hides pieces above the upper end of their column, so that new ones come out from under the rim.</summary>
static class FieldMask
{
    // A cell of room around the field, and pixels for a cell.
    const int Around = 1, Grain = 8;

    public static void Apply(Level level)
    {
        var (columns, rows) = (level.Design.area.width, level.Design.area.height);
        var tops = new int[columns];
        foreach (var slot in level.Field.all) tops[slot.x] = Math.Max(tops[slot.x], slot.y + 1);
        var flat = Array.TrueForAll(tops, t => t == rows);
        level.Pieces!.Rect = new UiRect((columns + 2 * Around) * Project.slot_offset, (rows + 2 * Around) * Project.slot_offset)
        {
            Pivot = new((float)Around / (columns + 2 * Around), (float)Around / (rows + 2 * Around)),
        };
        level.Pieces.Add<ClipArea>(c =>
        {
            if (flat) c.Inset = new(0, Around * Project.slot_offset, 0, 0);
            else c.Shape = Draw(level.App.Sprites, tops, rows);
        });
    }

    static Sprite Draw(SpriteLibrary sprites, int[] tops, int rows)
    {
        int width = (tops.Length + 2 * Around) * Grain, height = (rows + 2 * Around) * Grain;
        var pixels = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                // Beside the field the outermost columns go on.
                var top = tops[Math.Clamp(x / Grain - Around, 0, tops.Length - 1)];
                if (height - 1 - y < (top + Around) * Grain) pixels.AsSpan((y * width + x) * 4, 4).Fill(255);
            }
        return sprites.Add("field mask", new(width, height, pixels));
    }
}

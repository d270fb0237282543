using System.Numerics;

namespace Parlour.Game.Decor;

/// <summary>
/// Goes on with a picture beyond its edges, for windows of another shape: with the strip beside the house at its sides, mirrored again and again,
/// and above and below with its last row, in which clouds and light fade until one colour is left.
/// </summary>
sealed class LayerEdges : Drawable
{
    const float Reach = 40, Fades = 3, Inside = 2;

    // Ends before the house, and cuts no cloud.
    const float Strip = 2.7f;

    public Sprite Sprite { get; set; } = null!;

    /// <summary>There is nothing behind the picture.</summary>
    public bool IsLast { get; set; }

    public override void Draw(DrawContext to)
    {
        var half = Sprite.Size / 2 / ScreenSpace.UnitsPerWorldUnit;
        var strip = (Sprite.UvMax.X - Sprite.UvMin.X) * Strip / (2 * half.X);
        var isMirrored = true;
        for (var x = half.X; x < Reach; x += Strip, isMirrored = !isMirrored)
        {
            var (near, far) = isMirrored ? (0f, strip) : (strip, 0f);
            to.Quad(Sprite.Page, new(x, -half.Y), new(x + Strip, half.Y), new(Sprite.UvMax.X - near, Sprite.UvMax.Y), new(Sprite.UvMax.X - far, Sprite.UvMin.Y), Color);
            to.Quad(Sprite.Page, new(-x - Strip, -half.Y), new(-x, half.Y), new(Sprite.UvMin.X + far, Sprite.UvMax.Y), new(Sprite.UvMin.X + near, Sprite.UvMin.Y), Color);
        }
        GoOn(to, half, Sprite.Uv(new(Sprite.Min.X, Sprite.Max.Y - Inside)), Sprite.Uv(Sprite.Max - new Vector2(0, Inside)));
        GoOn(to, -half, Sprite.Uv(Sprite.Min + new Vector2(0, Inside)), Sprite.Uv(new(Sprite.Max.X, Sprite.Min.Y + Inside)));
    }

    /// <summary>From a corner away from the middle, with the row between two points of the page.</summary>
    void GoOn(DrawContext to, Vector2 corner, Vector2 left, Vector2 right)
    {
        float x = MathF.Abs(corner.X), edge = corner.Y, side = MathF.Sign(edge);
        var middle = (left + right) / 2;
        if (IsLast) to.Quad(Sprite.Page, new(-x, MathF.Min(edge, edge + side * Reach)), new(x, MathF.Max(edge, edge + side * Reach)), middle, middle, Color);
        var end = edge + side * Fades;
        to.Quad(Sprite.Page, [new(-x, edge), new(-x, end), new(x, end), new(x, edge)], [left, left, right, right], [Color, Color.WithAlpha(0), Color.WithAlpha(0), Color]);
    }
}

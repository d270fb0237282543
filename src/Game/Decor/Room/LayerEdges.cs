using System.Numerics;

namespace Parlour.Game.Decor;

/// <summary>
/// Goes on with a picture beyond its edges, for windows of another shape: mirrored at its sides, and above and below with its last row, in which
/// clouds and light fade until one colour is left.
/// </summary>
sealed class LayerEdges : Drawable
{
    const float Reach = 40, Fades = 3, Inside = 2;

    public Sprite Sprite { get; set; } = null!;

    /// <summary>There is nothing behind the picture.</summary>
    public bool IsLast { get; set; }

    public override void Draw(DrawContext to)
    {
        var half = Sprite.Size / 2 / ScreenSpace.UnitsPerWorldUnit;
        Vector2 low = new(Sprite.UvMin.X, Sprite.UvMax.Y), high = new(Sprite.UvMax.X, Sprite.UvMin.Y);
        foreach (var side in new[] { -2 * half.X, 2 * half.X })
            to.Quad(Sprite.Page, new(side - half.X, -half.Y), new(side + half.X, half.Y), new(high.X, low.Y), new(low.X, high.Y), Color);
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

using System.Numerics;

namespace Parlour.Game.Decor;

/// <summary>A drawing in the middle of its paper, which goes on beyond the drawing's edges as far as the window.</summary>
sealed class PlanPaper : Drawable
{
    // At the very edge a neighbour on the page could shine through.
    const float Inside = 2;

    public Sprite Sprite { get; set; } = null!;

    public override void Draw(DrawContext to)
    {
        Vector2 half = Sprite.Size / 2, far = Vector2.Max(half, App.Screen.CanvasSize / 2), low = new(Inside), high = Sprite.Size - low;
        ReadOnlySpan<Vector2> places = [-far, -half, half, far], drawn = [low, low, high, high];
        for (var x = 0; x < 3; x++)
            for (var y = 0; y < 3; y++)
            {
                Vector2 min = new(places[x].X, places[y].Y), max = new(places[x + 1].X, places[y + 1].Y);
                if (min.X < max.X && min.Y < max.Y) to.Quad(Sprite.Page, min, max, Sprite.Uv(new(drawn[x].X, drawn[y].Y)), Sprite.Uv(new(drawn[x + 1].X, drawn[y + 1].Y)), Color);
            }
    }
}

using System.Numerics;
using Parlour.Engine;

namespace Parlour.Game.Decor;

/// <summary>Goes on with a picture above and below its edges, for windows that are higher than it.</summary>
sealed class LayerEdges : Drawable
{
    const float Reach = 40, Inside = 2;

    public Sprite Sprite { get; set; } = null!;

    public override void Draw(DrawContext to)
    {
        var half = Sprite.Size / 2 / ScreenSpace.UnitsPerWorldUnit;
        Vector2 low = Sprite.Uv(new(Sprite.Min.X, Sprite.Min.Y + Inside)), high = Sprite.Uv(Sprite.Max - new Vector2(0, Inside));
        to.Quad(Sprite.Page, new(-half.X, half.Y), new(half.X, half.Y + Reach), new(low.X, high.Y), high, Color);
        to.Quad(Sprite.Page, new(-half.X, -half.Y - Reach), new(half.X, -half.Y), low, new(high.X, low.Y), Color);
    }
}

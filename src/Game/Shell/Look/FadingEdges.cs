namespace Parlour.Game.Shell;

/// <summary>Lets a strip fade out at its left and right edge, so that what is cut off there looks like going on.</summary>
sealed class FadingEdges
{
    const float Width = 120;

    readonly Image left, right;
    readonly Color ground;

    /// <param name="view">What shows a part of the strip.</param>
    /// <param name="ground">The colour of what lies behind.</param>
    public FadingEdges(SceneObject view, Color ground)
    {
        this.ground = ground;
        (left, right) = (Add(0), Add(1));

        Image Add(int side)
        {
            var edge = view.AddChild("Edge");
            // The picture is that of the right edge; the left one is its mirror image.
            edge.Rect = new UiRect(Width, 0) { AnchorMin = new(side, 0), AnchorMax = new(side, 1), Pivot = new(1, .5f) };
            edge.LocalScale = new(side == 0 ? -1 : 1, 1);
            return edge.Add<Image>(i => i.SpriteName = "edge_fade");
        }
    }

    /// <summary>How much of each edge is seen, up to 1; nothing where a card ends or begins.</summary>
    public void Show(float atLeft, float atRight) => (left.Color, right.Color) = (ground.WithAlpha(atLeft), ground.WithAlpha(atRight));
}

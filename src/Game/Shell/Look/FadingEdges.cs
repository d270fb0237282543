using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>Lets what scrolls sideways fade out at an edge beyond which it goes on, so that a card cut off there is no mistake.</summary>
sealed class FadingEdges : Component
{
    const float Width = 120;

    readonly List<Image> edges = [];
    ScrollArea? area;

    /// <summary>What lies behind the strip.</summary>
    public Color Ground { get; init; }

    protected override void Created()
    {
        area = Object.Get<ScrollArea>()!;
        for (var side = 0; side < 2; side++)
        {
            var edge = Object.AddChild("Edge").Add<Image>(i => i.SpriteName = "edge_fade");
            edge.Object.Rect = new UiRect(Width, 0) { AnchorMin = new(side, 0), AnchorMax = new(side, 1), Pivot = new(1, .5f) };
            edge.Object.LocalScale = new(side == 0 ? -1 : 1, 1);
            edges.Add(edge);
        }
        area.Moved.Add(Follow);
        Follow();
    }

    /// <summary>Also to be called when there is more or less to scroll.</summary>
    public void Follow()
    {
        // Filled before the player sees it.
        if (area == null) return;
        ReadOnlySpan<float> beyond = [area.Offset.X, area.Range.X - area.Offset.X];
        for (var side = 0; side < 2; side++) edges[side].Color = Ground.WithAlpha(Math.Clamp(beyond[side] / Width, 0, 1));
    }
}

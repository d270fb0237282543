namespace Parlour.Game.Board;

/// <summary>Shows one sheet over a set of the field's cells. Pieces that lose parts of theirs build it anew.</summary>
public sealed class SlotRenderer : Component
{
    MeshRenderer mesh = null!;
    SheetCut cut = null!;

    /// <summary>Makes one on the field; see the names in slot_renderers.json.</summary>
    public static SlotRenderer Create(SceneObject stage, string sheet, string sortingLayer = "Default", int order = 0)
    {
        var made = new SceneObject("Sheet of " + sheet);
        var renderer = made.Add<SlotRenderer>();
        renderer.cut = GameApp.Current.Single<SheetCuts>()[sheet];
        renderer.mesh = made.Add<MeshRenderer>(m => (m.SortingLayer, m.Order) = (sortingLayer, order));
        stage.AddChild(made);
        return renderer;
    }

    /// <summary>Covers these cells and no others; they must be distinct.</summary>
    public void Rebuild(IEnumerable<int2> slots)
    {
        mesh.Clear();
        var sprites = App.Sprites;
        var edge = sprites.Get(cut.Edge);
        var fill = cut.Fill == null ? null : sprites.Get(cut.Fill);
        const float cell = Project.slot_offset;
        foreach (var p in SheetShape.Cut(slots, cut))
        {
            if (p.Part == SheetPart.Tile)
            {
                // Corners that were drawn in show what lies there in the tiled drawing.
                if (fill != null) mesh.Add(fill, [p.LowerLeft * cell, p.UpperLeft * cell, p.UpperRight * cell, p.LowerRight * cell], [p.LowerLeft, p.UpperLeft, p.UpperRight, p.LowerRight]);
                continue;
            }
            var (min, max) = cut.PlaceOf(p.Part, p.Side);
            mesh.Add(edge, p.LowerLeft * cell, p.UpperRight * cell, min, max);
        }
    }

    public void Clear() => mesh.Clear();
}

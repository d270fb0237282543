using System.Numerics;

namespace Parlour.Engine;

/// <summary>Children in cells of one size, row by row from the upper left.</summary>
public sealed class Grid : LayoutGroup, IMeasured
{
    readonly List<SceneObject> items = [];
    Vector2 cell = new(100), spacing;
    int columns;
    Borders padding;
    Align horizontal;
    bool fit;

    public Vector2 CellSize { get => cell; set => Set(ref cell, value); }
    public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }
    public Borders Padding { get => padding; set => Set(ref padding, value); }

    /// <summary>Cells in a row; 0 for as many as have room.</summary>
    public int Columns { get => columns; set => Set(ref columns, value); }

    /// <summary>Where a row that is not full stands.</summary>
    public Align Horizontal { get => horizontal; set => Set(ref horizontal, value); }

    /// <summary>The rectangle becomes as high as its rows need, and as wide, if the number of columns is given.</summary>
    public bool Fit { get => fit; set => Set(ref fit, value); }

    int PerRow(float width) => columns > 0 ? columns : Math.Max(1, (int)((width - Padding.Left - Padding.Right + spacing.X + .01f) / (cell.X + spacing.X)));

    public Vector2 Measure(float width = float.PositiveInfinity)
    {
        CollectItems(items);
        var across = float.IsInfinity(width) && columns == 0 ? Math.Max(1, items.Count) : PerRow(width);
        var rows = (items.Count + across - 1) / across;
        return new Vector2(across, rows) * (cell + spacing) - new Vector2(spacing.X, rows > 0 ? spacing.Y : 0) + new Vector2(Padding.Left + Padding.Right, Padding.Top + Padding.Bottom);
    }

    protected internal override void Arrange()
    {
        if (Object.Rect is not { } rect) return;
        var wanted = Measure(rect.Width);
        if (fit) rect.Size = new(columns > 0 ? wanted.X : rect.Width, wanted.Y);
        var across = PerRow(rect.Width);
        var inner = rect.Width - Padding.Left - Padding.Right;
        for (var i = 0; i < items.Count; i++)
        {
            var inRow = Math.Min(across, items.Count - i / across * across);
            var free = inner - inRow * cell.X - (inRow - 1) * spacing.X;
            var left = Padding.Left + Horizontal switch { Align.Middle => free / 2, Align.End => free, _ => 0 };
            if (items[i].Rect!.Size != cell) items[i].Rect!.Size = cell;
            PutAt(items[i], new Vector2(left, Padding.Top) + new Vector2(i % across, i / across) * (cell + spacing));
        }
    }
}

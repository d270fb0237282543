using System.Numerics;

namespace Parlour.Game.Board;

public enum SheetPart { Tile, Strip, Outer, Inner }

/// <summary>One piece of a sheet: the part of the drawing it shows, and its corners in cells, round from the lower left.</summary>
public readonly record struct SheetPiece(SheetPart Part, Side Side, Vector2 LowerLeft, Vector2 UpperLeft, Vector2 UpperRight, Vector2 LowerRight);

/// <summary>
/// Cuts a sheet for any set of cells: a tile for each, drawn in from the outline, with strips along straight edges and squares at the
/// corners, outer and inner ones. Cells that only touch at a corner stay apart.
/// </summary>
public sealed class SheetShape
{
    // Cells share their corners, so that tiles move together.
    sealed class Corner(Vector2 at)
    {
        public Vector2 At = at;
    }

    sealed class Cell(int2 place)
    {
        public readonly int2 Place = place;
        public readonly Corner[] Corners = new Corner[8];
        public readonly bool[] Near = new bool[8];

        public Corner this[Side slanted] => Corners[(int)slanted];
        public bool Has(Side side) => Near[(int)side];
    }

    readonly SheetCut cut;
    readonly Dictionary<int2, Cell> cells = [];
    readonly List<(Cell Cell, Side Side)> edges = [];
    readonly List<(Corner At, Side Side, bool Outer, int Order)> corners = [];
    readonly List<(int Order, SheetPiece Piece)> pieces = [];

    SheetShape(IEnumerable<int2> places, SheetCut cut)
    {
        this.cut = cut;
        Join(places);
        Part();
        foreach (var cell in cells.Values) FindBorders(cell);
        DrawIn();
        foreach (var cell in cells.Values) AddTile(cell);
        foreach (var (at, side, outer, order) in corners) AddCorner(at.At, side, outer, order);
        foreach (var (cell, side) in edges) AddStrip(cell, side);
    }

    /// <summary>The pieces of distinct cells, upper rows first.</summary>
    public static IEnumerable<SheetPiece> Cut(IEnumerable<int2> places, SheetCut cut) => new SheetShape(places, cut).pieces.OrderBy(p => p.Order).Select(p => p.Piece);

    static int OrderOf(int2 place) => place.x - 100 * place.y;

    void Join(IEnumerable<int2> places)
    {
        var shared = new Dictionary<int2, Corner>();
        foreach (var place in places)
        {
            var cell = new Cell(place);
            cells.Add(place, cell);
            foreach (var side in Utils.slantedSides)
            {
                var at = place + new int2((side.X() + 1) / 2, (side.Y() + 1) / 2);
                if (!shared.TryGetValue(at, out var corner)) shared[at] = corner = new(at);
                cell.Corners[(int)side] = corner;
            }
        }
        foreach (var cell in cells.Values)
            foreach (var side in Utils.allSides) cell.Near[(int)side] = cells.ContainsKey(cell.Place + side);
    }

    // Where two cells touch at a corner only, each gets its own; without any inset their borders meet there instead.
    void Part()
    {
        foreach (var cell in cells.Values)
            foreach (var side in (ReadOnlySpan<Side>)[Side.TopRight, Side.TopLeft])
            {
                if (!cell.Has(side) || cell.Has(side.RotateSide(1)) || cell.Has(side.RotateSide(-1))) continue;
                if (cut.IsInset)
                {
                    cell.Corners[(int)side] = new(cell[side].At);
                    cell.Near[(int)side] = cells[cell.Place + side].Near[(int)side.MirrorSide()] = false;
                }
                else foreach (var turn in (ReadOnlySpan<int>)[2, -2]) corners.Add((cell[side], side.RotateSide(turn), false, OrderOf(cell.Place)));
            }
    }

    void FindBorders(Cell cell)
    {
        foreach (var side in Utils.allSides)
        {
            if (cell.Has(side)) continue;
            var beside = cell.Has(side.RotateSide(1));
            if (side.IsStraight()) edges.Add((cell, side));
            else if (beside == cell.Has(side.RotateSide(-1))) corners.Add((cell[side], side, !beside, OrderOf(cell.Place)));
        }
    }

    void DrawIn()
    {
        foreach (var side in Utils.straightSides)
        {
            var ends = edges.Where(e => e.Side == side).SelectMany(e => (Corner[])[e.Cell[side.RotateSide(1)], e.Cell[side.RotateSide(-1)]]);
            foreach (var end in ends.ToHashSet()) end.At -= cut.Inset(side) * (Vector2)side.ToInt2();
        }
    }

    void AddTile(Cell c)
        => Add(c.Place, new(SheetPart.Tile, Side.Null, c[Side.BottomLeft].At, c[Side.TopLeft].At, c[Side.TopRight].At, c[Side.BottomRight].At));

    // It lies outside of its corner.
    void AddCorner(Vector2 at, Side side, bool outer, int order)
    {
        var size = new Vector2(cut.Thickness(side.Horizontal()), cut.Thickness(side.Vertical()));
        if (size.X == 0 || size.Y == 0) return;
        var min = at - size * new Vector2(side.X() < 0 ? 1 : 0, side.Y() < 0 ? 1 : 0);
        pieces.Add((order, Upright(outer ? SheetPart.Outer : SheetPart.Inner, side, min, min + size)));
    }

    void AddStrip(Cell cell, Side side)
    {
        if (cut.Thickness(side) == 0) return;
        Vector2 a = cell[side.RotateSide(1)].At, b = cell[side.RotateSide(-1)].At;
        Vector2 min = Vector2.Min(a, b), max = Vector2.Max(a, b), out_ = side.ToInt2();
        // From the middle between both ends outwards.
        if (side.X() != 0) min.X = max.X = (a.X + b.X) / 2;
        else min.Y = max.Y = (a.Y + b.Y) / 2;
        (min, max) = (Vector2.Min(min, min + out_ * cut.Thickness(side)), Vector2.Max(max, max + out_ * cut.Thickness(side)));
        // An end at an inner corner leaves room for the square there.
        foreach (var turn in (ReadOnlySpan<int>)[1, -1])
        {
            if (!cell.Has(side.RotateSide(turn))) continue;
            var end = side.RotateSide(2 * turn);
            var room = cut.Thickness(end.MirrorSide()) * (Vector2)end.ToInt2();
            if (room.X + room.Y > 0) max -= room;
            else min -= room;
        }
        Add(cell.Place, Upright(SheetPart.Strip, side, min, max));
    }

    void Add(int2 place, SheetPiece piece) => pieces.Add((OrderOf(place), piece));

    static SheetPiece Upright(SheetPart part, Side side, Vector2 min, Vector2 max) => new(part, side, min, new(min.X, max.Y), max, new(max.X, min.Y));
}

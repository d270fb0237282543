namespace Parlour.Game.Board;

/// <summary>Finds lines of three and squares on any board that can tell its colours, also on one that is only thought of.</summary>
sealed class Lines(Func<int2, ItemColor> colorAt, bool squares)
{
    /// <summary>What goes off with a cell, or null. A joker takes the neighbouring colour that makes most of it.</summary>
    public Solution? Through(int2 at)
    {
        var color = colorAt(at);
        if (color != ItemColor.Universal) return color.IsPhysicalColor() ? Through(at, color) : null;
        return Utils.straightSides.Select(side => colorAt(at + side)).Where(c => c.IsPhysicalColor()).Select(c => Through(at, c)).OfType<Solution>().MaxBy(s => s.count);
    }

    /// <summary>The same if the cell had that colour.</summary>
    public Solution? Through(int2 at, ItemColor color)
    {
        Span<int> reach = stackalloc int[4];
        for (var i = 0; i < 4; i++) while (Fits(at + (reach[i] + 1) * Utils.straightSides[i].ToInt2())) reach[i]++;
        bool horizontal = reach[0] + reach[2] > 1, vertical = reach[1] + reach[3] > 1;
        var square = false;
        List<int2> cells = [at];
        for (var i = 0; i < 4; i++)
            if (i % 2 == 0 ? horizontal : vertical)
                for (var step = 1; step <= reach[i]; step++) cells.Add(at + step * Utils.straightSides[i].ToInt2());
        foreach (var side in squares ? Utils.straightSides : [])
        {
            int2 beside = at + side, slanted = at + side.RotateSide(1), above = at + side.RotateSide(2);
            if (!Fits(beside) || !Fits(slanted) || !Fits(above)) continue;
            square = true;
            foreach (var cell in (ReadOnlySpan<int2>)[beside, slanted, above]) if (!cells.Contains(cell)) cells.Add(cell);
        }
        return horizontal || vertical || square ? new(color, cells) { horizontal = horizontal, vertical = vertical, square = square } : null;

        bool Fits(int2 cell) => colorAt(cell).IsMatchWith(color);
    }
}

using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Lines that run from a cell to the edges of the board, one cell further at a time. Holes don't stop them.</summary>
sealed record Sweep(IReadOnlyList<Side> Sides)
{
    /// <summary>Seconds from one cell to the next.</summary>
    public const float StepTime = .06f;

    /// <summary>Cells hit on each side of the line.</summary>
    public int HalfWidth { get; init; }

    /// <summary>How it moves the chips around it: radius and force.</summary>
    public (float Radius, float Force) Push { get; init; } = (3, 13);

    public bool ReachesCovers { get; init; } = true;

    /// <summary>Begins so many steps from the cell: 0 hits the cell itself.</summary>
    public IEnumerator Run(Level level, int2 from, int first = 1)
    {
        var blast = new Blast(level) { ReachesCovers = ReachesCovers };
        var running = Sides.ToList();
        for (var step = first; running.Count > 0; step++)
        {
            foreach (var side in running.ToArray())
            {
                var at = from + step * side.ToInt2();
                if (level.Session.activeArea.IsItInclude(at)) HitAcross(level, blast, at, side);
                else running.Remove(side);
            }
            yield return Wait.Seconds(StepTime);
        }
    }

    void HitAcross(Level level, Blast blast, int2 at, Side side)
    {
        if (level.Field.Active(at) is { } slot) level.Push(slot.Center, Push.Radius, Push.Force);
        blast.Hit(at);
        for (var i = 1; i <= HalfWidth; i++)
        {
            blast.Hit(at + i * side.RotateSide(-2).ToInt2());
            blast.Hit(at + i * side.RotateSide(2).ToInt2());
        }
    }
}

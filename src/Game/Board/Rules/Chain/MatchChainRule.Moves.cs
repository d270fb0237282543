/*
 * Searches the board for drawable chains by stepping between matching neighbours, and keeps the
 * count of long chains in a row, which Clear raises or resets and OnMode turns into praise.
 */
using System.Xml.Linq;

namespace Parlour.Game.Board;

// Which chains can be drawn, and what follows from long ones.
public sealed partial class MatchChainRule
{
    const int MostPraised = 3;

    // Long chains in a row.
    int longLineTrick;

    public override void Initialize() => Level.Project.onAllTargetsIsReached.Add(() => longLineTrick = 0);

    public override bool IsThereAnyMoves() => Level.Field.allActive.Any(slot => Next(slot, []).Any());

    public override IEnumerable<Move> FindMoves()
    {
        // With maxStackSize 7, a way of 6 is all that the move takes; one of 7 adds the matching
        // slots elsewhere.
        foreach (var slot in Level.Field.allActive)
            if (CanJoin(slot) && Longest(slot) is { Count: > 1 } way)
                yield return new(way, way.Count < maxStackSize ? way : [.. way, .. Level.Field.allActive.Where(s => !way.Contains(s) && CanJoin(s) && ColorOf(s).IsMatchWith(ColorOf(slot)))]);
    }

    // Going first to where there are fewest ways on leaves hardly any chip behind.
    List<Slot> Longest(Slot start)
    {
        // Greedy, so a longer way may exist; it ends when no untaken neighbour matches the last
        // slot.
        var way = new List<Slot> { start };
        while (Next(way[^1], way).MinBy(s => Next(s, way).Count()) is { } next) way.Add(next);
        return way;
    }

    IEnumerable<Slot> Next(Slot from, List<Slot> taken)
        => Utils.straightSides.Select(side => from[side]).OfType<Slot>().Where(s => !taken.Contains(s) && CanJoin(s) && ColorOf(s).IsMatchWith(ColorOf(from)));

    protected override void OnMode(PlayingMode mode)
    {
        if (mode != PlayingMode.Wait) Cancel();
        else if (longLineTrick > 0) Level.Project.onPraise.Raise($"LongLine{Math.Min(longLineTrick, MostPraised)}");
        // A chain let go during TargetChecking, which calls no OnMode, gets its second Release
        // here once Wait begins.
        if (isLetGo) Release();
    }

    public override void Serialize(XElement into) => into.Add(new XAttribute(nameof(longLineTrick), longLineTrick));
}

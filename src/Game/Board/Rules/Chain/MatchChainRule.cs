using System.Collections;
using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>What the player has drawn so far, for whoever shows it.</summary>
/// <param name="Slots">The chain, in its order.</param>
/// <param name="Others">The other slots of its colour, once it is long enough to take them with it.</param>
/// <param name="Part">Its length, 1 for that.</param>
public readonly record struct Chain(IReadOnlyList<Slot> Slots, IReadOnlyList<Slot> Others, ItemColor Color, float Part);

/// <summary>The chain game: the player draws a thread through neighbouring chips of one colour, and a long one takes all others of its colour with it.</summary>
public sealed partial class MatchChainRule : LevelRule
{
    readonly List<Slot> chain = [], others = [];
    bool filling, matching, isLetGo;
    ItemColor stackColor = ItemColor.Unknown;

    /// <summary>The length from which on a chain takes the rest of its colour with it.</summary>
    public int maxStackSize { get; init; } = 7;

    protected override bool IsMatching => matching;

    // Who is quick begins while the last icons still fly to their counters. A chain that is let go before they have landed goes off then.
    bool MayDraw => !matching && Level.Field.IsSettled() && GetMode() is PlayingMode.Wait or PlayingMode.TargetChecking && !Level.Session.IsCompleteTarget();

    public override void Press(Slot slot)
    {
        Cancel();
        if (!MayDraw) return;
        filling = true;
        Enter(slot);
    }

    public override void Follow(Vector2 start, Vector2 point)
    {
        // However far the pointer has come since the last frame, the chain follows it slot by slot.
        for (var steps = 0; steps < Level.Design.width + Level.Design.height && chain.Count > 0; steps++)
        {
            var (last, length) = (chain[^1], chain.Count);
            var way = point - last.Center;
            var near = way.Length() > Project.slot_offset ? last.Center + Vector2.Normalize(way) * Project.slot_offset : point;
            if (Level.Field.SlotAt(near) is { } slot) Enter(slot.position.FourSideDistanceTo(last.position) == 2 ? CornerOf(last, slot, way) ?? slot : slot);
            if (chain.Count == length) return;
        }
    }

    // Who cuts a corner means the chip in it, too, on the way there and back. Of two that fit, the one closer to the pointer's way.
    Slot? CornerOf(Slot last, Slot to, Vector2 way)
    {
        Slot?[] corners = [Level.Field[to.x, last.y], Level.Field[last.x, to.y]];
        if (chain.Contains(to)) return chain.Count > 1 && corners.Contains(chain[^2]) ? chain[^2] : null;
        if (MathF.Abs(way.X) < MathF.Abs(way.Y)) Array.Reverse(corners);
        return Fits(to) ? corners.FirstOrDefault(c => c != null && Fits(c)) : null;
    }

    public override void Enter(Slot slot)
    {
        if (!filling || isLetGo || !CanJoin(slot)) return;
        if (chain.Count > 1 && slot == chain[^2]) chain.RemoveAt(chain.Count - 1);
        else if (chain.Count == 0 || slot.position.FourSideDistanceTo(chain[^1].position) == 1 && Fits(slot)) chain.Add(slot);
        else return;
        Show();
    }

    public override void Release()
    {
        if (!filling) return;
        isLetGo = GetMode() == PlayingMode.TargetChecking;
        if (chain.Count < 2 || Level.Session.OutOfLimit() || !isLetGo && GetMode() != PlayingMode.Wait) Cancel();
        else if (!isLetGo) StartTask(Clear());
    }

    public override void Cancel()
    {
        if (!filling) return;
        filling = isLetGo = false;
        chain.Clear();
        Show();
    }

    bool CanJoin(Slot slot) => ColorOf(slot).IsMatchableColor() && Level.Field.IsInteractive(slot);

    bool Fits(Slot slot) => CanJoin(slot) && !chain.Contains(slot) && ColorOf(slot).IsMatchWith(stackColor);

    // Jokers take the colour of the first chip that has one.
    void Show()
    {
        stackColor = chain.Count == 0 ? ItemColor.Unknown : chain.Select(ColorOf).FirstOrDefault(c => c != ItemColor.Universal, ItemColor.Universal);
        others.Clear();
        if (chain.Count >= maxStackSize) others.AddRange(Level.Field.allActive.Where(s => !chain.Contains(s) && CanJoin(s) && ColorOf(s).IsMatchWith(stackColor)));
        foreach (var slot in Level.Field.allActive)
            if (chain.Contains(slot) || others.Contains(slot)) slot.OnPress();
            else slot.OnUnpress();
        Raise();
    }

    void Raise() => Level.Project.onChainChanged.Raise(new([.. chain], [.. others], stackColor, Math.Min(1, (float)chain.Count / maxStackSize)));

    IEnumerator Clear()
    {
        const float between = .05f;
        filling = false;
        matching = true;
        try
        {
            matchDate++;
            SetMode(PlayingMode.Matching);
            Level.Session.BurnMove();
            Level.Field.RippleFrom = chain[^1].x;
            var isLong = chain.Count >= maxStackSize;
            longLineTrick = isLong ? longLineTrick + 1 : 0;
            Level.Project.onGroupMatched.Raise([.. chain.AsEnumerable().Reverse(), .. others], null);
            Level.Push(chain[^1].Center, 3, -20 * chain.Count);
            if (isLong) foreach (var slot in chain.Concat(others)) slot.HitAndScore(HitReason.Matching);
            else
                while (chain.Count > 0)
                {
                    chain[^1].HitAndScore(HitReason.Matching);
                    chain.RemoveAt(chain.Count - 1);
                    Raise();
                    yield return Wait.Seconds(between);
                }
            yield return null;
        }
        finally
        {
            matching = false;
            chain.Clear();
            others.Clear();
            stackColor = ItemColor.Unknown;
            Raise();
        }
    }
}

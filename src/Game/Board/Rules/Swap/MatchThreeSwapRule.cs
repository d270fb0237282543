using System.Collections;
using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>
/// The swap game: a chip that is dragged onto its neighbour changes places with it. Three in a line or four in a square then go off, and so do
/// all others that come to lie like that; a swap without such a match is taken back.
/// </summary>
public sealed partial class MatchThreeSwapRule : LevelRule
{
    // How far two chips give way to each other.
    const float Aside = .2f;

    readonly List<Slot> lastSwapped = [];
    Slot? pressedSlot;
    bool matching;

    /// <summary>The first mix that fits two bombs counts.</summary>
    public IReadOnlyList<BombMix> bombMixes { get; init; } = [];

    /// <summary>Seconds of a swap, one way.</summary>
    public float swap_duration { get; init; } = .2f;

    public override bool MatchesByItself => true;
    protected override bool IsMatching => matching;

    public override void Press(Slot slot)
    {
        Cancel();
        if (GetMode() != PlayingMode.Wait || !slot.isActiveSlot || !Level.Field.IsInteractive(slot)) return;
        pressedSlot = slot;
        if (CanMove(slot)) slot.OnPress();
    }

    /// <summary>Half the way to a neighbour is enough.</summary>
    public override void Follow(Vector2 start, Vector2 point)
    {
        var drag = point - start;
        if (pressedSlot is not { } from || drag.Length() <= Project.slot_offset / 2) return;
        if (from[Utils.straightSides.MaxBy(side => Vector2.Dot(drag, side.ToInt2()))] is { } to) Enter(to);
        else Cancel();
    }

    public override void Enter(Slot slot)
    {
        if (pressedSlot is not { } from || slot == from) return;
        Cancel();
        if (from.position.FourSideDistanceTo(slot.position) == 1) SwapByPlayer(from, slot);
    }

    public override void Release() => Cancel();

    public override void Cancel()
    {
        pressedSlot?.OnUnpress();
        pressedSlot = null;
    }

    void SwapByPlayer(Slot a, Slot b)
    {
        if (GetMode() != PlayingMode.Wait || matching || Level.Session.OutOfLimit() || !CanMove(a) || !CanMove(b) || !Level.Field.IsInteractive(b)) return;
        StartTask(Swap(a, b));
    }

    // Covers and what stands fast keep their chips where they are.
    static bool CanMove(Slot slot)
        => slot is { isActiveSlot: true, block: null, gravity: true, chip: { destroying: false } and not (INonClickable or IMultiSlot or IAntiGravity { Stays: true }) };

    // The level counts as busy from here on, so that nothing else begins while chips are on their way.
    IEnumerator Swap(Slot a, Slot b)
    {
        matching = true;
        SetMode(PlayingMode.Matching);
        try
        {
            var (moved, other) = (a.chip!, b.chip!);
            new ContentSound(this).Play("SwapBegin");
            if (MixOf(moved, other) is { } mix)
            {
                matchDate++;
                Spend(a, b);
                Level.Project.onStoryEvent.Raise("bomb_mix_triggered");
                yield return BombMixes.Run(Level, Level.Content.Need(mix.mix), [other, moved], moved, other);
                matchTrick++;
                Level.Project.onBombsMixed.Raise(mix.firstBomb, mix.secondBomb);
                yield break;
            }
            yield return ChangePlaces(moved, other, 1);
            Exchange(a, b);
            if (AnalyzeMatch(a) != null || AnalyzeMatch(b) != null)
            {
                Spend(a, b);
                yield break;
            }
            new ContentSound(this).Play("SwapFailed");
            yield return ChangePlaces(moved, other, -1);
            Exchange(a, b);
            // Nothing has happened, so no turn ends either.
            SetMode(PlayingMode.Wait, force: true);
        }
        finally
        {
            matching = false;
        }
    }

    void Spend(Slot a, Slot b)
    {
        Level.Session.BurnMove();
        Level.Field.RippleFrom = b.x;
        lastSwapped.Clear();
        lastSwapped.AddRange([a, b]);
    }

    // On their way back they pass each other on the other side.
    IEnumerator ChangePlaces(IChip one, IChip two, int bow)
    {
        Vector2 from = one.Position, to = two.Position;
        var aside = Aside * bow * Vector2.Normalize(new(MathF.Abs(to.Y - from.Y), MathF.Abs(to.X - from.X)));
        for (var t = 0f; t < swap_duration; t += Level.App.Time.Delta)
        {
            var way = Ease.InOutQuad.At(t / swap_duration);
            var off = aside * MathF.Sin(way * MathF.PI);
            (one.Position, two.Position) = (Vector2.Lerp(from, to, way) + off, Vector2.Lerp(to, from, way) - off);
            yield return null;
        }
        (one.Position, two.Position) = (to, from);
    }

    // Their pictures stand where they belong, so neither moves by itself.
    static void Exchange(Slot a, Slot b)
    {
        var (one, two) = (a.chip!, b.chip!);
        (a.chip, b.chip) = (two, one);
        one.SortByCell();
        two.SortByCell();
    }

    BombMix? MixOf(IChip one, IChip two) => one is IBomb && two is IBomb ? bombMixes.FirstOrDefault(m => m.pair == new Pair<string>(one.Name, two.Name)) : null;
}

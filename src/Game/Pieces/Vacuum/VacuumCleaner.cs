/*
 * Collects chips of one colour in a piece of two cells, then sweeps the line in front of it. Setup
 * fixes colour and capacity, CanFill decides on a chip, and Fill counts it at once but draws it in
 * over several frames. CurrentFill opens canDestroy as soon as the last chip is accepted, while
 * coming keeps Destroying waiting until that chip has landed. Destroying then moves the piece
 * ahead and hits the slots that its mouth reaches.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>
/// Swallows chips of its colour, wherever they are destroyed, until it is full. Then it clears its row or column on the side it faces, and is
/// gone. Until then nothing touches it.
/// </summary>
public sealed class VacuumCleaner : IChip, IColored, INeedToFilled, IMultiSlot, IDirection, INonClickable, INeedToBeSetup, IDestroyable, IAntiGravity, IVacuum
{
    // The motor runs up before it leaves, and its mouth goes ahead of its own cell.
    const float RunUp = .5f, Mouth = 1.5f, Beyond = 1, Flight = .45f;

    /// <summary>Seconds that it needs for a cell.</summary>
    public const float PerCell = .055f;

    /// <summary>
    /// Indexed by the number of Direction, so the order must match that enum and
    /// VacuumPicture.Facing.
    /// </summary>
    static readonly Side[] Sides = [Side.Right, Side.Left, Side.Top, Side.Bottom];

    /// <summary>
    /// Chips counted in CurrentFill but still in flight. The window shows the difference: with 3
    /// counted of 4 and 1 in flight it goes to 2/4.
    /// </summary>
    int coming;

    public ItemColor color { get; set; } = ItemColor.Unknown;
    public Direction Direction { get; set; }
    public int MaxFill { get; set; } = 1;
    public int CurrentFill { get; private set; }
    public int Priority { get; set; }
    public int destroyReward => 1;
    public bool canDestroy => CurrentFill >= MaxFill;
    public bool CanChangeLayer() => false;
    public bool CountAsASlot() => true;

    Side Ahead => Sides[(int)Direction];

    public IReadOnlyList<Slot?> GetFilledSlot(Slot? anchor = null) => (anchor ?? slot) is { } at ? [at, at[Ahead]] : [];

    /// <summary>
    /// Fill divides by the capacity, hence at least 1. Direction is not read here, yet OnSetup
    /// turns the picture by it, so it must be set before.
    /// </summary>
    public void OnSetupByContentInfo(Slot slot, SlotContent info)
    {
        (color, MaxFill, Priority) = (info["color"].ItemColor, Math.Max(1, info["fill"].Int), info["priority"].Int);
        OnSetup(slot);
    }

    public void OnSetup(Slot slot)
    {
        View?.GetBelow<VacuumPicture>()!.Face(Direction);
        Repaint(color.IsPhysicalColor() ? color : Level.Session.RandomColor());
    }

    /// <summary>
    /// Fill doesn't check again, so this must be asked first. Chips in flight count already, which
    /// keeps several at once from overfilling it.
    /// </summary>
    public bool CanFill(ISlotContent content) => content is SimpleChip chip && chip.color == color && CurrentFill < MaxFill;

    public IEnumerator Fill(ISlotContent content)
    {
        CurrentFill++;
        coming++;
        sound.Play("Fill");
        yield return Swallow(content);
        if (content is IDestroyable swallowed) content.StartTask(swallowed.Destroying());
        content.Kill();
        coming--;
        if (!IsAlive) yield break;
        animator.Play("Fill");
        View?.GetBelow<VacuumPicture>()!.Fill((CurrentFill - coming) / (float)MaxFill);
    }

    public IEnumerator Destroying()
    {
        while (coming > 0) yield return null;
        sound.Play("Destroying");
        animator.Play("Destroying");
        Level.Session.AddScorePoint(1);
        yield return Wait.Seconds(RunUp);
        VacuumPicture.Lift(this);
        var (from, way) = (Position, Ahead.ToInt2());
        // Steps measures only along the way; comparing positions drops the other lines. Facing
        // right, a slot 3 across and 1 up has 3 steps but doesn't lie at (3, 0), and one 2 behind
        // has -2.
        var ahead = new Queue<Slot>(Level.Field.allActive.Where(s => s.position == slot!.position + way * Steps(s) && Steps(s) > 0).OrderBy(Steps));
        var last = ahead.Count == 0 ? 1 : ahead.Max(Steps);
        for (var flown = 0f; flown < last + Beyond; flown += Level.App.Time.Delta / PerCell)
        {
            // The mouth is 1.5 cells ahead: a slot at step 1 is hit at once, one at step 3 after
            // 1.5 cells.
            Position = from + flown * Project.slot_offset * (Vector2)way;
            while (ahead.TryPeek(out var next) && Steps(next) <= flown + Mouth)
                if (ahead.Dequeue().chip is IDestroyable) next.Hit(HitReason.Vacuum);
            yield return null;
        }
        // The rest of its way is only seen.
        Level.EmitEffect(Level.Content.Need(VacuumParts.Away(Direction)), Middle, color)?.Play();

        int Steps(Slot s) => (s.position.x - slot!.x) * way.x + (s.position.y - slot.y) * way.y;
    }

    IEnumerator Swallow(ISlotContent chip)
    {
        VacuumPicture.Lift(chip);
        var (from, to) = (chip.Position, Middle + (Vector2)Ahead.ToInt2() * Project.slot_offset);
        for (var t = 0f; t < 1; t += Level.App.Time.Delta / Flight)
        {
            chip.Position = Vector2.Lerp(from, to, Ease.InQuad.At(t));
            VacuumPicture.Shrink(chip, t);
            yield return null;
        }
    }

    public override void Serialize(XElement into)
    {
        base.Serialize(into);
        foreach (var (name, value) in (ReadOnlySpan<(string, int)>)[("direction", (int)Direction), ("fill", MaxFill), ("priority", Priority)])
            into.Add(new XAttribute(name, value.ToString(CultureInfo.InvariantCulture)));
    }
}

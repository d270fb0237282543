using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>A battery: strikes every chip of its colour, or turns them all into the bomb that it is mixed with.</summary>
public abstract class NodeBomb : IChip, IBomb, IMixable, IColored, INeedToBeSetup, IDestroyable
{
    public Status Kind => Status.generate_battery;
    // A bolt every so often, faster where there are many; what one strikes bursts a little later.
    const float Charge = .16f, Every = .05f, AllWithin = .7f, ToBurst = .15f, BetweenBombs = .03f, AllBombsWithin = .3f;

    public ItemColor color { get; set; } = ItemColor.Unknown;

    /// <summary>What it sends to each target.</summary>
    public required ContentTemplate strike { get; init; }

    /// <summary>What shows around it while it works.</summary>
    public ContentTemplate? glow { get; init; }

    /// <summary>Of two batteries that mix, the higher one leads.</summary>
    public int mixingPriority { get; init; }

    public int destroyReward => 5;
    public bool canDestroy => true;
    public int GetMixingLogicPriority() => mixingPriority;
    public void Explode() => slot?.HitAndScore();

    public void OnSetup(Slot slot) => Repaint(color.IsPhysicalColor() ? color : Level.Session.RandomColor());
    public void OnSetupByContentInfo(Slot slot, SlotContent info) => Repaint(info["color"].ItemColor is var c && c.IsPhysicalColor() ? c : Level.Session.RandomColor());

    /// <summary>Whether it aims at a slot that has its colour.</summary>
    protected virtual bool AimsAt(Slot slot) => true;

    public IEnumerator Destroying()
    {
        Powers.EarnKeys(Level, 1);
        Powers.Sound(Level);
        sound.Play("Destroying");
        return Mixing(null);
    }

    public IEnumerator Mixing(IChip? secondChip)
    {
        animator.Play("Destroying");
        var around = glow == null ? null : Level.EmitEffect(glow, Position, color) as GlowEffect;
        around?.Play();
        var targets = GetTargets(secondChip);
        var bomb = secondChip is IBomb ? secondChip.original : null;
        yield return Wait.Seconds(Charge);
        var strikes = new List<StrikeEffect>();
        foreach (var target in targets)
        {
            strikes.Add(Strike(target, bomb == null ? Burst(target) : Place(FormOf(bomb), target)));
            yield return Wait.Seconds(Math.Min(Every, AllWithin / targets.Count));
        }
        around?.End();
        foreach (var s in strikes) while (!s.IsComplete()) yield return null;
        if (bomb != null) yield return SetOff(targets);
    }

    List<Slot> GetTargets(IChip? partner)
    {
        var found = new List<Slot>();
        foreach (var s in Level.Field.allActive)
            if (s != slot && s != partner?.slot && IsStruck(s) && (partner is NodeBomb ? s.GetCurrentContent() is IDestroyable : s.color == color && AimsAt(s))) found.Add(s);
        // It spreads outwards.
        found.Sort((a, b) => Distance(a).CompareTo(Distance(b)));
        return found;

        // A large piece that counts as one cell only in its own.
        static bool IsStruck(Slot s) => s.chip is not IMultiSlot wide || s.chip.slot == s || !wide.CountAsASlot();
        float Distance(Slot s) => (s.Center - Position).LengthSquared();
    }

    StrikeEffect Strike(Slot target, IEnumerator arrival)
    {
        var sent = Level.Emit<StrikeEffect>(strike);
        sent.Position = Position;
        sent.Repaint(color);
        sent.SetTarget(target);
        sent.arrival = arrival;
        sent.Play();
        return sent;
    }

    static IEnumerator Burst(Slot target)
    {
        yield return Wait.Seconds(ToBurst);
        target.HitAndScore();
    }

    ContentTemplate FormOf(ContentTemplate bomb)
        => bomb.Sample is IRandomBomb two && Level.Random.Next(2) == 1 ? Level.Content.Need(two.alternativeBomb) : bomb;

    // Only a plain chip turns into a bomb; everything else waits for its hit.
    IEnumerator Place(ContentTemplate bomb, Slot target)
    {
        if (target.GetCurrentContent() is not SimpleChip { destroying: false }) yield break;
        Level.Field.Add(bomb, target, color);
        Level.CountChip(color);
        yield return null;
    }

    IEnumerator SetOff(List<Slot> targets)
    {
        foreach (var t in targets)
        {
            yield return Wait.Seconds(Math.Min(BetweenBombs, AllBombsWithin / targets.Count));
            if (t.GetCurrentContent() is not SimpleChip { destroying: true }) t.HitAndScore(HitReason.Matching);
        }
    }
}

/// <summary>The battery that large groups leave. It aims at plain chips only.</summary>
public sealed class NodeGrayBomb : NodeBomb
{
    protected override bool AimsAt(Slot slot) => slot.chip is SimpleChip;
}

/// <summary>A battery for level designs: it strikes everything that has its colour.</summary>
public sealed class ColoredNodeBomb : NodeBomb;

using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>A rocket: clears lines that begin at its cell.</summary>
public abstract class LineBomb : IChip, IBomb, IDestroyable
{
    public virtual Status Kind => Status.generate_drill;

    /// <summary>The directions it clears.</summary>
    public IReadOnlyList<Side> sides { get; init; } = [];

    /// <summary>Cells cleared on each side of a line.</summary>
    public int offset { get; init; }

    public int destroyReward => 3;
    public bool canDestroy => true;
    public void Explode() => slot?.HitAndScore();

    protected override void OnCreateDestroyingEffect(IEffect effect) => (effect as LineExplosionEffect)?.SetSides(sides);

    protected virtual int Keys => 1;
    protected virtual bool ReachesCovers => true;

    public virtual IEnumerator Destroying()
    {
        var from = slot!.position;
        Powers.EarnKeys(Level, Keys);
        Powers.Sound(Level);
        sound.Play("Destroying");
        // It takes a breath before it leaves.
        yield return animator.PlayAndWait("Destroying");
        yield return new Sweep(sides) { HalfWidth = offset, ReachesCovers = ReachesCovers }.Run(Level, from);
    }
}

/// <summary>The rocket that large groups leave.</summary>
public sealed class CrossGrayBomb : LineBomb, IRandomBomb
{
    /// <summary>The rocket of the other direction, by its template's name.</summary>
    public string alternativeBomb { get; init; } = "";
}

/// <summary>A rocket with a colour, which lines and chains of that colour set off. It earns no keys.</summary>
public sealed class CrossBomb : LineBomb, IColored, INeedToBeSetup
{
    public override Status Kind => sides.Count > 2 ? Status.generate_bomb : Status.generate_drill;
    public ItemColor color { get; set; } = ItemColor.Unknown;
    protected override int Keys => 0;
    protected override bool ReachesCovers => false;
    public void OnSetup(Slot slot) => Repaint(color.IsPhysicalColor() ? color : Level.Session.RandomColor());
    public void OnSetupByContentInfo(Slot slot, SlotContent info) => Repaint(info["color"].ItemColor is var c && c.IsPhysicalColor() ? c : Level.Session.RandomColor());
}

/// <summary>A bomb that comes in two forms; whoever places many of them takes each at random.</summary>
public interface IRandomBomb
{
    string alternativeBomb { get; }
}

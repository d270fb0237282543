using System.Collections;
using System.Globalization;
using System.Xml.Linq;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Throws a piece onto the board at each hit, while the goals want more of that kind than there are. A match beside it is one hit.</summary>
public abstract class Shooter : IChip, IAntiGravity, INeedToBeSetup, IDirection, INeighbour, IBringsPieces
{
    /// <summary>The part of the picture that turns to its side.</summary>
    public const string Facing = "Facing";

    Direction direction;

    public Direction Direction
    {
        get => direction;
        set
        {
            direction = value;
            // It is drawn facing left.
            if (value is Direction.Left or Direction.Right && View?.Find($"{Art.Body}/{Facing}") is { } part) part.LocalScale = new(value == Direction.Right ? -1 : 1, 1);
        }
    }

    /// <summary>Throws this kind.</summary>
    protected abstract string Cargo { get; }

    public string? Brings => Missing() > 0 ? Cargo : null;

    /// <summary>Whether one may land there.</summary>
    protected abstract bool CanLand(Slot slot);

    public virtual void OnSetupByContentInfo(Slot slot, SlotContent info)
    {
        Direction = info["direction"].Direction;
        OnSetup(slot);
    }

    public void OnSetup(Slot slot) => ShowState();

    public void OnDestroyedBeside(ISlotContent content)
    {
        if (content is SimpleChip { hitReason: HitReason.Matching } && layerDecreasedDate != Level.Rule.matchDate) Shoot();
    }

    public override int Hit(HitReason reason)
    {
        if (isActiveContent) Shoot();
        return base.Hit(reason);
    }

    public override void Serialize(XElement into) => into.Add(new XAttribute("direction", ((int)Direction).ToString(CultureInfo.InvariantCulture)));

    // Once the goals have enough, it stops for good.
    void ShowState() => View?.ShowLayers(Missing() > 0 ? 2 : 1);

    void Shoot()
    {
        layerDecreasedDate = Level.Rule.matchDate;
        StartTask(Throw());
    }

    // How many the goals want beyond those on the board and in the air.
    int Missing()
    {
        var kind = Level.Content.Need(Cargo);
        return Level.Session.ChipCompleteTargetLeft(kind) - Level.Contents.Count<ISlotContent>(c => !c.destroying, kind)
            - Level.Contents.Count<ThrowEffect>(t => t.Cargo == kind && !t.IsComplete());
    }

    IEnumerator Throw()
    {
        Level.gravityLockers.Add(this);
        try
        {
            // The goals have to hear first of what goes in this step.
            yield return null;
            if (Missing() <= 0) yield break;
            sound.Play("Shoot");
            animator.Play("Shoot");
            if (FindTarget() is not { } target) yield break;
            var thrown = Level.Emit<ThrowEffect>("Throw" + Cargo);
            var color = Level.Session.RandomColor();
            thrown.Position = Position;
            thrown.Repaint(color);
            thrown.SetTarget(target);
            thrown.onReach = () => Land(thrown, color);
            thrown.Play();
            foreach (var shooter in Level.Contents.GetAll<Shooter>(s => s.Cargo == Cargo)) shooter.ShowState();
        }
        finally
        {
            Level.gravityLockers.Remove(this);
        }
    }

    IChip? FindTarget()
    {
        var aims = Level.Contents.GetAll<ThrowEffect>(t => !t.IsComplete()).ConvertAll(t => t.Aim);
        var living = LivingCells.WithNeighbours(Level);
        var open = Level.Field.allActive.Where(s => s.chip != null && living.Contains(s) && CanLand(s) && !aims.Contains(s.chip)).ToList();
        return open.Count == 0 ? null : open[Level.Random.Next(open.Count)].chip;
    }

    // What it flew to may have gone meanwhile.
    void Land(ThrowEffect thrown, ItemColor color)
    {
        var at = thrown.Aim is { IsAlive: true, slot: { } s } && CanLand(s) ? s : FindTarget()?.slot;
        if (at == null) return;
        Level.Field.Add(thrown.Cargo!, at, color, disableTarget: true)?.animator.Play("Landing");
    }
}

/// <summary>Throws gifts in the place of plain chips.</summary>
public sealed class SantaClausBag : Shooter
{
    /// <summary>The gifts have colours.</summary>
    public bool canMultiColored { get; private set; }

    protected override string Cargo => canMultiColored ? "ColorGiftBox" : "GiftBox";
    protected override bool CanLand(Slot slot) => slot.GetCurrentContent() is SimpleChip { destroying: false };

    public override void OnSetupByContentInfo(Slot slot, SlotContent info)
    {
        canMultiColored = info["CanMultiColored"].Bool;
        base.OnSetupByContentInfo(slot, info);
    }

    public override void Serialize(XElement into)
    {
        base.Serialize(into);
        into.Add(new XAttribute("CanMultiColored", canMultiColored));
    }
}

/// <summary>Blows bubbles over whatever a hit can break.</summary>
public sealed class BubbleShooter : Shooter
{
    protected override string Cargo => "Bubble";
    protected override bool CanLand(Slot slot) => Bubble.CanCover(slot);
}

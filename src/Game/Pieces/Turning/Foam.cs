using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>It grows, unless the player breaks some of it.</summary>
public sealed class Foam : Blocker, IAntiGravity
{
    protected override void OnStartDestroying() => Level.Shared<FoamLoss>().Happened = true;
}

/// <summary>Whether some foam has gone since it was last about to grow.</summary>
sealed class FoamLoss
{
    public bool Happened;
}

/// <summary>After a move that broke none, one new foam covers a plain chip or an empty cell beside the others.</summary>
sealed class FoamReaction : Reaction
{
    // How far from its neighbour the new one comes out.
    const float Near = .55f, Seconds = .3f;

    public override int GetPriority() => 1;
    public override ReactionType GetReactionType() => ReactionType.Move;
    public override bool IsSuitable() => Level.Contents.Contains<Foam>();

    public override IEnumerator React()
    {
        var loss = Level.Shared<FoamLoss>();
        if (!loss.Happened) Grow();
        loss.Happened = false;
        yield return ReactionResult.Complete;
    }

    void Grow()
    {
        var foam = Level.Field.allActive.Where(s => s.GetCurrentContent() is Foam).ToList();
        var free = foam.SelectMany(s => Utils.straightSides.Select(side => s[side])).OfType<Slot>().Where(IsFree).Distinct().ToList();
        if (free.Count == 0) return;
        var to = free[Level.Random.Next(free.Count)];
        var from = foam.Find(s => s.position.FourSideDistanceTo(to.position) == 1)!;
        if (to.chip is SimpleChip chip) Level.EmitEffect(Level.Content.Need("ChipSinks"), to.Center, chip.color)?.Play();
        // What it covers isn't collected.
        var grown = Level.Field.Add(from.chip!.original, to, forcePositionInSlot: true, disableTarget: true);
        Level.Project.onChipMultiply.Raise(foam.Count + 1);
        if (grown?.View?.Find(Art.Nudge) is not { } view) return;
        view.LocalPosition = (from.Center - to.Center) * Near;
        view.MoveLocalTo(default, Seconds);
    }

    // Blocks keep it out, so that it never grows where nobody sees it or where nothing can break it.
    static bool IsFree(Slot slot) => slot is { isActiveSlot: true, block: null or IClickableBlock } && slot.chip is null or SimpleChip { destroying: false };
}

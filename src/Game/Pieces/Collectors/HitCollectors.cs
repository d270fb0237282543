using System.Collections;
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Stays in its cell and gives something out at each hit. A match beside it is one hit.</summary>
public abstract class HitCollector : IChip, IAntiGravity, INeighbour, IGivesOut
{
    public abstract string Icon { get; }
    public abstract (float Seconds, Vector2 Place) GivesOut { get; }

    public void OnDestroyedBeside(ISlotContent content)
    {
        if (content is not SimpleChip { hitReason: HitReason.Matching } || layerDecreasedDate == Level.Rule.matchDate) return;
        layerDecreasedDate = Level.Rule.matchDate;
        slot!.HitAndScore();
    }

    public override int Hit(HitReason reason)
    {
        if (isActiveContent)
        {
            sound.Play("Gives");
            animator.Play("Gives");
        }
        return base.Hit(reason);
    }
}

public sealed class Toaster : HitCollector
{
    public override string Icon => "toast";
    public override (float, Vector2) GivesOut => (CollectorParts.ToastPops, Art.Units(0, 40) * Art.Scale);
}

/// <summary>All mixers go together once the goal has what it wants of them.</summary>
public sealed class ConcreteMixer : HitCollector, IDestroyable, IHitCollectDestroyable, IUnited
{
    public override string Icon => "concrete_block";
    public override (float, Vector2) GivesOut => (CollectorParts.MixerShoots, Art.Units(-30, 26) * Art.Scale);
    public int destroyReward => 3;
    public bool canCollect => Level.Session.ChipCompleteTargetLeft<ConcreteMixer>() > 0;
    public bool canDestroy => !canCollect;

    public override int Hit(HitReason reason)
    {
        // A vacuum forces what refuses its hit; without the mixer the goal would be out of reach.
        var score = base.Hit(canCollect && reason == HitReason.Vacuum ? HitReason.Unknown : reason);
        if (canDestroy) foreach (var mixer in Level.Contents.GetAll<ConcreteMixer>()) mixer.Destroy();
        return score;
    }

    public IEnumerator Destroying()
    {
        sound.Play("Destroying");
        yield break;
    }
}

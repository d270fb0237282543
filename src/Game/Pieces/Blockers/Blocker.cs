using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>
/// A piece in the way: hits destroy it, and so does a burst of the right kind beside it, once in a match step however many chips touch it.
/// </summary>
public abstract class Blocker : IChip, IDestroyable, INeighbour
{
    public virtual int destroyReward => 1;
    public virtual bool canDestroy => true;

    /// <summary>Whether it feels that a content was matched beside it.</summary>
    public virtual bool Feels(ISlotContent matched) => matched is SimpleChip;

    /// <summary>How it sounds when it goes.</summary>
    protected virtual string EndSound => "Destroying";

    public virtual IEnumerator Destroying()
    {
        sound.Play(EndSound);
        yield break;
    }

    /// <summary>Whether one match hurts it once only, however many chips touch it.</summary>
    protected virtual bool OncePerMatch => true;

    public void OnDestroyedBeside(ISlotContent content)
    {
        if (content.hitReason != HitReason.Matching || OncePerMatch && layerDecreasedDate == Level.Rule.matchDate || !Feels(content)) return;
        layerDecreasedDate = Level.Rule.matchDate;
        OnFelt(content);
        // A cover may lie over a part of a large piece.
        Cells.First(s => s?.position.FourSideDistanceTo(content.slot!.position) <= 1)!.HitAndScore();
    }

    /// <summary>A burst beside it is about to hit it.</summary>
    protected virtual void OnFelt(ISlotContent content) { }
}

/// <summary>The refill makes it while the level's goals want more of its kind than there are on the board.</summary>
public interface IGeneratedWhileWanted<T> : IGeneratedWithProbability, IGeneratedWithCondition where T : class
{
    bool IGeneratedWithCondition.GenerationCondition(Level level) => level.Contents.Count<T>() < level.Session.ChipCompleteTargetLeft<T>();
}

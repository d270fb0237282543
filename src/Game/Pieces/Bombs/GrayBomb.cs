using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The bomb: bursts the eight cells around it.</summary>
public sealed class GrayBomb : IChip, IBomb, IDestroyable
{
    public Status Kind => Status.generate_bomb;
    // The bang comes after a short breath, and reaches the corners a little later.
    const float Fuse = .15f, ToCorners = .02f;

    public int destroyReward => 3;
    public bool canDestroy => true;
    public void Explode() => slot?.HitAndScore();

    public IEnumerator Destroying()
    {
        var center = slot!.position;
        Powers.EarnKeys(Level, 1);
        Powers.Sound(Level);
        sound.Play("Destroying");
        animator.Play("Destroying");
        yield return Wait.Seconds(Fuse);
        Level.Push(Position, 3, 100);
        var blast = new Blast(Level);
        foreach (var side in Utils.straightSides) blast.Hit(center + side);
        yield return Wait.Seconds(ToCorners);
        foreach (var side in Utils.slantedSides) blast.Hit(center + side);
        while (animator.IsPlaying("Destroying")) yield return null;
    }
}

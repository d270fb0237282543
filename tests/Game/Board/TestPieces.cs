using System.Collections;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Foundation;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Board;

// Small pieces that show what the board does for any piece.

/// <summary>Loses a layer to each match beside it.</summary>
sealed class Box : IChip, ILayered, IDestroyable, INeedToBeSetup, INeighbour, IAntiGravity
{
    public int layer { get; set; } = 1;
    public int GetLayerCount() => 3;
    public int destroyLayerReward => 1;
    public int destroyReward => 3;
    public bool canDestroy { get; set; } = true;
    public readonly List<int> Shown = [];

    public void OnChangeLayer(int layer) => Shown.Add(layer);
    public IEnumerator Destroying() { yield return null; }
    public void OnSetup(Slot slot) { }
    public void OnSetupByContentInfo(Slot slot, SlotContent info) => layer = info["layer"].Int;

    public void OnDestroyedBeside(ISlotContent content)
    {
        if (content.hitReason != HitReason.Matching || content is not SimpleChip || layerDecreasedDate == Level.Rule.matchDate) return;
        layerDecreasedDate = Level.Rule.matchDate;
        slot!.HitAndScore();
    }
}

/// <summary>Lies over a chip and shields it.</summary>
sealed class Cover : IBlock, IDestroyable
{
    public int destroyReward => 2;
    public bool canDestroy => true;
    public IEnumerator Destroying() { yield return null; }
    public override bool CanItContainChip() => true;
}

/// <summary>Lies over a chip, lets others fall through and taps reach through.</summary>
sealed class Veil : IBlock, IPassableBlock, IClickableBlock, ISeeThroughBlock
{
    public override bool CanItContainChip() => true;
}

/// <summary>Hides the chip under it.</summary>
sealed class Lid : IBlock, IDestroyable, ISlotRendererBlocker
{
    public int destroyReward => 1;
    public bool canDestroy => true;
    public IEnumerator Destroying() { yield return null; }
    public override bool CanItContainChip() => true;
}

/// <summary>Covers two by two cells, from the lower left one.</summary>
sealed class Large : IChip, IMultiSlot, IDestroyable
{
    public int destroyReward => 5;
    public bool canDestroy => true;
    public IEnumerator Destroying() { yield return null; }
    public bool CanChangeLayer() => true;
    public bool CountAsASlot() => true;
    public IReadOnlyList<Slot?> GetFilledSlot(Slot? anchor = null) => (anchor ?? slot) is { } s ? [s, s[Side.Right], s[Side.Top], s[Side.TopRight]] : [];
}

/// <summary>Hits the four cells around it, half a second after it was set off.</summary>
sealed class Charge : IChip, IBomb, IDestroyable
{
    public int destroyReward => 3;
    public bool canDestroy => true;
    public Status Kind => Status.generate_bomb;
    public void Explode() => slot!.HitAndScore();

    public IEnumerator Destroying()
    {
        yield return Wait.Seconds(.5f);
        foreach (var side in Utils.straightSides) slot![side]?.HitAndScore(HitReason.BombExplosion);
    }
}

/// <summary>Fails whenever something is destroyed beside it.</summary>
sealed class Faulty : ISlotModifier, INeighbour
{
    public void OnDestroyedBeside(ISlotContent content) => throw new InvalidOperationException("This piece is broken");
}

static class TestPieces
{
    public static BoardTest WithTestPieces(this BoardTest board)
    {
        board.Content.Add("Box", () => new Box());
        board.Content.Add("Cover", () => new Cover());
        board.Content.Add("Lid", () => new Lid());
        board.Content.Add("Large", () => new Large());
        board.Content.Add("Veil", () => new Veil());
        board.Content.Add("Charge", () => new Charge());
        board.Content.Add("BoxGoal", () => new CollectionGoal("Box"));
        board.Content.Add("AllBoxesGoal", () => new CollectionGoal("Box") { toDestroyAllTargets = true });
        return board;
    }
}

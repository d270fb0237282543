using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>A tile of a sheet over many cells. Tiles of a kind that touch at their edges when the level begins belong together.</summary>
public abstract class SheetTile<T>(int layers) : LayeredBlocker(layers), IUnited, IAntiGravity where T : SheetTile<T>, IJoined
{
    /// <summary>All tiles of its sheet, itself among them; also those that have gone.</summary>
    protected IReadOnlyList<T> Sheet { get; private set; } = [];

    public override int destroyReward => 1;

    public override void OnSetupByContentInfo(Slot slot, SlotContent info)
    {
        base.OnSetupByContentInfo(slot, info);
        Join(anew: false);
    }

    public override void OnSetup(Slot slot)
    {
        base.OnSetup(slot);
        Join(anew: true);
    }

    public override IEnumerator Destroying()
    {
        Level.Shared<SheetOf<T>>().Show(Level);
        return base.Destroying();
    }

    public override void OnKill()
    {
        if (Level.Session.isPlaying) Count();
    }

    /// <summary>Tells the counters what is left.</summary>
    protected abstract void Count();

    /// <summary>Goes with the others, whatever is left of it and over it.</summary>
    protected void Go()
    {
        if (destroying || slot == null) return;
        Level.ShowScore(slot.Center, destroyReward, ItemColor.Unknown);
        Destroy();
    }

    void Join(bool anew)
    {
        if (Sheet.Count == 0)
        {
            var found = new List<T> { (T)this };
            for (var i = 0; i < found.Count; i++)
                foreach (var side in Utils.straightSides)
                    if (found[i].slot?[side]?.chip is T near && !found.Contains(near)) found.Add(near);
            foreach (var tile in found) tile.Sheet = found;
        }
        Level.Shared<SheetOf<T>>().Show(Level, anew);
        Count();
    }
}

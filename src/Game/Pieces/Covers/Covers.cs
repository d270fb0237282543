using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Lies over a cell and takes the first hit for the chip in it. A plain chip that is matched beside it hits it, too.</summary>
public abstract class Cover : IBlock, IDestroyable, INeighbour
{
    public int destroyReward => 1;
    public bool canDestroy => true;
    public override bool CanItContainChip() => true;

    public IEnumerator Destroying()
    {
        sound.Play("Destroying");
        yield break;
    }

    public void OnDestroyedBeside(ISlotContent content)
    {
        if (!destroying && content is SimpleChip { hitReason: HitReason.Matching }) slot!.HitAndScore();
    }
}

/// <summary>Holds the chip where it is.</summary>
public sealed class Cage : Cover, INeedToBeSetup
{
    // The chip is a little smaller, so that the bars show.
    const float Caged = .88f, FreeAfter = .15f;

    public void OnSetupByContentInfo(Slot slot, SlotContent info) => OnSetup(slot);

    public void OnSetup(Slot slot)
    {
        if (slot.chip?.View is { } chip) chip.LocalScale = new(Caged);
    }

    protected override void OnEndDestroying() => slot?.chip?.View?.ScaleTo(1, FreeAfter);
}

/// <summary>Hides what is in it. Chips fall through it.</summary>
public sealed class Sand : Cover, IPassableBlock, ISlotRendererBlocker, INeedToBeSetup, IJoined
{
    public static IReadOnlyList<(string Name, string Layer, int Order)> Sheets => [("sand_back", "Default", 0), ("sand", Art.Above, 1)];

    public void OnSetupByContentInfo(Slot slot, SlotContent info) => Level.Shared<SheetOf<Sand>>().Show(Level, anew: false);
    public void OnSetup(Slot slot) => Level.Shared<SheetOf<Sand>>().Show(Level);

    /// <summary>Some of it trickles after the chip that fell through.</summary>
    public void OnPassed() => Level.EmitEffect(Level.Content.Need("SandTrickle"), slot!.Center)?.Play();

    public override void OnKill()
    {
        if (!Level.Session.isPlaying) return;
        Level.Shared<SheetOf<Sand>>().Show(Level);
        Level.Project.onChipEndDestroy.Raise(Level.Contents.Count<Sand>(), Name);
    }
}

/// <summary>A wall: it stays for the whole level, and nothing gets in.</summary>
public sealed class UndeadBlocker : IBlock, INeedToBeSetup, IJoined
{
    public static IReadOnlyList<(string Name, string Layer, int Order)> Sheets => [("undead", "Default", 1)];

    public override bool CanItContainChip() => false;
    public void OnSetupByContentInfo(Slot slot, SlotContent info) => Level.Shared<SheetOf<UndeadBlocker>>().Show(Level, anew: false);
    public void OnSetup(Slot slot) => Level.Shared<SheetOf<UndeadBlocker>>().Show(Level);
}

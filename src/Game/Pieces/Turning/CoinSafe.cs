/*
 * A blocker that swaps between open and shut each time TurnReaction calls OnTurn. Only while open
 * can it be destroyed or feel a match beside it. The "open" attribute carries the state through
 * saving and setup, and Show draws it.
 */
using System.Xml.Linq;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Open and shut in turn. Nothing opens it while it is shut.</summary>
public sealed class CoinSafe : Blocker, INeedToBeSetup, IActsEachTurn
{
    bool isOpen;

    public override bool canDestroy => isOpen;
    public override bool Feels(ISlotContent matched) => isOpen && base.Feels(matched);

    public void OnSetupByContentInfo(Slot slot, SlotContent info)
    {
        isOpen = info["open"].Bool;
        Show();
    }

    public void OnSetup(Slot slot) => Show();

    /// <summary>
    /// Counts for the level's tally as soon as destruction starts.
    /// </summary>
    protected override void OnStartDestroying() => Level.Tally[Status.take_coins]++;

    public void OnTurn()
    {
        isOpen = !isOpen;
        sound.Play(isOpen ? "Open" : "Shut");
        Show();
    }

    public override void Serialize(XElement into) => into.Add(new XAttribute("open", isOpen));

    void Show() => View?.ShowLayers(isOpen ? 1 : 2);
}

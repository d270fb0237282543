/*
 * Holds a booster, settled at setup, and puts the matching bomb on its own slot when destroyed.
 */
using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>A treasure chest; it leaves the bomb that it holds.</summary>
public sealed class BoosterChest() : LayeredBlocker(3), IContainBooster
{
    /// <summary>
    /// Indexed by the number of a Booster, so the order must follow that enum.
    /// </summary>
    static readonly string[] Bombs = ["BatteryBomb", "Bomb", "HorizontalRocket", "VerticalRocket"];

    Booster booster = Booster.Random;

    public Booster Booster
    {
        get => booster;
        set => booster = value == Booster.Random ? (Booster)Level.Random.Next(Bombs.Length) : value;
    }

    public override void OnSetup(Slot slot)
    {
        // Not idle: the setter swaps Random for one of the four bombs, and Destroying needs a real
        // index.
        Booster = booster;
        base.OnSetup(slot);
    }

    public override void OnSetupByContentInfo(Slot slot, SlotContent info)
    {
        Booster = info["booster"].Booster;
        base.OnSetupByContentInfo(slot, info);
    }

    public override IEnumerator Destroying()
    {
        sound.Play("Destroying");
        Level.Field.Add(Level.Content.Need(Bombs[(int)booster]), slot);
        yield break;
    }
}

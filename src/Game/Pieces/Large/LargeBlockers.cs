/*
 * Blockers over two by two cells that lose their layers in different ways. Cup and LavaLamp also
 * report what they hold: each setup, layer change and end of destruction leads to Recount, which
 * sums Held over all pieces of the same original. In LavaLamp a match passes through Feels and
 * OnFelt, which picks a lamp, and OnChangeLayer then breaks lamps until as many are left as
 * layers.
 */
using System.Collections;
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>A layered blocker over two by two cells.</summary>
public abstract class LargeBlocker(int layers, bool byDesign = false) : LayeredBlocker(layers, byDesign), ISquare, IAntiGravity
{
    public bool CanChangeLayer() => true;
    public virtual bool CountAsASlot() => true;
}

/// <summary>Only bombs break it.</summary>
public sealed class GiantPiggyBank() : LargeBlocker(3)
{
    public override bool Feels(ISlotContent matched) => false;

    public override void OnChangeLayer(int layer)
    {
        base.OnChangeLayer(layer);
        // Of its three layers one is left here, so the crown goes before the last blow.
        if (layer == 1) Level.EmitEffect(Level.Content.Need("CrownFalls"), Middle)?.Play();
    }
}

/// <summary>A rack of cups; every chip that is matched beside it takes one, and an explosion one for each of its cells.</summary>
public sealed class Cup() : LargeBlocker(Cups), IHoldsMany
{
    const int Cups = 9;

    /// <summary>
    /// A rack being destroyed counts as empty whatever its layer says, so the Recount in
    /// OnEndDestroying drops its cups.
    /// </summary>
    public int Held => destroying ? 0 : layer;
    public int HeldBy(SlotContent info) => Cups;
    public override bool CountAsASlot() => false;
    protected override bool OncePerMatch => false;
    /// <summary>
    /// Cups count from 0: once layer is down to 8, PlaceOf(8) is the ninth cup, the one that has
    /// just gone.
    /// </summary>
    protected override (Vector2, ItemColor?) Loss => (Middle + CupRack.PlaceOf(layer), null);

    public override void OnSetupByContentInfo(Slot slot, SlotContent info)
    {
        base.OnSetupByContentInfo(slot, info);
        this.Recount();
    }

    public override void OnChangeLayer(int layer)
    {
        base.OnChangeLayer(layer);
        this.Recount();
    }

    protected override void OnEndDestroying() => this.Recount();
}

/// <summary>Lava lamps in a showcase. A match beside it breaks the lamp of its colour, anything else some lamp.</summary>
public sealed class LavaLamp() : LargeBlocker(4, byDesign: true), IHoldsMany, IColored, IKeepsDesignColor
{
    readonly List<ItemColor> lamps = [];
    /// <summary>
    /// Index of the lamp that the last felt match chose, or -1 for none.
    /// </summary>
    int next = -1;
    (Vector2, ItemColor?) loss;

    /// <summary>That of all its lamps, if they have the same.</summary>
    public ItemColor color { get; set; } = ItemColor.Unknown;

    /// <summary>The colours of the lamps that are left.</summary>
    public IReadOnlyList<ItemColor> Lamps => lamps;

    public int Held => lamps.Count;
    public int HeldBy(SlotContent info) => Math.Clamp(info["layer"].Int, 1, GetLayerCount());
    protected override (Vector2, ItemColor?) Loss => loss;

    public override void OnSetupByContentInfo(Slot slot, SlotContent info)
    {
        var colors = Level.Session.colorMask;
        // The design's colour is an index into the session's colours and wraps round: with 4 of
        // them, 5 becomes 1. It has to be set before FillUp reads it.
        color = info["color"].ItemColor is var wanted && wanted.IsPhysicalColor() ? colors[(int)wanted % colors.Count] : ItemColor.Unknown;
        base.OnSetupByContentInfo(slot, info);
        FillUp();
    }

    public override void OnSetup(Slot slot)
    {
        base.OnSetup(slot);
        FillUp();
    }

    public override bool Feels(ISlotContent matched) => matched is SimpleChip chip && lamps.Contains(chip.color);
    /// <summary>
    /// The cast and the index rely on Feels having accepted this content. Of several lamps in the
    /// colour, the first is taken.
    /// </summary>
    protected override void OnFelt(ISlotContent content) => next = lamps.IndexOf(((SimpleChip)content).color);

    public override void OnChangeLayer(int layer)
    {
        while (lamps.Count > layer) Break(next >= 0 && next < lamps.Count ? next : Level.Random.Next(Math.Max(1, lamps.Count - 1)));
        base.OnChangeLayer(layer);
        this.Recount();
    }

    protected override void OnEndDestroying()
    {
        // Held is the count of this list, so it must be empty before the recount.
        lamps.Clear();
        this.Recount();
    }

    public override IEnumerator Destroying()
    {
        sound.Play("LayerDown");
        return base.Destroying();
    }

    /// <summary>
    /// Appends one lamp per layer, so layer must be set and the list empty. Without a colour of its
    /// own it goes through the session's: 4 layers and 3 colours give 0, 1, 2, 0. LampRack has rows
    /// for one to four lamps only.
    /// </summary>
    void FillUp()
    {
        var colors = Level.Session.colorMask;
        for (var i = 0; i < layer; i++) lamps.Add(color.IsPhysicalColor() ? color : colors[i % colors.Count]);
        View?.GetBelow<LampRack>()?.Fill(lamps);
        SortByCell();
        this.Recount();
    }

    /// <summary>
    /// Takes the same index from picture and list to keep them in step. The choice is cleared, so
    /// one match steers one lamp, and the colour is read before it is removed.
    /// </summary>
    void Break(int lamp)
    {
        next = -1;
        loss = (Middle + (View?.GetBelow<LampRack>()?.Take(lamp) ?? default), lamps[lamp]);
        lamps.RemoveAt(lamp);
    }
}

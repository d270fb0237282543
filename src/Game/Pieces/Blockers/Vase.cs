using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>White at first. The chip that bursts beside it paints it, and then only chips of that colour break it.</summary>
public sealed class Vase() : LayeredBlocker(2), IColored
{
    ItemColor paint = ItemColor.Unknown;

    public ItemColor color { get; set; } = ItemColor.Unknown;

    public override bool Feels(ISlotContent matched)
        => layer == 2 ? matched is IChip and not IBomb : matched is SimpleChip chip && chip.color == color;

    protected override void OnFelt(ISlotContent content) => paint = (content as IColored)?.color ?? paint;

    public override void OnChangeLayer(int layer)
    {
        // A bomb has no paint to give.
        if (layer == 1) Repaint(paint.IsPhysicalColor() ? paint : Level.Session.RandomColor());
        base.OnChangeLayer(layer);
    }
}

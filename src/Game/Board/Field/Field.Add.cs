using System.Numerics;

namespace Parlour.Game.Board;

// The one way by which something new comes onto a field in play.
public sealed partial class Field
{
    /// <summary>
    /// Puts something new into a slot, or into any slot with a plain chip if none is given. What is in the way goes, and the goals count it
    /// unless <paramref name="disableTarget"/> is set; without a colour of its own the new one takes over that of the old one. Null if there is no slot.
    /// </summary>
    public ISlotContent? Add(ContentTemplate template, Slot? slot = null, ItemColor color = ItemColor.Unknown, bool forcePositionInSlot = false,
        bool replaceIfExist = true, bool disableTarget = false)
    {
        template = Level.Rule.FormOf(template);
        if (template.Sample is IBomb bomb && Level.Rule.GetMode() != PlayingMode.Bonus) Level.Tally[bomb.Kind]++;
        slot ??= FindPlaceFor(template);
        if (slot == null) return null;
        ISlotContent? inTheWay = template.Sample switch { IChip => slot.chip, IBlock => slot.block, _ => null };
        if (color == ItemColor.Unknown && inTheWay is IColored colored) color = colored.color;
        var from = slot.chip?.Position;
        if (inTheWay != null && replaceIfExist)
        {
            if (!disableTarget && !inTheWay.destroying) Level.TellOfDestruction(inTheWay);
            inTheWay.Hide();
        }
        return CreateNewContent(template, slot, forcePositionInSlot || from == null ? slot.Center : from.Value, color);
    }

    /// <summary>Makes a content in a slot; a chip slides there from the given point.</summary>
    public ISlotContent CreateNewContent(ContentTemplate template, Slot slot, Vector2 from, ItemColor color)
    {
        var made = Level.Emit<ISlotContent>(template);
        made.Repaint(color);
        made.Setup(slot);
        if (made is IChip chip && from != slot.Center)
        {
            chip.Position = from;
            Send(chip);
        }
        made.SortByCell();
        (made as INeedToBeSetup)?.OnSetup(slot);
        return made;
    }

    Slot? FindPlaceFor(ContentTemplate template)
    {
        var places = activeSlots.FindAll(s => template.Sample switch
        {
            ISlotModifier => !s.CheckModifier(m => m.original == template),
            IChip or IBlock => s.block == null && s.chip is IDefaultSlotContent and IChip { destroying: false },
            _ => true,
        });
        return places.Count == 0 ? null : places[Level.Random.Next(places.Count)];
    }
}

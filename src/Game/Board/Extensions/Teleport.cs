using System.Xml.Linq;

namespace Parlour.Game.Board;

/// <summary>Takes chips that have fallen into its slot to another one.</summary>
public sealed class Teleport : ISlotModifier, INeedToBeSetup
{
    /// <summary>Where they come out.</summary>
    public Slot? target => slot?.leadsTo;

    public void OnSetup(Slot slot) { }

    public void OnSetupByContentInfo(Slot slot, SlotContent info)
    {
        slot.leadsTo = info.HasParameter("target") ? Level.Field[info["target"].Coordinate] : null;
        if (slot.leadsTo == null) Hide();
    }

    public override void Serialize(XElement into)
    {
        if (target != null) into.Add(new XAttribute("target", target.position));
    }
}

/*
 * Converts parameters and the slot data of extensions to XML and back. Each Serialize has a
 * Deserialize that reads the same attributes, so a change to one needs the same change in the
 * other.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Parlour.Game.Board;

// The written form: one element, whatever its name, with an attribute for each value.
public sealed partial class LevelParameter
{
    /// <summary>
    /// Enums are written as numbers, so reordering their members would change the meaning of stored
    /// designs.
    /// </summary>
    public XElement Serialize(string element) => new(element,
        new XAttribute("name", name),
        new XAttribute("value", Float.ToString("R", CultureInfo.InvariantCulture)),
        new XAttribute("coord", Coordinate),
        new XAttribute("color", (int)ItemColor),
        new XAttribute("direction", (int)Direction),
        new XAttribute("booster", (int)Booster),
        Text.Length > 0 ? Text : null);

    public static LevelParameter Deserialize(XElement from)
    {
        var read = new LevelParameter(from.Text("name"))
        {
            Float = from.Float("value"),
            Coordinate = from.Coordinate("coord"),
            ItemColor = (ItemColor)from.Int("color"),
            Text = from.Value,
            Direction = (Direction)from.Int("direction"),
        };
        // The booster may be missing and then stays Random, the default of the field.
        if (from.Attribute("booster") != null) read.Booster = (Booster)from.Int("booster");
        // Pieces look these up in tables.
        if (!Enum.IsDefined(read.Direction)) throw from.Fault($"there is no direction {(int)read.Direction}");
        // Defined boosters are 0 to 4, so 5 is refused here.
        if (!Enum.IsDefined(read.Booster)) throw from.Fault($"there is no booster {(int)read.Booster}");
        return read;
    }
}

public sealed partial class SlotExtension
{
    internal const string Element = "slot";

    public XElement Serialize() => new(Element, new XAttribute("coord", coord), parameters.Select(p => p.Serialize("param")));

    /// <summary>
    /// Children with a name other than "param" are passed over.
    /// </summary>
    public static SlotExtension Deserialize(XElement from)
        => new(from.Coordinate("coord")) { parameters = [.. from.Elements("param").Select(LevelParameter.Deserialize)] };
}

/*
 * Builds the session element from a design, with the same element and attribute names that
 * DesignReader asks for. Write lays out the whole tree, and Named makes the elements that consist
 * of a template's name and its parameters.
 */
using System.Xml.Linq;

namespace Parlour.Game.Board;

/// <summary>Writes level designs in the form that <see cref="DesignReader"/> reads.</summary>
public static class DesignWriter
{
    /// <summary>
    /// Null entries are skipped by XElement, which is how path and bonus are left out. The type
    /// must be set. The height of a deep level isn't written, since the reader works it out from
    /// the slots.
    /// </summary>
    public static XElement Write(LevelDesign design) => new("session",
        new XAttribute("level_number", design.number),
        design.path == null ? null : new XAttribute("path", design.path),
        new XAttribute("width", design.width),
        new XAttribute("height", design.height),
        design.bonus == null ? null : new XAttribute("bonus", design.bonus),
        new XAttribute("first_star_score", design.firstStarScore),
        new XAttribute("second_star_score", design.secondStarScore),
        new XAttribute("third_star_score", design.thirdStarScore),
        new XAttribute("moves_count", design.movesCount),
        new XAttribute("color_count", design.colorCount),
        new XAttribute("deepIndex", design.deep ? "True" : "False"),
        Named("rule", design.type!.Name, []),
        new XElement("goals", design.goals.Select(g => Named("goal", g.template.Name, g.parameters))),
        new XElement("slots", design.slots.Select(s => new XElement("slot", new XAttribute("position", s.position),
            s.content.Select(c => Named(c.type.ToString().ToLowerInvariant(), c.name, c.parameters))))),
        new XElement("extensions", design.extensions.Select(e =>
        {
            // Level parameters become "param" and slot data "slot"; the reader tells them apart by
            // these names.
            var written = Named("extension", e.template.Name, e.levelParameters);
            written.Add(e.slotParameters.Select(s => s.Serialize()));
            return written;
        })));

    static XElement Named(string element, string name, IEnumerable<LevelParameter> parameters)
        => new(element, new XAttribute("name", name), parameters.Select(p => p.Serialize("param")));
}

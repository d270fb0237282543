/*
 * Turns the XML of one level into a LevelDesign and stops with a DesignFault at the first thing it
 * finds wrong. The attributes of the session element come first, then goals, slots and extensions.
 * This order matters: goals are checked against the colour count and the goals already added, and
 * slots against an area that, in a deep level, is known only once all slots are read. Template
 * names are looked up in the given content.
 */
using System.Xml.Linq;

namespace Parlour.Game.Board;

/// <summary>Reads level designs. One that couldn't be played is refused, with its file and line.</summary>
public static class DesignReader
{
    const string UsualBonus = "BombBonus";

    public static LevelDesign Read(Content content, string file, string text) => Read(content, DesignXml.Parse(file, text));

    /// <summary>Reads one design from its element "session".</summary>
    public static LevelDesign Read(Content content, XElement session)
    {
        // Of these attributes only path and bonus may be missing: path then stays null, and bonus
        // falls back to the usual template. A bonus that is given but unknown is a fault.
        var design = new LevelDesign
        {
            number = session.Int("level_number"),
            path = session.Attribute("path")?.Value,
            fieldSize = new(session.Int("width"), session.Int("height")),
            bonus = session.Attribute("bonus") == null ? content.GetTemplate<CompleteBonus>(UsualBonus) : session.Template<CompleteBonus>(content, "bonus", "bonus"),
            firstStarScore = session.Int("first_star_score"),
            secondStarScore = session.Int("second_star_score"),
            thirdStarScore = session.Int("third_star_score"),
            movesCount = session.Int("moves_count"),
            colorCount = session.Int("color_count"),
            deep = session.Flag("deepIndex"),
            type = session.Child("rule").Template<LevelRule>(content, "rule"),
        };
        if (design.colorCount < 1 || design.colorCount > ItemColorUtils.physicalColors.Length)
            throw session.Fault($"there are 1 to {ItemColorUtils.physicalColors.Length} colours, not {design.colorCount}");
        // Added one by one, because Goal looks through design.goals for an earlier goal of the
        // same template.
        foreach (var e in session.Child("goals").Elements()) design.goals.Add(Goal(content, design, e));
        var taken = new HashSet<Foundation.int2>();
        // The list is filled before any slot is checked, as the height of a deep level depends on
        // all positions. With height 9 and the highest slot at y 19 it becomes 20. A slot at y 60
        // would need 61, over the limit of 50, so it doesn't count and fails the area check below.
        var slots = session.Child("slots").Elements().Select(e => (Element: e, Slot: Slot(content, e))).ToList();
        // A tall level is as high as its highest slot.
        if (design.deep) design.deepHeight = slots.Select(s => s.Slot.position.y + 1).Where(h => h <= LevelDesign.maxDeepHeight).Append(design.height).Max();
        foreach (var (e, slot) in slots)
        {
            if (!design.area.IsItInclude(slot.position)) throw e.Fault($"the slot {slot.position} lies outside of the field");
            if (!taken.Add(slot.position)) throw e.Fault($"the slot {slot.position} is there twice");
            design.slots.Add(slot);
        }
        foreach (var e in session.Child("extensions").Elements())
            design.extensions.Add(new(e.Template<ILevelExtension>(content, "extension"))
            {
                levelParameters = Parameters(e.Elements().Where(p => p.Name != SlotExtension.Element)),
                slotParameters = [.. e.Elements(SlotExtension.Element).Select(SlotExtension.Deserialize)],
            });
        return design;
    }

    static LevelGoalInfo Goal(Content content, LevelDesign design, XElement from)
    {
        var goal = new LevelGoalInfo(from.Template<ILevelGoal>(content, "goal")) { parameters = Parameters(from.Elements()) };
        if (!goal.template.Is<ColorCollectionGoal>()) return goal;
        // It wants the first colours of the level, so a second one would want the same again.
        if (design.goals.Exists(g => g.template == goal.template)) throw from.Fault($"the goal '{goal.template}' is there twice and repeats its colours");
        // Looking up "count" adds it with the value 0 if the goal has none, and such a goal
        // passes.
        if (goal["count"].Int > design.colorCount) throw from.Fault($"the goal wants {goal["count"].Int} colours of {design.colorCount}");
        return goal;
    }

    static SlotSettings Slot(Content content, XElement from)
    {
        var slot = new SlotSettings(from.Coordinate("position"));
        foreach (var e in from.Elements())
        {
            // The element's own name isn't looked at; whether this is a chip, a block or a
            // modifier follows from the template.
            var template = e.Template<ISlotContent>(content, "piece");
            slot.content.Add(new(template.Name, SlotContent.GetContentType(template)) { parameters = Parameters(e.Elements()) });
        }
        return slot;
    }

    static List<LevelParameter> Parameters(IEnumerable<XElement> from)
    {
        var read = new List<LevelParameter>();
        foreach (var e in from)
        {
            var parameter = LevelParameter.Deserialize(e);
            // Lookups by name return the first match, so the value of a second one would never be
            // used.
            if (read.Has(parameter.name)) throw e.Fault($"'{parameter.name}' is there twice");
            read.Add(parameter);
        }
        return read;
    }
}

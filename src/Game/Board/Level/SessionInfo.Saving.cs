/*
 * Writes the running level as unindented XML and keeps it in the preferences under one key, so
 * each save replaces the last. The rule, goals, extensions and slot contents fill in their own
 * elements through Written. RemoveSavedSession is static and works without a session; the level
 * scene has it called when a level ends.
 */
using System.Xml.Linq;

namespace Parlour.Game.Board;

// The unfinished level, as it stands after each turn. It tells what a player saw last when the program broke off.
public sealed partial class SessionInfo
{
    const string sessionSaveKey = "lastSession";

    /// <summary>
    /// The moves written are those left, because design is this session's own copy and BurnMove
    /// lowers the count in it.
    /// </summary>
    public string ToXml() => new XElement("session",
        new XAttribute("level_number", design.number),
        new XAttribute("score", score),
        new XAttribute("moves_count", design.movesCount),
        new XAttribute("color_mask", string.Join(',', colors.Select((c, i) => $"{i}:{(int)c}"))),
        new XAttribute("boosterSelected", mBooster != null ? "True" : "False"),
        new XAttribute("deepIndex", activeArea.position.y),
        Written("rule", rule.Serialize),
        new XElement("slots", design.slots.Select(s => level.Field[s.position]).OfType<Slot>().Select(Write)),
        new XElement("goals", goals.Select(g => Written(g.Name, g.Serialize))),
        new XElement("reactions"),
        new XElement("extensions", level.Contents.GetAll<ILevelExtension>().Select(e => Written(e.Name, e.Serialize))))
        .ToString(SaveOptions.DisableFormatting);

    public void Save()
    {
        level.App.Preferences.SetText(sessionSaveKey, ToXml());
        level.App.Preferences.Flush();
    }

    public static void RemoveSavedSession()
    {
        var kept = Engine.GameApp.Current.Preferences;
        kept.Delete(sessionSaveKey);
        kept.Flush();
    }

    /// <summary>
    /// Only content that names this slot as its own is written here, so a piece listed by several
    /// slots appears once.
    /// </summary>
    static XElement Write(Slot slot) => new("slot", new XAttribute("position", slot.position), slot.Content().Where(c => c.slot == slot).Select(c => Written(c.Name, c.Serialize)));

    static XElement Written(string name, Action<XElement> serialize)
    {
        var element = new XElement(name);
        serialize(element);
        return element;
    }
}

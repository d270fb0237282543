/*
 * Turns a profile into XML or JSON and reads it back. Both readers work on an existing profile:
 * single values are overwritten, while items and levels that the text doesn't mention stay, so
 * only a new profile becomes a plain copy. Items go through SetItem, dates through Text and Time,
 * and sessionCount is summed up last because it depends on the levels read before.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using System.Xml.Linq;

namespace Parlour.Game.Player;

// The profile as text, in two forms. XML has all of it, JSON what an account online needs.
public sealed partial class CurrentUser
{
    /// <summary>
    /// The inventory holds only items that were set or asked for. Others are not written, and get
    /// their starting count when the profile that reads this is first asked.
    /// </summary>
    public XElement Serialize() => new("user",
        Attribute("lastSave", lastSave),
        new XAttribute("id", userID), new XAttribute("device", hardwareID), new XAttribute("name", name),
        new XElement("life", Attribute("time", lifeSystem.nextLifeTime), Attribute("unlimited", lifeSystem.unlimitedLivesEnd)),
        new XElement("inventory", inventory.Select(i => new XElement("item", new XAttribute("id", i.Key), new XAttribute("count", i.Value)))),
        new XElement("sessions", sessions.Select(s => new XElement("session", new XAttribute("level", s.Key),
            new XAttribute("score", s.Value.bestScore), new XAttribute("total", s.Value.totalCount), new XAttribute("succeeded", s.Value.succeededCount),
            new XAttribute("failed", s.Value.failedCount), new XAttribute("escaped", s.Value.escapedCount)))));

    public void Deserialize(XElement xml)
    {
        string Text(string attribute) => (string?)xml.Attribute(attribute) ?? "";
        (lastSave, userID, hardwareID, name) = (Time(Text("lastSave")), Text("id"), Text("device"), Text("name"));
        // This sets the time alone. A call that the life task has already scheduled keeps its own
        // time.
        lifeSystem.nextLifeTime = Time((string?)xml.Element("life")?.Attribute("time"));
        lifeSystem.unlimitedLivesEnd = Time((string?)xml.Element("life")?.Attribute("unlimited"));
        foreach (var item in xml.Elements("inventory").Elements("item")) SetItem((string?)item.Attribute("id"), (int?)item.Attribute("count"));
        foreach (var s in xml.Elements("sessions").Elements("session"))
        {
            int Number(string attribute) => (int?)s.Attribute(attribute) ?? 0;
            // The whole statistic of the level is replaced, with 0 for each number that is
            // missing.
            sessions[Number("level")] = new()
            {
                bestScore = Number("score"), totalCount = Number("total"), succeededCount = Number("succeeded"), failedCount = Number("failed"), escapedCount = Number("escaped"),
            };
        }
        sessionCount = sessions.Values.Sum(s => s.totalCount);
    }

    public JsonObject SerializeJSON()
    {
        var life = new JsonObject();
        if (lifeSystem.nextLifeTime is { } next) life["time"] = Text(next);
        if (lifeSystem.unlimitedLivesEnd is { } end) life["unlimited"] = Text(end);
        return new()
        {
            ["name"] = name, ["device"] = hardwareID, ["life"] = life,
            ["inventory"] = new JsonObject(inventory.Select(i => KeyValuePair.Create(i.Key.ToString(), (JsonNode?)i.Value))),
            ["score"] = new JsonObject(sessions.Select(s => KeyValuePair.Create(s.Key.ToString(CultureInfo.InvariantCulture), (JsonNode?)s.Value.bestScore))),
        };
    }

    public void DeserializeJSON(JsonObject json)
    {
        (name, hardwareID) = ((string?)json["name"] ?? "", (string?)json["device"] ?? "");
        lifeSystem.nextLifeTime = Time((string?)json["life"]?["time"]);
        lifeSystem.unlimitedLivesEnd = Time((string?)json["life"]?["unlimited"]);
        foreach (var (item, count) in json["inventory"] as JsonObject ?? []) SetItem(item, (int?)count);
        // Only the best score is set here, so attempts already counted for the level stay. A key
        // that is no number is skipped.
        foreach (var (level, score) in json["score"] as JsonObject ?? [])
            if (int.TryParse(level, CultureInfo.InvariantCulture, out var number)) UpdateLevelStatistic(number, s => s.bestScore = (int?)score ?? 0);
        sessionCount = sessions.Values.Sum(s => s.totalCount);
    }

    void SetItem(string? item, int? count)
    {
        // An unknown name is skipped, but the digits of a number are accepted too: "100" gives
        // hammer. A missing count is 0.
        if (Enum.TryParse<ItemID>(item, out var id)) inventory[id] = count ?? 0;
    }

    /// <summary>
    /// XElement ignores null content, so a date that isn't set leaves no attribute and is read back
    /// as null.
    /// </summary>
    static XAttribute? Attribute(string name, DateTime? time) => time is { } set ? new(name, Text(set)) : null;
    static string Text(DateTime time) => time.ToString("O", CultureInfo.InvariantCulture);
    /// <summary>
    /// RoundtripKind keeps UTC times as UTC; without it a text ending in Z would be converted to
    /// local time.
    /// </summary>
    static DateTime? Time(string? text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time) ? time : null;
}

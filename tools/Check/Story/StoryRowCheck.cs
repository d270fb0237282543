/*
 * Checks every part of the story and each of its rows against fixed lists and limits, without
 * playing anything. Run sends parts and rows through the two Check overloads, which yield bare
 * messages, and ties each message to its line. It also compares the names that rows point at with
 * targets.tsv in both directions. Triggers is read by StoryWayCheck too, so a name added there
 * widens that check as well.
 */
using System.Text.RegularExpressions;
using Parlour.Game.Dialogue;

namespace Parlour.Check;

/// <summary>What rows wait for, ask for and point at exists, and each fits its kind.</summary>
static partial class StoryRowCheck
{
    /// <summary>
    /// The limits themselves are allowed: eight rows pass and nine don't, or ten and eleven where
    /// all rows are chat.
    /// </summary>
    const int Longest = 8, LongestChat = 10, ShortestTalk = 3;

    /// <summary>Everything that the game tells the story.</summary>
    internal static readonly HashSet<string> Triggers =
    [
        "scene_loaded", "window_opened", "window_closed", "play_button_clicked", "sketch_button_clicked", "paper_roll_anim_complete", "prestige_filled",
        "show_transformation_complete", "decor_bought", "decor_shop_selection_showed", "client_room_button_showed",
        "free_decor_tab_clicked", "change_room_scrolled", "change_room_button_clicked", "enter_or_download_click", "catalogue_showed",
        "headstart_booster_selected", "booster_used", "hammer_booster_clicked", "saw_booster_clicked", "scraper_booster_clicked", "shuffle_booster_clicked",
        "hammer_tweened", "saw_tweened", "scraper_tweened", "shuffle_tweened", "chip_matched", "bomb_triggered", "bomb_mix_triggered", "generated_bomb_landing",
        "bubble_destroyed",
    ];

    /// <summary>Everything that the story can ask the game to do; a gift only in its own tutorial.</summary>
    static readonly Dictionary<string, DialogueID?> Actions = new()
    {
        ["show_transformation"] = null, ["tween_in_ui"] = null, ["hide_highlight"] = null, ["special_ending"] = null,
        ["lights_out"] = null, ["lights_on"] = null,
        ["disable_wchangeroom_scrollview"] = null, ["tween_hammer"] = DialogueID.Game_Hammer_Tutorial, ["tween_saw"] = DialogueID.Game_Saw_Tutorial,
        ["tween_scraper"] = DialogueID.Game_Scraper_Tutorial, ["tween_shuffle"] = DialogueID.Game_Shuffle_Tutorial,
    };

    public static IEnumerable<Fault> Run(Assets assets)
    {
        var faults = new List<Fault>();
        var book = new StoryBook(assets, faults);
        // Keyed by the first column; a name that stands there twice makes ToDictionary throw.
        var targets = assets.Table("story/targets.tsv").ToDictionary(l => l[0]);
        foreach (var part in book.Parts)
        {
            faults.AddRange(Check(part).Select(part.Line.Fault));
            foreach (var row in part.Rows)
            {
                // Whether a row is the last is passed along because some rules depend on it: a
                // closing trigger may stand nowhere else, and show_transformation may not stand
                // there.
                faults.AddRange(Check(part, row.Data, row == part.Rows[^1]).Select(row.Line.Fault));
                foreach (var name in PointedAt(row).Where(name => !targets.ContainsKey(name))) faults.Add(row.Line.Fault($"'{name}' isn't in targets.tsv"));
            }
        }
        // The other direction: a target that no row uses is reported at its own line in the table.
        var pointed = book.Rows.SelectMany(PointedAt).ToHashSet();
        faults.AddRange(targets.Values.Where(t => !pointed.Contains(t[0])).Select(t => t.Fault($"no row points at '{t[0]}'")));
        return faults;
    }

    /// <summary>
    /// The three ways of naming a thing on the screen are treated alike, so a new one has to be
    /// added here to be checked against the table.
    /// </summary>
    static IEnumerable<string> PointedAt(StoryRow row) => row.Data.Arrow.Concat(row.Data.Highlight).Concat(row.Data.ForceClickObject);

    static IEnumerable<string> Check(StoryPart part)
    {
        // A single row that isn't chat brings the whole part down to the shorter limit.
        var longest = part.Rows.All(r => r.Data.IsChat) ? LongestChat : Longest;
        if (part.Rows.Count > longest) yield return $"more than {longest} rows in one go";
        if (part.IsConversation && part.Rows.Count < ShortestTalk) yield return $"a conversation has {ShortestTalk} lines or more";
        if (part.IsConversation && !part.Rows[0].Data.IsConversation) yield return "a conversation begins with its first row";
        // FirstOrDefault lets a part without rows pass.
        if (part.Rows.FirstOrDefault() is { Data.AppearTrigger.Length: > 0 }) yield return "the first row waits for a trigger";
    }

    static IEnumerable<string> Check(StoryPart part, DialogueDataRow row, bool isLast)
    {
        // An empty name means that there is no trigger, and the same goes for actions below.
        foreach (var trigger in new[] { row.AppearTrigger, row.HideTrigger })
            if (trigger.Length > 0 && !Triggers.Contains(trigger)) yield return $"nothing tells the story '{trigger}'";
        foreach (var action in new[] { row.ShowAction, row.HideAction })
        {
            if (action.Length == 0) continue;
            // A null owner lets any part use the action; otherwise the part's id must be the
            // owner's. So tween_saw is accepted in Game_Saw_Tutorial and reported in other parts.
            if (!Actions.TryGetValue(action, out var owner)) yield return $"nobody does '{action}'";
            else if (owner != null && (int)owner != part.Info.Id) yield return $"'{action}' belongs to {owner}";
            if (action == "show_transformation" && isLast) yield return "somebody has to say something after the show";
        }
        if (row.Mode is not ("Dialog" or "Tutorial")) yield return $"the mode is Dialog or Tutorial, not '{row.Mode}'";
        // The counts and the length are added up just to learn whether any of them is above zero.
        if (row.IsConversation && row.Arrow.Count + row.Highlight.Count + row.ForceClickObject.Count + row.HideTrigger.Length > 0) yield return "in a conversation nothing is pointed at or waited for";
        if (row.HideTrigger.Length > 0 && !isLast) yield return "only the last row ends with a trigger";
        // A row may do without AboveWindow if it names something to click.
        if (!row.AboveWindow && row.ForceClickObject.Count == 0) yield return "a window could cover what the player taps";
        if (row.Position.Length > 0 && !Place().IsMatch(row.Position)) yield return $"'{row.Position}' is no place; write x,y";
        // Upper and lower case don't matter in the name of a direction.
        if (row.ArrowDirection.Length > 0 && !Enum.TryParse<DialogueArrow>(row.ArrowDirection, true, out _)) yield return $"there is no arrow direction '{row.ArrowDirection}'";
    }

    /// <summary>
    /// Two whole numbers with an optional minus and no spaces: "-120,40" fits, "10, 20" and "1.5,2"
    /// don't.
    /// </summary>
    [GeneratedRegex(@"^-?\d+,-?\d+$")]
    private static partial Regex Place();
}

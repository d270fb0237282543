using Parlour.Game.Dialogue;

namespace Parlour.Check;

/// <summary>
/// From each row there is a way on that the player can take, whatever happens in between and in whatever order. It asks the game's own rules.
/// </summary>
static class StoryWayCheck
{
    /// <summary>What a press on a thing surely tells the story.</summary>
    static readonly Dictionary<string, string> Presses = new()
    {
        ["SceneFolder"] = "chip_matched", ["play"] = "play_button_clicked", ["star_box"] = "window_opened", ["t:DecorShopItemController"] = "decor_shop_selection_showed",
        ["Booster Double Drill"] = "headstart_booster_selected", ["Booster Double Bomb"] = "headstart_booster_selected", ["Booster Double Battery"] = "headstart_booster_selected",
        ["Hammer"] = "hammer_booster_clicked", ["Saw"] = "saw_booster_clicked", ["Scraper"] = "scraper_booster_clicked", ["Shuffle"] = "shuffle_booster_clicked",
    };

    /// <summary>What a press on a lit group may tell: it is sorted, leaves a bomb, or is one already.</summary>
    static readonly string[] GroupPresses = ["chip_matched", "generated_bomb_landing", "bomb_triggered", "bomb_mix_triggered"];

    /// <summary>What an action brings about by itself.</summary>
    static readonly Dictionary<string, string> Shows = new()
    {
        ["show_transformation"] = "show_transformation_complete", ["tween_hammer"] = "hammer_tweened", ["tween_saw"] = "saw_tweened",
        ["tween_scraper"] = "scraper_tweened", ["tween_shuffle"] = "shuffle_tweened",
    };

    /// <summary>Where the player is; past the last row it is over.</summary>
    readonly record struct State(int Row, bool IsHidden);

    public static IEnumerable<Fault> Run(Assets assets)
    {
        var faults = new List<Fault>();
        // Where a table breaks off, some have no rows; the book tells.
        foreach (var part in new StoryBook(assets, faults).Parts.Where(p => p.Rows.Count > 0))
        {
            foreach (var row in part.Rows)
                faults.AddRange(row.Data.ForceClickObject.Where(name => Told(name).Length == 0).Select(name => row.Line.Fault($"nobody knows what a press on '{name}' leads to")));
            faults.AddRange(StuckAt(part).Select(state => part.Rows[state.Row].Line.Fault(state.IsHidden ? "after this row the player may wait for ever" : "the player may be stuck here")));
        }
        return faults;
    }

    static IEnumerable<State> StuckAt(StoryPart part)
    {
        var (known, open, ways) = (new HashSet<State> { new(0, false) }, new Queue<State>([new(0, false)]), new Dictionary<State, List<State>>());
        var end = new State(part.Rows.Count, false);
        while (open.TryDequeue(out var state))
        {
            ways[state] = Ways(part, state);
            var stray = StoryRowCheck.Triggers.Except(Shows.Values).Select(t => After(part, state, part.Sequence.OnTrigger(state.Row, state.IsHidden, t)));
            foreach (var next in ways[state].Concat(stray)) if (next != end && known.Add(next)) open.Enqueue(next);
        }
        // From the end backwards.
        var good = new HashSet<State> { end };
        while (ways.Where(w => !good.Contains(w.Key) && w.Value.Exists(good.Contains)).Select(w => w.Key).ToList() is { Count: > 0 } more) good.UnionWith(more);
        return known.Except(good);
    }

    /// <summary>What the player, or something that runs already, can bring about.</summary>
    static List<State> Ways(StoryPart part, State state)
    {
        var (sequence, row) = (part.Sequence, part.Rows[state.Row].Data);
        if (state.IsHidden) return Shows.TryGetValue(row.HideAction, out var told) ? [After(part, state, sequence.OnTrigger(state.Row, true, told))] : [];
        var ways = row.ForceClickObject.SelectMany(Told).Distinct().Select(told => After(part, state, sequence.OnTrigger(state.Row, false, told))).ToList();
        if (sequence.HasTap(state.Row)) ways.Add(After(part, state, sequence.OnTap(state.Row)));
        return ways;
    }

    static string[] Told(string name) => name.StartsWith("Slot_", StringComparison.Ordinal) ? GroupPresses : Presses.TryGetValue(name, out var told) ? [told] : [];

    static State After(StoryPart part, State state, DialogueStep step) => step switch
    {
        DialogueStep.Next => new(state.Row + 1, false),
        DialogueStep.Hide => state with { IsHidden = true },
        DialogueStep.End => new(part.Rows.Count, false),
        _ => state,
    };
}

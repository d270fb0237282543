using System.Globalization;
using System.Numerics;
using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>The level's goals beside the board, each with its counters.</summary>
public sealed class TargetPanel : Component
{
    // Places for one counter after the other, by their number: columns, distances and size.
    static readonly (int Columns, float Across, float Down, float Size)[] Grids =
        [default, (1, 0, 0, 1.7f), (1, 0, 118, 1.3f), (2, 160, 112, 1), (2, 160, 112, 1), (2, 160, 78, .86f), (2, 160, 78, .86f)];

    readonly List<(ILevelGoal Goal, int Item, TargetCounter Counter)> all = [];
    Label title = null!;
    Label? coins;
    Ui place;

    /// <summary>The counters in the order of the goals.</summary>
    public IEnumerable<TargetCounter> counters => all.Select(c => c.Counter);

    public static TargetPanel Create(Ui ui)
    {
        var panel = ui.Panel("Goals panel", 61, 416, 350, 340, "window_small");
        var made = panel.Object.Add<TargetPanel>();
        made.title = panel.SmallRibbon("teal", 236, 438, 34, Theme.Teal);
        made.title.Text = Phrases.Of("ui_goals", "Goals");
        made.place = panel.Box("Counters", 76, 484, 320, 228);
        return made;
    }

    /// <summary>Shows a level's goals and follows them.</summary>
    public void Follow(Level level)
    {
        var goals = level.Session.goals;
        var items = goals.SelectMany(g => g.GetItems().Select((item, i) => (Goal: g, Index: i, Item: item))).ToList();
        var (columns, across, down, size) = Grids[Math.Min(items.Count, Grids.Length - 1)];
        var middle = place.Corner + place.Size / 2;
        var rows = items.Count == 0 ? 0 : (items.Count + columns - 1) / columns;
        for (var i = 0; i < items.Count; i++)
        {
            var alone = columns > 1 && i == items.Count - 1 && i % columns == 0;
            var at = new Vector2(alone ? 0 : (i % columns - (columns - 1) / 2f) * across, (i / columns - (rows - 1) / 2f) * down);
            all.Add((items[i].Goal, items[i].Index, TargetCounter.Create(place, items[i].Item, middle.X + at.X, middle.Y + at.Y, size)));
        }
        foreach (var goal in goals) goal.Changed.Add(() => Refresh(goal));
        // Pieces that count themselves tell their totals, not the goal.
        level.Project.onChipDestroyLayer.Add((_, _) => Refresh());
        level.Project.onChipEndDestroy.Add((_, _) => Refresh());
        level.Project.onChipMultiply.Add(_ => Refresh());
    }

    /// <summary>The counter that something collected for a goal belongs to.</summary>
    public TargetCounter? Find(ILevelGoal goal, ItemColor color)
        => counters.FirstOrDefault(c => all.Exists(a => a.Counter == c && a.Goal == goal) && (c.item.Color == color || !c.item.Color.IsPhysicalColor() || !color.IsPhysicalColor()));

    void Refresh(ILevelGoal? only = null)
    {
        foreach (var (goal, item, counter) in all)
            if (only == null || goal == only) counter.Show(goal.GetItems()[item]);
    }

    /// <summary>The coin in <see cref="ShowCoins"/>.</summary>
    public SceneObject? purse { get; private set; }

    /// <summary>Once all goals are reached, the coins that the level pays take their place.</summary>
    public void ShowCoins(int amount)
    {
        if (purse == null)
        {
            foreach (var c in counters) c.Object.FadeTo(0, .4f);
            title.Text = Phrases.Of("ui_coins", "Coins");
            var middle = place.Corner + place.Size / 2;
            purse = place.Picture("money", middle.X, middle.Y - 34, 112).Object;
            coins = place.Text("", middle.X, middle.Y + 62, new(62, Theme.Cocoa), width: 280);
            coins.Object.Name = "level coins";
            purse.LocalScale = default;
            purse.ScaleTo(1, .3f).After(.3f).WithEase(Ease.OutBack);
            coins.Object.Opacity = 0;
            coins.Object.FadeTo(1, .3f).After(.3f);
        }
        coins!.Text = amount.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Takes the counters out of sight until the goals fly in; they keep their places.</summary>
    public void HideCounters()
    {
        foreach (var c in counters) c.Object.Opacity = 0;
    }
}

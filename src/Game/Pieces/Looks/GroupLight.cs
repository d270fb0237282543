/*
 * Marks the chips of groups that would leave a bomb and lays light under them. New groups and
 * changed marks both lead through ShowWhatMay to Show, which clears everything and builds it
 * again; known keeps the last groups so that a change of marks can filter them anew.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Light under the groups that would leave a bomb, whose chips show which one.</summary>
sealed class GroupLight : ILiveContent, ILevelPicture
{
    readonly List<IChip> marked = [];
    IReadOnlyList<BombGroup> known = [];

    public override void Initialize()
    {
        var marks = Level.Shared<BombMarks>();
        Level.Project.onBombGroups.Add(groups => ShowWhatMay(known = groups));
        marks.Changed.Add(() => ShowWhatMay(known));
        // A group with an empty slot is left out, since Show relies on a chip in each.
        void ShowWhatMay(IReadOnlyList<BombGroup> groups) => Show([.. groups.Where(g => marks.IsShown(g) && g.Slots.All(s => s.chip != null))]);
        // While they slide together, they go on showing what they will be.
        Level.Project.onGroupMatched.Add((group, _) => marked.RemoveAll(chip => group.Contains(chip.slot)));
    }

    void Show(IReadOnlyList<BombGroup> groups)
    {
        // Old forms go first: a chip may be in a new group too and would lose its new form.
        foreach (var chip in marked) Mark(chip, null);
        marked.Clear();
        foreach (var old in View!.Children.ToArray()) old.Destroy();
        foreach (var group in groups)
        {
            foreach (var slot in group.Slots)
            {
                marked.Add(slot.chip!);
                Mark(slot.chip!, "*_" + group.Recipe.helper);
            }
            View.AddChild("Group").Add(new CellLight([.. group.Slots.Select(s => s.position)], [.. group.Slots.Select(s => s.chip!.View!.Find(Art.Nudge)!)]));
        }
    }

    static void Mark(IChip chip, string? form) => chip.View?.GetBelow<SpriteHelper>()?.SetForm(form);
}

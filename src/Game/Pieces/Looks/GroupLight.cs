using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Foundation;

namespace Parlour.Game.Pieces;

/// <summary>Light under the groups that would leave a bomb, whose chips show which one.</summary>
sealed class GroupLight : ILiveContent, ILevelPicture
{
    readonly List<IChip> marked = [];

    public override void Initialize()
    {
        if (Level.Rule is MatchClickRule rule) rule.BombGroupsChanged.Add(() => Show(rule.BombGroups));
        // While they slide together, they go on showing what they will be.
        Level.Project.onGroupMatched.Add((group, _) => marked.RemoveAll(chip => group.Contains(chip.slot)));
    }

    void Show(IReadOnlyList<BombGroup> groups)
    {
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
            View.AddChild("Group").Add(new Pulse([.. group.Slots.Select(s => s.position)], [.. group.Slots.Select(s => s.chip!.View!.Find(Art.Nudge)!)]));
        }
    }

    static void Mark(IChip chip, string? form) => chip.View?.GetBelow<SpriteHelper>()?.SetForm(form);

    /// <summary>The light of one group; its chips breathe with it.</summary>
    sealed class Pulse(HashSet<int2> cells, SceneObject[] chips) : Component
    {
        const float Seconds = .9f;

        // Above the cells and the rim of the board, below all pieces.
        const int Order = -50;

        readonly List<SceneObject> halos = [];
        double start;

        protected override void Created()
        {
            start = App.Time.Now;
            foreach (var cell in cells) halos.Add(Add("fx_group_halo", cell));
            // The lighter ground also covers the seams between cells, and the corners where four meet.
            foreach (var cell in cells)
                foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(0, 0), (1, 0), (0, 1), (1, 1)])
                    if (cells.Contains(cell + new int2(x, 0)) && cells.Contains(cell + new int2(0, y)) && cells.Contains(cell + new int2(x, y)))
                        Add("fx_group_inner", (Vector2)cell + new Vector2(x, y) / 2);
            Update();
        }

        protected override void Update()
        {
            var light = (1 - MathF.Cos((float)(App.Time.Now - start) / Seconds * MathF.Tau)) / 2;
            foreach (var h in halos) (h.LocalScale, h.Opacity) = (new(Art.Scale * (1 + .05f * light)), .5f + .5f * light);
            foreach (var chip in chips) chip.LocalScale = new(1 + .04f * light);
        }

        protected override void Disabled()
        {
            foreach (var chip in chips) chip.LocalScale = Vector2.One;
        }

        SceneObject Add(string sprite, Vector2 cell)
        {
            var part = Object.AddChild(sprite);
            part.LocalPosition = (cell + new Vector2(.5f)) * Project.slot_offset;
            part.LocalScale = new(Art.Scale);
            part.Add<SpriteRenderer>(r => (r.Order, r.SpriteName) = (Order, sprite));
            return part;
        }
    }
}

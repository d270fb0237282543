using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Light under some cells, in one piece; the chips there breathe with it.</summary>
sealed class CellLight(HashSet<int2> cells, SceneObject[] chips) : Component
{
    const float Seconds = .9f, Rises = .08f;

    // Above the cells and the rim of the board, below all pieces.
    const int Order = -50;

    readonly List<(SceneObject Picture, int2 Cell)> halos = [];
    double start;

    /// <summary>If set, the light is steady: these cells have just joined it and light up, the others shone before.</summary>
    public HashSet<int2>? Joined { get; init; }

    protected override void Created()
    {
        start = App.Time.Now;
        foreach (var cell in cells) halos.Add((Add("fx_group_halo", cell), cell));
        // The lighter ground also covers the seams between cells, and the corners where four meet.
        foreach (var cell in cells)
            foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(0, 0), (1, 0), (0, 1), (1, 1)])
                if (cells.Contains(cell + new int2(x, 0)) && cells.Contains(cell + new int2(0, y)) && cells.Contains(cell + new int2(x, y)))
                    Add("fx_group_inner", (Vector2)cell + new Vector2(x, y) / 2);
        Update();
    }

    protected override void Update()
    {
        if (Joined != null)
        {
            var risen = Math.Min(1, (float)(App.Time.Now - start) / Rises);
            foreach (var (picture, cell) in halos) picture.Opacity = Joined.Contains(cell) ? risen : 1;
            return;
        }
        var light = (1 - MathF.Cos((float)(App.Time.Now - start) / Seconds * MathF.Tau)) / 2;
        foreach (var (picture, _) in halos) (picture.LocalScale, picture.Opacity) = (new(Art.Scale * (1 + .05f * light)), .5f + .5f * light);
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

using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>A rocket that flies over the board with the speed of its line, with its tail behind it, and off its edge.</summary>
sealed class RocketFlight(Side side, float distance, float delay, ItemColor color) : Component
{
    const float TailGrows = .17f, TailFades = .15f, TailLength = 480;

    SceneObject rocket = null!, tail = null!;
    Vector2 start;
    float time = -delay;

    protected override void Created()
    {
        start = Object.LocalPosition;
        tail = Picture("fx_trail_rocket", 11);
        tail.LocalRotation = side.ToAngle();
        // Turned, it would be lit from the wrong side; so it is mirrored.
        var upright = side.Horizontal() == Side.Null;
        rocket = Picture((upright ? "rocket_v" : "rocket_h") + (color.IsPhysicalColor() ? "_" + color.SpriteName() : ""), 12);
        rocket.LocalScale = Art.Piece * new Vector2(side.X() < 0 ? -1 : 1, side == Side.Bottom ? -1 : 1);
        Move();
    }

    protected override void Update()
    {
        time += App.Time.Delta;
        Move();
        if (time > distance * Sweep.StepTime + TailFades) Object.Destroy();
    }

    void Move()
    {
        var flown = distance * Sweep.StepTime;
        var grown = Math.Clamp(time / TailGrows, 0, 1);
        Object.Opacity = time < 0 ? 0 : 1;
        Object.LocalPosition = start + Way(Math.Clamp(time, 0, flown) / Sweep.StepTime * Art.Cell);
        tail.LocalScale = new(.12f + .88f * grown, 1);
        tail.LocalPosition = Way(-30 - TailLength * (.06f + .44f * grown));
        tail.Opacity = Math.Clamp(1 - (time - flown) / TailFades, 0, 1);
        rocket.Opacity = time < flown ? 1 : 0;
    }

    Vector2 Way(float units) => Art.Units(units * side.Cos(), units * side.Sin());

    SceneObject Picture(string sprite, int order)
    {
        var picture = Object.AddChild(sprite);
        picture.Add<SpriteRenderer>(r => (r.SortingLayer, r.Order, r.SpriteName) = (Art.Above, order, sprite));
        return picture;
    }
}

/// <summary>What is seen of lines that run over the board: a rocket for each direction and lane.</summary>
sealed class LineExplosionEffect(float delay) : IEffect, IPictureEffect
{
    // So far beyond the last cell.
    const float Beyond = 2;

    IReadOnlyList<Side> sides = [];
    int lanes;
    ItemColor color = ItemColor.Unknown;

    /// <summary>The directions, and how many lanes run beside the middle one on each side.</summary>
    public void SetSides(IReadOnlyList<Side> all, int beside = 0) => (sides, lanes) = (all, beside);

    public override void Repaint(ItemColor color) => this.color = color;
    public override bool IsComplete() => View is not { Children.Count: > 0 };

    protected override void Launch()
    {
        if (View == null) return;
        var start = View.AddChild("Start").Add(new ParticleEffect((lanes > 0 ? PowerBursts.Start : PowerBursts.Launch).Main.Select(p => p with { At = p.At + delay * 1000 })) { RemoveWhenOver = true });
        (start.SortingLayer, start.Order) = (Art.Above, 10);
        var area = Level.Session.activeArea;
        foreach (var side in sides)
            for (var lane = -lanes; lane <= lanes; lane++)
            {
                var cell = Field.CellAt(Position);
                var steps = 0;
                while (area.IsItInclude(cell + (steps + 1) * side.ToInt2())) steps++;
                var across = side.RotateSide(2);
                var rocket = View.AddChild("Rocket");
                rocket.LocalPosition = Art.Units(lane * Art.Cell * across.Cos(), lane * Art.Cell * across.Sin());
                rocket.Add(new RocketFlight(side, steps + Beyond, delay, color));
            }
    }
}

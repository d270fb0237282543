using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>A vacuum cleaner over two cells, with its window that fills from the back to the mouth.</summary>
sealed class VacuumPicture : Component
{
    // The window in units of the drawing, from its middle towards the mouth.
    const float Window = 30.5f, Width = 43, Height = 28, Mouth = 66;

    // Shares of the window a second.
    const float Speed = 1.5f;

    // By the direction: the end of the drawing's name, where the mouth is, and how the window turns.
    public static readonly (string Form, Vector2 Way, float Angle, float Mirror)[] Facing = [("", new(1, 0), 0, 1), ("_left", new(-1, 0), 0, -1), ("_top", new(0, 1), 90, 1), ("_bottom", new(0, -1), -90, 1)];

    // What the motor draws in.
    static readonly Particles Air = new("fx_dust_2", "fx_spark", "fx_dust_2")
    {
        Every = 22, Endless = true, Life = 260, Direction = 0, Spread = 64, From = (90, 170), Out = -120, Drag = 0, Scale = (.4f, .7f), Size = [(0, .3f), (110, 1), (260, .4f)], Opacity = [(0, 0), (70, .9f), (260, .8f)],
    };

    SceneObject front = null!;
    ClipArea window = null!;
    float shown, wanted;

    public static void Build(SceneObject view) => view.AddBody().Add<VacuumPicture>();

    protected override void Created()
    {
        Object.AddPicture(1, "vacuum_cleaner_*");
        front = Object.AddChild("Front");
        var bar = front.AddChild("Window");
        bar.LocalScale = new(Art.Piece);
        window = bar.Add<ClipArea>();
        bar.AddPicture(2, "vacuum_bar").LocalScale = Vector2.One;
        Cut();
        var air = front.AddChild("Air");
        (air.LocalPosition, air.Active) = (Art.Units(Mouth, 0), false);
        air.Add(new ParticleEffect(Air), p => (p.SortingLayer, p.Order) = (Art.Above, 17));
    }

    public void Face(Direction direction)
    {
        var (form, way, angle, mirror) = Facing[(int)direction];
        Object.LocalPosition = way * Project.slot_offset / 2;
        Object.GetBelow<SpriteHelper>()!.SetForm("vacuum_cleaner_*" + form);
        front.LocalPosition = Art.Units(way.X, way.Y) * Window * Art.Piece;
        (front.LocalRotation, front.LocalScale) = (angle, new(mirror, 1));
    }

    /// <summary>How full it is, 0 to 1.</summary>
    public void Fill(float share) => wanted = share;

    protected override void Update()
    {
        if (shown == wanted) return;
        shown = Math.Min(wanted, shown + Speed * App.Time.Delta);
        Cut();
    }

    void Cut()
    {
        var half = Art.Units(Width, Height) / 2;
        window.Inset = new(.5f - half.X, .5f - half.Y, .5f + half.X - 2 * half.X * shown, .5f - half.Y);
    }

    /// <summary>Takes a chip that is on its way into one above everything else.</summary>
    public static void Lift(ISlotContent chip)
    {
        foreach (var part in chip.View?.GetAllBelow<SpriteRenderer>() ?? []) (part.SortingLayer, part.Order) = (Art.Above, 18);
    }

    /// <summary>First it springs up, then the mouth swallows it.</summary>
    public static void Shrink(ISlotContent chip, float t)
    {
        if (chip.View is { } view) view.LocalScale = new(t < .3f ? 1 + t / 2 : 1.15f - .8f * (t - .3f) / .7f);
    }
}

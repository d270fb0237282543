using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>An arrow that nods beside a thing and follows it.</summary>
sealed class PointingArrow : Component
{
    const float Size = 170, Nod = 20, Seconds = .5f;

    // The part of the room in which an arrow has space at any side, in world units.
    const float Wide = 4, High = 2.5f;

    SceneObject target = null!;
    DialogueArrow direction;
    Image image = null!;

    public static PointingArrow Create(SceneObject layer, SceneObject target, DialogueDataRow row)
    {
        var direction = Direction(row);
        var arrow = new SceneObject("Arrow") { Rect = new UiRect(Size, Size), LocalScale = row.ArrowSize };
        layer.AddChild(arrow);
        var image = arrow.Add<Image>(i => i.KeepAspect = true);
        return arrow.Add<PointingArrow>(a => (a.target, a.direction, a.image) = (target, direction, image));
    }

    static DialogueArrow Direction(DialogueDataRow row)
    {
        if (!Enum.TryParse<DialogueArrow>(row.ArrowDirection, ignoreCase: true, out var direction) && row.ArrowDirection.Length > 0)
            GameApp.Current.Log.Once($"There is no arrow direction '{row.ArrowDirection}'");
        return direction;
    }

    /// <summary>Whether an arrow from above would be seen as a whole.</summary>
    public static bool HasRoom(SceneObject layer, SceneObject target, DialogueDataRow row)
        => Direction(row) != DialogueArrow.DOWN || target.BoxOn(layer) is { Max.Y: var top } && top + Size + Nod < layer.Rect!.Max.Y;

    protected override void Created() => Update();

    protected override void Update()
    {
        image.IsEnabled = target.ActiveInTree && !target.IsDying;
        if (!image.IsEnabled || target.BoxOn(Object.Parent!) is not var (min, max)) return;
        var middle = (min + max) / 2;
        var points = direction == DialogueArrow.AUTO ? Auto(middle / ScreenSpace.UnitsPerWorldUnit) : direction;
        var away = points switch
        {
            DialogueArrow.LEFT => Vector2.UnitX,
            DialogueArrow.RIGHT => -Vector2.UnitX,
            DialogueArrow.UP => -Vector2.UnitY,
            _ => Vector2.UnitY,
        };
        image.SpriteName = "arrow_point_" + points.ToString().ToLowerInvariant();
        // Up and down, faster in the middle; it goes on while the game is paused.
        var nod = Nod * (1 - MathF.Cos((float)(App.Time.RealNow % (2 * Seconds) / Seconds) * MathF.PI)) / 2;
        Object.LocalPosition = middle + away * ((max - min) / 2 + new Vector2(Size / 2 * Object.LocalScale.X + nod));
    }

    /// <summary>At the side of the thing that has more room.</summary>
    static DialogueArrow Auto(Vector2 at) => at switch
    {
        { X: < -Wide } => DialogueArrow.LEFT,
        { X: > Wide } => DialogueArrow.RIGHT,
        { Y: < -High } => DialogueArrow.DOWN,
        { Y: > High } => DialogueArrow.UP,
        { X: < 0 } => DialogueArrow.LEFT,
        _ => DialogueArrow.RIGHT,
    };
}

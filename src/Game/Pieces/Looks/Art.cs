using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>
/// Measures of the drawings, and the frame that the pictures of all pieces share. Effects are drawn for cells of 104 units, pieces for 100.
/// <code>View / Nudge (blows push it) / Body (clips move it, in units of the drawings) / pictures</code>
/// </summary>
static class Art
{
    public const float Cell = 104, Piece = Cell / 100;

    /// <summary>Size of the drawings on a board that the camera hasn't come closer to.</summary>
    public const float Scale = Project.slot_offset * ScreenSpace.UnitsPerWorldUnit / Cell;

    public const string Nudge = "Nudge", Body = Nudge + "/Body";

    /// <summary>Sorting layers of the pieces and of what flies and bursts over them.</summary>
    public const string Layer = "Chips", Above = "SlotFront";

    /// <summary>From units of the drawings to the space of their parent.</summary>
    public static Vector2 Units(float x, float y) => new Vector2(x, y) / ScreenSpace.UnitsPerWorldUnit;

    /// <summary>The look of an effect that brings its own parts: a place for them, in units of the drawings.</summary>
    public static void ForEffects(SceneObject view) => view.LocalScale = new(Scale);

    public static SceneObject AddBody(this SceneObject view)
    {
        var body = view.AddChild(Nudge).AddChild("Body");
        body.LocalScale = new(Scale);
        return body;
    }

    /// <summary>The body of a piece over two by two cells, with its middle where they meet.</summary>
    public static SceneObject AddSquareBody(this SceneObject view)
    {
        var body = view.AddBody();
        body.LocalPosition = new Vector2(1, -1) * Project.slot_offset / 2;
        return body;
    }

    /// <summary>A picture with the drawings that <see cref="SpriteHelper"/> knows, so many places above the lowest one of its cell.</summary>
    public static SceneObject AddPicture(this SceneObject parent, int above, params string[] drawings)
    {
        var picture = parent.AddChild("Picture");
        picture.LocalScale = new(Piece);
        picture.Add<SpriteRenderer>(r => r.SortingLayer = Layer);
        picture.Add(new SpriteHelper(above, drawings));
        return picture;
    }

    /// <summary>A picture that clips find by its name, so many units beside the middle.</summary>
    public static SceneObject AddPart(this SceneObject parent, string name, int above, string drawing, float x = 0, float y = 0)
    {
        var part = parent.AddPicture(above, drawing);
        (part.Name, part.LocalPosition) = (name, Units(x, y) * Piece);
        return part;
    }

    /// <summary>Light behind a bomb, one place lower in the order. The board shows it while a neighbour would mix.</summary>
    public static void AddGlow(this SceneObject view, string sprite)
    {
        var glow = view.AddChild("Glow");
        glow.Active = false;
        glow.LocalScale = new(Scale);
        glow.AddPicture(0, sprite).Add(new ClipPlayer(Pulse) { DefaultClip = "Idle" });
    }

    static readonly Clip Pulse = new Clip("Idle").Scale((0, 1), (450, 1.08f, Ease.InOutSine), (900, 1, Ease.InOutSine)).Fade((0, .65f), (450, 1, Ease.InOutSine), (900, .65f, Ease.InOutSine)).Loop();
}

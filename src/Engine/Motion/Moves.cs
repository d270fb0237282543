using System.Numerics;

namespace Parlour.Engine;

/// <summary>How a turn reaches its angle.</summary>
public enum Turn
{
    /// <summary>The shorter way round.</summary>
    Shortest,
    /// <summary>From the present number of degrees to the given one, through full turns if there are any between.</summary>
    Straight,
}

/// <summary>
/// The usual movements, short to write: <c>chip.MoveTo(place, .3f).WithEase(Ease.OutBack)</c>. They start from where the object is when
/// their delay is over. Movements of different things run side by side; of the same thing the latest counts.
/// </summary>
public static class Moves
{
    /// <summary>To a place in the object's tree: world units, or canvas units from the middle of the screen.</summary>
    public static Tween MoveTo(this SceneObject o, Vector2 place, float seconds) => o.To(Channel.Place, Channel.V(place), seconds);
    public static Tween MoveXTo(this SceneObject o, float x, float seconds) => o.To(Channel.Place, new(x), seconds, Lanes.X);
    public static Tween MoveYTo(this SceneObject o, float y, float seconds) => o.To(Channel.Place, new(y), seconds, Lanes.Y);

    /// <summary>To a place seen from the parent.</summary>
    public static Tween MoveLocalTo(this SceneObject o, Vector2 place, float seconds) => o.To(Channel.LocalPlace, Channel.V(place), seconds);
    public static Tween MoveLocalYTo(this SceneObject o, float y, float seconds) => o.To(Channel.LocalPlace, new(y), seconds, Lanes.Y);

    /// <summary>To a place seen from the rectangle's anchors.</summary>
    public static Tween MoveAnchoredTo(this SceneObject o, Vector2 place, float seconds) => o.To(Channel.AnchoredPlace, Channel.V(place), seconds);
    public static Tween MoveAnchoredXTo(this SceneObject o, float x, float seconds) => o.To(Channel.AnchoredPlace, new(x), seconds, Lanes.X);
    public static Tween MoveAnchoredYTo(this SceneObject o, float y, float seconds) => o.To(Channel.AnchoredPlace, new(y), seconds, Lanes.Y);

    /// <summary>By a distance in the parent's space.</summary>
    public static Tween MoveBy(this SceneObject o, Vector2 distance, float seconds)
        => o.Tweens().Move(o, OwnPlace(o), Lanes.All, seconds, from => Line(from, from + Channel.V(distance)));

    /// <summary>Evenly along a smooth curve from where the object is through all points, in the space of <see cref="MoveTo"/>.</summary>
    public static Tween MoveAlong(this SceneObject o, IReadOnlyList<Vector2> points, float seconds)
        => o.Tweens().Move(o, Channel.Place, Lanes.All, seconds, from =>
        {
            var path = new CurvedPath([new(from.X, from.Y), .. points]);
            return t => Channel.V(path.At(t));
        });

    public static Tween ScaleTo(this SceneObject o, float scale, float seconds) => o.ScaleTo(new Vector2(scale), seconds);
    public static Tween ScaleTo(this SceneObject o, Vector2 scale, float seconds) => o.To(Channel.Scale, Channel.V(scale), seconds);
    public static Tween ScaleXTo(this SceneObject o, float x, float seconds) => o.To(Channel.Scale, new(x), seconds, Lanes.X);
    public static Tween ScaleYTo(this SceneObject o, float y, float seconds) => o.To(Channel.Scale, new(y), seconds, Lanes.Y);

    /// <summary>Degrees, anticlockwise.</summary>
    public static Tween RotateTo(this SceneObject o, float degrees, float seconds, Turn turn = Turn.Shortest)
        => o.Tweens().Move(o, Channel.Rotation, Lanes.All, seconds, from =>
        {
            if (turn == Turn.Shortest) from.X = degrees - MathF.IEEERemainder(degrees - from.X, 360);
            return Line(from, new(degrees, 0, 0, 0));
        });

    /// <summary>Turns on by so many degrees, full turns included.</summary>
    public static Tween RotateBy(this SceneObject o, float degrees, float seconds)
        => o.Tweens().Move(o, Channel.Rotation, Lanes.All, seconds, from => Line(from, from + new Vector4(degrees, 0, 0, 0)));

    /// <summary>Width of an interface object.</summary>
    public static Tween WidthTo(this SceneObject o, float width, float seconds) => o.To(Channel.Size, new(width), seconds, Lanes.X);
    public static Tween HeightTo(this SceneObject o, float height, float seconds) => o.To(Channel.Size, new(height), seconds, Lanes.Y);

    /// <summary>Opacity of the object with all below it.</summary>
    public static Tween FadeTo(this SceneObject o, float opacity, float seconds) => o.To(Channel.Opacity, new(opacity), seconds, Lanes.X);

    /// <summary>Opacity of one picture or text.</summary>
    public static Tween FadeTo(this Drawable d, float alpha, float seconds)
        => d.Object.Tweens().Move(d, Channel.Color, Lanes.W, seconds, from => Line(from, new(alpha)));

    public static Tween ColorTo(this Drawable d, Color color, float seconds)
        => d.Object.Tweens().Move(d, Channel.Color, Lanes.All, seconds, from => Line(from, Channel.V(color)));

    /// <summary>Counts from one number to another and calls <paramref name="step"/> at each new one, the first and the last included.</summary>
    public static Tween Count(this SceneObject o, int from, int to, float seconds, Action<int> step)
    {
        int? shown = null;
        return o.Tweens().Run(o, seconds, t =>
        {
            var now = t == 1 ? to : (int)Math.Round(from + ((double)to - from) * t);
            if (now == shown) return;
            shown = now;
            step(now);
        });
    }

    /// <summary>Changes a number that has no movement of its own, such as a bar's fill.</summary>
    public static Tween Change(this SceneObject o, float from, float to, float seconds, Action<float> set)
        => o.Tweens().Run(o, seconds, t => set(t == 1 ? to : from + (to - from) * t));

    /// <summary>
    /// Swings the size around its rest and ends exactly there. <paramref name="vibrato"/> is the number of swings a second, each one way
    /// out or back; <paramref name="elasticity"/> how far it goes to the other side, 0 to 1.
    /// </summary>
    public static Tween PunchScale(this SceneObject o, Vector2 by, float seconds, int vibrato = 10, float elasticity = 1)
        => o.Punch(Channel.Scale, Channel.V(by), seconds, vibrato, elasticity);

    /// <inheritdoc cref="PunchScale(SceneObject, Vector2, float, int, float)"/>
    public static Tween PunchScale(this SceneObject o, float by, float seconds, int vibrato = 10, float elasticity = 1)
        => o.PunchScale(new Vector2(by), seconds, vibrato, elasticity);

    /// <summary>Swings the rotation; see <see cref="PunchScale(SceneObject, Vector2, float, int, float)"/>.</summary>
    public static Tween PunchRotation(this SceneObject o, float degrees, float seconds, int vibrato = 10, float elasticity = 1)
        => o.Punch(Channel.Rotation, new(degrees, 0, 0, 0), seconds, vibrato, elasticity);

    /// <summary>Swings the place; see <see cref="PunchScale(SceneObject, Vector2, float, int, float)"/>.</summary>
    public static Tween PunchPosition(this SceneObject o, Vector2 by, float seconds, int vibrato = 10, float elasticity = 1)
        => o.Punch(OwnPlace(o), Channel.V(by), seconds, vibrato, elasticity);

    /// <summary>Shakes the place in changing directions, ever more gently, and ends exactly where it was.</summary>
    public static Tween Shake(this SceneObject o, float distance, float seconds, int vibrato = 20)
    {
        var random = (o.App ?? GameApp.Current).Random;
        var start = random.NextSingle() * MathF.Tau;
        var turns = Math.Max(1, vibrato * seconds / 2);
        // Two frequencies that don't fit into each other never draw the same loop twice.
        return o.Tweens().Swing(o, OwnPlace(o), seconds, t => distance * (1 - t) * new Vector4(
            MathF.Sin(t * turns * MathF.Tau + start), MathF.Sin(t * turns * MathF.Tau * 1.31f + start * 2), 0, 0));
    }

    static Tween Punch(this SceneObject o, Channel channel, Vector4 by, float seconds, int vibrato, float elasticity)
    {
        var swings = Math.Max(1, (int)(vibrato * seconds) - 1);
        return o.Tweens().Swing(o, channel, seconds, t =>
        {
            var swing = Math.Clamp((int)(t * swings), 0, swings - 1);
            return by * (MathF.Sin(t * swings * MathF.PI) * (1 - swing / (float)swings) * (swing % 2 == 1 ? elasticity : 1));
        });
    }

    // A rectangle's place goes through its anchors, which costs the last digits.
    static Channel OwnPlace(SceneObject o) => o.Rect == null ? Channel.LocalPlace : Channel.AnchoredPlace;

    static Tween To(this SceneObject o, Channel channel, Vector4 to, float seconds, Lanes lanes = Lanes.All)
        => o.Tweens().Move(o, channel, lanes, seconds, from => Line(from, to));

    static Func<float, Vector4> Line(Vector4 from, Vector4 to) => t => t == 1 ? to : from + (to - from) * t;

    static Tweens Tweens(this SceneObject o) => (o.App ?? GameApp.Current).Tweens;
}

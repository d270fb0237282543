using System.Numerics;

namespace Parlour.Engine;

/// <summary>
/// Moves content that is larger than its object's rectangle: by dragging, with the wheel, or by code. Movement goes on after a throw and
/// gives way at the ends. The object needs a <see cref="ClipArea"/> to hide the rest, and something that catches the pointer.
/// </summary>
public sealed partial class ScrollArea : Component, IDraggable, IWheelable
{
    /// <summary>Units that a notch of the wheel moves.</summary>
    const float Notch = 110;

    Vector2 offset, velocity, seen, grip, travelFrom, travelTo;
    Tween? travel;
    bool dragging;

    /// <summary>What moves; seen from this rectangle's upper left corner.</summary>
    public SceneObject? Content { get; set; }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Share of its speed that a thrown list keeps after a second; 0 stops it at once.</summary>
    public float Deceleration { get; set; } = .135f;

    /// <summary>Way of the content for the way of the pointer; at 0 it can't be dragged, and buttons in it feel no drag.</summary>
    public float DragSensitivity { get; set; } = 1;

    /// <summary>Whenever the content moved, by whatever cause.</summary>
    public Signal Moved { get; } = new();
    public Signal DragDone { get; } = new();

    public bool IsDragged => dragging;

    /// <summary>Units per second, right and down along the content.</summary>
    public Vector2 Velocity { get => velocity; set => velocity = value; }

    /// <summary>How far the view has gone along the content, right and down; 0 at its start.</summary>
    public Vector2 Offset
    {
        get => offset;
        set
        {
            if (offset == value) return;
            offset = value;
            Place();
            Moved.Raise();
        }
    }

    /// <summary>The farthest offset.</summary>
    public Vector2 Range => Content?.Rect is { } c && Object.Rect is { } r ? Vector2.Max(default, c.Size - r.Size) : default;

    /// <summary>0 at the start, 1 at the end of the way.</summary>
    public Vector2 Normalized
    {
        get => new(Share(offset.X, Range.X), Share(offset.Y, Range.Y));
        set { Stop(); Offset = value * Range; }
    }

    static float Share(float way, float range) => range > 0 ? way / range : 0;

    /// <summary>Goes to an offset in some time.</summary>
    public Tween ScrollTo(Vector2 target, float seconds)
    {
        Stop();
        (travelFrom, travelTo) = (offset, target);
        return travel = App.Tweens.Run(this, seconds, t => Offset = Vector2.Lerp(travelFrom, Vector2.Clamp(travelTo, default, Range), t)).WithEase(Ease.OutCubic).InRealTime();
    }

    /// <summary>After content before the view grew: what is seen and every movement stay as they are.</summary>
    internal void Shift(Vector2 by)
    {
        (seen, travelFrom, travelTo) = (seen + by, travelFrom + by, travelTo + by);
        Offset += by;
    }

    /// <summary>Ends any movement where it is.</summary>
    public void Stop()
    {
        travel?.Stop();
        travel = null;
        velocity = default;
    }

    public bool DragStarted(PointerPress press)
    {
        var way = Vector2.Abs(press.Point - press.Start);
        var along = way.X > way.Y ? Horizontal && Range.X > 0 : Vertical && Range.Y > 0;
        if (!along || DragSensitivity == 0) return false;
        Stop();
        dragging = true;
        (seen, grip) = (offset, press.Point);
        return true;
    }

    public void Dragged(PointerPress press)
    {
        var way = (press.Point - grip) / App.Screen.Scale * DragSensitivity;
        grip = press.Point;
        Vector2 range = Range, now = offset;
        if (Horizontal) now.X -= Resist(way.X, offset.X, range.X);
        if (Vertical) now.Y -= Resist(way.Y, offset.Y, range.Y);
        Offset = now;
    }

    /// <summary>Beyond an end the content follows the pointer less and less.</summary>
    static float Resist(float way, float at, float range)
    {
        var beyond = MathF.Max(-at, at - range);
        return beyond <= 0 ? way : way / (1 + beyond / 60);
    }

    public void DragEnded(PointerPress press)
    {
        dragging = false;
        // A pointer that rested before it was lifted throws nothing.
        if (velocity.Length() < 60) velocity = default;
        DragDone.Raise();
    }

    public bool Wheeled(Vector2 notches)
    {
        var range = Range;
        var isSideways = MathF.Abs(notches.X) > MathF.Abs(notches.Y);
        // What runs sideways follows the upright wheel, too.
        if (Vertical ? isSideways || range.Y <= 0 : range.X <= 0) return false;
        var way = new Vector2(Vertical ? 0 : 1, Vertical ? 1 : 0) * (isSideways ? notches.X : -notches.Y) * Notch;
        // Quick turns add up.
        ScrollTo(Vector2.Clamp((travel is { IsDone: false, Id: "wheel" } ? travelTo : offset) + way, default, range), .2f).WithId("wheel");
        return true;
    }
}

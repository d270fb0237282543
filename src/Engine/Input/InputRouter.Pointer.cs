using System.Numerics;

namespace Parlour.Engine;

// What one press, its way and its end mean to the things under the pointer.
public sealed partial class InputRouter
{
    /// <summary>Interface units that the pointer may wander before a press becomes a drag.</summary>
    const float DragDistance = 12;

    /// <summary>Pixels that an unsteady hand may wander and still press; in a large window as many units.</summary>
    const float Unsteady = 25;

    /// <summary>Pixels around a click within which the next one may be the second of a double click; in a large window as many units.</summary>
    const float Beside = 30;

    /// <summary>Seconds from the end of a click, however long it was held, in which the next press belongs to it.</summary>
    const double Lifted = .3;

    readonly List<IHoverable> hovered = [];
    (IPressable? On, Vector2 Point, double Until) clicked;
    IPressable? pressed;
    IDraggable? dragged;
    bool hoverStale;

    void Down(Vector2 pixels)
    {
        if (Press != null) Cancel();
        Pointer = pixels;
        PressBegan = true;
        var hit = Hit(pixels);
        Press = new PointerPress { Start = pixels, Point = pixels, Object = hit, Since = app.Time.RealNow, MayBeSecond = IsSoonAndNear(pixels) };
        if (Focus is Component f && (hit == null || !hit.IsUnder(f.Object))) Focus = null;
        AnyPress.Raise(Press);
        pressed = hit != null && InputGroup.Answers(hit) && !IsMeantForAnother(hit, pixels) ? hit.GetAbove<IPressable>() : null;
        Press.MayWander = pressed is not (null or IDraggable);
        pressed?.Pressed(Press);
    }

    /// <summary>
    /// The second of a double click is meant for what the first one was, not for what has come there since. Among things that can be dragged,
    /// such as the slots of a board, one may be as quick as one likes.
    /// </summary>
    public bool IsMeantForAnother(SceneObject hit, Vector2 pixels)
        => IsSoonAndNear(pixels) && hit.GetAbove<IPressable>() is { } now && !(clicked.On is IDraggable && now is IDraggable)
            && (!ReferenceEquals(clicked.On, now) || now is Button b && b.Since >= ReleasedAt);

    bool IsSoonAndNear(Vector2 pixels)
        => clicked.On != null && app.Time.RealNow < clicked.Until && Vector2.Distance(clicked.Point, pixels) < Beside * MathF.Max(1, app.Screen.Scale);

    void Move(Vector2 pixels)
    {
        hoverStale = true;
        if (Press is { } p)
        {
            p.Point = pixels;
            if (!p.IsDrag && Vector2.Distance(p.Start, pixels) > Leeway(p)) StartDrag(p);
            else if (dragged is Component { IsOn: true }) dragged.Dragged(p);
        }
        Pointer = pixels;
    }

    float Leeway(PointerPress p) => p.FollowsAtOnce ? 0 : p.MayWander ? Unsteady * MathF.Max(1, app.Screen.Scale) : DragDistance * app.Screen.Scale;

    void StartDrag(PointerPress p)
    {
        p.IsDrag = true;
        for (var o = p.Object; o != null; o = o.Parent)
        {
            // The object may have been hidden or removed since the press, even with its whole scene.
            if (o.Get<IDraggable>() is not { } d || d is Component { IsOn: false } || d is IPressable && !ReferenceEquals(pressed, d) || !d.DragStarted(p)) continue;
            if (!ReferenceEquals(pressed, d)) Release(p, false);
            dragged = d;
            d.Dragged(p);
            return;
        }
    }

    void Up(Vector2 pixels)
    {
        if (Press is not { } p) return;
        Move(pixels);
        PressEnded = true;
        ReleasedAt = app.Time.RealNow;
        clicked = (p.IsDrag ? null : pressed, pixels, Math.Max(p.Since + Button.DoubleClick, ReleasedAt + Lifted));
        var end = dragged;
        dragged = null;
        if (end is Component { IsAlive: true }) end.DragEnded(p);
        Release(p, IsOnPressed(p));
        Press = null;
    }

    /// <summary>
    /// A pointer that hardly moves still means what it went down on, though that has shrunk under it or slid on with its window; unless
    /// something has come to lie in front.
    /// </summary>
    bool IsOnPressed(PointerPress p)
    {
        if (pressed is not Component { IsOn: true }) return false;
        var items = app.DrawOrder.Collect();
        var (at, held) = p.IsDrag ? (p.Point, null) : (p.Start, pressed);
        var hit = Find(items, at, true, held) ?? Find(items, at, false, held);
        return hit != null && ReferenceEquals(hit.Object.GetAbove<IPressable>(), pressed);
    }

    void Release(PointerPress p, bool click)
    {
        var was = pressed;
        pressed = null;
        if (was is Component { IsAlive: true }) was.Released(p, click);
    }

    void Cancel()
    {
        if (Press is not { } p) return;
        p.IsLost = true;
        var end = dragged;
        dragged = null;
        if (end is Component { IsAlive: true }) end.DragEnded(p);
        Release(p, false);
        PressEnded = true;
        Press = null;
    }

    void Hover()
    {
        hoverStale = false;
        var hit = Hit(Pointer);
        for (var i = hovered.Count - 1; i >= 0; i--)
        {
            var h = hovered[i];
            if (h is Component { IsOn: true } c && hit != null && hit.IsUnder(c.Object)) continue;
            hovered.RemoveAt(i);
            if (h is Component { IsAlive: true }) h.Hovered(false);
        }
        for (var o = hit; o != null; o = o.Parent)
            if (o.Get<IHoverable>() is { } h && !hovered.Contains(h))
            {
                hovered.Add(h);
                h.Hovered(true);
            }
    }

    void Wheel(Vector2 notches)
    {
        for (var o = Hit(Pointer); o != null; o = o.Parent)
            if (o.Get<IWheelable>() is { } w && w.Wheeled(notches)) return;
    }
}

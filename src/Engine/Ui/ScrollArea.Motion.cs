/*
 * Keeps scrolled content moving between pointer events and runs the bar that shows its place.
 * Update measures the speed of a drag, leaves the offset to a running tween, or lets a throw glide
 * on and pulls it back from beyond an end. Gliding sets Offset, which calls Place and raises
 * Moved. The bar follows by reading Offset and Range in LateUpdate, and a press or drag on it
 * writes Normalized.
 */
using System.Numerics;

namespace Parlour.Engine;

public sealed partial class ScrollArea
{
    protected override void Enabled()
    {
        App.Input.AnyPress.Add(Catch);
        if (Content?.Rect is { } c)
        {
            // Content grows away from the start of the view.
            var size = c.Size;
            (c.Anchor, c.Pivot, c.Size) = (new(0, 1), new(0, 1), size);
        }
        Place();
    }

    protected override void Disabled()
    {
        App.Input.AnyPress.Remove(Catch);
        // Otherwise Update would stay in its drag branch once enabled again.
        dragging = false;
        Stop();
    }

    /// <summary>A touch holds content that still moves.</summary>
    void Catch(PointerPress press)
    {
        if (!press.MayBeSecond && press.Object?.IsUnder(Object) == true) Stop();
    }

    protected override void Update()
    {
        var seconds = App.Time.RealDelta;
        if (seconds <= 0) return;
        if (dragging)
        {
            // Blends towards the latest speed, so one uneven frame doesn't decide the throw; at
            // 1/60 s the new value weighs 0.2.
            velocity = Vector2.Lerp(velocity, (offset - seen) / seconds, MathF.Min(1, seconds * 12));
            seen = offset;
            return;
        }
        if (travel is { IsDone: false }) return;
        var range = Range;
        var now = new Vector2(Glide(offset.X, ref velocity.X, range.X, seconds), Glide(offset.Y, ref velocity.Y, range.Y, seconds));
        if (now != offset) Offset = now;
    }

    float Glide(float at, ref float speed, float range, float seconds)
    {
        var end = Math.Clamp(at, 0, range);
        if (at != end)
        {
            // Back to the end, the faster the farther away.
            speed *= MathF.Pow(.0001f, seconds);
            // At rest 100 units before the start, 1/60 s leads from -100 to about -79. The snap
            // below .3 units ends the approach.
            var back = at + speed * seconds + (end - at) * (1 - MathF.Exp(-14 * seconds));
            return MathF.Abs(back - end) < .3f ? end : back;
        }
        if (speed == 0) return at;
        speed *= MathF.Pow(Deceleration, seconds);
        // Decay alone would creep on and keep raising Moved.
        if (MathF.Abs(speed) < 8) speed = 0;
        return at + speed * seconds;
    }

    void Place()
    {
        if (Content?.Rect == null || Object.Rect is not { } r) return;
        // Offset counts downwards while y points up, so a larger offset lifts the content.
        Content.LocalPosition = new Vector2(r.Min.X - offset.X, r.Max.Y + offset.Y);
    }
}

/// <summary>Shows how far a scroll area has gone, and moves it when its thumb is dragged. It hides where there is nothing to scroll.</summary>
public sealed class ScrollBar : Component, IPressable, IDraggable
{
    ScrollArea? area;
    Vector2 state;

    /// <summary>
    /// Range is never negative, so -1 matches no real state and makes LateUpdate lay out afresh.
    /// </summary>
    public ScrollArea? Area { get => area; set { area = value; state = new(-1); } }

    /// <summary>The part that shows the view; its length follows the content.</summary>
    public SceneObject? Thumb { get; set; }
    public float Inset { get; set; } = 4;
    public float ShortestThumb { get; set; } = 60;

    protected override void LateUpdate()
    {
        if (area is not { IsAlive: true } || Thumb?.Rect is not { } thumb || Object.Rect is not { } track) return;
        var now = new Vector2(area.Offset.Y, area.Range.Y);
        if (now == state) return;
        state = now;
        Object.Opacity = now.Y > 0 ? 1 : 0;
        if (now.Y <= 0 || area.Object.Rect is not { } view) return;
        var length = track.Height - 2 * Inset;
        // Length 592, view 500 and range 500 give 296. The inner Min keeps the lower bound from
        // passing the upper, where Clamp would throw.
        thumb.Height = Math.Clamp(length * view.Height / (view.Height + now.Y), Math.Min(ShortestThumb, length), length);
        var way = (length - thumb.Height) * Math.Clamp(now.X / now.Y, 0, 1);
        Thumb.LocalPosition = new(Thumb.LocalPosition.X, track.Max.Y - Inset - way - (1 - thumb.Pivot.Y) * thumb.Height);
    }

    void Follow(PointerPress press)
    {
        if (area == null || Thumb?.Rect is not { } thumb || Object.Rect is not { } track) return;
        var length = track.Height - 2 * Inset - thumb.Height;
        var way = track.Max.Y - Inset - thumb.Height / 2 - Object.FromScreen(press.Point).Y;
        // Setting Normalized also stops a throw or tween; LateUpdate then brings the thumb's
        // middle to the pointer.
        if (length > 0) area.Normalized = new(area.Normalized.X, Math.Clamp(way / length, 0, 1));
    }

    public void Pressed(PointerPress press) => Follow(press);
    public void Released(PointerPress press, bool click) { }
    public bool DragStarted(PointerPress press) => true;
    public void Dragged(PointerPress press) => Follow(press);
    public void DragEnded(PointerPress press) { }
}

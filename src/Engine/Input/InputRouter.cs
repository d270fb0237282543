using System.Numerics;

namespace Parlour.Engine;

/// <summary>
/// Brings pointer, keys and text to whom they belong: the interface first, then the world, topmost first. The host (or a test) reports
/// what happens; it is delivered at the start of the next frame.
/// </summary>
public sealed partial class InputRouter
{
    readonly GameApp app;
    readonly Queue<Action> events = new();
    readonly HashSet<Key> down = [], held = [];
    ITypable? focus;

    internal InputRouter(GameApp app) => this.app = app;

    /// <summary>Pixels from the upper left.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>The press that goes on now, or null.</summary>
    public PointerPress? Press { get; private set; }

    /// <summary>True in the frame in which the pointer went down.</summary>
    public bool PressBegan { get; private set; }

    /// <summary>True in the frame in which the pointer came up.</summary>
    public bool PressEnded { get; private set; }

    /// <summary>Real time at which the pointer came up last.</summary>
    public double ReleasedAt { get; private set; } = double.NegativeInfinity;

    /// <summary>While set, the pointer reaches only what <see cref="Passes"/> lets through. It is a filter at the moment of the hit, so nothing has to be put back.</summary>
    public bool IsBlocked { get; set; }

    /// <summary>What can be hit although input is blocked; objects below it can, too.</summary>
    public Func<SceneObject, bool> Passes { get; set; } = o => o.Layer == "Unblockable";

    /// <summary>Escape, once a press, unless a text field used it.</summary>
    public BackHandlers BackHandlers { get; } = new();

    /// <summary>Each press anywhere, with the object hit or null; before the object gets it.</summary>
    public Signal<PointerPress> AnyPress { get; } = new();

    /// <summary>True in the frame in which the key went down.</summary>
    public bool WentDown(Key key) => down.Contains(key);

    /// <summary>The component that takes typed text, or null.</summary>
    public ITypable? Focus
    {
        get => focus;
        set
        {
            if (focus == value) return;
            var before = focus;
            focus = value;
            before?.Focused(false);
            value?.Focused(true);
        }
    }

    // Called by the host, in any number between two frames.
    public void PointerMoved(Vector2 pixels) => events.Enqueue(() => Move(pixels));
    public void PointerDown(Vector2 pixels) => events.Enqueue(() => Down(pixels));
    public void PointerUp(Vector2 pixels) => events.Enqueue(() => Up(pixels));
    public void PointerLost() => events.Enqueue(Cancel);
    public void WheelTurned(float notches, float sideways = 0) => events.Enqueue(() => Wheel(new(sideways, notches)));
    public void KeyDown(Key key) => events.Enqueue(() => KeyWentDown(key));
    public void KeyUp(Key key) => events.Enqueue(() => held.Remove(key));
    public void TextTyped(string text) => events.Enqueue(() => (Focus is Component { IsOn: true } ? Focus : null)?.Typed(text));

    internal void Deliver()
    {
        PressBegan = PressEnded = false;
        down.Clear();
        if (Focus is Component { IsOn: false }) Focus = null;
        for (var n = events.Count; n > 0 && events.TryDequeue(out var e); n--)
        {
            try { e(); }
            catch (Exception x) { app.Log.Error("Input", x); }
            // A press and its release are never seen in the same frame: what is polled would miss one of them.
            if (PressBegan || PressEnded) break;
        }
        // Things move under a pointer that rests, too, but that needs no look in every frame.
        if (hoverStale || app.Time.Frame % 8 == 0 && hovered.Count > 0) Hover();
    }

    /// <summary>The topmost object at a point of the screen that the pointer can hit now.</summary>
    public SceneObject? Hit(Vector2 pixels, bool interfaceOnly = false) => HitDrawable(pixels, interfaceOnly)?.Object;

    /// <summary>The topmost thing at a point of the screen that the pointer can hit now.</summary>
    public Drawable? HitDrawable(Vector2 pixels, bool interfaceOnly = false)
    {
        var items = app.DrawOrder.Collect();
        return Find(items, pixels, true) ?? (interfaceOnly ? null : Find(items, pixels, false));
    }

    /// <summary>True if the pointer is over something that can be pressed.</summary>
    public bool IsOverButton => hovered.Exists(static h => h is IPressable and not Button { Usable: false });

    /// <param name="held">Counts as lying under the pointer wherever it is.</param>
    Drawable? Find(IReadOnlyList<DrawItem> items, Vector2 pixels, bool ui, IPressable? held = null)
    {
        for (var i = items.Count - 1; i >= 0; i--)
        {
            var item = items[i];
            if (item.IsInterface != ui || !item.Drawable.CatchesPointer) continue;
            if (item.Clip is { } clip && !clip.Contains(pixels)) continue;
            var isHeld = held != null && ReferenceEquals(item.Drawable.Object.GetAbove<IPressable>(), held);
            if (!isHeld && (!Matrix3x2.Invert(item.ToScreen, out var back) || !item.Drawable.Hits(Vector2.Transform(pixels, back)))) continue;
            if (IsBlocked && !CanPass(item.Drawable.Object) || !InputGroup.Catches(item.Drawable.Object)) continue;
            return item.Drawable;
        }
        return null;
    }

    bool CanPass(SceneObject hit)
    {
        for (var o = hit; o != null; o = o.Parent) if (Passes(o)) return true;
        return false;
    }

    void KeyWentDown(Key key)
    {
        if (!held.Add(key) && key == Key.Escape) return;   // a held key repeats; going back must not
        down.Add(key);
        if (Focus is Component { IsOn: true })
        {
            Focus.KeyPressed(key);
            return;
        }
        if (key == Key.Escape) BackHandlers.Press();
    }
}

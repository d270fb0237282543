using System.Numerics;

namespace Parlour.Engine;

public enum Key { None, Escape, Enter, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown, F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12, A, C, V, X }

/// <summary>One touch or press of the pointer, from going down to coming up.</summary>
public sealed class PointerPress
{
    /// <summary>Pixels from the upper left.</summary>
    public Vector2 Start { get; internal set; }
    public Vector2 Point { get; internal set; }

    /// <summary>True from the moment the pointer has left its first place; what was pressed is not clicked then, unless it can't be dragged.</summary>
    public bool IsDrag { get; internal set; }

    /// <summary>An unsteady hand may move it farther before it is a drag. So it is wherever the thing pressed can't be dragged itself.</summary>
    public bool MayWander { get; set; }

    /// <summary>It is a drag from the first pixel on, for what is only ever pressed to be moved.</summary>
    public bool FollowsAtOnce { get; set; }

    /// <summary>Real time at which the pointer went down.</summary>
    internal double Since { get; init; }

    /// <summary>It may be the second of a double click, so it isn't meant to end what the first one began.</summary>
    public bool MayBeSecond { get; internal set; }

    /// <summary>It ended without the pointer coming up: the window has lost it, or another press began.</summary>
    public bool IsLost { get; internal set; }

    /// <summary>The object that was hit.</summary>
    public SceneObject? Object { get; internal set; }
}

/// <summary>A component that answers to presses on its object or on anything below it.</summary>
public interface IPressable
{
    void Pressed(PointerPress press);

    /// <summary>The pointer came up; <paramref name="click"/> if it did so over the same thing and without a drag.</summary>
    void Released(PointerPress press, bool click);
}

/// <summary>A component that follows the pointer when it is dragged. Dragging takes the press away from buttons inside.</summary>
public interface IDraggable
{
    /// <summary>False lets the drag go on to the next one outside, for example across the direction of scrolling.</summary>
    bool DragStarted(PointerPress press);
    void Dragged(PointerPress press);
    void DragEnded(PointerPress press);
}

/// <summary>A component that shows when the pointer is over it.</summary>
public interface IHoverable
{
    void Hovered(bool over);
}

/// <summary>A component that turns with the wheel; false lets it go on to the next one outside.</summary>
public interface IWheelable
{
    /// <param name="notches">To the right, and away from the player.</param>
    bool Wheeled(Vector2 notches);
}

/// <summary>A component that takes typed text and keys while it has the focus.</summary>
public interface ITypable
{
    void Typed(string text);
    void KeyPressed(Key key);
    void Focused(bool focused);
}

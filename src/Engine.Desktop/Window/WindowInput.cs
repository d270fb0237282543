using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Parlour.Engine.Desktop;

/// <summary>
/// Hands every single event of the window to the game, in order. Asking once a frame where the pointer is and what is pressed would lose
/// quick clicks whenever a frame takes long.
/// </summary>
sealed unsafe class WindowInput : IDisposable
{
    const int Alt = 0x300, Shortcut = 0x0CC0;   // either Alt key; either Control or Command key

    static readonly Dictionary<int, Key> Keys = new()
    {
        [27] = Key.Escape, [13] = Key.Enter, [9] = Key.Tab, [32] = Key.Space, [8] = Key.Backspace, [127] = Key.Delete,
        ['a'] = Key.A, ['c'] = Key.C, ['v'] = Key.V, ['x'] = Key.X,
        [0x40000058] = Key.Enter, [0x40000050] = Key.Left, [0x4000004F] = Key.Right, [0x40000052] = Key.Up, [0x40000051] = Key.Down,
        [0x4000004A] = Key.Home, [0x4000004D] = Key.End, [0x4000004B] = Key.PageUp, [0x4000004E] = Key.PageDown,
        [0x4000003A] = Key.F1, [0x4000003B] = Key.F2, [0x4000003C] = Key.F3, [0x4000003D] = Key.F4, [0x4000003E] = Key.F5, [0x4000003F] = Key.F6,
        [0x40000040] = Key.F7, [0x40000041] = Key.F8, [0x40000042] = Key.F9, [0x40000043] = Key.F10, [0x40000044] = Key.F11, [0x40000045] = Key.F12,
    };

    readonly InputRouter game;
    readonly GCHandle self;

    public WindowInput(InputRouter game)
    {
        this.game = game;
        self = GCHandle.Alloc(this);
        Sdl.AddEventWatch(&Watch, GCHandle.ToIntPtr(self));
        // Letters are asked for when a text field has the focus; until then an input method must not take the keys.
        Sdl.StopTextInput();
    }

    /// <summary>The player asked to change between the window and the whole screen.</summary>
    public event Action? FullScreenToggled;

    /// <summary>False while another program has the keyboard or the window doesn't show.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>False while the window is minimised or hidden.</summary>
    public bool IsVisible { get; private set; } = true;

    /// <summary>The system may have wiped the window.</summary>
    public bool NeedsRedraw { get; set; } = true;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Watch(nint data, Sdl.Event* e)
    {
        ((WindowInput)GCHandle.FromIntPtr(data).Target!).Handle(*e);
        return 0;
    }

    void Handle(in Sdl.Event e)
    {
        switch (e.Kind)
        {
            case Sdl.EventKind.PointerMoved: game.PointerMoved(new(e.X, e.Y)); break;
            case Sdl.EventKind.PointerDown when e.Button == 1: game.PointerDown(new(e.X, e.Y)); break;
            case Sdl.EventKind.PointerUp when e.Button == 1: game.PointerUp(new(e.X, e.Y)); break;
            case Sdl.EventKind.Wheel: game.WheelTurned(e.WheelTurn, e.WheelSideways); break;
            case Sdl.EventKind.KeyDown: KeyDown(e); break;
            case Sdl.EventKind.KeyUp when Keys.TryGetValue(e.KeyCode, out var key): game.KeyUp(key); break;
            case Sdl.EventKind.Text:
                fixed (byte* text = e.Text) game.TextTyped(Marshal.PtrToStringUTF8((nint)text) ?? "");
                break;
            case Sdl.EventKind.Window: Change(e.WindowChange); break;
        }
    }

    void KeyDown(in Sdl.Event e)
    {
        if (!Keys.TryGetValue(e.KeyCode, out var key)) return;
        if (key == Key.F11 || key == Key.Enter && (e.KeyModifiers & Alt) != 0)
        {
            if (!e.IsKeyRepeat) FullScreenToggled?.Invoke();
        }
        // The letters among the keys stand for cutting, copying and pasting; typed ones come as text.
        else if (key < Key.A || (e.KeyModifiers & Shortcut) != 0) game.KeyDown(key);
    }

    void Change(Sdl.WindowChange change)
    {
        NeedsRedraw = true;
        switch (change)
        {
            case Sdl.WindowChange.Shown or Sdl.WindowChange.Restored: IsVisible = true; break;
            case Sdl.WindowChange.Hidden or Sdl.WindowChange.Minimized: IsVisible = false; break;
            case Sdl.WindowChange.FocusGained: HasFocus = IsVisible = true; break;
            case Sdl.WindowChange.FocusLost:
                HasFocus = false;
                game.PointerLost();
                foreach (var key in Keys.Values) game.KeyUp(key);
                break;
        }
    }

    /// <summary>Says where text is being written, so that an input method opens its window beside it.</summary>
    public static void EditText(Vector2? at)
    {
        if (at is not { } p)
        {
            Sdl.StopTextInput();
            return;
        }
        var box = new Sdl.Box { X = (int)p.X, Y = (int)p.Y, Width = 1, Height = 1 };
        Sdl.SetTextInputPlace(&box);
        Sdl.StartTextInput();
    }

    public void Dispose()
    {
        Sdl.RemoveEventWatch(&Watch, GCHandle.ToIntPtr(self));
        self.Free();
    }
}

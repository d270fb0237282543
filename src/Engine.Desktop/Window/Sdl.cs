using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Parlour.Engine.Desktop;

/// <summary>The few calls of the window library that its wrapper doesn't offer.</summary>
static unsafe partial class Sdl
{
    const string Library = "SDL2";

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, static (name, assembly, _)
        => name == Library ? NativeLibrary.Load(OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0", assembly, null) : 0);

    [LibraryImport(Library, EntryPoint = "SDL_AddEventWatch")]
    public static partial void AddEventWatch(delegate* unmanaged[Cdecl]<nint, Event*, int> watch, nint data);

    [LibraryImport(Library, EntryPoint = "SDL_DelEventWatch")]
    public static partial void RemoveEventWatch(delegate* unmanaged[Cdecl]<nint, Event*, int> watch, nint data);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowMinimumSize")]
    public static partial void SetMinimumSize(nint window, int width, int height);

    [LibraryImport(Library, EntryPoint = "SDL_FlashWindow")]
    private static partial int Flash(nint window, int how);

    /// <summary>Marks the window among the running programs until somebody goes there.</summary>
    public static void CallForAttention(nint window) => _ = Flash(window, 2);

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowWMInfo")]
    private static partial int GetSystemWindow(nint window, SystemWindow* answer);

    [LibraryImport("user32", EntryPoint = "SendMessageW")]
    private static partial nint SendMessage(nint window, uint message, nint which, nint value);

    /// <summary>
    /// On Windows the library shrinks the window's picture roughly. Without that one, the system takes those of the program's file, which has
    /// one for each size.
    /// </summary>
    public static void UseProgramIcon(nint window)
    {
        const uint setIcon = 0x80;
        var found = new SystemWindow { Version = 2 };
        if (!OperatingSystem.IsWindows() || GetSystemWindow(window, &found) == 0) return;
        for (var size = 0; size < 2; size++) _ = SendMessage(found.Handle, setIcon, size, 0);
    }

    [LibraryImport(Library, EntryPoint = "SDL_StartTextInput")]
    public static partial void StartTextInput();

    [LibraryImport(Library, EntryPoint = "SDL_StopTextInput")]
    public static partial void StopTextInput();

    [LibraryImport(Library, EntryPoint = "SDL_SetTextInputRect")]
    public static partial void SetTextInputPlace(Box* box);

    [LibraryImport(Library, EntryPoint = "SDL_GetCurrentVideoDriver", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetVideoDriver();

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowDisplayMode")]
    private static partial int GetDisplayMode(nint window, DisplayMode* mode);

    [LibraryImport(Library, EntryPoint = "SDL_GetClipboardText")]
    private static partial nint GetClipboard();

    [LibraryImport(Library, EntryPoint = "SDL_SetClipboardText", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetClipboard(string text);

    [LibraryImport(Library, EntryPoint = "SDL_ShowSimpleMessageBox", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int ShowMessage(uint kind, string title, string text, nint window);

    /// <summary>Shows a small window of the system's and returns when the player has closed it.</summary>
    public static void ShowError(string title, string text)
    {
        // There the library itself draws the window, as wide as the longest line.
        if (OperatingSystem.IsLinux()) text = Regex.Replace(text, @"(.{1,70})(\s+|$)", "$1\n").TrimEnd();
        _ = ShowMessage(0x10, title, text, 0);
    }

    [LibraryImport(Library, EntryPoint = "SDL_free")]
    private static partial void Free(nint memory);

    /// <summary>False when windows are only imagined, because the machine has no screen.</summary>
    public static bool HasScreen => Marshal.PtrToStringUTF8(GetVideoDriver()) is not (null or "offscreen" or "dummy" or "evdev");

    [LibraryImport(Library, EntryPoint = "SDL_GetDisplayDPI")]
    private static partial int GetPixelsPerInch(int screen, float* diagonal, float* across, float* down);

    /// <summary>How much larger than their size in pixels windows should be on the first screen. Only Windows leaves that to the program.</summary>
    public static float Enlargement
    {
        get
        {
            var across = 96f;
            return OperatingSystem.IsWindows() && GetPixelsPerInch(0, null, &across, null) == 0 ? across / 96 : 1;
        }
    }

    /// <summary>Pictures that the window's screen shows in a second.</summary>
    public static int RefreshRate(nint window)
    {
        var mode = new DisplayMode();
        return GetDisplayMode(window, &mode) == 0 && mode.RefreshRate is > 20 and < 1000 ? mode.RefreshRate : 60;
    }

    public static string Clipboard
    {
        get
        {
            var text = GetClipboard();
            try { return Marshal.PtrToStringUTF8(text) ?? ""; }
            finally { Free(text); }
        }
        set => _ = SetClipboard(value);
    }

    [StructLayout(LayoutKind.Sequential)]
    struct DisplayMode { public uint Format; public int Width, Height, RefreshRate; public nint Data; }

    /// <summary>The library fills in more than what is read here.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 128)]
    struct SystemWindow
    {
        [FieldOffset(0)] public byte Version;
        [FieldOffset(8)] public nint Handle;
    }

    [StructLayout(LayoutKind.Sequential)]
    public struct Box { public int X, Y, Width, Height; }

    public enum EventKind : uint { Window = 0x200, KeyDown = 0x300, KeyUp = 0x301, Text = 0x303, PointerMoved = 0x400, PointerDown = 0x401, PointerUp = 0x402, Wheel = 0x403 }

    public enum WindowChange : byte { Shown = 1, Hidden = 2, Exposed = 3, SizeChanged = 6, Minimized = 7, Restored = 9, FocusGained = 12, FocusLost = 13 }

    /// <summary>An event; which fields count depends on its kind.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 56)]
    public struct Event
    {
        [FieldOffset(0)] public EventKind Kind;
        [FieldOffset(12)] public WindowChange WindowChange;
        [FieldOffset(12)] public fixed byte Text[32];
        [FieldOffset(13)] public bool IsKeyRepeat;
        [FieldOffset(16)] public byte Button;
        [FieldOffset(20)] public int KeyCode;
        [FieldOffset(24)] public ushort KeyModifiers;
        [FieldOffset(20)] public int X;
        [FieldOffset(24)] public int Y;
        [FieldOffset(28)] public float WheelSideways;
        [FieldOffset(32)] public float WheelTurn;
    }
}

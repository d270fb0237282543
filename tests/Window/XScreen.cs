/*
 * Plays the person in front of the screen by calling libX11 directly. The constructor starts Xvfb
 * if it is on the PATH, or else takes the display named in DISPLAY, and opens one connection that
 * the other methods share. Find and Topmost give the number of a window, which SizeOf, Look,
 * Click, Resize and Close take. These send requests and don't wait for the program behind the
 * window to react, so callers have to ask again until they see the effect. Dispose ends the
 * connection and the server that was started here.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Parlour.Tests.Window;

/// <summary>A virtual screen, or the real one where that can't be, and what somebody in front of it can do: look at a window, click, resize and close it.</summary>
sealed partial class XScreen : IDisposable
{
    const string X = "libX11.so.6";
    const int ClientMessage = 33, ZPixmap = 2;

    readonly nint display;
    /// <summary>
    /// Null when the screen is a real one, which Dispose then leaves running.
    /// </summary>
    readonly Process? server;

    /// <summary>Why there can be no screen here; null if there can.</summary>
    public static string? Missing { get; } =
        !OperatingSystem.IsLinux() ? "The test looks at the window through X11, which this system doesn't have."
        : Server() != null || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 } ? null
        : "There is no display and no Xvfb to make a virtual one.";

    public unsafe XScreen()
    {
        // A window that closes while it is looked at is no reason to end, which is what happens by default.
        XSetErrorHandler(&Ignore);
        Name = Environment.GetEnvironmentVariable("DISPLAY") ?? "";
        // A virtual one is better even where there is a real one: nobody else moves the pointer there.
        if (Server() is { } program)
        {
            // With -displayfd 1 the server picks a free number itself and writes it to its
            // standard output once it accepts connections. ReadLine therefore waits for a server
            // that is ready, and a line of 5 becomes the name :5.
            server = Process.Start(new ProcessStartInfo(program, "-displayfd 1 -screen 0 1920x1080x24 -nolisten tcp") { RedirectStandardOutput = true, RedirectStandardError = true })!;
            Name = ":" + server.StandardOutput.ReadLine();
        }
        display = XOpenDisplay(Name);
        if (display == 0) throw new InvalidOperationException($"The screen {Name} doesn't answer");
    }

    /// <summary>
    /// Called from native code, so it must be static and can't be called from C#. With it in place
    /// a failed request comes back to the caller as a zero result.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Ignore(nint display, nint error) => 0;

    /// <summary>For the DISPLAY variable of programs.</summary>
    public string Name { get; }

    static string? Server() => (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':').Select(p => Path.Combine(p, "Xvfb")).FirstOrDefault(File.Exists);

    /// <summary>The window with a title; 0 if there is none.</summary>
    public nint Find(string title) => Find(XDefaultRootWindow(display), title);

    /// <summary>
    /// Looks at the window itself, then goes down through its children, since a window manager may
    /// put a program's window inside a frame of its own. The title must match exactly, and the
    /// search stops at the first match.
    /// </summary>
    nint Find(nint window, string title)
    {
        if (XFetchName(display, window, out var name) != 0 && name != 0)
        {
            var found = Marshal.PtrToStringUTF8(name) == title;
            _ = XFree(name);
            if (found) return window;
        }
        return Children(window).Select(c => Find(c, title)).FirstOrDefault(w => w != 0);
    }

    /// <summary>The window above all others; 0 if there is none.</summary>
    public nint Topmost => Children(XDefaultRootWindow(display)).LastOrDefault();

    /// <summary>
    /// X lists the children from the lowest to the highest, which is why Topmost takes the last. A
    /// window that is gone gives an empty list, just like one without children.
    /// </summary>
    nint[] Children(nint window)
    {
        if (XQueryTree(display, window, out _, out _, out var list, out var count) == 0 || list == 0) return [];
        var children = new nint[count];
        Marshal.Copy(list, children, 0, (int)count);
        _ = XFree(list);
        return children;
    }

    public (int Width, int Height) SizeOf(nint window)
    {
        _ = XGetGeometry(display, window, out _, out _, out _, out var width, out var height, out _, out _);
        return ((int)width, (int)height);
    }

    /// <summary>Pixels of the window as a player sees them, 0xRRGGBB; none while it doesn't show.</summary>
    public int[] Look(nint window, int left, int top, int width, int height)
    {
        // The -1 asks for all planes of the colour. The request fails if the window doesn't show
        // or the area reaches beyond it.
        var image = XGetImage(display, window, left, top, (uint)width, (uint)height, -1, ZPixmap);
        if (image == 0) return [];
        // These are the places of the fields in the XImage structure of a 64-bit system: the
        // pointer to the pixels at 16, the bytes per row at 44.
        nint data = Marshal.ReadIntPtr(image, 16);
        var stride = Marshal.ReadInt32(image, 44);
        var pixels = new int[width * height];
        // Copied row by row because a row in the image may be longer than its pixels.
        for (var y = 0; y < height; y++) Marshal.Copy(data + y * stride, pixels, y * width, width);
        _ = XFree(data);
        _ = XFree(image);
        // The top byte is no part of the colour. Left in, it could make a black pixel count as
        // painted.
        return Array.ConvertAll(pixels, p => p & 0xFFFFFF);
    }

    public void Click(nint window, int x, int y)
    {
        // The position counts from the window's own corner, wherever the window stands on the
        // screen.
        _ = XWarpPointer(display, 0, window, 0, 0, 0, 0, x, y);
        foreach (var down in (ReadOnlySpan<int>)[1, 0])
        {
            _ = XTestFakeButtonEvent(display, 1, down, 0);
            // Lets the server deal with the press before the release is sent.
            _ = XSync(display, 0);
        }
    }

    public void Resize(nint window, int width, int height)
    {
        _ = XResizeWindow(display, window, (uint)width, (uint)height);
        _ = XSync(display, 0);
    }

    /// <summary>What the window's close button does.</summary>
    public void Close(nint window)
    {
        // An XClientMessageEvent written by hand as a 64-bit system lays it out, in a buffer as
        // large as the XEvent union. It asks the program to close its window, so the program goes
        // through its own ending and sets its own exit code.
        var e = new byte[192];
        Write(e, 0, ClientMessage, 4);
        Write(e, 32, window, 8);
        Write(e, 40, XInternAtom(display, Encoding.ASCII.GetBytes("WM_PROTOCOLS\0"), 0), 8);
        Write(e, 48, 32, 4);
        Write(e, 56, XInternAtom(display, Encoding.ASCII.GetBytes("WM_DELETE_WINDOW\0"), 0), 8);
        _ = XSendEvent(display, window, 0, 0, e);
        _ = XSync(display, 0);
    }

    /// <summary>
    /// Lowest byte first: 33 in four bytes becomes 33, 0, 0, 0.
    /// </summary>
    static void Write(byte[] to, int at, long value, int bytes)
    {
        for (var i = 0; i < bytes; i++) to[at + i] = (byte)(value >> (8 * i));
    }

    public void Dispose()
    {
        // The connection goes first. Xlib ends the whole process by default when a server vanishes
        // under an open connection.
        _ = XCloseDisplay(display);
        server?.Kill();
        server?.Dispose();
    }

    [LibraryImport(X, StringMarshalling = StringMarshalling.Utf8)] private static partial nint XOpenDisplay(string name);
    [LibraryImport(X)] private static unsafe partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);
    [LibraryImport(X)] private static partial int XCloseDisplay(nint display);
    [LibraryImport(X)] private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport(X)] private static partial int XFetchName(nint display, nint window, out nint name);
    [LibraryImport(X)] private static partial int XQueryTree(nint display, nint window, out nint root, out nint parent, out nint children, out uint count);
    [LibraryImport(X)] private static partial int XGetGeometry(nint display, nint window, out nint root, out int x, out int y, out uint width, out uint height, out uint border, out uint depth);
    /// <summary>
    /// The planes are an unsigned long in C, which has 8 bytes on 64-bit Linux.
    /// </summary>
    [LibraryImport(X)] private static partial nint XGetImage(nint display, nint window, int x, int y, uint width, uint height, long planes, int format);
    [LibraryImport(X)] private static partial int XWarpPointer(nint display, nint from, nint to, int x, int y, uint width, uint height, int toX, int toY);
    [LibraryImport("libXtst.so.6")] private static partial int XTestFakeButtonEvent(nint display, uint button, int down, nuint delay);
    [LibraryImport(X)] private static partial int XSendEvent(nint display, nint window, int propagate, nint mask, byte[] e);
    [LibraryImport(X)] private static partial int XResizeWindow(nint display, nint window, uint width, uint height);
    /// <summary>
    /// The name is passed as bare bytes, so the caller has to add the closing zero.
    /// </summary>
    [LibraryImport(X)] private static partial nint XInternAtom(nint display, byte[] name, int onlyIfExists);
    [LibraryImport(X)] private static partial int XSync(nint display, int discard);
    [LibraryImport(X)] private static partial int XFree(nint data);
}

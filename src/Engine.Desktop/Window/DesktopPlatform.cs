/*
 * Joins the game to the machine: drawing, pointer, sound, clipboard, picture files and links.
 * Attach brings the game and SetDevice the graphics device, in either order; whichever comes
 * second runs Connect, which builds what needs both. From then on Step goes between frames, and
 * Draw makes a draw list, kept in a field so that pictures can be taken of what shows. Without a
 * window there is no sound output or pointer, and several members fall back to the base class.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using StbImageSharp;
using StbImageWriteSharp;

namespace Parlour.Engine.Desktop;

/// <summary>The window, its graphics card and the sound device, as the game sees them.</summary>
public sealed class DesktopPlatform : Platform
{
    Letters? letters;
    Pages? pages;
    Renderer? renderer;
    GameApp? app;
    GraphicsDevice? device;
    AudioOutput? audio;
    PointerPictures? pointer;
    DrawList? shown;
    IReadOnlyList<string>? fallbackFonts;

    /// <summary>The window; null when only pictures are made.</summary>
    internal DesktopWindow? Window { get; init; }

    public override IGlyphImages? Glyphs => letters;

    /// <summary>
    /// The search runs once: an empty list is kept as well, so a machine without such a font isn't
    /// searched again.
    /// </summary>
    public override IReadOnlyList<string> FallbackFonts => fallbackFonts ??= SystemFonts.FindJapanese() is { } file ? [file] : [];

    public override IAudioOutput Audio => audio ?? base.Audio;

    public override bool FullScreen
    {
        get => Window?.IsFullScreen ?? base.FullScreen;
        set
        {
            if (Window != null) Window.IsFullScreen = value;
            else base.FullScreen = value;
        }
    }

    public override string Clipboard
    {
        get => Window == null ? base.Clipboard : Sdl.Clipboard;
        set
        {
            if (Window == null) base.Clipboard = value;
            else Sdl.Clipboard = value;
        }
    }

    public override void EditText(Vector2? screenPoint)
    {
        if (Window != null) WindowInput.EditText(screenPoint);
    }

    public override string Language => CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;

    protected override void Attach(GameApp to)
    {
        app = to;
        letters = new(to);
        pages = new(to, LoadsAtOnce);
        if (Window != null) audio = new(to);
        if (device != null) Connect();
    }

    internal void SetDevice(GraphicsDevice to)
    {
        device = to;
        if (app != null) Connect();
    }

    /// <summary>
    /// Needs both the game and the device. Pages and letters get the device first, because the
    /// renderer is built on them.
    /// </summary>
    void Connect()
    {
        letters!.SetDevice(device!);
        pages!.SetDevice(device);
        renderer = new(device!, pages, letters);
        if (Window != null) pointer = new(app!, device!, pages);
    }

    /// <summary>Loads pages inside the call that asks for them; for pictures, which have no frames to wait for.</summary>
    internal bool LoadsAtOnce { get; init; }

    public override bool Prepare(IReadOnlyList<TexturePage> wanted)
    {
        if (pages == null || device == null) return true;
        if (LoadsAtOnce) foreach (var page in wanted) pages.Get(page);
        return pages.Prepare(wanted);
    }

    public override void Release(IReadOnlyList<TexturePage> unwanted) => pages?.Release(unwanted);

    public override HttpMessageHandler? Network { get; } = new SocketsHttpHandler { AutomaticDecompression = System.Net.DecompressionMethods.All, ConnectTimeout = TimeSpan.FromSeconds(10) };

    public override bool HasWorkers => !LoadsAtOnce;

    const int LargestPicture = 8192;

    /// <summary>
    /// Gives null if the header isn't recognised, a side is over 8192 or decoding fails in one of
    /// the ways caught below; other exceptions reach the caller. The header is read through a
    /// stream of its own before any pixel is decoded.
    /// </summary>
    public override Picture? ReadPicture(byte[] file)
    {
        try
        {
            // A small file can claim all memory, or more than the graphics card takes.
            using (var head = new MemoryStream(file))
                if (ImageInfo.FromStream(head) is not { Width: <= LargestPicture, Height: <= LargestPicture }) return null;
            var image = ImageResult.FromMemory(file, StbImageSharp.ColorComponents.RedGreenBlueAlpha);
            var pixels = image.Data;
            // Multiplies opacity into red, green and blue, and leaves opacity itself alone. Adding
            // 127 rounds to the nearest: 200 at opacity 130 gives 26127 / 255 = 102, where plain
            // division would give 101.
            for (var i = 0; i < pixels.Length; i += 4)
                for (var c = 0; c < 3; c++) pixels[i + c] = (byte)((pixels[i + c] * pixels[i + 3] + 127) / 255);
            return new(image.Width, image.Height, pixels);
        }
        catch (Exception e) when (e is InvalidOperationException or ArgumentException or IndexOutOfRangeException or OverflowException) { return null; }
    }

    public override byte[]? WriteJpeg(Picture picture, int quality)
    {
        using var file = new MemoryStream();
        new ImageWriter().WriteJpg(picture.Pixels, picture.Width, picture.Height, StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha, file, quality);
        return file.ToArray();
    }

    /// <summary>Between two frames: goes on with loading and with the music.</summary>
    internal void Step()
    {
        pages!.Step();
        letters!.Tidy();
        audio?.Step();
        pointer?.Step();
    }

    /// <summary>Lets a sound be heard while the rest is silent, since nobody sees the window.</summary>
    internal void Ring(string sound) => audio?.Ring(() => app!.Audio.Play(sound));

    internal void PauseAudio(bool paused) => audio?.Pause(paused);

    /// <summary>Draws the game in the window; false if nothing has changed there.</summary>
    internal bool Draw(bool always)
    {
        // Kept even when nothing is drawn below, so that a later capture has the newest list.
        shown = app!.DrawOrder.Draw();
        if (!renderer!.HasChanged(shown) && !always) return false;
        renderer.Draw(shown);
        return true;
    }

    public override Picture? Capture(int width, bool anew = false)
    {
        if (renderer == null) return null;
        if (anew) shown = app!.DrawOrder.Draw();
        var screen = app!.Screen;
        // Pictures are only ever shrunk. The height follows by whole numbers, multiplied before
        // dividing: 300 wide from 1024 x 600 gives 180000 / 1024 = 175. A very flat screen still
        // gets one row.
        width = Math.Clamp(width, 1, screen.Width);
        return Capture(width, Math.Max(1, screen.Height * width / screen.Width));
    }

    /// <summary>Draws what shows, shrunk to the width of a target.</summary>
    internal void DrawOn(RenderTarget2D target) => renderer!.Draw(shown ?? app!.DrawOrder.Draw(), target.Width / (float)app!.Screen.Width, target);

    internal Picture Capture(int width, int height)
    {
        using var target = new RenderTarget2D(device, width, height);
        DrawOn(target);
        // Lets go of the target before it is read and disposed, and sends later drawing to the
        // window again.
        device!.SetRenderTarget(null);
        // Four bytes a pixel, so 1024 x 600 takes 2457600.
        var pixels = new byte[width * height * 4];
        target.GetData(pixels);
        return new Picture(width, height, pixels);
    }

    /// <summary>The least that keeps colours as sharp as light and shadow.</summary>
    const int KeptQuality = 91;

    public override string? KeepPicture(Picture picture, string folder, string name)
    {
        if (Window == null || Environment.GetFolderPath(Environment.SpecialFolder.MyPictures) is not { Length: > 0 } pictures) return null;
        try
        {
            // Makes missing folders and accepts existing ones. A file of the same name is
            // overwritten.
            var path = Path.Combine(Directory.CreateDirectory(Path.Combine(pictures, folder)).FullName, name);
            File.WriteAllBytes(path, WriteJpeg(picture, KeptQuality)!);
            return path;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            app?.Log.Warn($"Picture '{name}' can't be kept: {e.Message}");
            return null;
        }
    }

    public override void OpenLink(Uri address)
    {
        // The shell starts whatever is registered for an address, and a file address could run a
        // local program, so only web and mail pass. The address must be absolute, or Scheme
        // throws.
        if (address.Scheme is not ("http" or "https" or "mailto")) return;
        // Start gives null when a running program takes the address over. Dispose frees only our
        // handle; the program stays open.
        try { Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose(); }
        catch (Exception e) when (e is InvalidOperationException or System.ComponentModel.Win32Exception) { app?.Log.Warn($"Can't open {address}: {e.Message}"); }
    }

    public override void Dispose()
    {
        // Users go before what they use: pointer and renderer hold the pages, so those come last.
        // The null checks let this run before Attach or SetDevice.
        audio?.Dispose();
        pointer?.Dispose();
        renderer?.Dispose();
        letters?.Dispose();
        pages?.Dispose();
        base.Dispose();
    }
}

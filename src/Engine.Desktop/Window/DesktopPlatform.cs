using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;

namespace Parlour.Engine.Desktop;

/// <summary>The window, its graphics card and the sound device, as the game sees them.</summary>
public sealed class DesktopPlatform : Platform
{
    Letters? letters;
    Pages? pages;
    Renderer? renderer;
    GameApp? app;
    GraphicsDevice? device;

    public override IGlyphImages? Glyphs => letters;

    public override string Language => CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;

    protected override void Attach(GameApp to)
    {
        app = to;
        letters = new(to);
        pages = new(to);
        if (device != null) Connect();
    }

    internal void SetDevice(GraphicsDevice to)
    {
        device = to;
        if (app != null) Connect();
    }

    void Connect()
    {
        letters!.SetDevice(device!);
        pages!.SetDevice(device);
        renderer = new(device!, pages);
    }

    public override bool Prepare(IReadOnlyList<TexturePage> wanted) => pages?.Prepare(wanted) ?? true;

    /// <summary>Between two frames: goes on with loading.</summary>
    internal void StepLoading()
    {
        pages!.Step();
        letters!.Tidy();
    }

    /// <summary>Draws the game on the current target.</summary>
    internal void Draw(float scale = 1) => renderer!.Draw(app!.DrawOrder.Draw(), scale);

    public override Picture? Capture(int width)
    {
        if (renderer == null) return null;
        var screen = app!.Screen;
        width = Math.Clamp(width, 1, screen.Width);
        return Capture(width, Math.Max(1, screen.Height * width / screen.Width));
    }

    internal Picture Capture(int width, int height)
    {
        var before = device!.GetRenderTargets();
        using var target = new RenderTarget2D(device, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8);
        device.SetRenderTarget(target);
        Draw(width / (float)app!.Screen.Width);
        device.SetRenderTargets(before);
        var pixels = new byte[width * height * 4];
        target.GetData(pixels);
        return new Picture(width, height, pixels);
    }

    public override void OpenLink(Uri address)
    {
        if (address.Scheme is not ("http" or "https" or "mailto")) return;
        try { Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose(); }
        catch (Exception e) when (e is InvalidOperationException or System.ComponentModel.Win32Exception) { app?.Log.Warn($"Can't open {address}: {e.Message}"); }
    }

    public override void Dispose()
    {
        renderer?.Dispose();
        letters?.Dispose();
        pages?.Dispose();
        base.Dispose();
    }
}

/*
 * Draws one small scene with the graphics card and checks single pixels of the result. The scene
 * is laid out on a canvas 1920 wide and drawn 960 wide, so a thing shows at half its canvas
 * position. Fill makes the coloured squares, and Disc makes the shape that cuts one of them.
 */
using System.Numerics;
using Parlour.Engine;
using Parlour.Engine.Desktop;
using Parlour.Tests.Engine.Desktop;

namespace Parlour.Tests.Window;

/// <summary>What the graphics card makes of a frame, pixel by pixel.</summary>
[Collection("Windows of this process")]
public sealed class PicturesTests
{
    [ScreenFact]
    public void Shapes_cut_with_soft_edges_light_adds_and_letters_show()
    {
        // The screen must have its name in DISPLAY before Pictures is made. The usings end in
        // reverse order, so it outlives both of its users.
        using var screen = new XScreen();
        LibraryVariables.Set("DISPLAY", screen.Name);
        using var pictures = new Pictures();
        using var app = new GameApp(new AppOptions { Platform = pictures.CreatePlatform(), ContentFolder = ContentFolder.Find() });
        using (app.Enter())
        {
            var canvas = app.Scenes.Root.AddChild("Canvas");
            canvas.Add<Canvas>();
            var ui = new Ui(canvas);
            Fill(ui, 0, 0, 1920, "#FFFFFF");
            var hole = ui.Box("Hole", 100, 100, 400, 400);
            hole.Object.Add<ClipArea>(c => c.Shape = Disc(app));
            Fill(hole, 0, 0, 800, "#FF0000");
            Fill(ui, 1000, 0, 400, "#400000");
            Fill(ui, 1200, 0, 400, "#000080").Additive = true;
            ui.Text("HHH", 500, 800, new TextStyle(200, "#000000"));
        }

        app.Step(0);
        var picture = pictures.Draw(app, 960, 540);
        int At(int x, int y) => picture.Pixels[(y * 960 + x) * 4] << 16 | picture.Pixels[(y * 960 + x) * 4 + 1] << 8 | picture.Pixels[(y * 960 + x) * 4 + 2];

        Assert.Equal(0xFF0000, At(150, 150));
        Assert.Equal(0xFFFFFF, At(60, 60));
        // The lowest byte is 255 in white and 0 in red, so across the disc's left rim, near x =
        // 50, it may only fall. A value in between proves a soft edge.
        var edge = Enumerable.Range(45, 10).Select(x => At(x, 150) & 255).ToList();
        Assert.Contains(edge, green => green is > 20 and < 235);
        Assert.Equal(edge.OrderDescending(), edge);
        Assert.Equal(0x400000, At(550, 100));
        // The squares overlap from 1200 to 1400, here 600 to 700, and 0x400000 + 0x000080 is
        // 0x400080.
        Assert.Equal(0x400080, At(650, 100));
        Assert.Equal(0xFFFFFF, At(480, 400));
        Assert.Contains(0x000000, Enumerable.Range(200, 100).Select(x => At(x, 400)));
    }

    static Image Fill(Ui ui, float left, float top, float size, string color) => ui.Add<Image>("Fill", left, top, size, size, i => (i.SpriteName, i.Color) = ("white", color));

    static Sprite Disc(GameApp app)
    {
        const int size = 64;
        var pixels = new byte[size * size * 4];
        // All four bytes of a pixel get one value: 255 inside, 0 from a distance of 32 on, a
        // fraction in the last unit before that.
        for (var i = 0; i < size * size; i++)
            pixels.AsSpan(i * 4, 4).Fill((byte)(255 * Math.Clamp(size / 2 - Vector2.Distance(new(i % size + .5f, i / size + .5f), new(size / 2)), 0, 1)));
        return app.Sprites.Add("disc", new(size, size, pixels));
    }
}

using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Parlour.Engine;
using Parlour.Engine.Desktop;
using Parlour.Gallery;
using Parlour.Tests.Support;

namespace Parlour.Bench;

/// <summary>What a frame of a level costs.</summary>
static class FrameCost
{
    /// <summary>Filling pixels would hide everything else on a machine without a graphics card.</summary>
    const int Width = 64, Height = 36;

    const int FramesPerTurn = 50, Chips = 81, Effects = 20;

    /// <summary>A busy level through the engine, against the same quads in a bare loop.</summary>
    public static double Draw()
    {
        using var pictures = new Pictures();
        using var game = Open(pictures);
        Fill(game.App);
        game.Frames(12);
        using var target = new RenderTarget2D(pictures.Device, Width, Height);
        Pictures.Draw(game.App, target);
        var bare = new BareLoop(pictures.Device, game.App.DrawOrder.Draw(), Width / (float)game.App.Screen.Width);
        return SideBySide.Ratio(() => Turn(target, () => Pictures.Draw(game.App, target)), () => Turn(target, () => bare.Draw(target)));
    }

    /// <summary>Bytes that a frame allocates while nothing happens. The window draws nothing then, but has to find that out.</summary>
    public static double Allocated()
    {
        using var pictures = new Pictures();
        using var game = Open(pictures);
        var app = game.App;
        var draw = () => { app.DrawOrder.Draw(); };
        const int frames = 600;
        long before = 0;
        // The first round calls everything once; what that sets up doesn't count.
        for (var round = 0; round < 2; round++)
        {
            before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < frames; i++) app.Step(TestGame.Frame, draw);
        }
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames;
    }

    static TestGame Open(Pictures pictures)
    {
        var level = Halls.All.SelectMany(h => h.Exhibits).First(e => e.Name == "level");
        var game = TestGame.Start(level.Start with { Platform = pictures.CreatePlatform });
        level.Play(game);
        return game;
    }

    /// <summary>Adds what the level lacks of a full board, and effects that go on for as long as it takes.</summary>
    static void Fill(GameApp app)
    {
        using var entered = app.Enter();
        var shown = app.Scenes.Root.GetAllBelow<SpriteRenderer>(inactive: false).Count(s => s.SortingLayer == "Chips");
        for (var i = 0; i < Chips; i++)
        {
            var cell = app.Scenes.Root.AddChild("Cell");
            cell.LocalPosition = app.Camera.Object.Position + new Vector2(i % 9 - 4, i / 9 - 4);
            if (i >= shown) cell.AddChild("Chip").Add<SpriteRenderer>(s => (s.SpriteName, s.SortingLayer, s.Order) = ("blue_crate", "Chips", i * 12));
            if (i < Effects) cell.Add(new ParticleEffect(new Particles("fx_spark") { Every = 60, Endless = true, Out = 80 }), e => (e.SortingLayer, e.Order) = ("Chips", 999));
        }
    }

    static void Turn(RenderTarget2D target, Action draw)
    {
        for (var i = 0; i < FramesPerTurn; i++) draw();
        target.GetData(new uint[Width * Height]);   // waits until all is drawn
    }
}

/*
 * Checks how pictures are fitted into a box and how shimmer and grey effects come and go, on a
 * canvas the constructor builds in a new app for each test.
 */
using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Foundation;

namespace Parlour.Tests.Game.Foundation;

public sealed class InterfaceTests : IDisposable
{
    readonly GameApp app = new();
    readonly Ui ui;

    public InterfaceTests()
    {
        var canvas = app.Scenes.Root.AddChild("canvas");
        canvas.Add<Canvas>();
        ui = new Ui(canvas);
    }

    public void Dispose() => app.Dispose();

    /// <summary>
    /// The smaller of 280 / width and 130 / height scales both sides, but never enlarges: 273 by
    /// 140 takes 130 / 140 and becomes 253.5 by 130.
    /// </summary>
    [Theory]
    [InlineData(560, 280, 260, 130)]
    [InlineData(560, 100, 280, 50)]
    [InlineData(273, 140, 253.5, 130)]
    [InlineData(100, 50, 100, 50)]
    public void A_picture_shrinks_until_it_fits(float width, float height, float fitWidth, float fitHeight)
    {
        var image = ui.Picture("gem", 0, 0, width, height);
        Utilities.FitImageIntoRect(image, 280, 130);
        Assert.Equal(new Vector2(fitWidth, fitHeight), image.Object.Rect!.Size);
    }

    [Fact]
    public void Effects_come_once_and_go_without_a_trace()
    {
        var image = ui.Picture("gem", 0, 0, 100, 100);
        // The second call has another first number, yet returns the effect already there.
        Assert.Same(Utilities.AddShimmerEffect(image.Object, 1, 0.5f, 1), Utilities.AddShimmerEffect(image.Object, 3, 0.5f, 1));
        Utilities.AddGrayScaleToAllChild(ui.Object);
        Assert.True(image.Grey);
        Utilities.RemoveGrayscaleEffect(image.Object);
        Assert.False(image.Grey);
        Utilities.RemoveShimmerEffect(image.Object);
        // Steps one frame before counting what is left; the single component is the picture
        // itself.
        app.Step(1 / 60f);
        Assert.Empty(image.Object.Children);
        Assert.Single(image.Object.Components);
    }
}

/*
 * Builds a line from points in a small scene and checks the mesh that comes out of it. Draw
 * applies the settings, adds the points and runs two frames so that the mesh is made; tests then
 * read only the number of quads and the bounds.
 */
using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Board.View;

public class LineTests
{
    static MeshRenderer Draw(Action<Line> change, params (float X, float Y)[] points)
    {
        Line line = null!;
        using var game = TestGame.Show(scene =>
        {
            var o = scene.AddChild("Line");
            o.Add<MeshRenderer>();
            line = o.Add(change);
        });
        foreach (var (x, y) in points) line.AddPoint(new(x, y));
        game.Frames(2);
        return line.Object.Get<MeshRenderer>()!;
    }

    /// <summary>
    /// Five points have four stretches between them, and a loop adds a fifth from the last back to
    /// the first.
    /// </summary>
    [Theory]
    [InlineData(Line.ConnectionType.Thread, false, 4)]
    [InlineData(Line.ConnectionType.Thread, true, 5)]
    [InlineData(Line.ConnectionType.Chain, false, 4)]
    [InlineData(Line.ConnectionType.Chain, true, 5)]
    [InlineData(Line.ConnectionType.Brick, false, 2)]
    public void Each_kind_has_its_pieces(Line.ConnectionType type, bool loop, int pieces)
        => Assert.Equal(pieces, Draw(l => (l.type, l.loop) = (type, loop), (0, 0), (1, 0), (2, 0), (2, 1), (1, 2)).Quads);

    [Fact]
    public void A_thread_is_as_wide_as_it_should_be_and_its_corners_meet()
    {
        var (min, max) = Draw(_ => { }, (0, 0), (1, 0)).LocalBounds;
        Assert.Equal((new Vector2(0, -.5f), new Vector2(1, .5f)), (min, max));
        (min, max) = Draw(l => l.thickness = .2f, (0, 0), (1, 0), (1, 1)).LocalBounds;
        // Half of the thickness, .1, lies on each side of the points. The corner at (1, 0)
        // therefore reaches x = 1.1, while the open end stops at y = 1.
        Assert.True(Vector2.Distance(new(0, -.1f), min) < .001f && Vector2.Distance(new(1.1f, 1), max) < .001f, $"{min} {max}");
        // Two stretches cut into four parts each make 8 quads.
        Assert.Equal(8, Draw(l => l.smooth = 4, (0, 0), (1, 0), (1, 1)).Quads);
        Assert.Equal(0, Draw(l => l.loop = true).Quads);
    }
}

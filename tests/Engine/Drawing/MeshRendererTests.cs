/*
 * Checks what a mesh renderer hands over for drawing when pieces of sprites are laid on it: the
 * area covered, the places read from the page, and the bounds. A test adds pieces to a mesh, and a
 * shared helper draws the app without stepping it and returns the vertices together with the area
 * they cover in world units.
 */
using System.Numerics;
using Parlour.Engine;

namespace Parlour.Tests.Engine.Drawing;

public class MeshRendererTests
{
    // A drawing of 100 x 100 that fills the upper left quarter of its page; the trimmed one has a clear margin of 20 all around.
    static readonly TexturePage Page = new("page", 200, 200);
    /// <summary>
    /// UvMax is .5 because 100 of the page's 200 are used.
    /// </summary>
    static readonly Sprite Tile = new() { Name = "tile", Page = Page, Size = new(100), Max = new(100), UvMax = new(.5f) };
    /// <summary>
    /// The clear margin is not on the page: the drawn part runs from 20 to 80, and 60 of 200 gives
    /// a UvMax of .3.
    /// </summary>
    static readonly Sprite Trimmed = new() { Name = "trimmed", Page = Page, Size = new(100), Min = new(20), Max = new(80), UvMax = new(.3f) };

    static (float Area, List<DrawVertex> Vertices) Draw(GameApp app)
    {
        using var entered = app.Enter();
        var list = app.DrawOrder.Draw();
        var area = 0f;
        // Four vertices in a row form one quad, and the sum over its edges gives its signed area.
        // One wound the other way would be subtracted. Dividing by 96 x 96 turns pixels into
        // square world units.
        for (var i = 0; i < list.Quads; i++)
        {
            var q = list.Vertices.Slice(i * 4, 4);
            for (var k = 0; k < 4; k++) area += (q[k].Position.X * q[(k + 1) % 4].Position.Y - q[(k + 1) % 4].Position.X * q[k].Position.Y) / 2;
        }
        return (area / (96 * 96), [.. list.Vertices]);
    }

    [Fact]
    public void A_drawing_of_one_cell_repeats_over_a_slanted_piece_without_gaps_or_neighbours()
    {
        using var app = new GameApp();
        var mesh = app.Scenes.Root.AddChild("sand").Add<MeshRenderer>();
        // A slanted piece 2 wide and .8 high, so 1.6 in area. A gap or an overlap between the
        // parts it is cut into would change that sum.
        ReadOnlySpan<Vector2> corners = [new(0, 0), new(-.2f, .8f), new(1.8f, .8f), new(2, 0)];
        mesh.Add(Tile, corners, corners);
        var (area, vertices) = Draw(app);
        Assert.Equal(1.6f, area, .001f);
        // The drawing ends at .5 on its page, and anything beyond would show a neighbour. The
        // small margin allows for rounding.
        Assert.All(vertices, v => Assert.True(v.Uv is { X: >= -.0001f and <= .5001f, Y: >= -.0001f and <= .5001f }));
        Assert.Equal((new Vector2(-.2f, 0), new Vector2(2, .8f)), mesh.LocalBounds);
        // A place of the mesh shows the same place of the drawing, whatever piece it belongs to.
        Assert.All(vertices, v =>
        {
            // Turns a screen position back into a world one: the middle is at 960, 540, a unit is
            // 96 pixels, and y points the other way.
            var cell = new Vector2((v.Position.X - 960) / 96, (540 - v.Position.Y) / 96);
            // The difference must be a whole number of repeats. At 1.25 across, a u of .125 gives
            // .25 - 1.25 = -1, which leaves a remainder of 0.
            Assert.Equal(0, MathF.IEEERemainder(v.Uv.X * 2 - cell.X, 1), .001f);
            Assert.Equal(0, MathF.IEEERemainder(1 - v.Uv.Y * 2 - cell.Y, 1), .001f);
        });
        mesh.Clear();
        Assert.Equal(default, mesh.LocalBounds);
        Assert.Empty(Draw(app).Vertices);
    }

    [Fact]
    public void A_part_of_a_drawing_leaves_out_its_clear_margin()
    {
        using var app = new GameApp();
        var mesh = app.Scenes.Root.AddChild("edge").Add<MeshRenderer>();
        // The piece takes half the drawing each way, 0 to .5, of which the first .2 is clear. That
        // leaves .3 / .5 = .6 of each side, so .6 x .6 = .36 of the area. The bounds still cover
        // the full piece.
        mesh.Add(Trimmed, new(0, 0), new(1, 1), new(0, 0), new(.5f, .5f));
        var (area, vertices) = Draw(app);
        Assert.Equal(.36f, area, .001f);
        Assert.Equal((0, .15f), (vertices.Min(v => v.Uv.X), vertices.Max(v => v.Uv.X)));
        Assert.Equal((.15f, .3f), (vertices.Min(v => v.Uv.Y), vertices.Max(v => v.Uv.Y)));
        Assert.Equal((new Vector2(0, 0), new Vector2(1, 1)), mesh.LocalBounds);
    }
}

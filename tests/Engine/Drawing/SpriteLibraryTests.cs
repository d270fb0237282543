/*
 * Checks that sprites outlast a page that can't be read, that a picture is cropped around its
 * middle, and that the parts of a stretched picture share their edges exactly. The page test
 * writes a small art folder into a temporary directory, which is made for each test and deleted
 * after it, and starts an app on it. The other two build their sprites in memory.
 */
using System.Numerics;
using Parlour.Engine;

namespace Parlour.Tests.Engine.Drawing;

public sealed class SpriteLibraryTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory("parlour-art-").FullName;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_page_that_is_missing_or_cut_off_is_logged_once_and_its_sprites_still_exist(bool cutOff)
    {
        var art = Directory.CreateDirectory(Path.Combine(content, "art")).FullName;
        // The heading comes from the real table, and the rows below must keep to its order of
        // columns.
        var heading = File.ReadLines(Path.Combine(ContentFolder.Find(), "art", "sprites.tsv")).First();
        File.WriteAllLines(Path.Combine(art, "sprites.tsv"), [heading, Row("sofa"), Row("lamp")]);
        // Three bytes stand for a page that breaks off; without them the file is missing
        // altogether.
        if (cutOff) File.WriteAllBytes(Path.Combine(art, "room-0.page"), [1, 2, 3]);
        var log = new List<LogEntry>();

        using var app = new GameApp(new AppOptions { ContentFolder = content, Logged = log.Add });

        Assert.Equal(new(100, 80), app.Sprites.Get("sofa").Size);
        Assert.True(app.Sprites.Has("lamp"));
        // Both sprites lie on the same page, yet only one error may be logged, and it has to name
        // that page.
        Assert.Contains("room-0", Assert.Single(log, e => e.Level == LogLevel.Error).Text);

        static string Row(string name) => string.Join('\t', name, "room-0", 2, 2, 100, 80, 100, 80, 0, 0, 1, "0.5", "0.5", 0, 0, 0, 0);
    }

    [Theory]
    [InlineData(1, 100, 100, .25f, 0)]
    [InlineData(4, 200, 50, 0, .25f)]
    public void The_middle_of_a_picture_keeps_its_proportions(float aspect, float width, float height, float left, float top)
    {
        // The picture is 200 x 100. For an aspect of 1 the middle is 100 x 100, which cuts 50 of
        // 200, or .25, from the left and the right. For 4 it is 200 x 50, which cuts 25 of 100
        // from the top and the bottom.
        var middle = new Sprite { Name = "photo", Page = new("photo", 200, 100), Size = new(200, 100) }.Middle(aspect);
        Assert.Equal((new Vector2(width, height), new Vector2(left, top), new Vector2(1 - left, 1 - top)), (middle.Size, middle.UvMin, middle.UvMax));
    }

    [Fact]
    public void The_parts_of_a_stretched_picture_meet_without_a_gap_at_any_size()
    {
        using var app = new GameApp();
        var canvas = app.Root.AddChild("Canvas");
        canvas.Add<Canvas>();
        var button = canvas.AddChild("button");
        button.Add<Image>(i => i.Sprite = new() { Name = "button", Page = new("page", 128, 128), Size = new(100), Max = new(100), Borders = new(30, 20, 31, 24) });
        // Uneven steps in size, place and scale give many fractional edges, where rounding would
        // show.
        for (var i = 0; i < 500; i++)
        {
            (button.Rect, button.LocalPosition, button.LocalScale) = (new(80 + i * 1.37f, 60 + i * .73f), new(i * .31f, i * .17f), new(.5f + i * .0071f));
            app.Step(0);
            var vertices = app.DrawOrder.Draw().Vertices.ToArray();
            // Nine parts of four vertices each make 36.
            Assert.Equal(36, vertices.Length);
            // Three columns that meet have exactly four different x values, and rows likewise for
            // y. The numbers are compared without tolerance, so two neighbours that differ in the
            // last digit would give a fifth.
            Assert.Equal((4, 4), (vertices.Select(v => v.Position.X).Distinct().Count(), vertices.Select(v => v.Position.Y).Distinct().Count()));
        }
    }

    public void Dispose() => Directory.Delete(content, recursive: true);
}

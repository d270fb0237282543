using System.Numerics;
using Parlour.Engine;
using Parlour.Engine.Desktop;

namespace Parlour.Tests.Engine.Desktop;

public sealed class FewerBatchesTests
{
    static readonly TexturePage[] Pages = [.. "abc".Select(c => new TexturePage(c.ToString(), 8, 8))];

    static DrawList Draw(GameApp app, IEnumerable<(int Page, Vector2 Place, float Size)> squares)
    {
        using var entered = app.Enter();
        foreach (var (page, place, size) in squares)
        {
            var o = app.Scenes.Root.AddChild("square");
            o.LocalPosition = place;
            o.Add<SpriteRenderer>().Sprite = new Sprite { Name = "square", Page = Pages[page], Size = new(size), Max = new(size), UvMax = Vector2.One };
        }
        return app.DrawOrder.Draw();
    }

    /// <summary>The upright rectangle of a quad.</summary>
    static (Vector2 Min, Vector2 Max) Box(ReadOnlySpan<DrawVertex> v, int quad)
    {
        Vector3 a = v[quad * 4].Position, b = v[quad * 4 + 2].Position, min = Vector3.Min(a, b), max = Vector3.Max(a, b);
        return (new(min.X, min.Y), new(max.X, max.Y));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_overlaps_keeps_its_order_and_its_page(int seed)
    {
        var random = new Random(seed);
        using var app = new GameApp();
        var list = Draw(app, Enumerable.Range(0, 150).Select(_ => (random.Next(3), new Vector2(random.NextSingle() * 20 - 10, random.NextSingle() * 10 - 5), random.NextSingle() * 150 + 20)));
        var fewer = new FewerBatches();
        fewer.Take(list);

        var before = list.Batches.SelectMany(b => Enumerable.Range(b.FirstQuad, b.Quads).Select(q => (b.Page, Box: Box(list.Vertices, q)))).ToList();
        var after = fewer.Batches.SelectMany(b => Enumerable.Range(b.FirstQuad, b.Quads).Select(q => (b.Page, Box: Box(fewer.Vertices, q)))).ToList();
        Assert.True(fewer.Batches.Count < list.Batches.Count);
        Assert.Equal(before.ToHashSet(), after.ToHashSet());
        Assert.Equal(before.Count, after.Count);
        var place = after.Select((quad, i) => (quad, i)).ToDictionary(x => x.quad, x => x.i);
        for (var i = 0; i < before.Count; i++)
            for (var k = i + 1; k < before.Count; k++)
            {
                var (a, b) = (before[i].Box, before[k].Box);
                if (a.Min.X < b.Max.X && b.Min.X < a.Max.X && a.Min.Y < b.Max.Y && b.Min.Y < a.Max.Y) Assert.True(place[before[i]] < place[before[k]]);
            }
    }

    [Fact]
    public void Panels_side_by_side_cost_no_more_than_one()
    {
        using var app = new GameApp();
        var list = Draw(app, Enumerable.Range(0, 8).SelectMany(i => new[] { 0, 1 }.Select(page => (page, new Vector2(i * 2 - 7, 0), 96f))));
        var fewer = new FewerBatches();
        fewer.Take(list);
        Assert.Equal(16, list.Batches.Count);
        Assert.Equal([(8, "a"), (8, "b")], fewer.Batches.Select(b => (b.Quads, b.Page.Name)));
    }
}

using System.Globalization;

namespace Parlour.Game.Events;

/// <summary>Pictures of what a quest brings into a level.</summary>
static class QuestHelpers
{
    /// <summary>The pictures, with several of a kind side by side; moves stand on one.</summary>
    public static List<string> Pictures(IEnumerable<string> helpers) => [.. helpers.SelectMany(Pictures)];

    static IEnumerable<string> Pictures(string helper)
    {
        var (kind, count) = helper.Split(':') is [var k, var n] ? (k, int.Parse(n, CultureInfo.InvariantCulture)) : (helper, 1);
        return kind switch
        {
            "moves" => [$"moves_{Math.Clamp(count, 1, 3)}_icon"],
            "drill" => Enumerable.Repeat("rocket_v", count),
            _ => Enumerable.Repeat(kind, count),
        };
    }

    /// <summary>In a row around a point.</summary>
    public static void HelperRow(this Ui ui, IReadOnlyList<string> helpers, float x, float y, float size, float apart)
    {
        var pictures = Pictures(helpers);
        for (var i = 0; i < pictures.Count; i++) ui.Picture(pictures[i], x + (i - (pictures.Count - 1) / 2f) * apart, y, size, size).KeepAspect = true;
    }

    /// <summary>On a cushion: moves above the others.</summary>
    public static void HelperHeap(this Ui ui, IReadOnlyList<string> helpers, float x, float y)
    {
        var pictures = Pictures(helpers);
        var moves = pictures.Find(p => p.StartsWith("moves", StringComparison.Ordinal));
        pictures.RemoveAll(p => p == moves);
        float apart = pictures.Count > 2 || moves != null ? 116f / Math.Max(1, pictures.Count - 1) : 74, size = pictures.Count > 2 ? 66 : 78;
        if (moves != null) ui.Picture(moves, x, y - (pictures.Count > 2 ? 46 : 26), size);
        for (var i = 0; i < pictures.Count; i++) ui.Picture(pictures[i], x + (i - (pictures.Count - 1) / 2f) * apart, y, size, size).KeepAspect = true;
    }
}

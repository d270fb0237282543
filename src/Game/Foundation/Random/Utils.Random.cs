namespace Parlour.Game.Foundation;

public static partial class Utils
{
    /// <summary>The elements in a random order in which, from two elements on, none keeps its place.</summary>
    public static List<T> Unsort<T>(this IEnumerable<T> items, URandom random) => Unsort(items, i => random.Range(0, i - 1));

    /// <inheritdoc cref="Unsort{T}(IEnumerable{T}, URandom)"/>
    public static List<T> Unsort<T>(this IEnumerable<T> items) => Unsort(items, GameApp.Current.Random.Next);

    static List<T> Unsort<T>(IEnumerable<T> items, Func<int, int> drawBelow)
    {
        var result = items.ToList();
        for (var i = result.Count - 1; i > 0; i--)
        {
            var j = drawBelow(i);
            (result[i], result[j]) = (result[j], result[i]);
        }
        return result;
    }

    public static T? GetRandom<T>(this IReadOnlyCollection<T>? items, URandom random, string? key = null)
        => items is { Count: > 0 } ? items.ElementAt(random.Range(0, items.Count - 1, key)) : default;

    /// <summary>One element by the game's own chance; the default value when there is none.</summary>
    public static T? GetRandom<T>(this IReadOnlyCollection<T>? items) => items is { Count: > 0 } ? items.ElementAt(GameApp.Current.Random.Next(items.Count)) : default;

    /// <summary>That many different elements, in the order in which they stand.</summary>
    public static List<T> GetRandom<T>(this IReadOnlyCollection<T> items, int count)
    {
        var random = GameApp.Current.Random;
        var chosen = new List<T>();
        var left = items.Count;
        foreach (var item in items)
        {
            if (random.Next(left--) < count - chosen.Count) chosen.Add(item);
        }
        return chosen;
    }
}

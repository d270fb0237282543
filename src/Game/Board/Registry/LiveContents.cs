namespace Parlour.Game.Board;

/// <summary>Everything that lives in a level, in the order in which it came.</summary>
public sealed class LiveContents
{
    readonly List<ILiveContent> all = [];

    public IReadOnlyList<ILiveContent> All => all;

    internal void Add(ILiveContent content) => all.Add(content);
    internal void Remove(ILiveContent content) => all.Remove(content);

    /// <summary>The living contents of a class or interface, of one template only if one is given.</summary>
    public List<T> GetAll<T>(Predicate<T>? condition = null, ContentTemplate? original = null) where T : class
    {
        var found = new List<T>();
        foreach (var c in all) if (Passes(c, condition, original)) found.Add((T)(object)c);
        return found;
    }

    /// <inheritdoc cref="GetAll"/>
    public int Count<T>(Predicate<T>? condition = null, ContentTemplate? original = null) where T : class
    {
        var count = 0;
        foreach (var c in all) if (Passes(c, condition, original)) count++;
        return count;
    }

    /// <inheritdoc cref="GetAll"/>
    public bool Contains<T>(Predicate<T>? condition = null, ContentTemplate? original = null) where T : class
    {
        foreach (var c in all) if (Passes(c, condition, original)) return true;
        return false;
    }

    static bool Passes<T>(ILiveContent c, Predicate<T>? condition, ContentTemplate? original) where T : class
        => (original == null || c.original == original) && c is T t && condition?.Invoke(t) != false;

    /// <summary>Empties the level. What others do when they are told of it doesn't matter any more.</summary>
    internal void KillEverything()
    {
        foreach (var c in all.ToArray()) c.Kill();
        all.Clear();
    }
}

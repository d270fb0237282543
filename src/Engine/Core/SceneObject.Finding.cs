namespace Parlour.Engine;

// Looks for components, and for other objects.
public sealed partial class SceneObject
{
    /// <summary>The first component of a class or interface, or null.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var c in components) if (c is T t) return t;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of a class or interface on this object or below it.</summary>
    public T? GetBelow<T>(bool inactive = true) where T : class
    {
        if (!inactive && !active) return null;
        if (Get<T>() is { } own) return own;
        foreach (var c in children) if (c.GetBelow<T>(inactive) is { } found) return found;
        return null;
    }

    /// <summary>All components of a class or interface on this object and below it, in tree order.</summary>
    public List<T> GetAllBelow<T>(bool inactive = true) where T : class
    {
        var found = new List<T>();
        Collect(found, inactive);
        return found;
    }

    void Collect<T>(List<T> found, bool inactive) where T : class
    {
        if (!inactive && !active) return;
        foreach (var c in components) if (c is T t) found.Add(t);
        foreach (var c in children) c.Collect(found, inactive);
    }

    /// <summary>The nearest component of a class or interface on this object or above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var o = this; o != null; o = o.Parent) if (o.Get<T>() is { } t) return t;
        return null;
    }

    /// <summary>A child by its path, such as "Panel/Title"; inactive ones count.</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var step in path.Split('/'))
        {
            at = at.children.Find(c => c.Name == step);
            if (at == null) return null;
        }
        return at;
    }

    /// <summary>The first object below this one that has the name, at any depth; by default only those that show.</summary>
    public SceneObject? FindDeep(string name, bool inactive = false) => FindDeep(o => o.Name == name, inactive);

    public SceneObject? FindDeep(Predicate<SceneObject> test, bool inactive = false)
    {
        foreach (var c in children)
        {
            if (!inactive && !c.active || !c.IsAlive) continue;
            if (test(c)) return c;
            if (c.FindDeep(test, inactive) is { } found) return found;
        }
        return null;
    }

    /// <summary>True if this object is <paramref name="other"/> or stands somewhere below it.</summary>
    public bool IsUnder(SceneObject other)
    {
        for (var o = this; o != null; o = o.Parent) if (o == other) return true;
        return false;
    }
}

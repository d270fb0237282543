namespace Parlour.Engine;

/// <summary>A component with fields that may be written on its template; each copy takes them over, with lists and records of its own.</summary>
public interface ITemplated
{
    void TakeFrom(Component template);
}

/// <summary>
/// Things that are made by name. A template is a function that builds the object; the copy wakes when it is put into the tree, so
/// whoever asks for it can set it up before.
/// </summary>
public sealed class Templates(GameApp app)
{
    readonly Dictionary<string, Action<SceneObject>> builders = [];
    readonly Dictionary<string, SceneObject> originals = [];

    /// <summary>Registers a template under its path, such as "AllScene/WInfo". Its objects bear the last part of it as their name.</summary>
    public void Register(string path, Action<SceneObject> build) => builders[path] = build;

    public bool Has(string path) => builders.ContainsKey(path);

    /// <summary>The template as an object: it can be read, called and written, but it is in no tree and nothing of it runs.</summary>
    public SceneObject Original(string path)
    {
        if (!originals.TryGetValue(path, out var o)) originals[path] = o = Build(path);
        return o;
    }

    /// <summary>A new object under a parent; without one it stays asleep until it gets one. <paramref name="set"/> runs before it wakes.</summary>
    public SceneObject Create(string path, SceneObject? parent = null, Action<SceneObject>? set = null)
    {
        var made = Build(path);
        if (originals.TryGetValue(path, out var original))
            for (var i = 0; i < Math.Min(made.Components.Count, original.Components.Count); i++) (made.Components[i] as ITemplated)?.TakeFrom(original.Components[i]);
        set?.Invoke(made);
        parent?.AddChild(made);
        return made;
    }

    SceneObject Build(string path)
    {
        var made = new SceneObject(path[(path.LastIndexOf('/') + 1)..]);
        if (builders.TryGetValue(path, out var build)) build(made);
        else app.Log.Error($"No template '{path}'");
        return made;
    }
}

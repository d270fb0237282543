namespace Parlour.Game.Dialogue;

/// <summary>
/// Finds what rows point at: "play" stands for all things that have this name, "t:TargetPanel" for all that carry a component of this class, and
/// "play/Content" for what lies below them. Only what shows counts.
/// </summary>
public static class Targets
{
    const string OfClass = "t:";

    public static List<SceneObject> Find(SceneObject root, string target)
    {
        var slash = target.IndexOf('/');
        var name = slash < 0 ? target : target[..slash];
        var kind = name.StartsWith(OfClass, StringComparison.Ordinal) ? name[OfClass.Length..] : null;
        name = name[(name.IndexOf(':') + 1)..];
        var found = new List<SceneObject>();
        if (name.Length > 0) Collect(root, kind != null ? o => HasClass(o, kind) : o => o.Name == name, found);
        if (slash >= 0) found = [.. found.Select(o => o.Find(target[(slash + 1)..])).OfType<SceneObject>().Where(o => o.ActiveInTree)];
        return found;
    }

    static bool HasClass(SceneObject o, string name)
    {
        foreach (var c in o.Components) if (c.GetType().Name == name) return true;
        return false;
    }

    static void Collect(SceneObject under, Predicate<SceneObject> test, List<SceneObject> found)
    {
        foreach (var o in under.Children)
        {
            if (!o.Active || !o.IsAlive || o.IsDying) continue;
            if (test(o)) found.Add(o);
            Collect(o, test, found);
        }
    }
}

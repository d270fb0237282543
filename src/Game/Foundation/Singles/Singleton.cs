namespace Parlour.Game.Foundation;

/// <summary>
/// Base of a manager of which the running game has one. It outlives scenes and is made at its first use, unless the tree already holds it.
/// </summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    /// <summary>The one manager. While the game ends it may be gone already (see <see cref="Component.IsAlive"/>), but it is not made anew.</summary>
    public static T Instance
    {
        get
        {
            var app = GameApp.Current;
            var known = app.SingleOrNone<T>();
            if (known != null && (known.IsAlive || app.IsQuitting)) return known;
            var found = app.Root.GetAllBelow<T>();
            if (found.Count > 1) app.Log.Error($"[Singleton] {found.Count} instances of {typeof(T).Name} in the scene; the first one counts");
            var instance = found.FirstOrDefault() ?? app.Scenes.Persistent.AddChild(typeof(T).Name).Add<T>();
            app.SetSingle(instance);
            return instance;
        }
    }
}

namespace Parlour.Game.Shell;

/// <summary>
/// Every manager that the start-up makes, in the order in which the parts of the game name theirs: one may rely on those before it.
/// </summary>
public sealed class Managers
{
    readonly List<Action<SceneObject>> all = [];

    public void Add<T>() where T : Singleton<T>, new() => all.Add(Make<T>);

    /// <summary>For a component that isn't the only one of its kind.</summary>
    public void Add(Action<SceneObject> make) => all.Add(make);

    public void Create(Core core)
    {
        foreach (var make in all)
            try { make(core.Object); }
            catch (Exception e) { core.App.Log.Error("A manager can't be made", e); }
    }

    // One that was needed earlier exists already.
    static void Make<T>(SceneObject on) where T : Singleton<T>, new()
    {
        if (on.App!.SingleOrNone<T>() is not { IsAlive: true }) on.App.SetSingle(on.Add<T>());
    }
}

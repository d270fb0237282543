using System.Numerics;

namespace Parlour.Engine;

/// <summary>
/// One thing in the tree that holds everything, world sprites and interface alike.
/// An object lives once it stands under a live parent; until then it can be built in peace and none of its components is called.
/// </summary>
public sealed partial class SceneObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool active = true;
    bool dying, leaving;

    /// <summary>An object of its own, not yet in any tree.</summary>
    public SceneObject(string name = "Object") => Name = name;

    public string Name { get; set; }

    /// <summary>A label that input filters and searches read, such as "Unblockable". It has no say in drawing.</summary>
    public string Layer { get; set; } = "Default";

    /// <summary>False once the object has been removed. Asking never fails, at any later time.</summary>
    public bool IsAlive { get; private set; } = true;

    /// <summary>True from <see cref="Destroy"/> on, while the object still exists and works.</summary>
    public bool IsDying => dying || (Parent?.IsDying ?? false);

    /// <summary>The running game this object lives in; null while it is being built or after its end.</summary>
    public GameApp? App { get; private set; }

    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>The object's own flag; <see cref="ActiveInTree"/> tells whether it shows.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            Parent?.InvalidateLayout();
            if (App != null && Parent is { ActiveInTree: true }) Refresh();
        }
    }

    public bool ActiveInTree => active && !leaving && App != null && (IsRoot || Parent is { ActiveInTree: true });

    /// <summary>True for the one object above all others.</summary>
    public bool IsRoot { get; private init; }

    internal static SceneObject Root(GameApp app) => new("Root") { App = app, IsRoot = true };

    /// <summary>Adds an empty child.</summary>
    public SceneObject AddChild(string name) => AddChild(new SceneObject(name));

    /// <summary>Puts an object that was built apart under this one and wakes it.</summary>
    public SceneObject AddChild(SceneObject child)
    {
        child.SetParent(this, keepWorld: false);
        return child;
    }

    /// <summary>Moves the object in the tree. It keeps its place in the world unless that is not wanted; no parent means the root of the running scene.</summary>
    public void SetParent(SceneObject? parent, bool keepWorld = true, int index = -1)
    {
        parent ??= App?.Scenes.Root;
        if (parent == null || !IsAlive || leaving) return;
        for (var p = parent; p != null; p = p.Parent)
            if (p == this) throw new InvalidOperationException($"'{Name}' can't stand under itself");
        if (App != null && parent.App == null) throw new InvalidOperationException($"'{Name}' is live and can't be put under '{parent.Name}', which is not");
        var world = keepWorld && Parent != null ? Matrix : (Matrix3x2?)null;
        var before = Parent;
        before?.children.Remove(this);
        before?.InvalidateLayout();
        Parent = parent;
        if (index < 0 || index > parent.children.Count) parent.children.Add(this);
        else parent.children.Insert(index, this);
        if (world is { } matrix) Matrix = matrix;
        parent.InvalidateLayout();
        if (parent.App is { } app) Join(app);
        Refresh();
    }

    void Join(GameApp app)
    {
        if (App == app) return;
        App = app;
        for (var i = 0; i < children.Count; i++) children[i].Join(app);
    }

    /// <summary>Place among the siblings; later ones are drawn on top. -1 stands for the last place.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } p) return;
            p.children.Remove(this);
            p.children.Insert(value < 0 || value > p.children.Count ? p.children.Count : value, this);
            p.InvalidateLayout();
        }
    }

    /// <summary>Adds a component. In a live, active object its <c>Created</c> and <c>Enabled</c> run inside this call, after <paramref name="set"/>.</summary>
    public T Add<T>(Action<T>? set = null) where T : Component, new() => Add(new T(), set);

    /// <summary>Adds a component made elsewhere.</summary>
    public T Add<T>(T component, Action<T>? set = null) where T : Component
    {
        component.Attach(this);
        components.Add(component);
        set?.Invoke(component);
        Index(component);
        component.Refresh();
        return component;
    }

    /// <summary>Removes the object at the end of the frame. Until then it exists and works. Asking twice does nothing.</summary>
    public void Destroy()
    {
        if (dying || !IsAlive) return;
        dying = true;
        if (App == null) DestroyNow();
        else App.Removals.Add(this);
    }

    /// <summary>Removes the object inside this call; for the few places that can't wait for the end of the frame.</summary>
    public void DestroyNow()
    {
        if (!IsAlive || leaving) return;
        dying = leaving = true;
        Refresh();
        End();
        Parent?.children.Remove(this);
        Parent?.InvalidateLayout();
    }

    void End()
    {
        if (!IsAlive) return;
        leaving = true;
        Each(children, static c => c.End());
        Each(components, static c => c.End());
        IsAlive = false;
        App = null;
    }

    internal void Remove(Component c)
    {
        components.Remove(c);
        Unindex(c);
    }

    /// <summary>Brings every component below in line with whether its object shows.</summary>
    void Refresh()
    {
        Each(components, static c => c.Refresh());
        Each(children, static c => c.Refresh());
    }

    // What is called on the way may remove and move its neighbours. Whoever had its turn has nothing more to do, so the walk just begins anew.
    static void Each<T>(List<T> all, Action<T> visit) where T : class
    {
        for (var i = 0; i < all.Count; i++)
        {
            var one = all[i];
            visit(one);
            if (i >= all.Count || all[i] != one) i = -1;
        }
    }

    public override string ToString() => Parent == null || Parent.IsRoot ? Name : $"{Parent}/{Name}";
}

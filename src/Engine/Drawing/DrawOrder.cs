/*
 * Walks the scene tree from the root and turns it into a flat list of drawables, lowest first,
 * then lets each put its quads on a DrawList. Visit files drawables and nested sort scopes under
 * sortable keys, and Flatten then sorts each scope and unrolls it depth first into the result.
 * Scopes, lists and sort buffers are kept between calls, so each Collect overwrites the result of
 * the one before.
 */
using System.Numerics;

namespace Parlour.Engine;

/// <summary>One thing that shows, with all that its parents do to it.</summary>
public readonly record struct DrawItem(Drawable Drawable, Matrix3x2 ToScreen, float Opacity, ClipState? Clip, bool IsInterface);

/// <summary>
/// Finds everything that shows, in the one order that drawing and the pointer share: layer, then number, then place in the tree.
/// Canvases and groups count as one entry and keep their inner order.
/// </summary>
public sealed class DrawOrder
{
    sealed class Scope
    {
        /// <summary>
        /// Runs parallel to Items: the key at an index belongs to the item there.
        /// </summary>
        public readonly List<ulong> Keys = [];
        public readonly List<int> Items = [];       // below 0: a scope, as ~index
        public bool Sorted;
    }

    readonly GameApp app;
    readonly Dictionary<string, int> layers = [];
    readonly List<Scope> scopes = [];
    readonly List<DrawItem> found = [];
    readonly List<DrawItem> items = [];
    readonly DrawList list = new();
    readonly DrawContext context;
    ulong[] keys = [];
    int[] order = [];
    int used;

    internal DrawOrder(GameApp app)
    {
        this.app = app;
        context = new DrawContext(list, app);
        foreach (var l in app.Options.SortingLayers) layers[l] = layers.Count;
    }

    /// <summary>Everything that shows now, lowest first. Valid until the next call.</summary>
    public IReadOnlyList<DrawItem> Collect()
    {
        // Scopes are handed out again from the start, so the root is always scope 0, which Visit
        // relies on for scopes that escape.
        used = 0;
        found.Clear();
        items.Clear();
        var root = NewScope();
        var world = app.Camera.ToScreen;
        var top = app.Root.Children;
        for (var i = 0; i < top.Count; i++) Visit(top[i], root, Matrix3x2.Identity, world, 1, null, false);
        Flatten(root);
        return items;
    }

    /// <summary>Everything that shows now, as quads for the host.</summary>
    public DrawList Draw()
    {
        list.Clear();
        Collect();
        foreach (ref readonly var i in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(items))
        {
            context.Set(i.ToScreen, i.Opacity, i.Clip);
            // A drawable that throws loses only the rest of its own quads; the others are still
            // drawn.
            try { i.Drawable.Draw(context); }
            catch (Exception e) { app.Log.Once($"Drawing of {i.Drawable.GetType().Name} on '{i.Drawable.Object}': {e.Message}", LogLevel.Error); }
        }
        // A batch is otherwise recorded only when page or clip changes, so the last one would be
        // missing without this.
        list.Close();
        return list;
    }

    int NewScope()
    {
        if (used == scopes.Count) scopes.Add(new());
        var s = scopes[used];
        s.Keys.Clear();
        s.Items.Clear();
        s.Sorted = true;
        return used++;
    }

    void Visit(SceneObject o, int scope, in Matrix3x2 parent, Matrix3x2 space, float opacity, ClipState? clip, bool ui)
    {
        if (!o.Active) return;
        opacity *= o.Opacity;
        // Fully transparent world objects are dropped with all below them, while those under a
        // canvas stay in the list. The flag is still the parent's here, so a transparent outermost
        // canvas is dropped too.
        if (opacity <= 0 && !ui) return;
        var matrix = o.LocalMatrix * parent;
        foreach (var c in o.Scopes)
        {
            if (c is Canvas canvas)
            {
                // Only the outermost canvas sets the space; nested ones keep it.
                if (!ui) space = canvas.ToScreen;
                ui = true;
            }
            if (c is ClipArea { IsOn: true } area) clip = area.Update(matrix * space, clip);
            if (c is not ISortScope { } sort || c is Component { IsOn: false }) continue;
            var inner = NewScope();
            // An escaping scope is ranked among the root's entries, but what lies below it still
            // sorts inside it. The complement keeps scope indices negative, even 0, which becomes
            // -1.
            Add(sort.Escapes ? 0 : scope, Layer(sort.SortingLayer), sort.Order, ~inner);
            scope = inner;
        }
        if (o.Drawables.Count > 0)
        {
            var onScreen = matrix * space;
            foreach (var d in o.Drawables)
            {
                if (!d.IsOn) continue;
                Add(scope, Layer(d.SortingLayer), d.Order, found.Count);
                found.Add(new(d, onScreen, opacity, clip, ui));
            }
        }
        var children = o.Children;
        for (var i = 0; i < children.Count; i++) Visit(children[i], scope, matrix, space, opacity, clip, ui);
    }

    int Layer(string name)
    {
        if (layers.TryGetValue(name, out var l)) return l;
        app.Log.Once($"No sorting layer '{name}'");
        // Remembered as layer 0, so later lookups succeed at once.
        return layers[name] = 0;
    }

    void Add(int scope, int layer, int number, int item)
    {
        var s = scopes[scope];
        // Layer sits above bit 48, the shifted number in bits 24 to 47, the count of earlier
        // entries below. Order -5 becomes 999,995 and sorts under order 0 at 1,000,000; equal
        // orders fall back to tree order.
        var key = (ulong)(uint)layer << 48 | (ulong)(uint)(Math.Clamp(number, -1_000_000, 1_000_000) + 1_000_000) << 24 | (uint)s.Items.Count;
        if (s.Keys.Count > 0 && key < s.Keys[^1]) s.Sorted = false;
        s.Keys.Add(key);
        s.Items.Add(item);
    }

    void Flatten(int scope)
    {
        var s = scopes[scope];
        if (!s.Sorted)
        {
            var n = s.Keys.Count;
            if (keys.Length < n) (keys, order) = (new ulong[n * 2], new int[n * 2]);
            s.Keys.CopyTo(keys);
            s.Items.CopyTo(order);
            // Array.Sort is not stable, but the count in each key makes it unique, so ties cannot
            // be shuffled.
            Array.Sort(keys, order, 0, n);
            s.Items.Clear();
            // Copied back before the recursion below, because inner scopes use the same two
            // buffers.
            for (var i = 0; i < n; i++) s.Items.Add(order[i]);
        }
        for (var i = 0; i < s.Items.Count; i++)
            if (s.Items[i] >= 0) items.Add(found[s.Items[i]]);
            else Flatten(~s.Items[i]);
    }
}

using System.Numerics;

namespace Parlour.Engine;

/// <summary>Arranges the children of its object, or sizes the object itself. Asked again only after something below it changed.</summary>
public abstract class LayoutGroup : Component
{
    internal bool IsDirty;

    /// <summary>Puts everything in place.</summary>
    protected internal abstract void Arrange();

    /// <summary>The children that take part: those that show and don't ask to be left alone.</summary>
    private protected void CollectItems(List<SceneObject> into)
    {
        into.Clear();
        foreach (var c in Object.Children)
            if (c is { Active: true, IsAlive: true, IsDying: false, Rect: not null } && c.Get<LayoutItem>() is not { Ignored: true }) into.Add(c);
    }

    /// <summary>Moves a child's upper left corner to a place seen from this rectangle's, right and down.</summary>
    private protected void PutAt(SceneObject child, Vector2 place)
    {
        Vector2 size = child.Rect!.Size, corner = new(Object.Rect!.Min.X, Object.Rect.Max.Y);
        child.LocalPosition = corner + new Vector2(place.X, -place.Y) + new Vector2(child.Rect.Pivot.X, child.Rect.Pivot.Y - 1) * size;
    }

    /// <summary>Changes one of the group's rules; what it arranges follows before the next drawing.</summary>
    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (IsOn) Object.InvalidateLayout();
    }

    protected override void Enabled() => Object.InvalidateLayout(self: true);
}

public sealed partial class SceneObject
{
    /// <summary>Says that sizes or children changed, so that the groups above arrange themselves before the next drawing.</summary>
    public void InvalidateLayout(bool self = true)
    {
        if (App == null) return;
        for (var o = self ? this : Parent; o != null; o = o.Parent)
        {
            if (o.rect == null) return;
            o.UnsettleGroups();
        }
    }

    /// <summary>Lets all groups on this object and below arrange themselves now, for code that reads sizes in the same frame.</summary>
    public void ArrangeNow()
    {
        if (App is not { } app) return;
        // The list runs from the outside in. The second round lets inner groups fill the room that outer ones gave them.
        var groups = GetAllBelow<LayoutGroup>(inactive: false);
        for (var i = groups.Count - 1; i >= 0; i--) app.Settle(groups[i]);
        for (var i = groups.Count - 1; i >= 0; i--) if (groups[i].IsDirty) app.Settle(groups[i]);
    }

    /// <summary>After the rectangle got another size: groups above it, and those below whose rectangles stretch with it, have work to do.</summary>
    internal void Resized()
    {
        if (App == null) return;
        InvalidateLayout();
        StretchedBelow();
    }

    void StretchedBelow()
    {
        foreach (var c in children)
        {
            if (c.rect is not { } r || r.AnchorMin == r.AnchorMax) continue;
            c.UnsettleGroups();
            c.StretchedBelow();
        }
    }

    void UnsettleGroups()
    {
        foreach (var c in scopes) if (c is LayoutGroup { IsDirty: false } g) App!.Unsettle(g);
    }
}

public sealed partial class GameApp
{
    readonly List<LayoutGroup> unsettled = [];

    internal void Unsettle(LayoutGroup group)
    {
        group.IsDirty = true;
        unsettled.Add(group);
    }

    internal void Settle(LayoutGroup group)
    {
        group.IsDirty = group.IsOn;
        if (!group.IsOn) return;
        try { group.Arrange(); }
        catch (Exception e) { Log.Error($"Layout of '{group.Object}'", e); }
        group.IsDirty = false;
    }

    static int Depth(SceneObject? o) { var d = 0; for (; o != null; o = o.Parent) d++; return d; }

    void Layout()
    {
        // An inner group that grows unsettles the outer ones, so several rounds may be needed; a quarrel between two groups ends after a few.
        for (var round = 0; round < 8 && unsettled.Count > 0; round++)
        {
            var now = unsettled.Where(g => g.IsAlive).OrderByDescending(g => Depth(g.Object)).ToList();
            unsettled.Clear();
            foreach (var g in now) Settle(g);
        }
        foreach (var g in unsettled) g.IsDirty = false;
        unsettled.Clear();
    }
}

namespace Parlour.Engine;

/// <summary>Arranges the children of its object, or sizes the object itself. Asked again only after something below it changed.</summary>
public abstract class LayoutGroup : Component
{
    internal bool IsDirty;

    /// <summary>Puts everything in place.</summary>
    protected internal abstract void Arrange();

    /// <summary>Puts everything in place now, from the innermost group outwards, for code that reads sizes in the same frame.</summary>
    public void ArrangeNow()
    {
        foreach (var child in Object.Children)
            foreach (var inner in child.GetAllBelow<LayoutGroup>(inactive: false)) Object.App?.Settle(inner);
        Object.App?.Settle(this);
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
            foreach (var c in o.scopes) if (c is LayoutGroup { IsDirty: false } g) App.Unsettle(g);
        }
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

namespace Parlour.Engine;

/// <summary>What lies above what, for the back key.</summary>
public enum BackFloor { Scene, Page, Window, Story }

/// <summary>Who wants to hear of Escape: the highest floor first, and on each the newest. The first that returns true keeps it from the others.</summary>
public sealed class BackHandlers
{
    readonly List<(BackFloor Floor, Func<bool> Handler)> all = [];

    public int Count => all.Count;

    public void Add(BackFloor floor, Func<bool> handler) => all.Insert(all.FindLastIndex(h => h.Floor <= floor) + 1, (floor, handler));

    public void Remove(Func<bool> handler) => all.RemoveAll(h => h.Handler == handler);

    internal void Press()
    {
        // One that is asked may take itself and others away.
        foreach (var handler in all.ToArray().Reverse()) if (all.Contains(handler) && handler.Handler()) return;
    }
}

namespace Parlour.Game.Board;

/// <summary>Those who hold something back for as long as they are in here. Whoever leaves the level leaves this, too.</summary>
public sealed class Lockers
{
    readonly List<object> holders = [];

    public bool IsEmpty => holders.Count == 0;
    public IReadOnlyList<object> Holders => holders;

    public void Add(object holder) { if (!holders.Contains(holder)) holders.Add(holder); }
    public void Remove(object holder) => holders.Remove(holder);
    public void Clear() => holders.Clear();
}

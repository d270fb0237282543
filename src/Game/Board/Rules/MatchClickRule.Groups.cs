using Parlour.Engine;

namespace Parlour.Game.Board;

/// <summary>A group that would leave a bomb.</summary>
public readonly record struct BombGroup(IReadOnlyList<Slot> Slots, Combination Recipe);

// Which groups leave which bomb, and how the board shows it.
public sealed partial class MatchClickRule
{
    /// <summary>The first recipe that fits a group counts.</summary>
    public IReadOnlyList<Combination> combinations { get; init; } = [];

    /// <summary>The groups on the board that would leave a bomb; found anew whenever the board rests or changes, if anybody looks.</summary>
    public IReadOnlyList<BombGroup> BombGroups { get; private set; } = [];
    public readonly Signal BombGroupsChanged = new();

    internal ContentTemplate? FindBomb(IReadOnlyList<Slot> slots)
        => combinations.FirstOrDefault(c => c.IsSuitable(slots)) is { } fits ? Level.Content.Need(fits.bomb) : null;

    /// <summary>All groups of two chips and more.</summary>
    public List<List<Slot>> FindMoves()
    {
        var seen = new HashSet<Slot>();
        var found = new List<List<Slot>>();
        foreach (var slot in Level.Field.allActive)
        {
            if (seen.Contains(slot)) continue;
            var slots = new List<Slot>();
            FindGroup(slot, slots);
            seen.UnionWith(slots);
            if (slots.Count > 1) found.Add(slots);
        }
        return found;
    }

    protected override void OnMode(PlayingMode mode)
    {
        if (mode == PlayingMode.Wait && bombIsNew) Level.Project.onStoryEvent.Raise("generated_bomb_landing");
        if (mode == PlayingMode.Wait) bombIsNew = false;
        if (Level.Stage == null) return;
        if (mode == PlayingMode.Wait) UpdateGlow();
        if (mode is not (PlayingMode.Wait or PlayingMode.Matching or PlayingMode.Booster)) return;
        BombGroups = mode != PlayingMode.Wait ? [] : [.. from slots in FindMoves()
            let fits = combinations.FirstOrDefault(c => c.IsSuitable(slots))
            where fits != null
            select new BombGroup(slots, fits)];
        BombGroupsChanged.Raise();
    }
}

namespace Parlour.Game.Board;

/// <summary>A group that would leave a bomb.</summary>
public readonly record struct BombGroup(IReadOnlyList<Slot> Slots, Combination Recipe);

// Which groups there are, and which leave which bomb.
public sealed partial class MatchClickRule
{
    /// <summary>The first recipe that fits a group counts.</summary>
    public IReadOnlyList<Combination> combinations { get; init; } = [];

    /// <summary>Bombs, and groups of two chips and more: each by its first slot.</summary>
    public override IEnumerable<Move> FindMoves()
    {
        var seen = new HashSet<Slot>();
        var slots = new List<Slot>();
        foreach (var slot in Level.Field.allActive)
        {
            if (seen.Contains(slot) || !DoesSomething(slot) || !Level.Field.IsInteractive(slot)) continue;
            FindGroup(slot, slots);
            if (slot.GetCurrentContent() is IBomb) yield return new([slot], [slot]);
            else yield return new([slot], [.. slots]) { Bomb = RecipeFor(slots) is { } fits ? Level.Content.Need(fits.bomb) : null };
            seen.UnionWith(slots);
        }
    }

    Combination? RecipeFor(IReadOnlyList<Slot> group) => combinations.FirstOrDefault(c => c.IsSuitable(group));

    protected override void OnMode(PlayingMode mode)
    {
        if (mode == PlayingMode.Wait && bombIsNew) Level.Project.onStoryEvent.Raise("generated_bomb_landing");
        if (mode == PlayingMode.Wait) bombIsNew = false;
        if (Level.Stage == null) return;
        if (mode == PlayingMode.Wait) BombMixes.ShowGlow(Level);
        if (mode is not (PlayingMode.Wait or PlayingMode.Matching or PlayingMode.Booster)) return;
        Level.Project.onBombGroups.Raise(mode != PlayingMode.Wait ? [] : [.. from move in FindMoves()
            where move.Bomb != null
            select new BombGroup(move.Burst, RecipeFor(move.Burst)!)]);
    }
}

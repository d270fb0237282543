namespace Parlour.Game.Player;

/// <summary>
/// What the record must have an entry for. The owner of each table names it here when the game is put together; a table may
/// grow while the game runs.
/// </summary>
public sealed class RecordTables
{
    /// <summary>Rows of the room table.</summary>
    public Func<int> Rooms { get; set; } = () => 0;

    /// <summary>For a room, whether each decor category has a variant 0, which the player owns from the start. Null without decor.</summary>
    public Func<int, IReadOnlyList<bool>?> Decor { get; set; } = _ => null;

    /// <summary>Prestige rewards of a room.</summary>
    public Func<int, int> PrestigeRewards { get; set; } = _ => 0;

    public Func<int> DialogueEvents { get; set; } = () => 0;

    /// <summary>Ids of the free-decor categories that have a free item.</summary>
    public Func<IEnumerable<int>> FreeDecorCategories { get; set; } = () => [];

    /// <summary>Rooms up to the last one that has decor.</summary>
    public int AvailableRoomCount
    {
        get
        {
            var count = Rooms();
            while (count > 0 && Decor(count - 1) == null) count--;
            return count;
        }
    }
}

namespace Parlour.Game.Player;

/// <summary>
/// A profile of its own for the player of this device, beside the player's record: items, levels, and lives that follow the network time. The
/// game keeps everything in the record and makes no profile current; whoever does gets one that works.
/// </summary>
public sealed partial class CurrentUser : User
{
    /// <summary>What a new profile owns; nothing of all others.</summary>
    public static readonly IReadOnlyDictionary<ItemID, int> firstStartInventory = new Dictionary<ItemID, int> { [ItemID.life] = 5, [ItemID.lifeslot] = 5 };

    readonly Dictionary<ItemID, int> inventory = [];

    public CurrentUser() => lifeSystem = new(this);

    /// <summary>The profile in use, or none. Its lives run from here on.</summary>
    public static CurrentUser? main
    {
        get => GameApp.CurrentOrNone?.SingleOrNone<CurrentUser>();
        set
        {
            GameApp.Current.SetSingle(value);
            if (value != null) TrueTime.Schedule(value.lifeSystem);
        }
    }

    public LifeSystemTask lifeSystem { get; }
    public string userID { get; set; } = "";
    public string hardwareID { get; set; } = Environment.MachineName;
    public int sessionCount { get; set; }
    public DateTime? lastSave { get; set; }

    public int this[ItemID item]
    {
        get => inventory.TryGetValue(item, out var count) ? count : inventory[item] = firstStartInventory.GetValueOrDefault(item);
        set => inventory[item] = value;
    }

    public void UpdateLevelStatistic(int level, Action<LevelStatistic> modify)
    {
        if (!sessions.TryGetValue(level, out var statistic)) sessions[level] = statistic = new();
        modify(statistic);
    }

    /// <summary>Nothing was won and nothing spent yet.</summary>
    public bool IsEmpty() => level == 1 && inventory.All(i => i.Value == firstStartInventory.GetValueOrDefault(i.Key));

    /// <summary>Both are of one account on one device.</summary>
    public bool CompareTo(CurrentUser other) => userID == other.userID && hardwareID == other.hardwareID;
}

namespace Parlour.Game.Player;

/// <summary>The boosters that the player owns. Every change is saved.</summary>
public sealed class BoosterInventory
{
    static List<int> Owned => SaveManager.playerData.privateData.ownedBoosters;

    /// <summary>After each change of what the player owns.</summary>
    public Signal Changed { get; } = new();

    /// <summary>Makes boosters known as rewards and prices.</summary>
    public static void Register(GameApp app) => app.Single<RewardKinds>().Register(new BoosterReward(app));

    public int GetCurrentBoosterOwned(BoosterID id) => Owned[(int)id];

    /// <summary>Gives boosters to the player and answers how many there are now.</summary>
    public int IncreaseCurrentBoosterOwned(BoosterID id, int amount) => Set(id, Owned[(int)id] + amount);

    /// <summary>Takes boosters away and answers how many are left. What the player doesn't own can't be taken.</summary>
    public int DecreaseCurrentBoosterOwned(BoosterID id, int amount = 1) => Set(id, Math.Max(0, Owned[(int)id] - amount));

    public string GetName(BoosterID id) => Text(id, "", row => row._Name.Replace('_', ' '));

    public string GetDescription(BoosterID id) => Text(id, "_desc", row => row._Description);

    public string GetUsageInfo(BoosterID id) => Text(id, "_usageinfo", row => row._UsageInfo);

    public int GetPrice(BoosterID id) => Row(id)._Price;

    public string GetPriceType(BoosterID id) => Row(id)._PriceType;

    int Set(BoosterID id, int count)
    {
        if (Owned[(int)id] == count) return count;
        Owned[(int)id] = count;
        SaveManager.SaveGame();
        Changed.Raise();
        return count;
    }

    static BoosterDataRow Row(BoosterID id) => BoosterData.Instance.Rows[(int)id];

    static string Text(BoosterID id, string suffix, Func<BoosterDataRow, string> english) => Phrases.Of($"booster_{Row(id)._Name.ToLowerInvariant()}{suffix}", english(Row(id)));
}

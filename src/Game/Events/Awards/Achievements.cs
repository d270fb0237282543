using Parlour.Game.Board;
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Levels;
using Parlour.Game.Player;

namespace Parlour.Game.Events;

/// <summary>The awards, in the order in which saved records count them.</summary>
public enum AchievementID { LevelChampion, ItemTrader, BigEarner, BoardCleaner, DecorCollector, LogoFan, CoinCollector }

/// <summary>An award: how far to come for each star, and what each brings.</summary>
public sealed record AchievementsRow(AchievementID Id, string Name, IReadOnlyList<int> Target, IReadOnlyList<RegularData> Reward);

/// <summary>Counts what awards are for, and hands out their prizes: each star once, one after the other.</summary>
public sealed class Achievements
{
    readonly Lazy<IReadOnlyList<AchievementsRow>> rows = new(() => DataTable<AchievementsRow>.Load("events/achievements.tsv", row =>
        new(Enum.Parse<AchievementID>(Utilities.SnakeCaseToPascalCase(row[0])), row[0], row.Ints("targets"), [.. row.Texts("prizes").SelectMany(prize => Utilities.ParseRegular(prize))])).Rows);

    /// <summary>What the record tells by itself; all else is counted by <see cref="Count"/>, as are the levels of events.</summary>
    readonly Dictionary<AchievementID, Func<int>> told = new()
    {
        [AchievementID.LevelChampion] = () => SaveManager.playerData.publicData.currentLevelPlayed + Record.currentChallengingLevel + Counted(AchievementID.LevelChampion),
        [AchievementID.DecorCollector] = () => Enumerable.Range(0, Record.decorItemBought.Count).Sum(room => DecorManager.Instance.CountVariants(room).Bought),
    };

    double coins;
    bool isFollowing;

    public static Achievements Instance => GameApp.Current.Single<Achievements>();

    static PrivateData Record => SaveManager.playerData.privateData;

    /// <summary>After anything was counted or claimed.</summary>
    public Signal Changed { get; } = new();

    public IReadOnlyList<AchievementsRow> Rows => rows.Value;

    /// <summary>Listens from the player's first visit on. With each further one the coins are looked up again: the record may have come from another machine.</summary>
    public void Follow()
    {
        coins = CoinsManager.Instance.GetTotalValue();
        if (isFollowing) return;
        isFollowing = true;
        CoinsManager.Instance.OnValueUpdated.Add(CountCoins);
        LevelNews.Instance.Won.Add(result => CountLevel(result, isWon: true));
        LevelNews.Instance.Lost.Add(result => CountLevel(result, isWon: false));
    }

    void CountLevel(LevelResult result, bool isWon)
    {
        if (result.Kind.IsTested) return;
        // How many normal ones are won stands in the record.
        if (isWon && !result.Kind.IsNormal) Count(AchievementID.LevelChampion, 1);
        Count(AchievementID.BoardCleaner, result.Cleared[Status.destroy_tile_any]);
        Count(AchievementID.CoinCollector, result.Cleared[Status.take_coins]);
    }

    void CountCoins()
    {
        var now = CoinsManager.Instance.GetTotalValue();
        if (now > coins) Count(AchievementID.BigEarner, (int)(now - coins));
        coins = now;
    }

    /// <summary>Adds to what counts for an award. Whoever calls saves.</summary>
    public void Count(AchievementID id, int amount)
    {
        if (amount <= 0) return;
        var counts = Filled(Record.achievementCounter ??= []);
        counts[(int)id] = (int)Math.Min(int.MaxValue, (long)counts[(int)id] + amount);
        Changed.Raise();
    }

    public int CountOf(AchievementsRow row) => told.TryGetValue(row.Id, out var tell) ? tell() : Counted(row.Id);

    static int Counted(AchievementID id) => Filled(Record.achievementCounter ??= [])[(int)id];

    /// <summary>Stars that are reached, claimed or not.</summary>
    public int StarsOf(AchievementsRow row) => CountOf(row) is var count ? row.Target.Count(target => count >= target) : 0;

    /// <summary>Stars whose prize was taken; the next one is what the player works for.</summary>
    public int ClaimedOf(AchievementsRow row) => Math.Min(Filled(Record.achievementState ??= [])[(int)row.Id], row.Target.Count);

    public bool CanClaim(AchievementsRow row) => ClaimedOf(row) < StarsOf(row);

    /// <summary>Gives the prize of the next star, which flies from its picture. False if the star isn't reached.</summary>
    public bool Claim(AchievementsRow row, SceneObject picture)
    {
        if (!CanClaim(row)) return false;
        var prize = row.Reward[ClaimedOf(row)];
        Record.achievementState![(int)row.Id]++;
        Utilities.AddRegular([prize], [picture]);
        SaveManager.SaveGame();
        Changed.Raise();
        return true;
    }

    static List<int> Filled(List<int> list)
    {
        while (list.Count <= (int)AchievementID.CoinCollector) list.Add(0);
        return list;
    }
}

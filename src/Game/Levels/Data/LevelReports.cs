using Parlour.Game.Board;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>What the makers hear of levels: how each attempt begins and ends, and what it took to win.</summary>
static class LevelReports
{
    static readonly (string Name, LevelSpendingType Type)[] Spent =
    [
        ("gem_spent", LevelSpendingType.Gem), ("hsbooster_used", LevelSpendingType.HeadStartBooster), ("booster_used", LevelSpendingType.Booster),
        ("add_move_ads", LevelSpendingType.AddMoveAds), ("hammer_ads", LevelSpendingType.HammerAds), ("hsbooster_ads", LevelSpendingType.HeadstartBoosterAds),
        ("interstitial_ads", LevelSpendingType.InterstitialAds),
    ];

    static PlayerData Record => SaveManager.playerData;

    static (string, object) DaysPlayed(string name) => (name, TimeManager.Instance.GetTotalDaysPlayed());

    // What stands before "Level" in a report: nothing on the long way.
    static string Series(LevelKind kind) => kind.Type != BuildConfig.LevelType.Normal ? $"{kind.Type} " : kind.IsHard ? "Challenge " : "";

    // A day may play the level of another one.
    static (string, object) NumberOf(LevelKind kind, Level level) => ("level", kind.Type == BuildConfig.LevelType.LevelOfTheDay ? level.Design.number : kind.Number());

    public static void Begun(LevelKind kind, Level level) => WrapperClass.LogEvent(Series(kind) + "Level Start", NumberOf(kind, level), DaysPlayed("days_played"));

    /// <summary>Out of moves, or given up.</summary>
    public static void Lost(LevelKind kind, Level level) => WrapperClass.LogEvent(Series(kind) + "Level Failed", NumberOf(kind, level));

    /// <summary>How hard a normal level was, and what it took to win it.</summary>
    public static void Won(LevelResult result)
    {
        var data = LevelData.Instance;
        (string, object)[] told = [("level", result.Number + 1), ("fail_count", result.Losses), ("move_left", result.MovesLeft)];
        if (!result.Kind.IsHard) told =
        [
            .. told, .. Spent.Select(s => (s.Name, (object)data.GetLevelSpendingData(s.Type))),
            ("boostersEnabled", data.GetUsedHeadStartBooster()), ("boostersReceived", data.GetBonusBooster()), ("boostersCreated", data.GetGeneratedBooster()),
        ];
        WrapperClass.LogEvent(Series(result.Kind) + "Level Complete", told);
    }

    /// <summary>A lost level goes on for gems. The weekend's levels don't tell.</summary>
    public static void MovesBought(LevelKind kind, SessionInfo session)
    {
        (string, object)[] told = [("Gems Left", Record.privateData.totalGems), ("Purchases Made", Record.privateData.moneySpent), .. Habits(session)];
        if (kind.Type == BuildConfig.LevelType.Normal) WrapperClass.LogEvent("Buy Moves", [.. NameOf(kind), .. told]);
        else if (kind.Type == BuildConfig.LevelType.LevelOfTheDay) WrapperClass.LogEvent("Buy Moves LOTD", [("Level", kind.Number()), .. told]);
    }

    /// <summary>A lost level goes on for an advertisement.</summary>
    public static void MovesWatched(LevelKind kind, SessionInfo session) => WrapperClass.LogEvent("Watch Ad Moves", [.. NameOf(kind), .. Habits(session)]);

    static (string, object)[] NameOf(LevelKind kind) => [("Level", kind.Title()), ("Level Type", kind.Type.ToString().ToLowerInvariant())];

    static (string, object)[] Habits(SessionInfo session) => [DaysPlayed("Days Played"), ("PlayOn Count", session.playOnCount), ("Sessions Today", Record.todayTotalSession)];
}

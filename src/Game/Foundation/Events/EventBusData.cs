using System.Numerics;

namespace Parlour.Game.Foundation;

/// <summary>The records that travel over the <see cref="EventBus"/>.</summary>
public static class EventBusData
{
    /// <summary>"add_commit_id"</summary>
    public sealed record CommitIdData(string CommitId);

    /// <summary>"purchase_daily_reward_item" and "buy_monthly_pass": so many days of a reward.</summary>
    public sealed record DailyRewardData(string ShopProductId, string ItemId, int Max, string Reward);

    /// <summary>"weekend_level_complete" and "one_shot_level_complete"</summary>
    public sealed record LevelCompleteData(int Level, int FailCount, int LevelSet, int MovesLeft);

    /// <summary>"add_currency_points"</summary>
    public sealed record PointsManagerAddData(int Amount, bool UseAnimation, Vector2 FromPosition = default);

    /// <summary>"sub_currency_points"</summary>
    public sealed record PointsManagerSubtractData(int Amount, bool UseAnimation);

    /// <summary>"sell_free_decor": a piece of the player's own room was sold.</summary>
    public sealed record FreeDecorSoldData(string Key);
}

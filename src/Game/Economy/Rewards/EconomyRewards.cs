using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>A currency as a reward or price. The currency's manager is asked for at each use, since it begins with the game.</summary>
sealed class CurrencyReward<T>(RegularType type) : RewardKind(type) where T : GlobalPanelBase<T>, new()
{
    static T Manager => Singleton<T>.Instance;

    public override void Grant(RegularData reward) => Manager.Add(reward.amount);
    public override void Take(RegularData reward, string? actionType) => Manager.Subtract(reward.amount, useAnimation: true, actionType ?? "");
    public override double Owned(RegularData reward) => Manager.GetTotalValue();
}

sealed class LivesReward() : RewardKind(RegularType.Lives)
{
    public override void Grant(RegularData reward) => LifeManager.Instance.AddLives(reward.amount);
    public override double Owned(RegularData reward) => LifeManager.Instance.CurrentLives;
}

/// <summary>Minutes of endless lives.</summary>
sealed class InfiniteLifeReward() : RewardKind(RegularType.InfiniteLife)
{
    public override void Grant(RegularData reward) => LifeManager.Instance.AddInfiniteLife(reward.amount);
    public override double Owned(RegularData reward) => Math.Truncate(LifeManager.Instance.GetInfiniteLiveTimeLeft() / 60);
    public override string GainText(RegularData reward) => "+" + Utilities.WithIcon(reward.texture, CooldownManager.GetLengthText(TimeSpan.FromMinutes(reward.amount)));
}

/*
 * Moves the stored end of the advertisement-free time forward by the reward's amount in days, then
 * saves the record.
 */
namespace Parlour.Game.Foundation;

/// <summary>Days without advertisements.</summary>
sealed class NoAdsReward() : RewardKind(RegularType.NoAds)
{
    public override void Grant(RegularData reward)
    {
        var record = IPlayerRecord.Current;
        var now = TimeManager.Instance.GetCurrentTime();
        var end = record.Data.privateData.temporaryNoAdsEndDate;
        // Days that were won before are not lost.
        record.Data.privateData.temporaryNoAdsEndDate = (end > now ? end : now).AddDays(reward.amount);
        record.Save("private/ze");
    }

    /// <summary>
    /// Empty, so this reward alone raises no floating text.
    /// </summary>
    public override string GainText(RegularData reward) => "";
}

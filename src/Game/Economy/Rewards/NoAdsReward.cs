/*
 * Moves the end of the ad-free time in the player's record and saves it.
 */
using Parlour.Game.Player;

namespace Parlour.Game.Economy;

/// <summary>Days without advertisements.</summary>
public sealed class NoAdsReward() : RewardKind(RegularType.NoAds)
{
    public override void Grant(RegularData reward)
    {
        var data = SaveManager.playerData.privateData;
        var now = TimeManager.Now;
        // With 2 days left, 3 more end in 5 days; an end already past counts from now.
        var end = data.temporaryNoAdsEndDate;
        // Days that were won before are not lost.
        data.temporaryNoAdsEndDate = (end > now ? end : now).AddDays(reward.amount);
        SaveManager.SaveGame();
    }

    public override string GainText(RegularData reward) => "";
}

/*
 * Checks how rewards are drawn from weighted lists, that there are pictures for them, and that a
 * claim window books its content on opening. xUnit builds a new instance of the class for each
 * test, so each gets a game of its own, which Dispose ends.
 */
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Economy;

public sealed class RewardChanceTests : IDisposable
{
    readonly TestGame game = TestGame.Show(_ => { });

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_list_gives_one_reward_by_its_chances()
    {
        RewardChance.PairList coinsOrGems = new(["100-250 money", "20-30 gem"], [8, 2]), never = new(["1 saw", "1 hammer"], [0, 0]);
        var drawn = Enumerable.Range(0, 2000).Select(_ => RewardChance.GenerateRewards([coinsOrGems, never])).ToList();
        // With both chances at zero the first entry comes, in all 2000 draws.
        Assert.All(drawn, r => Assert.Equal("Saw", r[1].name));
        var gems = drawn.Select(r => r[0]).Where(r => r.type == RegularType.Gem).ToList();
        // Gems have 2 parts of 10, so about 400 of 2000 are expected; the bounds leave 80 either
        // way, some 4.5 standard deviations.
        Assert.InRange(gems.Count, 320, 480);
        Assert.Equal((20, 30), (gems.Min(r => r.amount), gems.Max(r => r.amount)));
        Assert.All(drawn, r => Assert.InRange(r[0].amount, 20, 250));
    }

    [Fact]
    public void Everything_that_can_be_given_has_a_picture()
        => Assert.All(["money", "gem", "lives", "infinite_life", "event_bypass", "coupon", "no_ads", "hammer", "double_drill"],
            name => Assert.True(game.App.Sprites.Has(Utilities.ParseRegular("2 " + name)[0].texture), name));

    [Fact]
    public void Rewards_are_owned_as_soon_as_their_window_shows_them()
    {
        var (coins, hammers) = (CoinsManager.Instance.GetTotalValue(), SaveManager.playerData.privateData.ownedBoosters[0]);
        Core.windowManager.ShowWindow("AllScene/WClaimReward", new WClaimRewardData("", Utilities.ParseRegular(["100 money", "2 hammer"])));
        // Nobody presses a claim button here, so the goods can't depend on it.
        Core.windowManager.CloseAllWindow();
        Assert.Equal((coins + 100, hammers + 2), (CoinsManager.Instance.GetTotalValue(), SaveManager.playerData.privateData.ownedBoosters[0]));
    }
}

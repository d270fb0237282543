/*
 * Checks the points a room earns for its furniture and the rewards they lead to, both in the
 * managers and in what the counter, its badge and the reward window show. InRoom furnishes the
 * first kinds of a room without the shop, one point for each, and only then loads the scene. Tests
 * compare the outcome with Record, which holds the claims and the currencies. Counter and badge
 * follow with a short delay, so checks on them come after a wait of a little over a second.
 */
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Decor;

public class PrestigeTests
{
    static PrivateData Record => SaveManager.playerData.privateData;

    [Fact]
    public void A_reward_is_paid_once_when_its_number_is_reached()
    {
        using var game = InRoom(kinds: 5);
        // Five kinds make five points, so the first reward is already reached and the counter
        // names the next one, at 6.
        Assert.Equal("5 / 6", Counter.GetBelow<Label>()!.Text);
        game.Click("prestige");

        // Only the first of these three clicks may count. A second payment would make the 30
        // minutes below 60, and Reward 2 needs a point more than there is.
        game.Click("Reward 1");
        game.Click("Reward 1");
        game.Click("Reward 2");
        Assert.Equal([true, false, false, false], Record.prestigeRewardClaimed[0]);
        Assert.Equal(30, (Record.infiniteLife - TimeManager.Now).TotalMinutes, .1);
        Assert.False(PrestigeManager.Instance.CanClaimReward);
        // The badge is still there right after the claim, though nothing is left to fetch; it goes
        // with the next refresh.
        Assert.True(Badge.Active);
        game.Press(Key.Escape);
        game.Seconds(1.1);
        Assert.False(Badge.Active);
    }

    [Fact]
    public void The_window_opens_by_itself_when_a_reward_is_reached()
    {
        var first = 0;
        // This game is started just to read the lowest number from the table, and it is closed
        // before the next one begins.
        using (InRoom(kinds: 0)) first = PrestigeRewardData.Instance[0].Min(r => r.Prestige);
        using var game = InRoom(kinds: first - 1);
        Record.totalCoins = 10_000;
        game.Seconds(2);
        // Kinds 0 to first - 2 are owned, so kind number first is still to be had and brings the
        // points exactly to first. With 3, kinds 0 and 1 are there and kind 3 is bought.
        DecorSceneController.Current!.decorShopManager!.OnDecorShopItemClick(first);
        game.Click("confirm");
        game.Seconds(1);
        Assert.Null(Core.windowManager.currentActiveWindow);
        game.Until(() => Core.windowManager.IsWindowCurrentlyActive("WPrestige"), limit: 5);
        game.Seconds(.5);
        game.Press(Key.Escape);
        game.Seconds(3);
        // The reward was left unclaimed, and even so the window must not come back by itself.
        Assert.Null(Core.windowManager.currentActiveWindow);
    }

    [Fact]
    public void All_variants_pay_once_more_and_only_where_there_is_such_a_reward()
    {
        using var game = InRoom(kinds: 12);
        foreach (var row in DecorData.Instance[0].Where(r => r.VariantIdx > 0)) DecorManager.Instance.Build(row.CategoryIdx, row.VariantIdx);
        foreach (var reward in PrestigeRewardData.Instance[0]) PrestigeManager.Instance.Claim(reward);
        var gems = Record.totalGems;
        // The numbered rewards are claimed, so only the one for all variants can be meant here.
        Assert.True(PrestigeManager.Instance.CanClaimReward);
        game.Seconds(1.1);
        var all = DecorManager.Instance.CountVariants(0).All;
        Assert.Equal($"{all} / {all}", Counter.GetBelow<Label>()!.Text);

        game.Click("prestige");
        game.Click("claim");
        Assert.Equal(gems + 30, Record.totalGems);
        Assert.False(PrestigeManager.Instance.CanClaimReward);
        Assert.False(PrestigeManager.Instance.ClaimAllDecor(0));

        // Whether a variant that costs nothing was taken makes no difference.
        DecorData.Instance.Read("decor_data_1", """
            [{"_RoomIdx": 1, "_CategoryIdx": 0, "_VariantIdx": 1, "_Category": "Bed", "_Price": 0}, {"_RoomIdx": 1, "_CategoryIdx": 0, "_VariantIdx": 2, "_Category": "Bed", "_Price": 9}]
            """);
        // Bit n stands for variant n: 0b010 has the free one but lacks the one for 9, and 0b110
        // has both.
        Record.decorItemBought[1][0] = 0b010;
        Assert.False(PrestigeManager.Instance.CanClaimAllDecor(1));
        Record.decorItemBought[1][0] = 0b110;
        Assert.True(PrestigeManager.Instance.CanClaimAllDecor(1));

        // A room without such a reward never asks the player to claim it.
        SaveManager.playerData.publicData.currentRoom = 7;
        Assert.True(PrestigeManager.Instance.CheckBoughtAllDecorVariant(7));
        Assert.False(PrestigeManager.Instance.CanClaimReward);
    }

    [Theory]
    [InlineData(0, 12, "")]
    [InlineData(2, 11, "+10%")]
    [InlineData(2, 12, "+10%")]
    public void What_a_furnished_room_brings_in_tournaments_stands_beside_its_prizes(int room, int kinds, string bonus)
    {
        using var game = InRoom(kinds, room);
        game.Click("prestige");
        game.Seconds(1);
        var badge = game.App.Root.FindDeep("Bonus");
        Assert.Equal(bonus, badge == null ? "" : game.Text("Bonus"));
        if (badge == null) return;
        // Grey with 11 kinds, as the bonus is only promised, and in colour with 12.
        Assert.All(badge.GetAllBelow<Image>(), i => Assert.Equal(kinds < 12, i.Grey));
        game.Click("Bonus");
        Assert.Contains("10% more points", game.Text("Tooltip"));
    }

    [Fact]
    public void Points_follow_what_is_owned()
    {
        using var game = InRoom(kinds: 3);
        // A stored number that doesn't fit the furniture: InitReward must count the three owned
        // kinds and replace the 11.
        Record.prestigePoint[0] = 11;
        PrestigeManager.Instance.InitReward();
        Assert.Equal(3, PrestigeManager.Instance.GetValue(0));
    }

    [Fact]
    public void Every_reward_in_the_table_can_be_granted()
    {
        using var game = TestGame.Start();
        foreach (var row in PrestigeRewardData.Instance.Rows)
            foreach (var reward in Utilities.ParseRegular([.. row.Reward, .. row.RewardAllDecorVariant]))
            {
                // Nothing is asserted about the grant itself; a reward that can't be given has to
                // fail by throwing.
                Utilities.AddRegular(reward);
                Assert.True(game.App.Sprites.Has(reward.texture), $"There is no picture '{reward.texture}'");
            }
    }

    static SceneObject Counter => DecorSceneController.Current!.Object.FindDeep("prestige")!;

    static SceneObject Badge => Counter.Find("Badge")!;

    static TestGame InRoom(int kinds, int room = 0)
    {
        var game = TestGame.Start(new() { Save = Players.Ada(a => a.publicData.currentRoom = room) });
        // Build isn't told a room, so the save has to name it beforehand. It runs before the scene
        // loads, so that the room opens with these pieces.
        for (var kind = 0; kind < kinds; kind++) DecorManager.Instance.Build(kind, 1);
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(1.5);
        return game;
    }
}

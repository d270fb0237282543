/*
 * Plays the free room at random and, after each step, compares coins and gems with a sum worked
 * out from the pieces that came and went. The test runs 100 sessions of 25 steps; Check wraps Act,
 * so the books are taken right before and right after one input. After every fourth session, from
 * the first on, the game is restarted and the saved pieces must be the same. Both helpers read the
 * player's record afresh through SaveManager.
 */
using Parlour.Engine;
using Parlour.Game.FreeDecor;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.FreeDecor;

public class FreeRandomTests
{
    /// <summary>
    /// The names listed twice, buy and pos, are drawn twice as often as the others when they can be
    /// clicked.
    /// </summary>
    static readonly string[] Buttons =
    [
        "shop_inventory", "buy", "buy", "pos", "pos", "neg", "inventory", "catalog", "place", "sell", "add_slot", "close", "scale", "bring_to", "slider_plus", "slider_min",
        "flip", "store_item", "sell_item", "back_customize_decor", "confirm_customize_decor", "help", "next", "done", "filter", "Cottage", "clear_filter", "right", "yes", "claim",
    ];

    static PrivateData Record => SaveManager.playerData.privateData;

    [Fact]
    public void Whatever_a_player_does_in_the_free_room_coins_gems_and_things_add_up()
    {
        var random = new Random(7);
        using var game = FreeRoomTests.InLoft(a =>
        {
            (a.privateData.totalCoins, a.privateData.totalGems, a.publicData.currentLevelPlayed) = (3000, 300, 60);
            // No other offers or presents come in between.
            (a.publicData.lastTimePlayed, a.privateData.limitAdsBonusCounter) = (new(2026, 3, 14), [.. Enumerable.Repeat(int.MaxValue, (int)AdsTarget.FreeDecorPromo + 1)]);
        });
        for (var session = 0; session < 100; session++)
        {
            for (var i = 0; i < 25; i++) Check(() => Act(game, random));
            if (session % 4 != 0) continue;
            // Closing the program keeps what is being arranged.
            FreeDecorSceneController.Current?.SaveDecor();
            // Taken after SaveDecor, so that pieces still being arranged are in the record that
            // the restart has to bring back.
            var kept = Things();
            game.Restart();
            Assert.Equal(kept, Things());
            Core.LoadScene(SceneID.DecorScene);
            game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
            game.Seconds(1.2);
            Assert.Equal(FreeDecorSceneController.SavedCount, FreeDecorSceneController.Current!.decorItemList.Count);
        }
        Assert.NotEmpty(Record.freeDecorSaveDatas);
    }

    static void Act(TestGame game, Random random)
    {
        var there = Buttons.Where(game.CanClick).ToList();
        // With buttons to click, 4 steps in 5 click one; of the rest, 1 in 12 presses Escape and
        // the others drag.
        if (there.Count > 0 && random.Next(5) > 0) game.Click(there[random.Next(there.Count)]);
        else if (random.Next(12) == 0) game.Press(Key.Escape);
        else game.Drag(random.Next(200, 1700), random.Next(200, 800), random.Next(200, 1700), random.Next(100, 1000), .1);
        game.Seconds(.4);
    }

    /// <summary>What came or went must be what was paid or paid back.</summary>
    static void Check(Action act)
    {
        // ToList copies the list, so pieces added to or taken from it in place still show up in
        // Except below.
        var (before, coins, gems, places) = (Record.freeDecorSaveDatas.ToList(), Record.totalCoins, Record.totalGems, FreeDecorInventory.NextExpansion);
        var free = Record.hasBoughtFreeDecorFreeItem.Count(f => !f.Value);
        act();
        var now = Record.freeDecorSaveDatas;
        foreach (var item in now.Except(before).Select(i => FreeDecorInventory.RowOf(i)!))
        {
            // Fewer unclaimed free pieces than before means that this step used one up, so nothing
            // is charged for what it brought.
            if (Record.hasBoughtFreeDecorFreeItem.Count(f => !f.Value) < free) continue;
            if (item.Currency == "gem") gems -= (int)item.BuyPrice;
            else coins -= item.BuyPrice;
        }
        foreach (var item in before.Except(now).Select(i => FreeDecorInventory.RowOf(i)!))
        {
            if (item.Currency == "gem") gems += (int)item.SellPrice;
            else coins += item.SellPrice;
        }
        // The price is that of the expansion offered before the step, since NextExpansion already
        // names the following one.
        if (places != FreeDecorInventory.NextExpansion) gems -= places!.Value.Gems;
        Assert.Equal((coins, gems), (Record.totalCoins, Record.totalGems));
        Assert.Equal(now.Count, now.Select(i => i.uniqueId).Distinct().Count());
    }

    static List<string> Things() => Record.freeDecorSaveDatas.ConvertAll(i => i.uniqueId + i.position + i.scale + i.hasPlaced + i.sortingOrder);
}

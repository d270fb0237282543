/*
 * Plays the treasure chest from its button in the room to the gems in the save. InRoom starts a
 * game from a save with a chosen level and filling and walks home; Buy goes on through the window
 * and the payment until the opened chest shows. The tests then read the save through Record and
 * the chest through IAPChest.Instance.
 */
using Parlour.Engine;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Shop;
using Parlour.Tests.Game.Events;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shop.Chest;

/// <summary>The treasure chest: it fills with won levels, and from half on it can be bought.</summary>
public class ChestTests
{
    static PrivateData Record => SaveManager.playerData.privateData;
    static string? Window => Core.windowManager.currentActiveWindow?.Name;

    /// <summary>
    /// A negative gems leaves out the chest's record altogether, which is how a player looks who
    /// has never had one.
    /// </summary>
    static TestGame InRoom(int gems, int level = 25) => InRoom(Players.Ada(a =>
    {
        a.publicData.currentLevelPlayed = level;
        if (gems >= 0) a.privateData.treasureChestOffer.Add(new() { offerID = "treasure_chest_1", itemCollected = gems });
    }));

    static TestGame InRoom(PlayerData save)
    {
        var game = TestGame.Start(new() { Save = save });
        game.Click("play");
        game.ComeHome();
        return game;
    }

    static void Buy(TestGame game)
    {
        game.Click("treasure_chest");
        game.Until(() => Window == "WIAPChest");
        game.Click("buy");
        game.Click("pay");
        game.Until(() => Window == "WIAPChestOpen");
    }

    [Fact]
    public void Half_full_it_can_be_bought_and_pays_all_its_gems_and_the_next_comes_a_day_later()
    {
        using var game = InRoom(gems: 75);
        Buy(game);
        // 3 gems from before and the chest's full 150, though just 75 were collected. They are in
        // the save before "claim" is pressed, and claiming adds none.
        Assert.Equal(153, Record.totalGems);
        game.Until(() => game.CanClick("claim"), limit: 8);
        game.Click("claim");
        game.Seconds(1);
        Assert.Equal(153, Record.totalGems);
        Assert.Empty(Record.unconsumedIAP);
        var chest = IAPChest.Instance;
        chest.Activate();
        // Right after the purchase no chest is current; the second one comes when a day has
        // passed, and starts at 0.
        Assert.Null(chest.Current);
        game.Clock.Advance(TimeSpan.FromDays(1));
        chest.Activate();
        Assert.Equal(("treasure_chest_2", 0), (chest.Current?.Id, chest.Progress));
    }

    [Theory]
    [InlineData(74, false)]
    [InlineData(75, true)]
    public void Less_than_half_is_not_enough(int gems, bool canBuy)
    {
        using var game = InRoom(gems);
        game.Click("treasure_chest");
        game.Until(() => Window == "WIAPChest");
        game.Seconds(1.5);
        // Presses the place of the price, whether or not the button can be pressed; what counts is
        // whether the payment window comes.
        game.ClickAt(960, 838);
        game.Seconds(.5);
        Assert.Equal(canBuy, Window == "WTestPurchase");
    }

    [Theory]
    [InlineData(24, false)]
    [InlineData(25, true)]
    public void The_first_one_waits_for_25_levels_and_takes_no_more_than_it_holds(int level, bool isThere)
    {
        using var game = InRoom(gems: -1, level);
        game.Seconds(1.5);
        Assert.Equal(isThere, game.CanClick("treasure_chest"));
        // Twenty fillings end at exactly 150, so the rest is dropped. Without a chest, at level
        // 24, Fill leaves the progress at 0.
        for (var i = 0; i < 20; i++) IAPChest.Instance.Fill();
        Assert.Equal(isThere ? 150 : 0, IAPChest.Instance.Progress);
    }

    [Fact]
    public void The_shop_sells_the_one_that_fills_now()
    {
        using var game = InRoom(gems: 90);
        WShop.Open(ShopCategories.Special);
        // Half is reached, and so many gems fill it.
        Assert.Contains("150", game.Text("treasure_chest_1 card"));
        Assert.Single(game.App.Root.FindDeep("treasure_chest_1 card")!.GetAllBelow<Image>(), i => i.SpriteName == "notif_check");
        game.Click("treasure_chest_1");
        game.Click("pay");
        game.Until(() => Window == "WIAPChestOpen");
        // The shop doesn't offer the next chest while this one is just being opened.
        Assert.Null(game.App.Root.FindDeep("treasure_chest_2"));
    }

    [Fact]
    public void Killed_before_it_opened_it_arrives_after_the_next_start_once()
    {
        PlayerData saved;
        using (var game = InRoom(gems: 150))
        {
            IAPManager.Instance.BuyIAP("treasure_chest_1");
            game.Click("pay");
            game.Frames(2);
            // Loaded before the game is disposed, so it holds what a killed program would have
            // left on the disk.
            saved = SaveManager.LoadGame()!;
        }
        using var next = TestGame.Start(new() { Save = saved });
        next.Click("play");
        next.Until(() => Window == "WPurchaseSuccess");
        next.Click("claim");
        next.ComeHome();
        // The 150 gems came once, and the chest that was bought is no longer current.
        Assert.Equal((153, null), (Record.totalGems, IAPChest.Instance.Current));
    }
}

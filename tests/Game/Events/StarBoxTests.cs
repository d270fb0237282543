/*
 * Opens the star box window over a prepared save and checks what the record holds afterwards. Open
 * writes box level, stars and zero gems into the save and shows the window directly, so no level
 * has to be won first. The tests then drive the window by keys, clicks and simulated seconds, and
 * read the outcome through Record. Record and the window manager are static, so a game has to be
 * started before either is used.
 */
using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Events;

public sealed class StarBoxTests
{
    /// <summary>
    /// Gems start at zero, so a gem total read later is exactly what the box has paid.
    /// </summary>
    static TestGame Open(int level, int stars)
    {
        var game = TestGame.Start(new TestOptions
        {
            Scene = _ => { },
            Save = Players.Ada(a => (a.privateData.boxTargetLevel, a.privateData.starBoxProgress, a.privateData.totalGems) = (level, stars, 0)),
        });
        Core.windowManager.ShowWindow("Decor/WOpenStarBox");
        return game;
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(3, 2)]
    [InlineData(4, 2)]
    public void In_a_season_coupons_come_last_but_before_a_present_that_can_be_had_twice(int level, int place)
    {
        using var game = TestGame.Start(new() { Now = new(2026, 6, 10, 12, 0, 0, TimeSpan.Zero), Save = Players.Ada(a => (a.publicData.currentLevelPlayed, a.privateData.boxTargetLevel) = (60, level)) });
        Calendar.Instance.Update();
        Core.windowManager.ShowWindow("Decor/WOpenStarBox");
        game.Until(() => game.CanClick("ok"), limit: 8);
        var presents = game.App.Root.FindDeep("Inside")!.Children.Select(c => c.Name).Where(name => name != "Light").ToList();
        // Places count from zero, so 2 means third. At level 2 the coupons are also last; at 3 and
        // 4 another present follows them.
        Assert.Equal((place, level < 3), (presents.IndexOf("seasonal_coupon"), presents[^1] == "seasonal_coupon"));
    }

    static PrivateData Record => SaveManager.playerData.privateData;

    /// <summary>
    /// The second row stays at level 6 after its box is emptied, and its -1 leaves the gems
    /// unchecked.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 5, 1)]
    [InlineData(6, 7, -1, 6)]
    public void A_box_gives_its_presents_and_the_next_one_is_empty(int level, int stars, int gems, int next)
    {
        using var game = Open(level, stars);
        // Coins and boosters are summed, so the check holds whichever of the two the box gives.
        var before = Record.totalCoins + Record.ownedBoosters.Sum();
        game.Seconds(1);
        // This Escape must not lose the box: the ok button is still awaited after it.
        game.Press(Key.Escape);
        game.Until(() => game.CanClick("ok"), limit: 6);
        game.Click("ok");
        game.Seconds(.5);
        Assert.Equal((next, 0), (Record.boxTargetLevel, Record.starBoxProgress));
        Assert.True(Record.totalCoins + Record.ownedBoosters.Sum() > before);
        if (gems >= 0) Assert.Equal(gems, Record.totalGems);
    }

    [Fact]
    public void The_last_present_counts_twice_for_an_advertisement()
    {
        using var game = Open(4, 6);
        var scrapers = Record.ownedBoosters[(int)BoosterID.Scraper];
        // Who taps until the presents are out doesn't lose the offer.
        game.TapOn(100, 500, 6);
        // Neither does who closes the advertisement too early and its message with a press too many.
        game.Click("ads");
        game.Click("yes");
        game.Seconds(1);
        game.Press(Key.Escape);
        game.DoubleClick("pos");
        game.Click("ads");
        game.Click("yes");
        // Long enough for the advertisement to count; the first was left by Escape after one
        // second.
        game.Seconds(5.5);
        game.Click("collect");
        game.Seconds(.5);
        Assert.False(game.CanClick("ads"));
        game.Click("ok");
        Assert.Equal((40, scrapers + 3), (Record.totalGems, Record.ownedBoosters[(int)BoosterID.Scraper]));
    }

    [Fact]
    public void A_press_beside_the_presents_takes_them_once_all_are_out()
    {
        using var game = Open(0, 3);
        game.Seconds(1);
        game.ClickAt(100, 500);
        game.Until(() => game.CanClick("ok"), limit: 6);
        // Nothing is paid while the presents come out. The same press pays only now that ok is on
        // offer.
        Assert.Equal(0, Record.totalGems);
        game.ClickAt(100, 500);
        Assert.Equal((1, 5), (Record.boxTargetLevel, Record.totalGems));
    }

    [Fact]
    public void A_box_that_nobody_emptied_stays_full()
    {
        using var game = Open(1, 3);
        game.Seconds(2);
        // The window goes without ok, so level, stars and gems must be as they were before it
        // opened.
        Core.windowManager.CloseAllWindow();
        Assert.Equal((1, 3, 0), (Record.boxTargetLevel, Record.starBoxProgress, Record.totalGems));
        Assert.True(LevelStar.Instance.HasReachedBoxTarget);
    }
}

/*
 * Checks how lives return with time, what endless lives change about it, and how the window for
 * more lives shows and sells them. A life takes 30 minutes and there are at most 5. Play starts a
 * game from a save in which the last change lies some minutes back, and the tests then read
 * LifeManager. What is left is given in seconds there and compared in minutes, mostly rounded
 * because the game's clock runs on a little.
 */
using System.Globalization;
using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Economy;

public sealed class LifeTests
{
    /// <summary>
    /// The saved times are set relative to this moment, and the expected results take it as the
    /// time at which the game starts.
    /// </summary>
    static readonly DateTime Start = new(2026, 3, 14, 10, 0, 0);

    /// <summary>
    /// The extra change runs last, so it can replace what was set before it. Negative minutes put
    /// the last change in the future.
    /// </summary>
    static TestGame Play(int lives, double minutesAgo, Action<PrivateData>? change = null) => TestGame.Start(new TestOptions
    {
        Save = Players.Ada(a =>
        {
            (a.privateData.lives, a.privateData.lastTimeLivesChanged) = (lives, Start.AddMinutes(-minutesAgo));
            change?.Invoke(a.privateData);
        }),
        Scene = _ => { },
    });

    static LifeManager Lives => LifeManager.Instance;

    /// <summary>
    /// After 70 minutes two lives are back and 10 minutes count towards the next, which leaves 20.
    /// With 4 lives and 300 minutes it stops at 5. The clock set back leaves 180 minutes: five
    /// lives and one more, at 30 each.
    /// </summary>
    [Theory]
    [InlineData(1, 70, 3, 20)]
    [InlineData(0, 29, 0, 1)]
    [InlineData(4, 300, 5, 0)]
    // The clock was set back: nobody waits longer than for all lives and one more.
    [InlineData(1, -60 * 24 * 400, 1, 180)]
    public void Lives_come_back_with_time(int before, double minutesAway, int after, double minutesLeft)
    {
        using var game = Play(before, minutesAway);
        Assert.Equal(after, Lives.CurrentLives);
        Assert.Equal(minutesLeft, Math.Max(0, Lives.GetNextLiveTimeLeft() / 60), .1);
    }

    [Theory]
    [InlineData(-5)]
    [InlineData(5)]
    public void When_the_clock_is_put_right_lives_are_as_far_away_as_before(int days)
    {
        // Endless lives began 5 minutes ago and have 25 to go.
        using var game = Play(1, 10, r => (r.infiniteLifeStart, r.infiniteLife) = (Start.AddMinutes(-5), Start.AddMinutes(25)));
        Assert.Equal(1, Lives.CurrentLives);
        game.Seconds(1);
        TimeManager.Instance.SetServerTime(Start.AddDays(days));
        game.Seconds(1);
        // A jump of five days either way brings no lives and uses up none of the endless time.
        Assert.Equal((1, 25.0), (Lives.CurrentLives, Math.Round(Lives.GetInfiniteLiveTimeLeft() / 60)));
    }

    [Fact]
    public void A_clock_that_was_put_right_while_the_program_was_closed_delays_no_life()
    {
        // The last run was three days ahead, and a life had 20 minutes to go.
        using var game = Play(1, -3 * 24 * 60, r =>
        {
            // The last change was at three days and the save ten minutes later, so 10 of the 30
            // minutes had passed and 20 are left, whatever the clock says now.
            r.lastSavedDate = Start.AddDays(3).AddMinutes(10);
            r.infiniteLife = r.infiniteLifeStart = Utilities.TimeStampMinValue;
        });
        Assert.Equal((1, 20.0), (Lives.CurrentLives, Math.Round(Lives.GetNextLiveTimeLeft() / 60)));
    }

    [Fact]
    public void A_life_that_is_given_comes_early_and_the_next_one_when_it_would_have_come_anyway()
    {
        using var game = Play(2, 10);
        Lives.AddLives(1);
        // The next life was 20 minutes away. The one given takes its place, and the one after that
        // comes 30 minutes later, so in 50.
        Assert.Equal((3, 50.0), (Lives.CurrentLives, Math.Round(Lives.GetNextLiveTimeLeft() / 60)));
        // With all lives there the clock stands, so the first one that goes takes half an hour.
        Lives.AddLives(5);
        // 3 and 5 stop at 5, and one less makes 4.
        Lives.ReducesLives(1);
        Assert.Equal((4, 30.0), (Lives.CurrentLives, Math.Round(Lives.GetNextLiveTimeLeft() / 60)));
    }

    [Fact]
    public void Endless_lives_add_up_and_no_level_takes_one()
    {
        using var game = Play(0, 0);
        Assert.False(Lives.CanPlay);
        Utilities.AddRegular(Utilities.ParseRegular("60 infinite_life"));
        Utilities.AddRegular(Utilities.ParseRegular("60 infinite_life"));
        // The second hour is put behind the first instead of starting now.
        Assert.Equal(120, Lives.GetInfiniteLiveTimeLeft() / 60, .1);
        Lives.AddLives(1);
        Lives.ReducesLives(1);
        // A life can still be added, but taking one away does nothing, so one is left.
        Assert.Equal((1, true), (Lives.CurrentLives, Lives.CanPlay));
    }

    [Fact]
    public void None_come_back_during_endless_lives()
    {
        // 40 minutes, an hour of which nothing counts, then 5 more: one life, and 15 minutes to the next.
        using var game = Play(1, 105, r => (r.infiniteLifeStart, r.infiniteLife) = (Start.AddMinutes(-65), Start.AddMinutes(-5)));
        // Read several times, as the time already counted must not be counted again.
        for (var i = 0; i < 3; i++)
        {
            Assert.Equal((2, 15.0), (Lives.CurrentLives, Math.Round(Lives.GetNextLiveTimeLeft() / 60)));
            game.Seconds(1);
        }
    }

    /// <summary>
    /// A heart is as opaque as its life is complete: 18 of 30 minutes give 0.6. With one given, the
    /// next life is 12 and 30 minutes away, so the fourth heart is empty.
    /// </summary>
    [Theory]
    [InlineData(2, 18, 0, "1 1 0.6 0 0")]
    [InlineData(0, 15, 0, "0.5 0 0 0 0")]
    [InlineData(5, 0, 0, "1 1 1 1 1")]
    // One that was given moves the clock: the next is more than half an hour away.
    [InlineData(2, 18, 1, "1 1 1 0 0")]
    public void A_row_of_hearts_shows_the_lives_and_how_near_the_next_one_is(int lives, double minutesAgo, int given, string hearts)
    {
        using var game = Play(lives, minutesAgo);
        Lives.AddLives(given);
        Core.windowManager.ShowWindow("Decor/WMoreLives");
        game.Seconds(.5);
        // Reads the opacity of the active hearts from left to right as they stand in the tree.
        // During endless lives there are none, which gives an empty text.
        string Row() => string.Join(' ', game.App.Root.GetAllBelow<Heart>(inactive: false).Select(h => h.Object.Get<Image>()!.Color.A.ToString("0.#", CultureInfo.InvariantCulture)));
        Assert.Equal(hearts, Row());
        Lives.AddInfiniteLife(30);
        Assert.Equal("", Row());
    }

    [Fact]
    public void All_lives_can_be_bought_when_there_are_gems()
    {
        // One gem short of the price of 10, so the button doesn't work until another is added.
        using var game = Play(1, 5, r => r.totalGems = 9);
        Core.windowManager.ShowWindow("Decor/WMoreLives");
        game.Seconds(.5);
        Assert.Equal("Next life in 25m 0s", game.Text("description"));
        Assert.False(game.CanClick("refill"));
        GemsManager.Instance.Add(1);
        game.Click("refill");
        Assert.Equal((5, 0.0), (Lives.CurrentLives, GemsManager.Instance.GetTotalValue()));
        game.Until(() => Core.windowManager.currentActiveWindow == null);
        // The purchase has to be in the saved game too, both the lives and the gems paid for them.
        game.Restart();
        Assert.Equal((5, 0), (SaveManager.playerData.privateData.lives, SaveManager.playerData.privateData.totalGems));
    }

    [Fact]
    public void Nobody_buys_lives_by_tapping_on_when_endless_ones_end()
    {
        // Endless lives end two seconds in, while the window is open and the refill button takes
        // their place.
        using var game = Play(1, 5, r => (r.totalGems, r.infiniteLifeStart, r.infiniteLife) = (10, Start, Start.AddSeconds(2)));
        Core.windowManager.ShowWindow("Decor/WMoreLives");
        game.Until(() => game.App.Root.FindDeep("refill") != null);
        game.TapOn(960, 760);
        // The tap that was meant for the old content costs nothing and leaves the window open. A
        // later click on the button does buy.
        Assert.Equal((10.0, "WMoreLives"), (GemsManager.Instance.GetTotalValue(), Core.windowManager.currentActiveWindow?.Name));
        game.Click("refill");
        Assert.Equal(0.0, GemsManager.Instance.GetTotalValue());
    }
}

/*
 * Tests the fortune wheel and the daily card for double payment and lost prizes, across restarts,
 * midnight and hurried clicks. Both games pay at the moment of the spin or the turned card, and
 * the animation that follows only shows the result. The tests therefore compare Wealth before and
 * after an action. InRoom starts the game with a changed save and waits until a window has come up
 * or the pop-ups are done; the steps after that depend on which of the two it was.
 */
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Events;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Events;

/// <summary>The fortune wheel and the card of the day: whatever happens, a prize comes once.</summary>
public class DailyGameTests
{
    static PrivateData Record => SaveManager.playerData.privateData;
    static FortuneWheelData Wheel => Record.fortuneWheelData;
    static string? Window => Core.windowManager.currentActiveWindow?.Name;

    static TestGame InRoom(Action<PlayerData> change, DateTimeOffset? now = null)
    {
        var game = TestGame.Start(new() { Now = now ?? new TestOptions().Now, Save = Players.Ada(change) });
        game.Click("play");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Until(() => Window != null || DecorSceneController.Current is { HasCompleteCheckPopup: true });
        return game;
    }

    /// <summary>
    /// One sum of coins, gems, boosters and minutes of infinite life, so that whatever prize comes
    /// up, the difference equals its amount. Minutes count only if the end lies after the start of
    /// 2026, which leaves out a record without infinite life.
    /// </summary>
    static double Wealth => Record.totalCoins + Record.totalGems + Record.ownedBoosters.Sum() + (Record.infiniteLife > new DateTime(2026, 1, 1) ? (Record.infiniteLife - Record.infiniteLifeStart).TotalMinutes : 0);

    static void OpenWheel(TestGame game)
    {
        game.Click("spinwheel");
        game.Until(() => Window == "WFortuneWheel");
        game.Seconds(.5);
    }

    /// <summary>
    /// Waits until the "stop" button is gone or inactive, which marks the end of the turning, with
    /// a limit of 15 instead of the default.
    /// </summary>
    static void Stop(TestGame game) => game.Until(() => game.App.Root.FindDeep("stop") is not { ActiveInTree: true }, 15);

    [Fact]
    public void A_spin_costs_an_advertisement_and_pays_what_the_wheel_shows()
    {
        // One spin short of five, so this spin fills the box that is opened at the end.
        using var game = InRoom(a => a.privateData.fortuneWheelData.claimCount = 4);
        OpenWheel(game);
        var wealth = Wealth;
        game.Click("ads");
        game.Click("yes");
        game.Seconds(5.5);
        game.Click("collect");
        game.Until(() => Window == "WFortuneWheel");
        // Impatient clicks and Escape during the turning must neither spin again nor close the
        // window; the count of 5 below shows that just one spin was booked.
        for (var i = 0; i < 10; i++) game.ClickAt(960, 1004);
        game.Press(Key.Escape);
        Assert.Equal(("WFortuneWheel", 5, false), (Window, Wheel.claimCount, Wheel.hasWatchedAds));
        var won = Wealth - wealth;
        // Measured while the wheel may still turn, so the prize is in the record before the player
        // sees it.
        Assert.Contains(FortuneWheel.Instance.Prizes, p => p.amount == won);
        Stop(game);
        var turning = game.App.Root.FindDeep("Turning")!;
        // The winning field is the one that has come to stand highest, so its label has the
        // greatest Y.
        var top = turning.GetAllBelow<Label>(inactive: false).MaxBy(l => l.Object.Position.Y)!;
        // On the grey wheel one still sees what it was.
        var coloured = Assert.Single(turning.GetAllBelow<Image>(inactive: false), i => !i.Grey);
        // Amount, text and picture have to belong to the same prize as the one that was paid; an
        // equal amount alone could be another field.
        Assert.Contains(FortuneWheel.Instance.Prizes, p => p.amount == won && p.HowMuch == top.Text && p.texture == coloured.SpriteName);
        Assert.False(game.CanClick("spin") || game.CanClick("ads"));
        game.Click("box");
        Assert.Equal(0, Wheel.claimCount);
        // The box pays 3 to 5 on top of the prize, and opening it sets the count back to zero.
        Assert.InRange(Wealth - wealth - won, 3, 5);
        game.Click("close");
        game.Until(() => game.CanClick("spinwheel"));
    }

    [Fact]
    public void A_program_that_ends_while_the_wheel_turns_has_paid_once()
    {
        // With the advertisement already watched, the spin can start at once.
        using var game = InRoom(a => a.privateData.fortuneWheelData.hasWatchedAds = true);
        OpenWheel(game);
        var wealth = Wealth;
        game.Click("spin");
        game.Seconds(1);
        var after = Wealth;
        Assert.True(after > wealth);
        game.Restart();
        // The restarted game has the prize and no longer the right to a spin, so ending the
        // program early can't bring a second one.
        Assert.Equal((after, false), (Wealth, Wheel.hasWatchedAds));
    }

    [Fact]
    public void At_midnight_a_turning_wheel_pays_what_stands_on_it_and_then_shows_new_prizes()
    {
        using var game = InRoom(a =>
        {
            a.publicData.currentLevelPlayed = 120;
            (a.privateData.fortuneWheelData.hasWatchedAds, a.privateData.fortuneWheelData.todayRewards) = (true, [.. Enumerable.Repeat("7 gem", 8)]);
            a.publicData.lastTimePlayed = a.privateData.lastDailyBonusShowed = new(2026, 3, 14);
        }, new(2026, 3, 14, 23, 55, 0, TimeSpan.Zero));
        // Stops the pop-ups before the windows are closed, or the next one could open in front of
        // the wheel.
        DecorSceneController.Current!.RemovePopUpCor();
        Core.windowManager.CloseAllWindow();
        Core.windowManager.ShowWindow("Decor/WFortuneWheel");
        game.Seconds(.5);
        game.Click("spin");
        game.Seconds(.5);
        Assert.Equal(10, Record.totalGems);
        // From 23:55 to 0:01, while the wheel still turns.
        game.Clock.Advance(TimeSpan.FromMinutes(6));
        game.Seconds(1);
        Assert.Contains("40 money", Wheel.todayRewards);
        Stop(game);
        // The new prizes have replaced the old ones, but the spin was paid from the old ones, and
        // its end pays nothing more.
        Assert.Equal(10, Record.totalGems);
        Assert.Contains("40", game.Text("Turning"));
        Assert.All(game.App.Root.FindDeep("Turning")!.GetAllBelow<Image>(inactive: false), i => Assert.True(i.Grey));
    }

    /// <summary>
    /// The first has a name that is not known, the second an amount that is no number; either way
    /// the wheel has eight usable prizes again.
    /// </summary>
    [Theory]
    [InlineData("5 gems")]
    [InlineData("many gem")]
    public void A_damaged_prize_is_replaced(string prize)
    {
        using var game = InRoom(a => a.privateData.fortuneWheelData.todayRewards = [.. Enumerable.Repeat(prize, 8)]);
        OpenWheel(game);
        Assert.Equal(8, FortuneWheel.Instance.Prizes.Count);
    }

    [Fact]
    public void A_clock_that_was_set_back_holds_the_wheel_no_longer_than_usual()
    {
        using var game = InRoom(a => a.privateData.fortuneWheelData.LastSpin = new(2027, 1, 1));
        // The last spin lies in 2027, yet the wait is no longer than one cooldown. The nine
        // seconds allow for the time InRoom takes after the start.
        Assert.InRange(FortuneWheel.Instance.TimeLeft, FortuneWheel.SPIN_COOLDOWN - TimeSpan.FromSeconds(9), FortuneWheel.SPIN_COOLDOWN);
    }

    [Fact]
    public void One_card_is_free_another_costs_an_advertisement_and_all_of_them_are_the_players_at_once()
    {
        using var game = InRoom(a => a.publicData.currentLevelPlayed = 28);
        Assert.Equal("WDailyBonus", Window);
        game.Seconds(1.5);
        var wealth = Wealth;
        game.Click("card 2");
        // A second card without an advertisement must not turn; the check of the amount would fail
        // if both had paid.
        game.Click("card 5");
        var first = Wealth - wealth;
        Assert.True(first is 3 or 20 or 100);
        game.Click("ads");
        game.Seconds(5.5);
        game.Click("collect");
        game.Seconds(1);
        game.Click("card 5");
        Assert.True(Wealth - wealth - first is 3 or 20 or 100);
        // Killed before "Claim": the prizes stay, and there is no other card today.
        var after = Wealth;
        game.Restart();
        game.Click("play");
        game.Until(() => Window != null || DecorSceneController.Current is { HasCompleteCheckPopup: true });
        Assert.Equal(after, Wealth);
        Assert.NotEqual("WDailyBonus", Window);
    }

    [Fact]
    public void Another_card_that_is_turned_after_midnight_leaves_the_new_days_card()
    {
        using var game = InRoom(a => a.publicData.currentLevelPlayed = 28);
        game.Seconds(1.5);
        game.Click("card 2");
        // Fourteen hours lead past midnight with the window still open, so the new day's card is
        // due while the old game is unfinished.
        game.Pass(TimeSpan.FromHours(14));
        Assert.True(DailyBonus.IsDue);
        game.Click("ads");
        game.Seconds(5.5);
        game.Click("collect");
        game.Seconds(1);
        game.Click("card 5");
        game.Click("claim");
        // The extra card and the claim belong to the day before and must not use up today's card.
        Assert.True(DailyBonus.IsDue);
    }

    [Fact]
    public void Claimed_cards_fly_off_the_others_turn_and_the_window_goes_by_itself()
    {
        using var game = InRoom(a => a.publicData.currentLevelPlayed = 28);
        game.Seconds(1.5);
        game.Click("card 8");
        game.Click("claim");
        // Read after the click on "claim"; the cards that fly off and turn over until the window
        // closes must add nothing.
        var wealth = Wealth;
        game.Until(() => Window != "WDailyBonus", 12);
        Assert.Equal(wealth, Wealth);
    }

    [Fact]
    public void One_more_card_is_turned_before_anything_else_and_leads_back_to_both_buttons()
    {
        // Without advertisements the extra card comes at once, so there is nothing to confirm or
        // collect after "ads".
        using var game = InRoom(a => (a.publicData.currentLevelPlayed, a.privateData.noAdsStatus) = (28, true));
        game.Seconds(1.5);
        game.Click("card 2");
        game.Click("ads");
        game.Seconds(.5);
        // A card is owed at this point, so Escape must not close the window; card 5 can still be
        // turned after it.
        game.Press(Key.Escape);
        game.Seconds(.5);
        game.Click("card 5");
        game.Click("ads");
        // Before the buttons are gone.
        game.Click("card 6");
        game.Seconds(1);
        Assert.True(game.CanClick("claim"));
        // Now that no card is owed, Escape works like leaving the window.
        game.Press(Key.Escape);
        game.Until(() => Window != "WDailyBonus");
    }

    [Theory]
    [InlineData("Decor/WDailyBonus", "card 8")]
    [InlineData("Decor/WFortuneWheel", "close")]
    [InlineData("Decor/WMonthlyPassOffer", "gem_mountain")]
    [InlineData("Decor/WCalendarEvent", "Reward_20")]
    public void What_stands_in_a_window_stays_there_when_others_above_it_close_at_once(string window, string part)
    {
        // The date in December is for the calendar; its part "Reward_20" belongs to the day set
        // here.
        using var game = InRoom(_ => { }, new(2026, 12, 20, 12, 0, 0, TimeSpan.Zero));
        var shown = Core.windowManager.ShowWindow(window);
        // The window's entrance has to be over before the place is taken, or its own movement
        // would count as a shift.
        game.Seconds(4);
        var place = shown.FindDeep(part)!.ScreenPoint;
        // Two rounds, because a shift could also show only when the window comes back a second
        // time.
        for (var i = 0; i < 2; i++)
        {
            Core.windowManager.ShowInfo(new("", "Not watched to its end"));
            game.Click("pos");
            game.Until(() => Window == shown.Name);
        }
        game.Seconds(2);
        Assert.InRange((shown.FindDeep(part)!.ScreenPoint - place).Length(), 0, .01);
    }
}

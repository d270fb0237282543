/*
 * Plays the boosters of the panel through real clicks, keys and waits on a small fixed board. Play
 * starts the game with a changed save and puts the sample level into it; the tests then press
 * buttons by name and compare the save, the open window and the rule's two counters, matchDate and
 * moveDate. Play has to come first in a test, because the helpers read the running game and its
 * current level. Dispose ends that game after the test.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Boosters;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Boosters;

/// <summary>The boosters beside the board, in the player's hands.</summary>
public sealed class BoosterButtonTests : IDisposable
{
    /// <summary>
    /// Rows are counted from the bottom, so Slot_0x1 is the first r of "rryppg". It has an equal
    /// neighbour, which makes a tap on it a move.
    /// </summary>
    static readonly SampleLevel Sample = new("""
        ggbypc
        bypcgy
        rryppg
        cbgycb
        """);

    TestGame? played;

    TestGame game => played!;

    public void Dispose() => played?.Dispose();

    void Play(Action<PlayerData> change)
    {
        // The change is applied after level 30 is set, so a test can still choose another level,
        // as the one with the locked hammer does.
        played = TestGame.Start(new TestOptions { Save = Players.Ada(a => { a.publicData.currentLevelPlayed = 30; change(a); }) });
        Sample.Play(game);
    }

    static Level Board => Level.Current!;
    static PrivateData Record => SaveManager.playerData.privateData;
    static string? Window => Core.windowManager.currentActiveWindow?.Name;
    static bool IsWaiting() => Board.Rule.GetMode() == PlayingMode.Wait;

    [Fact]
    public void One_more_booster_has_room_in_the_panel()
    {
        Play(_ => { });
        var panel = game.App.Root.GetAllBelow<BoosterPanel>().Single();
        // The first button is entered a second time, which gives the panel one more to lay out
        // without building a new one. On the narrow screen the right edge of the last, its centre
        // plus half its scaled width, must stay within the panel's right half.
        panel.allButtons.Add(panel.allButtons[0]);
        game.App.Screen.Resize(960, 1280);
        var last = panel.allButtons[^1].Object;
        Assert.InRange(last.Rect!.AnchoredPosition.X + last.Rect.Width * last.LocalScale.X / 2, 0, panel.Object.Rect!.Width / 2);
    }

    /// <summary>
    /// Putting the hammer back raises matchDate by one but leaves moveDate and the stock of 3
    /// alone. The double click at the start must count as one press: were the second taken as
    /// putting it back, "pause" could be clicked again after a quarter of a second.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_chosen_hammer_can_be_put_back(bool withKey)
    {
        Play(a => a.privateData.ownedBoosters = [3, 0, 0, 0, 0, 0, 0]);
        var (step, move) = (Board.Rule.matchDate, Board.Rule.moveDate);
        game.DoubleClick("Hammer");
        game.Seconds(.25);
        Assert.False(game.CanClick("pause"));
        if (withKey) game.Press(Key.Escape);
        else game.Click("Hammer");
        game.Until(IsWaiting, limit: 1);
        Assert.Equal((3, step + 1, move), (Record.ownedBoosters[0], Board.Rule.matchDate, Board.Rule.moveDate));

        // All is as before: the board answers to taps, the level can be paused, the hammer chosen again.
        game.Seconds(.4);
        game.Click("pause");
        game.Seconds(.4);
        game.Click("resume");
        game.Click("Slot_0x1");
        game.Until(() => Board.Rule.moveDate == move + 1 && IsWaiting());
        game.Click("Hammer");
        game.Until(() => Board.Rule.GetMode() == PlayingMode.Booster, limit: 1);
    }

    [Fact]
    public void A_press_that_came_too_early_doesnt_swallow_the_next_one()
    {
        Play(a => a.privateData.ownedBoosters = [3, 0, 0, 0, 0, 0, 0]);
        game.Click("Slot_0x1");
        var busyUntil = 0.0;
        while (Board.Rule.GetMode() != PlayingMode.Booster)
        {
            // Keeps the last moment at which the board was not waiting. The hammer is pressed over
            // and over, and booster mode must begin within .2 seconds of that moment, so an early
            // press may not block the later ones for longer.
            if (!IsWaiting()) busyUntil = game.App.Time.RealNow;
            game.Click("Hammer");
        }
        Assert.InRange(game.App.Time.RealNow - busyUntil, 0, .2);
    }

    [Fact]
    public void The_last_saw_leaves_a_plus_which_sells_more_and_the_level_goes_on()
    {
        Play(a => (a.privateData.ownedBoosters, a.privateData.totalGems) = ([0, 1, 0, 0, 0, 0, 0], 20));
        game.Click("Saw");
        game.Click("Slot_2x1");
        game.Until(() => Record.ownedBoosters[1] == 0 && IsWaiting());
        game.Click("Saw");
        var moves = Board.Session.GetMovesCount();
        // The double click must pay once: 20 gems become 5 and three saws arrive, while a second
        // purchase at that price could not be covered. The count of moves was read after the saw
        // was used, so it shows that buying costs none.
        game.DoubleClick("buy");
        game.Seconds(1);
        Assert.Equal((null, moves), (Window, Board.Session.GetMovesCount()));
        Assert.Equal((3, 5), (Record.ownedBoosters[1], Record.totalGems));
        Assert.Equal("3", game.Text("Saw"));
        game.Click("Saw");
        game.Until(() => Board.Rule.GetMode() == PlayingMode.Booster, limit: 1);
    }

    [Fact]
    public void Who_closes_the_offer_of_hammers_may_watch_an_advertisement_for_one()
    {
        Play(a => (a.privateData.ownedBoosters, a.privateData.totalGems) = ([0, 0, 0, 0, 0, 0, 0], 9));
        game.Click("Hammer");
        game.Seconds(.5);
        Assert.False(game.CanClick("buy"));
        game.Press(Key.Escape);
        // This "buy" belongs to the offer that follows the closed one. The nine gems, too few for
        // the first, are still there at the end, and the hammer is entered under HammerAds
        // instead.
        game.Click("buy");
        game.Seconds(5.5);
        game.Click("collect");
        game.Until(() => Window == null);
        Assert.Equal((1, 9, 1), (Record.ownedBoosters[0], Record.totalGems, LevelData.Instance.GetLevelSpendingData(LevelSpendingType.HammerAds)));
    }

    [Fact]
    public void A_locked_hammer_says_when_it_comes()
    {
        Play(a => a.publicData.currentLevelPlayed = 6);
        game.Click("Hammer");
        Assert.EndsWith(" 8", game.Text("Tooltip"));
        // The tooltip must outlast 3.9 seconds and be gone one second later, so a change to how
        // long it shows has to stay between these two.
        game.Seconds(3.9);
        Assert.True(TooltipManager.Instance.IsShowing);
        game.Seconds(1);
        Assert.False(TooltipManager.Instance.IsShowing);
        Assert.True(IsWaiting());
    }

    [Fact]
    public void Leaving_in_the_middle_costs_nothing_and_leaves_nothing_behind()
    {
        Play(a => a.privateData.ownedBoosters = [1, 1, 1, 1, 0, 0, 0]);
        var listeners = game.App.Input.BackHandlers.Count;
        // The hammer is left while it still waits for a cell, the shuffle after its cell was
        // pressed. Neither may be taken from the stock, and no back handler may remain, or Escape
        // would reach a booster of a level that is gone.
        foreach (var booster in new[] { "Hammer", "Shuffle" })
        {
            game.Click(booster);
            if (booster == "Shuffle") game.Click("Slot_1x1");
            game.Seconds(.3);
            SessionController.main!.Quit();
            game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
            Sample.Play(game);
        }
        Assert.Equal([1, 1, 1, 1], Record.ownedBoosters[..4]);
        Assert.Equal(listeners, game.App.Input.BackHandlers.Count);
        // After both departures a hammer must still run to its end, and this time it is paid for.
        game.Click("Hammer");
        game.Click("Slot_1x1");
        game.Until(() => Record.ownedBoosters[0] == 0 && IsWaiting());
    }

    [Fact]
    public void Head_starts_bought_after_a_loss_wait_for_the_next_attempt()
    {
        Play(a => (a.privateData.ownedBoosters, a.privateData.totalGems, a.publicData.roomUnlocked) = ([0, 0, 0, 0, 0, 0, 0], 20, [true, false]));
        Record.limitAdsBonusCounter = [.. Enumerable.Repeat(100, 13)];
        Board.Rule.Fail();
        game.Click("giveup");
        game.Until(() => Window == "WRetryLevel");
        game.Click("Booster Double Bomb");
        // "Play" lies behind it.
        game.Click("buy");
        // Taps where "Play" lies while the offer of boosters is going away. If the tap got
        // through, the next attempt would start and the retry window would be gone.
        game.TapOn(1000, 810, .8);
        Assert.Equal("WRetryLevel", Window);
        Assert.Equal("3", game.Text("Booster Double Bomb"));
        game.Seconds(2);
        // Two seconds later the lost level is still lost and not playing, so the purchase has not
        // revived it.
        Assert.Equal((LevelOutcome.Lost, false, "WRetryLevel"), (Board.Outcome, Board.Session.isPlaying, Window));
    }

    /// <summary>
    /// Nine of each booster for the board and 200 gems let the run use boosters and also buy more.
    /// </summary>
    [Fact]
    public void The_monkey_uses_boosters() => Monkey.Play(() => TestGame.Start(new TestOptions
    {
        Level = 20,
        Save = Players.Ada(a => (a.publicData.currentLevelPlayed, a.privateData.ownedBoosters, a.privateData.totalGems) = (30, [9, 9, 9, 9, 0, 0, 0], 200)),
    }), seconds: 60, seeds: 3);
}

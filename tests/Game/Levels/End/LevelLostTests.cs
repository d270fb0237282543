/*
 * Plays through what follows when the moves run out: going on for gems, free moves for an
 * advertisement, giving up, the retry window and the way home. The constructor state is one
 * running game on level 12 with a prepared record, and xUnit builds the class anew for each case,
 * so changes don't leak between tests. A test waits until the board rests, lets the rule fail, and
 * then answers the windows by button name. Results are read from the level's session and from the
 * saved player record.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Boosters;
using Parlour.Game.Economy;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Levels;

public sealed class LevelLostTests : IDisposable
{
    /// <summary>
    /// Level 12 is on the board while the record says 30 levels are played; the tests rely on the
    /// two being different. The 57 gems are just the sum of the five prices that are checked below,
    /// and the only booster owned is the one at index 6.
    /// </summary>
    readonly TestGame game = TestGame.Start(new TestOptions
    {
        Level = 12,
        Save = Players.Ada(a =>
        {
            (a.publicData.currentLevelPlayed, a.privateData.totalGems, a.privateData.lives) = (30, 57, 3);
            a.publicData.roomUnlocked = [true, false];
            a.privateData.ownedBoosters = [0, 0, 0, 0, 0, 0, 1];
            // No advertisement comes between.
            a.privateData.limitAdsBonusCounter = [.. Enumerable.Repeat(100, 13)];
        }),
    });

    public void Dispose() => game.Dispose();

    static Level Level => Level.Current!;
    static PrivateData Record => SaveManager.playerData.privateData;
    static string? Window => Core.windowManager.currentActiveWindow?.Name;

    /// <summary>
    /// Fail is called only when the board rests in Wait mode. It leaves the move count as it was,
    /// so tests can compare with a number read before the loss. This helper expects WLevelFailed as
    /// the first window; tests in which free moves or a stake come first call Fail themselves.
    /// </summary>
    void LoseMoves()
    {
        game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
        Level.Rule.Fail();
        game.Until(() => Window == "WLevelFailed");
    }

    [Fact]
    public void Each_time_the_player_goes_on_it_costs_more_and_brings_more()
    {
        var bombs = new List<int>();
        var prices = new List<double>();
        for (var i = 0; i < 5; i++)
        {
            // Read before the loss, because the bombs that come with the purchase are counted as a
            // difference.
            var (moves, gems, before) = (Level.Session.GetMovesCount(), GemsManager.Instance.GetTotalValue(), Count());
            LoseMoves();
            // The second click of the pair must not buy again: the moves rise by 5, not by 10, and
            // the price is taken once.
            game.DoubleClick("play");
            game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
            Assert.Equal(moves + 5, Level.Session.GetMovesCount());
            bombs.Add(Count() - before);
            prices.Add(gems - GemsManager.Instance.GetTotalValue());
        }
        // 5 + 10 + 12 + 15 + 15 = 57, so the fifth purchase empties the purse. Price and bombs
        // both stay at their highest step from the fourth to the fifth time.
        Assert.Equal([5, 10, 12, 15, 15], prices);
        Assert.Equal([0, 2, 4, 6, 6], bombs);

        // With no gems left, giving up is the only way.
        LoseMoves();
        Assert.False(game.CanClick("play"));

        static int Count() => Level.Contents.Count<ISlotContent>(c => c is IBomb);
    }

    [Fact]
    public void A_level_that_is_tried_out_counts_until_the_player_comes_home()
    {
        game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
        Assert.Equal(12, Level.Design.number);
        SessionController.main!.Quit();
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        // Quitting drops the tried level, and the next one follows from the record again: 30
        // played gives number 31.
        Assert.Equal(31, LevelData.Instance.Kind.Load().number);
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void Who_cannot_pay_sees_the_free_moves_at_once_but_only_so_often(bool isSpender, int times)
    {
        (Record.totalGems, Record.limitAdsBonusCounter) = (4, [.. new int[13]]);
        // Before the second room everybody counts as one who pays.
        SaveManager.playerData.publicData.roomUnlocked = [true, !isSpender];
        // 4 gems are one short of the first price of 5, and the zeroed counters let advertisements
        // be offered. The record is changed before the first loss, since the offer is chosen then.
        game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
        var moves = Level.Session.GetMovesCount();
        for (var i = 1; i <= times; i++)
        {
            Level.Rule.Fail();
            game.Until(() => Window != null);
            Assert.Equal("WFreeMoves", Window);
            game.Click("watch");
            game.Until(() => game.CanClick("collect"));
            game.Click("collect");
            game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
            // Each advertisement is worth 2 moves: the player who doesn't count as paying gets 2
            // and then 4 in all, the other one only 2.
            Assert.Equal(moves + 2 * i, Level.Session.GetMovesCount());
        }
        Level.Rule.Fail();
        game.Until(() => Window != null);
        Assert.Equal("WLevelFailed", Window);
    }

    /// <summary>Who closes an advertisement too early, or finds none, keeps the offer; who refuses it can still buy gems, and isn't asked again.</summary>
    [Fact]
    public void The_free_moves_wait_until_they_are_granted_or_refused()
    {
        (Record.totalGems, Record.limitAdsBonusCounter) = (4, [.. new int[13]]);
        game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
        var moves = Level.Session.GetMovesCount();
        Level.Rule.Fail();
        game.Click("watch");
        game.Seconds(1);
        game.Press(Key.Escape);
        game.Click("pos");
        // With advertisements switched off the same button finds none to show. The offer must stay
        // open after this just as after the one that was closed early.
        Advertisements.Instance.disableAllAds = true;
        game.Click("watch");
        game.Seconds(1);
        Assert.Equal(("WFreeMoves", LevelOutcome.Open), (Window, Level.Outcome));
        game.Click("quit");
        game.Until(() => Window == "WLevelFailed");
        game.Click("gems");
        game.Until(() => Window == "WShop");
        GemsManager.Instance.Add(5);
        game.Click("close");
        game.Click("play");
        game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
        // The purse goes from 4 to 9 in the shop and back to 4 for the price of 5. The moves grow
        // by those 5 alone, so neither broken-off advertisement has given any.
        Assert.Equal((moves + 5, 4), (Level.Session.GetMovesCount(), Record.totalGems));

        Advertisements.Instance.disableAllAds = false;
        Level.Rule.Fail();
        game.Click("quit");
        game.Click("giveup");
        game.Until(() => Window == "WRetryLevel");
    }

    /// <summary>Somebody still taps where "Play on" and "Give up" appear, and on the board behind them.</summary>
    [Theory]
    [InlineData(57, "WLevelFailed", "play", 1092, 820)]
    [InlineData(4, "WFreeMoves", "quit", 790, 742)]
    [InlineData(4, "WProgressLoseInfo", "continue", 960, 715)]
    public void Taps_that_go_on_after_the_last_move_answer_no_offer(int gems, string offer, string button, float x, float y)
    {
        // Something at stake brings WProgressLoseInfo ahead of the free moves, though the gems are
        // the same 4 as in the case above. The source must be there before the loss.
        if (offer == "WProgressLoseInfo") game.App.Single<Stakes>().Sources.Add(_ => new("heart", "2", "1"));
        (Record.totalGems, Record.limitAdsBonusCounter) = (gems, [.. new int[13]]);
        game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
        Level.Rule.Fail();
        game.TapOn(x, y, 3);
        Assert.Equal((offer, gems, LevelOutcome.Open), (Window, Record.totalGems, Level.Outcome));
        // Once the taps stop, half a second is enough for the button to take clicks.
        game.Seconds(.5);
        Assert.True(game.CanClick(button));
    }

    [Fact]
    public void A_loss_counts_once_and_a_retry_takes_a_life_and_the_chosen_booster()
    {
        var moves = Level.Session.GetMovesCount();
        LoseMoves();
        game.Click("giveup");
        game.Until(() => Window == "WRetryLevel");
        // Giving up raises both fail counts to 1 but takes no life yet; the 3 turn into 2 only
        // when the retry is played.
        Assert.Equal((1, 1, 3), (LevelData.Instance.currentLevelFailCount, SaveManager.playerData.consecutiveFailCount, Record.lives));
        game.Click("Booster Double Battery");
        game.Click("play");
        // The board comes in the place of the button.
        game.TapOn(1094, 820, .8);
        game.Until(() => !Core.isLoadingScene && Window == null && SessionController.main?.Level?.Rule.GetMode() == PlayingMode.Wait);
        // An unchanged move count also proves that the taps after "play" made no move on the new
        // board.
        Assert.Equal((2, 0, moves), (Record.lives, Record.ownedBoosters[6], Level.Session.GetMovesCount()));
        Assert.Equal(2, Level.Contents.Count<ISlotContent>(c => c is IBomb));
    }

    [Fact]
    public void The_next_attempt_suggests_the_same_boosters_as_far_as_they_are_owned()
    {
        // Two double drills and one double battery are owned. The first retry uses one of each, so
        // a drill is left to suggest and no battery.
        Record.ownedBoosters[4] = 2;
        LoseMoves();
        game.Click("giveup");
        game.Until(() => Window == "WRetryLevel");
        game.Click("Booster Double Drill");
        game.Click("Booster Double Battery");
        game.Click("play");
        game.Until(() => !Core.isLoadingScene && Window == null && SessionController.main?.Level?.Rule.GetMode() == PlayingMode.Wait);
        LoseMoves();
        game.Click("giveup");
        game.Until(() => Window == "WRetryLevel");
        var picker = Core.windowManager.currentActiveWindow!.GetBelow<HeadStartPicker>()!;
        Assert.Equal(["Double_Drill"], picker.selectedBoosters.Select(b => b._Name));
    }

    [Fact]
    public void Without_a_life_the_way_leads_home()
    {
        Record.lives = 0;
        LoseMoves();
        game.Seconds(.5);
        // Escape in the failed window gives up as the button does; with 0 lives there is no retry
        // window on the way to the room.
        game.Press(Key.Escape);
        game.Until(() => game.Scene == "decor" && Window == "WMoreLives");
        game.Seconds(1);
        // The window's gems cover those of the room, which came in later.
        var gems = game.App.Root.GetAllBelow<GlobalPanelController>(inactive: false).Where(c => c.type == GlobalPanelType.Gem).Select(c => c.Object.ScreenPoint).ToList();
        Assert.Equal(2, gems.Count);
        // Compared with a tolerance of 1, since the two panels are laid out separately.
        Assert.Equal(gems[0].X, gems[1].X, 1f);
    }

    [Fact]
    public void After_three_losses_a_booster_that_is_owned_is_offered_and_may_be_left_out()
    {
        // The loss that follows makes it 3, and the offer comes at a multiple of three.
        LevelData.Instance.currentLevelFailCount = 2;
        LoseMoves();
        game.Click("giveup");
        game.Until(() => Window == "WUseBoosterOffer");
        game.Click("ok");
        game.Until(() => Window == "WRetryLevel");
        game.Click("Booster Double Battery");
        game.Click("quit");
        game.Until(() => game.Scene == "decor");
        // Quitting the retry window costs nothing: life and booster are taken when "play" is
        // pressed, not when they are chosen.
        Assert.Equal((3, 1), (Record.lives, Record.ownedBoosters[6]));
    }
}

/*
 * Plays long stretches of the game through its buttons, from the first screen to the room, into a
 * level and back. The first test follows a new player through a win, a purchase, a lost level and
 * a restart, and checks the record on the way. The second walks through several ways to fail,
 * spend and collect, then compares the logged events with a fixed list. EnterLevel and Tap wait
 * until the level has settled, so that the next step doesn't come too soon.
 */
using System.Text.RegularExpressions;
using Parlour.Game.Board;
using Parlour.Game.Dialogue;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Game.Shop;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game;

/// <summary>The way that every player goes, again and again: a level, the room, a new thing for it, the next level.</summary>
public class LoopTests
{
    static PlayerData Record => SaveManager.playerData;
    /// <summary>
    /// Valid just while there is a current level; a condition that may be asked earlier uses
    /// Level.Current with ?. instead.
    /// </summary>
    static Level Level => Level.Current!;

    [Fact]
    public void A_new_player_wins_buys_loses_tries_again_and_finds_all_of_it_the_next_day()
    {
        using var game = TestGame.Start(new TestOptions { FirstStart = true });
        game.Click("play");
        game.Click("name");
        game.Type("Ada");
        game.Click("ok");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(1);
        game.HearOut();
        // The loop after this makes moves until the level is decided or reaches its bonus; from
        // there it runs to the end without taps.
        EnterLevel(game);
        while (Level.Outcome == LevelOutcome.Open && Level.Rule.GetMode() != PlayingMode.Bonus) Tap(game);
        game.Until(() => game.CanClick("continue"));
        game.Seconds(1);
        game.Click("continue");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Until(() => game.Text("Pill") == "1 / 3");
        var coins = Record.privateData.totalCoins;
        // The exact reward isn't fixed here; both ends of the range count as right.
        Assert.InRange(coins, 105, 130);
        Assert.Equal((1, 5), (Record.publicData.currentLevelPlayed, Record.privateData.lives));

        game.Until(() => DialogueManager.Instance.IsShowing);
        game.HearOut();
        game.Click("confirm");
        game.Until(() => DialogueManager.Instance.IsShowing);
        game.HearOut();
        // Kept to show after the restart that the lost level has cost no coins.
        var left = Record.privateData.totalCoins;
        Assert.True(left < coins);

        PlayLevel(game);
        // Leaves exactly one move whatever the count was: with 20 left it adds -19. The tap that
        // follows uses up the last one.
        Level.Session.AddMoves(1 - Level.Session.GetMovesCount());
        Tap(game);
        game.Until(() => game.CanClick("quit"));
        game.Click("quit");
        game.Click("giveup");
        game.Until(() => Core.windowManager.currentActiveWindow?.Name == "WRetryLevel");
        game.Seconds(.5);
        game.Click("play");
        // The session and its level can be null while the retry loads, hence the ?. chain. The
        // window is asked for too, because the retry window is still the active one when play is
        // clicked.
        game.Until(() => !Core.isLoadingScene && Core.windowManager.currentActiveWindow == null && SessionController.main?.Level?.Rule.GetMode() == PlayingMode.Wait);
        // Two of the five lives are gone: one attempt was given up, and a second has begun.
        Assert.Equal(3, Record.privateData.lives);

        game.Restart();
        Assert.Equal("Ada", Record.publicData.playerName);
        // Read after the restart, so these come from what was saved: one level won, one star,
        // three lives, and the coins as they were after the purchase.
        Assert.Equal((1, 1, 3, left), (Record.publicData.currentLevelPlayed, Record.privateData.totalStars, Record.privateData.lives, Record.privateData.totalCoins));
        game.Click("play");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        Assert.False(game.CanClick("Window Marker"));
    }

    [Fact]
    public void The_makers_hear_what_a_player_does()
    {
        using var game = TestGame.Start(new()
        {
            IsDebugBuild = true,
            Save = Players.Ada(a =>
            {
                (a.publicData.currentLevelPlayed, a.privateData.totalCoins, a.privateData.totalGems) = (16, 500, 20);
                (a.privateData.totalPoints, a.privateData.hasReceivedDefaultValuePoints) = (100, true);
                // One each of two boosters, enough for the Double Drill chosen before the level
                // and the Hammer used in it.
                a.privateData.ownedBoosters = [1, 0, 0, 0, 1, 0, 0];
                // Marked as not yet shown, so that a dialogue still comes up after the purchase
                // further down.
                a.privateData.dialogueShowed[(int)DialogueID.LivingRoom1_Curtain] = false;
            }),
        });
        ShopRoom.Enter(game);
        game.Click("play");
        game.Click("Booster Double Drill");
        game.Seconds(.5);
        EnterLevel(game);
        // Ends the level at once instead of playing it badly, which keeps the run short and its
        // events the same.
        Level.Rule.Fail();
        // Here play buys more moves: 5 of the 20 gems go, which the events repeat as "Gems Left:
        // 15" and "gem_spent: 5".
        game.Click("play");
        game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
        Level.Rule.Fail();
        game.Click("giveup");
        // The second failure is met by watching an advertisement, whose reward is collected after
        // the wait.
        game.Click("watch");
        game.Seconds(6);
        game.Click("collect");
        game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
        Level.Rule.Fail();
        game.Click("giveup");
        // This ends the attempt. The two failures before were played on, so the events of the win
        // give a fail_count of 1, not 3.
        game.Click("quit");
        game.Until(() => Core.windowManager.currentActiveWindow?.Name == "WRetryLevel");
        game.Click("play");
        game.Until(() => !Core.isLoadingScene && SessionController.main?.Level?.Rule.GetMode() == PlayingMode.Wait);
        game.Seconds(.5);
        game.Click("Hammer");
        // The hammer needs a target: the first active slot that holds a SimpleChip, clicked by the
        // name of its view.
        game.Click(Level.Field.allActive.First(s => s.GetCurrentContent() is SimpleChip).View!.Name);
        game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
        Level.Rule.Complete();
        game.Until(() => game.CanClick("continue"));
        game.Click("continue");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(3);
        game.Click("Window Marker");
        game.Click("confirm");
        game.Until(() => DialogueManager.Instance.IsShowing);
        game.HearOut();
        game.Click("shop");
        game.Click("GemsPack");
        game.Seconds(1);
        ShopRoom.Pay(game, "m_gems_2");
        game.Click("claim");
        game.Click("Point");
        game.Seconds(1);
        game.Click("daily_gem");
        game.Seconds(1);
        // Keeps the event lines, cuts off their prefix of 12 characters and masks the moves left,
        // so that the comparison doesn't hang on that number.
        var told = game.LastLogged(9999).Split('\n').Where(l => l.StartsWith("Info: Event ", StringComparison.Ordinal)).Select(l => Regex.Replace(l[12..], "move_left: [0-9]+", "move_left: ?"));
        const string begun = "Level Start, level: 16, days_played: 1", today = "Days Played: 1, PlayOn Count: 1, Sessions Today: 1";
        // The list is compared as a whole and in order, so a missing, additional or swapped event
        // fails. The record starts at level 16, and some events give the same level as 17.
        Assert.Equal(
        [
            begun, "Use Headstart Boosters, Boosters: Double_Drill, level: 16", "Use Boosters, Boosters: Double_Drill",
            "GemSpend AddMove", "Buy Moves, Level: Level 17, Level Type: normal, Gems Left: 15, Purchases Made: 0, " + today,
            "Watch Ad Moves, Level: Level 17, Level Type: normal, " + today,
            "Level Failed, level: 16",
            begun, "hammer_tapped", "hammer_used", "Use Boosters, Boosters: Hammer, level: 16",
            "Level Complete, level: 17, fail_count: 1, move_left: ?, gem_spent: 5, hsbooster_used: 1, booster_used: 1, add_move_ads: 1, hammer_ads: 0, hsbooster_ads: 0, interstitial_ads: 0, "
                + "boostersEnabled: {HeadStartDrill: 2, HeadStartBomb: 0, HeadStartBattery: 0}, boostersReceived: {BonusDrill: 0, BonusBomb: 0, BonusBattery: 0}, "
                + "boostersCreated: {GenerateDrill: 0, GenerateBomb: 0, GenerateBattery: 0}",
            "Buy Decor, Room: 0, Category: 0", "LivingRoom1_Curtain",
            "Show Window Shop", "First Purchase Made, day: 1", "Purchase Success", "Redeem Point daily_gem", "redeem daily_gem",
        ], told);
    }

    static void PlayLevel(TestGame game)
    {
        game.Seconds(3);
        game.Click("play");
        game.Seconds(.5);
        EnterLevel(game);
    }

    static void EnterLevel(TestGame game)
    {
        game.Click("play");
        game.Until(() => game.Scene == "level" && !Core.isLoadingScene && Level.Current?.Rule.GetMode() == PlayingMode.Wait);
        game.Seconds(.5);
        game.HearOut();
        // A dialogue may have come between, so the level must be waiting and the input open again
        // before the first move.
        game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait && !game.App.Input.IsBlocked);
    }

    static void Tap(TestGame game)
    {
        // Greedy may find no move; then nothing is made and the wait below decides.
        if (LevelPlayers.Greedy(Level) is { } move) game.Make(move);
        // The pattern covers all three modes, and && binds before ||: the wait ends in Wait, Bonus
        // or YouLose, or in whatever mode once the outcome is no longer Open.
        game.Until(() => Level.Rule.GetMode() != PlayingMode.Matching && Level.Rule.GetMode() is PlayingMode.Wait or PlayingMode.Bonus or PlayingMode.YouLose || Level.Outcome != LevelOutcome.Open);
    }
}

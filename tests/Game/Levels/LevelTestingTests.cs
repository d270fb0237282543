/*
 * Exercises the mode in which a player with one special name tries out levels and has each attempt
 * noted. Start makes such a player, Choose picks a level in the WHeadStartBooster window, and Play
 * or Finish carries an attempt to its end, where that window opens again. Attempts are read from
 * TestingManager's data or from the exported table. Other tests check that rewards, quests, chests
 * and achievements stay out of it.
 */
using System.Text;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Events;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Game.Events;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Levels;

public sealed class LevelTestingTests
{
    /// <summary>
    /// Compared with its capitals: the same letters in lower case don't turn testing on, as the
    /// last test shows.
    /// </summary>
    const string Name = "VeLdRoTaKuMe";

    static TestGame Start(string name)
    {
        var game = TestGame.Start(new() { Save = Players.Ada(a => (a.publicData.playerName, a.privateData.lives) = (name, 5)) });
        // Set after the game has started, and set again by a test that restarts it.
        Settings.cheatActivate = true;
        return game;
    }

    static string? Window => Core.windowManager.currentActiveWindow?.Name;

    static void Play(TestGame game, bool wins)
    {
        game.Click("play");
        // The pattern also waits for the level and its rule to exist, as both can be null while
        // the scene is loading.
        game.Until(() => game.Scene == "testing" && !Core.isLoadingScene && SessionController.main is { Level.Rule: { } rule } && rule.GetMode() == PlayingMode.Wait);
        game.Seconds(2);
        Finish(game, wins);
    }

    static void Choose(TestGame game, string level)
    {
        // Takes the number that the title shows, so "12" gives "Level 12".
        game.App.Root.FindDeep("TestingController")!.GetBelow<TextField>()!.Text = level;
        game.Click("change_level");
    }

    static void Finish(TestGame game, bool wins)
    {
        if (wins) SessionController.main!.Level!.Rule.Complete();
        else SessionController.main!.Level!.Rule.Fail();
        // The condition itself acts: on each round it clicks one offer away, or clicks near the
        // lower edge when no window is open, and lets .6 seconds pass. It ends when the window for
        // choosing a level is back, within a limit of 60.
        game.Until(() =>
        {
            // Whatever is offered before the end, the tester declines.
            if (Window is "WLevelFailed" && game.CanClick("giveup")) game.Click("giveup");
            else if (Window is "WFreeMoves" && game.CanClick("quit")) game.Click("quit");
            else if (Window == null) game.ClickAt(960, 1000);
            game.Seconds(.6);
            return Window == "WHeadStartBooster";
        }, 60);
        game.Seconds(1);
    }

    /// <summary>
    /// Null stands for a file that was never written, which is how a test sees that no attempt was
    /// noted.
    /// </summary>
    static string? Read(TestGame game, string file) => game.Options.Files.Exists(file) ? Encoding.UTF8.GetString(game.Options.Files.Read(file)) : null;

    [Fact]
    public void Every_attempt_at_a_chosen_level_is_counted_and_outlives_the_program()
    {
        using var game = Start(Name);
        game.Click("play");
        game.Seconds(1);
        Choose(game, "12");
        Assert.Equal("Level 12", game.Text("Title"));
        Play(game, wins: false);
        Play(game, wins: false);
        game.Restart();
        Settings.cheatActivate = true;
        game.Click("play");
        game.Seconds(1);
        // Fetched after the restart, since the program loads its record anew.
        var record = SaveManager.playerData.privateData;
        var (coins, stars) = (record.totalCoins, record.starBoxProgress);
        Play(game, wins: true);
        // The level chosen before the restart is still the one that is played. Winning it moves on
        // to 13, while coins and stars stay the same.
        Assert.Equal(("Level 13", coins, stars), (game.Text("Title"), record.totalCoins, record.starBoxProgress));
        game.Click("export");
        var lines = Read(game, TestingManager.Table)!.Split('\n');
        Assert.Equal(("12,1,", ",2,", ",3,", ""), (lines[1][..5], lines[2][..3], lines[3][..3], lines[4]));
        Assert.Equal(["False", "False", "True"], lines[1..4].Select(l => l[(l.LastIndexOf(',') + 1)..]));
        Assert.Equal([false, false, true], TestingManager.Instance.testingData[12].Select(a => a.complete));
        game.Click("close");
        game.Until(() => game.Scene == "title");
    }

    [Fact]
    public void No_quest_helps_a_tester_and_no_chest_fills()
    {
        using var game = Week.InRoom(0, a => a.publicData.playerName = Name);
        Settings.cheatActivate = true;
        var record = SaveManager.playerData.privateData;
        // A quest step and a partly filled chest are put into the record, so that help or progress
        // would show if the mode let them through.
        record.mondayQuestStep = 10;
        record.treasureChestOffer = [new() { offerID = "treasure_chest_1", itemCollected = 20 }];
        game.Click("play");
        game.Seconds(1);
        game.Click("play");
        game.Until(() => game.Scene == "testing" && !Core.isLoadingScene);
        game.Seconds(8);
        Assert.Equal(0, SessionController.main!.Level!.Contents.Count<ISlotContent>(c => c is IBomb));
        Finish(game, wins: true);
        Assert.Equal((10, 20), (record.mondayQuestStep, record.treasureChestOffer[0].itemCollected));
    }

    [Fact]
    public void Moves_left_bring_a_tester_no_coins_and_show_none()
    {
        using var game = Start(Name);
        new SampleLevel("rrgb\nbygp") { Goals = ["ColorGoal count=1 count_0=2"] }.Play(game);
        // The first line of the text is the upper row, y = 1, where the two red chips lie. One
        // click wins and leaves moves for the bonus.
        game.Click("Slot_0x1");
        game.Until(() => SessionController.main!.Level!.Rule.bonus != null);
        game.Seconds(2);
        Assert.Null(game.App.Root.FindDeep("level coins"));
    }

    [Fact]
    public void Pause_leads_to_the_choice_and_back_to_the_same_board()
    {
        using var game = Start(Name);
        game.Click("play");
        game.Seconds(1);
        game.Click("play");
        game.Until(() => game.Scene == "testing" && !Core.isLoadingScene);
        game.Seconds(8);
        var level = SessionController.main!.Level;
        game.Click("pause");
        game.Seconds(1);
        Assert.Equal("WHeadStartBooster", Window);
        game.Click("close");
        game.Seconds(2);
        Assert.True(game.CanClick("pause"));
        // Same instance, not just an equal one: closing the window resumes the level instead of
        // loading it again.
        Assert.Same(level, SessionController.main!.Level);
        Assert.Null(Read(game, TestingManager.File));
    }

    [Fact]
    public void An_attempt_counts_for_the_level_that_is_played_and_for_no_award()
    {
        using var game = Start(Name);
        // As after a visit to the room.
        Achievements.Instance.Follow();
        SaveManager.playerData.publicData.currentLevelPlayed = 199;
        game.Click("play");
        game.Seconds(1);
        game.Click("play");
        game.Until(() => game.Scene == "testing" && !Core.isLoadingScene);
        game.Seconds(8);
        game.Click("pause");
        game.Seconds(1);
        Choose(game, "20");
        game.Click("close");
        game.Seconds(2);
        // Put straight into the tally, so that there is something an achievement could count.
        SessionController.main!.Level!.Tally[Parlour.Game.Board.Status.destroy_tile_any] = 40;
        Finish(game, wins: true);
        Assert.Equal(0, SaveManager.playerData.privateData.achievementCounter?[(int)AchievementID.BoardCleaner] ?? 0);
        // 199 levels played means that 200 is on the board. The 20 chosen during the pause changes
        // neither where the attempt is noted nor what follows, which is 201.
        Assert.Equal([200], TestingManager.Instance.testingData.Keys);
        Assert.Equal("Level 201", game.Text("Title"));
    }

    [Theory]
    [InlineData("veldrotakume")]
    [InlineData("Ada")]
    public void Only_the_exact_name_tests_levels(string name)
    {
        // Start turns the cheats on here too, so they alone don't open the mode.
        using var game = Start(name);
        Assert.False(TestingManager.TESTING_BUILD);
    }
}

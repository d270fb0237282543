/*
 * Takes the match scene from loading to its end with designs that are built in code or loaded by
 * number. Open starts a game and Load swaps the design into the ordinary kind, so costs, pay and
 * counting stay those of a normal level. The tests then wait for the board to rest, act by clicks
 * or keys, and compare the player record with what it was before.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Levels;

public class MatchSceneTests
{
    // Two red and two blue chips, and the goal to burst the red ones.
    static LevelDesign Small(Content content)
    {
        var design = new LevelDesign { number = 1, type = content.Need("MatchClickRule"), fieldSize = new(4, 1), colorCount = 2, movesCount = 13 };
        for (var x = 0; x < 4; x++)
        {
            var chip = new SlotContent("SimpleChip", SlotContent.Type.Chip);
            // Whole-number division: x of 0 and 1 gives colour 0, x of 2 and 3 gives colour 1.
            chip["color"].ItemColor = (ItemColor)(x / 2);
            design.slots.Add(new SlotSettings(x, 0) { content = { chip } });
        }
        var goal = new LevelGoalInfo(content.Need("ColorGoal"));
        // One colour is wanted, and two chips of colour 0, which is just what the board holds; a
        // click on either wins.
        goal["count"].Int = 1;
        goal["count_0"].Int = 2;
        design.goals.Add(goal);
        return design;
    }

    static TestGame Open(Func<Content, LevelDesign> design)
    {
        var game = TestGame.Start();
        Load(game, design);
        return game;
    }

    static void Load(TestGame game, Func<Content, LevelDesign> design)
    {
        using var entered = game.App.Enter();
        // The design is built when the scene asks for it and not here. A design function that
        // throws therefore fails inside the running game, which the test for an unreadable level
        // needs.
        LevelData.Instance.Kind = LevelData.Instance.Normal with { Load = () => design(game.App.Single<Content>()) };
        Core.LoadScene(SceneID.Match3Scene, withLoadingScreen: true);
    }

    static PlayerData Record(TestGame game)
    {
        // The record object is handed out and stays in use after the app has been left again, so
        // its later changes can be read from it.
        using (game.App.Enter()) return SaveManager.playerData;
    }

    [Fact]
    public void A_won_level_pays_once_and_is_counted()
    {
        using var game = Open(Small);
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait);
        var record = Record(game);
        var (coins, level, lives) = (record.privateData.totalCoins, record.publicData.currentLevelPlayed, record.privateData.lives);
        game.Click("Slot_0x0");
        game.Until(() => Level.Current!.Outcome == LevelOutcome.Won);
        // A further second gives a second payment the time to show up in the sums below.
        game.Seconds(1);
        Assert.Equal((coins + 62, level + 1), (record.privateData.totalCoins, record.publicData.currentLevelPlayed));
        // A win gives a life, but never above 5, so a full record stays at 5.
        Assert.Equal(Math.Min(lives + 1, 5), record.privateData.lives);
    }

    [Fact]
    public void A_level_that_can_not_be_read_costs_no_life_and_leads_back_to_the_room()
    {
        using var game = TestGame.Start();
        var lives = Record(game).privateData.lives;
        // Loading and the way back both lie within ExpectError, as the exception comes up only
        // while frames run.
        game.ExpectError("unknown piece 'crat'", () =>
        {
            Load(game, _ => throw new FormatException("level 7, line 3: unknown piece 'crat'"));
            game.Until(() => game.Scene == "decor");
        });
        game.Until(() => game.App.Root.FindDeep("WInfo") != null);
        Assert.Equal(Math.Min(lives + 1, 5), Record(game).privateData.lives);
    }

    [Fact]
    public void Escape_pauses_a_resting_level_and_brings_it_back()
    {
        using var game = Open(Small);
        // Escape is pressed only when the board rests and the loading scene is gone, so that it
        // meets the level itself.
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait && !Core.isLoadingScene);
        game.Press(Key.Escape);
        Assert.True(SessionController.main!.paused);
        game.Seconds(.5);
        game.Press(Key.Escape);
        Assert.False(SessionController.main!.paused);
    }

    [Theory]
    [InlineData(5), InlineData(15), InlineData(25), InlineData(35)]
    public void A_level_is_played_to_its_end_by_hand(int number)
    {
        using var game = TestGame.Start(new TestOptions { Level = number });
        game.Until(() => Level.Current != null);
        game.PlayToEnd();
        // There is no assertion; the five seconds let the end of the level run on, where an error
        // would still fail the test.
        game.Seconds(5);
    }

    [Fact]
    public void Makers_win_a_paused_level_with_a_press()
    {
        using var game = TestGame.Start();
        Settings.cheatActivate = true;
        // Chosen before the scene loads, because the level is read during loading.
        LevelData.Instance.TryOut("5");
        Core.LoadScene(SceneID.Match3Scene);
        game.Until(() => game.CanClick("pause") && Level.Current?.Rule.GetMode() == PlayingMode.Wait && !Core.isLoadingScene);
        game.Click("pause");
        game.Click("complete");
        game.Until(() => Level.Current?.Outcome == LevelOutcome.Won);
    }
}

/*
 * Starts a saved game and checks what a level gets at its start: pieces and moves from quest jars,
 * boosters chosen before play, and a free one offered during the level. Play brings the game to a
 * waiting level and only then adds the jars, so a test can count first and then run
 * HeadStarts.Begin itself. The counts come from the current level's contents, and the spending
 * from LevelData and the player's save. Game time moves on only where a test asks for it, so the
 * waits and their limits are part of what is checked.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Boosters;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Boosters;

public sealed class HeadStartTests
{
    static TestGame Play(params QuestJar[] jars)
    {
        var game = TestGame.Start(new TestOptions { Level = 8, Save = Players.Ada(a => (a.publicData.currentLevelPlayed, a.publicData.roomUnlocked) = (30, [true, true])) });
        game.Until(IsWaiting);
        foreach (var jar in jars) game.App.Single<QuestJars>().Sources.Add(() => jar);
        return game;
    }

    /// <summary>
    /// Read anew at each use, so it follows the game into another level; it must not be used before
    /// one is loaded.
    /// </summary>
    static Level Level => Level.Current!;
    /// <summary>
    /// Without a level the left side is null, which differs from Wait, so this can be polled while
    /// a scene is still loading.
    /// </summary>
    static bool IsWaiting() => Level.Current?.Rule.GetMode() == PlayingMode.Wait;
    static int Count<T>() where T : class => Level.Contents.Count<ISlotContent>(c => c is T);

    /// <summary>
    /// Drills count as IBomb too, so "bomb:2" and "drill:1" make three more, while "battery:none"
    /// adds nothing. The spending data shows 1 for the bombs although two of them came.
    /// </summary>
    [Fact]
    public void Quests_bring_pieces_and_moves_to_the_start_of_a_level()
    {
        using var game = Play(new QuestJar("cookie_jar_open", ["bomb:2", "drill:1", "moves:3", "battery:none"]));
        var (bombs, moves) = (Count<IBomb>(), Level.Session.GetMovesCount());
        var task = SessionController.main!.StartTask(HeadStarts.Begin(Level));
        game.Until(() => task.IsDone, limit: 5);
        Assert.Equal((bombs + 3, moves + 3), (Count<IBomb>(), Level.Session.GetMovesCount()));
        Assert.Equal((1, 1), (LevelData.Instance.GetLevelSpendingData(LevelSpendingType.BonusBomb), LevelData.Instance.GetLevelSpendingData(LevelSpendingType.BonusDrill)));
    }

    [Fact]
    public void Nobody_waits_for_a_piece_without_a_place()
    {
        using var game = Play(new QuestJar("cookie_jar_open", ["bomb:2"]));
        // With the simple chips hidden no piece is left whose place a bomb could take. Begin must
        // still end within its limit and empty the list of chosen boosters, even though the number
        // of bombs stays the same.
        foreach (var slot in Level.Field.allActive) if (slot.chip is SimpleChip chip) chip.Hide();
        LevelData.Instance.usedBoosterID = [.. HeadStarts.Rows];
        var bombs = Count<IBomb>();
        var task = SessionController.main!.StartTask(HeadStarts.Begin(Level));
        game.Until(() => task.IsDone, limit: 3);
        Assert.Equal((bombs, 0), (Count<IBomb>(), LevelData.Instance.usedBoosterID.Count));
    }

    [Fact]
    public void Locked_boosters_and_those_that_are_missing_can_not_be_chosen()
    {
        using var game = TestGame.Start(new TestOptions { Save = Players.Ada(a => (a.publicData.currentLevelPlayed, a.privateData.ownedBoosters, a.privateData.totalGems) = (22, [0, 0, 0, 0, 2, 0, 5], 30)) });
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(3);
        // The starter pack greets whoever has come so far.
        game.Click("close");
        game.Click("play");
        game.Seconds(.5);
        game.Click("Booster Double Bomb");
        Assert.Equal("WBuyBoosters", Core.windowManager.currentActiveWindow?.Name);
        game.Click("close");
        game.Until(() => Core.windowManager.currentActiveWindow?.Name == "WHeadStartBooster");
        // Bought with a press too many, which is none on "Play".
        game.Click("Booster Double Bomb");
        game.DoubleClick("buy");
        game.Seconds(1);
        game.Click("Booster Double Battery");
        game.TapAgain(aside: 40);
        Assert.Contains("28", game.Text("Tooltip"));
        game.Click("Booster Double Drill");
        game.Click("play");
        game.Until(IsWaiting);
        Assert.Equal(2, Count<IBomb>());
        // The stock was [2, 0, 5]. The drills went from 2 to 1 and gave the two pieces counted
        // above, the bombs were bought as three but not chosen, and the locked batteries stayed at
        // 5.
        Assert.Equal([1, 3, 5], SaveManager.playerData.privateData.ownedBoosters[4..7]);
    }

    [Fact]
    public void A_tight_level_offers_a_booster_for_an_advertisement_once()
    {
        using var game = Play();
        var bombs = Count<IBomb>();
        IReadOnlyList<BombGroup>? marks = null;
        Level.Project.onBombGroups.Add(now => marks = now);
        Level.Host.RemindOfBoosters(Level);
        game.Seconds(.6);
        // Closed too early, it is offered still.
        game.Click("free booster");
        game.Seconds(1);
        game.Press(Key.Escape);
        game.Click("pos");
        game.Click("free booster");
        // One second was too short to earn anything; after 5.5 seconds the reward can be
        // collected. It brings two bombs, and the second reminder must not bring the offer back.
        game.Seconds(5.5);
        game.Click("collect");
        game.Seconds(2.5);
        Level.Host.RemindOfBoosters(Level);
        Assert.Equal((bombs + 2, false), (Count<IBomb>(), game.CanClick("free booster")));
        Assert.True(IsWaiting());
        // What would leave a bomb is marked anew.
        Assert.NotNull(marks);
        Assert.All(marks.SelectMany(group => group.Slots), slot => Assert.IsType<SimpleChip>(slot.chip));
    }
}

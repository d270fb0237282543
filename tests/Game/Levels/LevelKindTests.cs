/*
 * Tests that a LevelKind alone decides what a level costs, pays, is called and leads to, and that
 * a win is kept whatever happens after it. Tests either hand a kind to the room's PlayM3 or put
 * one into LevelData before the scene loads; the board then runs on the design that the kind's
 * Load returns. Wins are watched through LevelNews, whose listeners must be added before the
 * winning move, and checked in the player record or in the save that is read back from storage.
 * SampleLevel draws small boards as text, where a single click can end the level.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Decor;
using Parlour.Game.Dialogue;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Game.Events;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Levels;

public class LevelKindTests
{
    /// <summary>
    /// Looked up on each use, so after a restart it gives the record that was loaded then and not
    /// the old object.
    /// </summary>
    static PlayerData Record => SaveManager.playerData;

    /// <summary>A weekend level, whose whole being is this row: it costs a gem and pays two coins for each move left.</summary>
    static LevelKind Weekend(Func<LevelDesign> design) => new("weekend", design)
    {
        Type = BuildConfig.LevelType.WeeklyEvent,
        TitleOf = _ => "Weekend 3",
        CanEnter = () => Record.privateData.totalGems > 0,
        Enter = () => Record.privateData.totalGems--,
        Home = () => "AllScene/WCredits",
        Pays = rule => new(2 * rule.moveLeftBeforeBonus, 0, 0),
        Won = _ => Record.privateData.pendingBypass = 7,
    };

    /// <summary>
    /// The room must have finished its own popup checks before PlayM3 is called. The wait at the
    /// end covers both the board at rest and the loading scene being gone, because clicks on slots
    /// follow at once.
    /// </summary>
    static void Begin(TestGame game, string rows = "rrbb", int moves = 20)
    {
        game.Click("play");
        game.Until(() => DecorSceneController.Current is { HasCompleteCheckPopup: true });
        DecorSceneController.Current!.PlayM3(Weekend(() => new SampleLevel(rows) { Moves = moves, Goals = ["ColorGoal count=1 count_0=2"] }.Design()));
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait && !Core.isLoadingScene);
    }

    [Fact]
    public void A_new_way_into_levels_costs_pays_and_is_called_what_its_row_says()
    {
        using var game = TestGame.Start();
        Begin(game);
        Assert.Contains("Weekend 3", game.Text("Moves"));
        var results = new List<LevelResult>();
        LevelNews.Instance.Won.Add(results.Add);
        game.Click("Slot_0x0");
        game.Until(() => game.CanClick("continue"));
        var result = Assert.Single(results);
        // The one click bursts both red chips and meets the goal of 2, so 19 of 20 moves are left.
        Assert.Equal(("weekend", 19, 0, 2), (result.Kind.Name, result.MovesLeft, result.Losses, result.Cleared[Status.destroy_tile_any]));
        // The kind pays 2 coins for each of the 19 moves, 38 on top of the 55. Of 3 gems entering
        // took one. The 12 played levels stay 12, since this kind is not the one that counts them,
        // and the 7 shows that its own Won was called.
        Assert.Equal((55 + 38, 2, 12, 7), ((int)Record.privateData.totalCoins, (int)Record.privateData.totalGems, Record.publicData.currentLevelPlayed, Record.privateData.pendingBypass));
        game.Click("continue");
        game.Until(() => game.Scene == "decor" && Core.windowManager.currentActiveWindow?.Name == "WCredits");
        // Back in the room the ordinary kind is in force again without any reset by the test.
        Assert.Equal("Level 13", LevelData.Instance.Kind.Title());
    }

    [Fact]
    public void An_events_level_explains_only_how_it_is_played_and_no_quest_helps_in_it()
    {
        using var game = Week.InRoom(0, a => a.publicData.currentLevelPlayed = 50);
        Record.privateData.mondayQuestStep = 3;
        var story = DialogueManager.Instance;
        var (vases, chains) = ((int)DialogueID.Game_Blocker_Vase_Tutorial, DialogueEventData.Instance.AllRows.Find(e => e.Events == "MatchChainRule_Tutorial")!.Id);
        // Both explanations are marked as not yet seen. The one for vases staying unseen at the
        // end is therefore the kind's doing and not the record's.
        Record.privateData.dialogueShowed[vases] = Record.privateData.dialogueShowed[chains] = false;
        // Only the loader is replaced; the rest of the day's kind, which is what the test is
        // about, stays as it is.
        DecorSceneController.Current!.PlayM3(game.App.Single<LevelKinds>().Find("day")! with { Load = new SampleLevel("rrbb\nggyy\nrrbb") { Rule = "MatchChainRule" }.Design });
        game.AwaitBoard();
        game.Until(() => story.IsShowing, limit: 2);
        Assert.Equal((chains, 0), (story.currentDialogueId, Level.Current!.Contents.Count<ISlotContent>(c => c is IBomb)));
        game.HearOut();
        game.Seconds(1);
        Assert.Equal((false, false, true), (story.IsShowing, story.IsDialogueShown(vases), game.CanClick("pause")));
    }

    [Fact]
    public void Who_can_not_enter_again_goes_home_after_a_loss()
    {
        // One gem pays for one entry. After it CanEnter is false, so giving up can't lead to a
        // retry.
        using var game = TestGame.Start(new() { Save = Players.Ada(a => a.privateData.totalGems = 1) });
        Begin(game, "rbrbgg", moves: 1);
        // Slot 4 starts the green pair, the only neighbours of one colour. Bursting it spends the
        // single move without helping the red goal, so the level is lost.
        game.Click("Slot_4x0");
        game.Click("giveup");
        game.Until(() => game.Scene == "decor" && Core.windowManager.currentActiveWindow?.Name == "WMoreLives");
        // The kind has its own price, so the 5 lives are untouched by the entry and by the loss.
        Assert.Equal((0, 5), ((int)Record.privateData.totalGems, Record.privateData.lives));
    }

    [Fact]
    public void A_level_is_won_when_its_goals_are_reached_whatever_ends_the_program_then()
    {
        using var game = TestGame.Start(new() { Level = 13 });
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait);
        var coins = Record.privateData.totalCoins;
        var isPaid = false;
        LevelNews.Instance.Won.Add(_ => isPaid = true);
        Level.Current!.Rule.Complete();
        game.Until(() => isPaid);
        // What lies on the disk now is all that a killed program leaves.
        var saved = SaveManager.LoadGame()!;
        Assert.Equal((13, Record.privateData.totalCoins), (saved.publicData.currentLevelPlayed, saved.privateData.totalCoins));
        Assert.True(saved.privateData.totalCoins > coins);
    }

    [Theory]
    [InlineData("rrbb", "ColorGoal count=1 count_0=2", 0), InlineData("rr1b", "CrateGoal", 1)]
    public void The_last_move_wins_before_its_icons_have_reached_the_counter(string rows, string goal, int flying)
    {
        using var game = TestGame.Start();
        game.Click("play");
        game.Until(() => DecorSceneController.Current is { HasCompleteCheckPopup: true });
        DecorSceneController.Current!.PlayM3(Weekend(new SampleLevel(rows) { Moves = 20, Goals = [goal] }.Design));
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait && !Core.isLoadingScene);
        var (shown, moves) = (0, 0);
        // The counter is read inside the listener, at the moment the win is announced; a moment
        // later the icons may have arrived.
        LevelNews.Instance.Won.Add(result => (shown, moves) = (Level.Current!.Session.goals[0].GetItems()[0].Left, result.MovesLeft));
        game.Click("Slot_0x0");
        game.Until(() => SessionController.main!.Result != null);
        // The counter still shows the whole goal, 2 red chips or 2 - 1 = 1 crate, while the win is
        // already settled with 19 moves left.
        Assert.Equal((2 - flying, 19), (shown, moves));
        // The kind's own Won has also reached the disk by the time the result is set.
        Assert.Equal(7, SaveManager.LoadGame()!.privateData.pendingBypass);
    }

    sealed class BrokenBonus : CompleteBonus
    {
        /// <summary>
        /// Without a yield this is no iterator, so it throws when Logic is called and not at the
        /// first step of the enumeration.
        /// </summary>
        public override System.Collections.IEnumerator Logic() => throw new InvalidOperationException("broken bonus");
        public override bool IsComplete() => false;
    }

    [Theory]
    [InlineData("broken bonus"), InlineData("broken picture")]
    public void A_fault_after_the_win_leads_home_and_gives_nothing_back_twice(string fault)
    {
        using var game = TestGame.Start(new() { Save = Players.Ada(a => a.privateData.lives = 3) });
        // The Normal kind with two parts replaced, so that the win itself is handled as usual.
        // Prizes throws in both cases; with the broken bonus that fault comes first, and
        // ExpectError looks for the text of the case.
        LevelData.Instance.Kind = LevelData.Instance.Normal with
        {
            Load = () =>
            {
                var design = new SampleLevel("rrbb") { Goals = ["ColorGoal count=1 count_0=2"] }.Design();
                if (fault == "broken bonus") design.bonus = GameApp.Current.Single<Content>().Add("BrokenBonus", () => new BrokenBonus());
                return design;
            },
            Prizes = () => throw new InvalidOperationException("broken picture"),
        };
        Core.LoadScene(SceneID.Match3Scene);
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait && !Core.isLoadingScene);
        game.Click("Slot_0x0");
        game.ExpectError(fault, () => game.Until(() => game.Scene == "decor"));
        // The win brings the 3 lives to 4. A 5 would mean that the way home after the fault had
        // given a life back once more.
        Assert.Equal((4, null), (Record.privateData.lives, Core.windowManager.currentActiveWindow?.Name));
    }

    [Fact]
    public void A_program_that_is_closed_in_the_middle_of_the_bonus_leaves_a_won_level_that_is_paid_once()
    {
        using var game = TestGame.Start(new() { Level = 13, Save = Players.Ada(a => a.privateData.lives = 3) });
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait);
        Level.Current!.Rule.Complete();
        game.Until(() => SessionController.main!.Result != null);
        // Taken when the result is set, before the bonus has run; this is what the restart has to
        // bring back.
        var (level, coins, lives) = (Record.publicData.currentLevelPlayed, Record.privateData.totalCoins, Record.privateData.lives);
        game.Seconds(2);
        // Still in the level after two seconds, which makes sure that the restart falls before the
        // way home.
        Assert.Equal("level", game.Scene);
        game.Restart();
        Assert.Equal((level, coins, lives), (Record.publicData.currentLevelPlayed, Record.privateData.totalCoins, Record.privateData.lives));
    }

    [Fact]
    public void Behind_the_last_level_come_harder_ones_that_pay_gems()
    {
        using var game = TestGame.Start(new() { IsDebugBuild = true });
        game.Click("play");
        game.ComeHome();
        var last = LevelData.Instance.CurrentLevelCount;
        // One short of the end, so the next win is the last ordinary level and the harder ones
        // begin behind it.
        Record.publicData.currentLevelPlayed = last - 1;
        game.Play("normal", wins: true);
        Assert.Equal(("Challenge 1", 0), (LevelData.Instance.Kind.Title(), Record.privateData.currentChallengingLevel));
        var (coins, gems) = (Record.privateData.totalCoins, Record.privateData.totalGems);
        DecorSceneController.Current!.PlayM3();
        game.AwaitBoard();
        game.Win();
        Assert.Matches("Event Challenge Level Complete, level: 1, fail_count: 0, move_left: [0-9]+$", game.LastLogged(30));
        game.ComeHome();
        // A harder level moves its own counter from 0 to 1 and pays 5 gems, while the ordinary
        // count and the coins stand still. The title is that counter plus one.
        Assert.Equal((last, 1, coins, gems + 5), (Record.publicData.currentLevelPlayed, Record.privateData.currentChallengingLevel, Record.privateData.totalCoins, Record.privateData.totalGems));
        Assert.Equal("Challenge 2", LevelData.Instance.Kind.Title());
    }

    [Fact]
    public void Makers_hear_what_it_took_to_win_a_level()
    {
        using var game = TestGame.Start(new() { Level = 13, IsDebugBuild = true, Save = Players.Ada(a => a.consecutiveFailCount = 2) });
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait);
        // Noted before the win, because the log line is written with it. The fail_count of 2 comes
        // from the record's failures in a row.
        LevelData.Instance.AddLevelSpendingData(LevelSpendingType.AddMoveAds, 1);
        Level.Current!.Rule.Complete();
        game.Until(() => SessionController.main!.Result != null);
        Assert.Matches("Event Level Complete, level: 13, fail_count: 2, move_left: [0-9]+, .*add_move_ads: 1", game.LastLogged(30));
    }
}

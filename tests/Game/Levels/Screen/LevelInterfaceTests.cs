/*
 * Checks what a player sees and presses in a level and at its end: counters, score, coins, the
 * pause window and words of praise. Most tests play a small SampleLevel, act through clicks on
 * named objects or raise the level's events directly, and wait for the rule to come back to mode
 * Wait before they read the result. Counters and Board look into the running game, so they can be
 * used only once a level is there.
 */
using Parlour.Game.Board;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;
using Key = Parlour.Engine.Key;

namespace Parlour.Tests.Game.Levels;

public sealed class LevelInterfaceTests : IDisposable
{
    // The reds at the lower left are what most tests tap.
    static readonly SampleLevel Sample = new("""
        ggbypc
        bypcgy
        rryppg
        cbgycb
        """) { Moves = 13, Goals = ["ColorGoal count=1 count_0=2"] };

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no game is shared between tests,
    /// and Dispose ends it afterwards.
    /// </summary>
    readonly TestGame game = TestGame.Start();

    public void Dispose() => game.Dispose();

    static Level Board => Level.Current!;
    List<TargetCounter> Counters => [.. game.App.Root.GetBelow<TargetPanel>()!.counters];

    /// <summary>
    /// Column 0, row 1 counted from the bottom: the pair of reds. This one tap costs a move and
    /// fills the sample's goal of 2.
    /// </summary>
    void TapReds() => game.Click("Slot_0x1");

    [Fact]
    public void A_counter_drops_as_each_icon_lands_and_the_turn_waits_for_all()
    {
        (Sample with { Goals = ["ColorGoal count=1 count_0=9"] }).Play(game);
        var shown = new List<string> { Counters[0].text };
        TapReds();
        game.Until(() =>
        {
            // Notes a text only when it changes. If both icons were counted at once, the list
            // would be 9, 7 and the test would fail.
            if (Counters[0].text is var now && now != shown[^1]) shown.Add(now);
            return Board.Rule.GetMode() == PlayingMode.Wait;
        });
        Assert.Equal(["9", "8", "7"], shown);
    }

    [Fact]
    public void Many_icons_at_once_make_no_giant_of_their_counter()
    {
        (Sample with { Goals = ["ColorGoal count=1 count_0=40"] }).Play(game);
        var counter = Counters[0];
        // Nineteen changes, 39 down to 21, without a frame in between. Their bumps must not add
        // up: the counter grows, but to no more than 1.3.
        for (var left = 39; left > 20; left--) counter.Show(counter.item with { Left = left });
        game.Frames(4);
        Assert.InRange(counter.nodeTarget.LocalScale.X, 1.05f, 1.3f);
    }

    [Fact]
    public void A_total_reaches_the_counter_of_its_own_kind_only()
    {
        (Sample with { Rows = "rrgb\n1ggy\nbIyb", Goals = ["CrateGoal", "IronCrateGoal"] }).Play(game);
        Board.SetTotal("Crate", 7);
        // "Crate" is also a part of "IronCrate", so a counter that compared only a part of the
        // name would show 7 as well. The iron one must keep its 1.
        Board.Project.onChipDestroyLayer.Raise(7, "Crate");
        Assert.Equal(["7", "1"], Counters.Select(c => c.text));
    }

    /// <summary>Each sponge leaves up to nine bubbles.</summary>
    [Theory]
    [InlineData("SpongeGoal", "2", "So close! Only 2 to go 2")]
    [InlineData("SpongeGoal BubbleGoal", "2,", "Out of moves! Goals 2")]
    public void Where_nobody_knows_how_many_will_come_no_number_stands_and_the_end_is_not_close(string goals, string left, string lost)
    {
        (Sample with { Rows = "rgbyg\nbPgrb\ngbrPy", Goals = goals.Split(' ') }).Open(game);
        // The preview comes before the first turn, which is why the level is opened here with Open
        // and waited for step by step.
        game.Until(() => game.App.Root.FindDeep("Goal preview") != null);
        Assert.Equal("Goals 2", game.Text("Goal preview"));
        game.Until(() => Board.Rule.GetMode() == PlayingMode.Wait);
        // "2," splits into "2" and an empty text: the counter of the bubbles stands there without
        // a number.
        Assert.Equal(left.Split(','), Counters.Select(c => c.text));
        SaveManager.playerData.privateData.totalGems = 60;
        Board.Rule.Fail();
        game.Until(() => game.CanClick("giveup"));
        Assert.StartsWith(lost + " +5", game.Text("WLevelFailed"));
    }

    [Fact]
    public void The_score_runs_after_the_points_and_lights_the_stars_it_passes()
    {
        Sample.Play(game);
        var third = Board.Design.thirdStarScore;
        Board.Session.AddScorePoint(third * 6 / 10);
        game.Seconds(1);
        // After one second the score has run half the way, .3 of the third star's score, give or
        // take 1. By 2.5 seconds it shows the whole .6.
        Assert.Equal(third * .3, int.Parse(game.Text("score")), 1.0);
        game.Seconds(1.5);
        Assert.Equal($"{third * 6 / 10}", game.Text("score"));
        Assert.Equal([true, false, false], game.App.Root.GetAllBelow<ScoreStar>().Select(s => s.filled));
    }

    [Fact]
    public void Twelve_moves_left_fly_as_coins_and_the_way_leads_home()
    {
        Sample.Play(game);
        var coins = SaveManager.playerData.privateData.totalCoins;
        TapReds();
        // Somebody who taps on all the time doesn't miss the coins.
        while (game.App.Root.FindDeep("continue") == null) game.TapOn(960, 976, .25);
        game.TapOn(960, 976, .5);
        // 13 moves less the one tap leave 12, and 50 + 12 = 62.
        Assert.Equal("+62", game.Text("won coins"));
        Assert.Equal(coins + 62, SaveManager.playerData.privateData.totalCoins);
        game.Click("continue");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
    }

    [Fact]
    public void A_skipped_bonus_pays_the_same_and_a_press_counts_it_at_once()
    {
        Sample.Play(game);
        TapReds();
        game.Click("skip");
        game.Seconds(.2);
        // The button is still in the tree but hidden, so it is found only when inactive objects
        // are searched too.
        Assert.False(game.App.Root.FindDeep("skip", inactive: true)!.ActiveInTree);
        game.Until(() => game.CanClick("continue"), limit: 60);
        game.ClickAt(960, 40);
        // The press at the top ends the counting at once: no moves left to turn into coins, and
        // the same 62 as without skipping.
        Assert.Equal(("0", "+62"), (game.Text("won moves"), game.Text("won coins")));
    }

    [Theory]
    [InlineData(19, false)]
    [InlineData(20, true)]
    public void From_the_twentieth_level_on_an_advertisement_doubles_the_coins_once(int played, bool isOffered)
    {
        SaveManager.playerData.publicData.currentLevelPlayed = played;
        Sample.Play(game);
        var coins = SaveManager.playerData.privateData.totalCoins;
        TapReds();
        game.Until(() => game.CanClick("continue"), limit: 60);
        Assert.Equal(isOffered, game.CanClick("double"));
        if (!isOffered) return;
        game.Click("double");
        game.Seconds(6);
        game.Click("collect");
        game.Seconds(1.5);
        game.ClickAt(960, 40);
        // Twice 62 is 124, on the screen and in the record, and the offer is gone after one use.
        Assert.Equal(("+124", coins + 124, false), (game.Text("won coins"), SaveManager.playerData.privateData.totalCoins, game.CanClick("double")));
    }

    [Fact]
    public void Taps_count_when_a_tall_board_lies_still_which_is_soon()
    {
        // The view follows a balloon that rises by a row with each move.
        var rows = string.Join('\n', [.. Enumerable.Repeat("bypcgb\nypbrpy", 4), "cbgyop", "rrypcg"]);
        new SampleLevel(rows) { ShownRows = 4, Goals = ["BalloonGoal"] }.Play(game);
        game.Click("Slot_0x0");
        // The board has ten rows and shows four. The index of 1 tells that the view has begun to
        // follow the balloon by a row.
        game.Until(() => Board.Session.deepIndex == 1);
        var (moves, began) = (Board.Session.GetMovesCount(), game.App.Time.Now);
        while (Board.Rule.GetMode() != PlayingMode.Wait) game.ClickAt(960, 540);
        Assert.InRange(game.App.Time.Now - began, .1, .4);
        var place = game.App.Camera.Object.Position;
        game.Seconds(.5);
        // The taps made during the wait cost no move, and the camera had already come to rest when
        // the rule said Wait.
        Assert.Equal((place, moves), (game.App.Camera.Object.Position, Board.Session.GetMovesCount()));
    }

    [Fact]
    public void A_pause_stops_the_game_keeps_settings_and_can_end_the_level()
    {
        (Sample with { Rows = "ggbypc\nbypcgy\nrryppg\ncbggcb" }).Play(game);
        game.Click("pause");
        // To win at once is for makers.
        Assert.False(game.CanClick("complete"));
        game.Click("music");
        Assert.True(SaveManager.playerData.muteMusic);
        var now = game.App.Time.Now;
        game.Seconds(1);
        // Seconds runs frames on, but the game's own time stands still during the pause.
        Assert.Equal(now, game.App.Time.Now);
        var moves = Board.Session.GetMovesCount();
        game.Click("resume");
        // Two greens lie behind the button.
        game.TapOn(960, 712, .8);
        // The tap right after "resume" must not reach the greens behind the button, or a move
        // would be gone.
        Assert.Equal((moves, PlayingMode.Wait), (Board.Session.GetMovesCount(), Board.Rule.GetMode()));
        game.Click("pause");
        game.Seconds(1);
        game.Press(Key.Escape);
        game.Until(() => Board.Rule.GetMode() == PlayingMode.Wait && game.CanClick("pause"));

        game.Click("pause");
        game.Click("map");
        game.Click("confirm");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        // Leaving from the pause has to set the time going again, or the room would stand still.
        Assert.Equal(1, game.App.Time.Scale);
    }

    [Fact]
    public void While_a_word_of_praise_shows_another_one_is_left_out()
    {
        Sample.Play(game);
        Board.Project.onBombsMixed.Raise("VerticalRocket", "BatteryBomb");
        game.Seconds(.4);
        Board.Project.onBombsMixed.Raise("Bomb", "Bomb");
        // The second word is dropped and not queued. The same event gives "Boom!" once the first
        // word is gone.
        Assert.Equal("Electric!", game.Text("Feedback"));
        game.Seconds(2);
        Board.Project.onBombsMixed.Raise("Bomb", "Bomb");
        Assert.Equal("Boom!", game.Text("Feedback"));
    }

    [Fact]
    public void Nothing_of_a_level_listens_any_more_when_it_is_left()
    {
        var counts = new List<(int, int, int)>();
        for (var i = 0; i < 2; i++)
        {
            Sample.Play(game);
            SessionController.main!.Quit();
            game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
            var input = game.App.Input;
            counts.Add((game.App.Screen.Resized.Count, input.AnyPress.Count, input.BackHandlers.Count));
        }
        // Compares the first return home with the second, so whatever is set up once and stays
        // doesn't matter. A listener left behind by a level would raise the second count.
        Assert.Equal(counts[0], counts[1]);
    }

    [Fact]
    public void The_monkey_finds_its_way_in_and_out_of_levels() => Monkey.Play(() => TestGame.Start(new TestOptions { Level = 8 }), seconds: 60, seeds: 3);
}

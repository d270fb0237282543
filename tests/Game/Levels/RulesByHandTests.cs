/*
 * Plays the chain and swap rules with a pointer in a running TestGame, from single gestures to
 * whole levels. Down, MoveTo and Up feed the input with screen points and then run one frame, so
 * the game has answered before the next assertion. Gestures are judged by the chain lengths that
 * onChainChanged raises, by the mode of the rule and by the moves left. The later tests go through
 * LevelData.TryOut and the scene loader, and wait for mode Wait before they touch the board.
 */
using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Dialogue;
using Parlour.Game.Levels;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Levels;

/// <summary>The two other ways to play, with a pointer in the whole game.</summary>
public class RulesByHandTests
{
    /// <summary>
    /// The middle row is a single run of six, so one chain can be up to six long. The goal of 20 is
    /// out of reach for one such chain, which keeps the level going after it.
    /// </summary>
    static readonly SampleLevel Chain = new("""
        gbgbyp
        rrrrrr
        bgbgpy
        """) { Rule = "MatchChainRule", Moves = 9, Goals = ["ColorGoal count=1 count_0=20"] };

    static Level Level => Level.Current!;

    /// <summary>
    /// Needs a cell that has both a slot and a view. The point is asked for on each call because a
    /// resize moves it.
    /// </summary>
    static Vector2 PixelsOf(int x, int y) => Level.Field[x, y]!.View!.ScreenPoint;

    static void Down(TestGame game, int x, int y)
    {
        // Moves first, so that the press doesn't come while the pointer still stands at its last
        // place.
        game.App.Input.PointerMoved(PixelsOf(x, y));
        game.App.Input.PointerDown(PixelsOf(x, y));
        game.Frames(1);
    }

    static void MoveTo(TestGame game, Vector2 pixels)
    {
        game.App.Input.PointerMoved(pixels);
        game.Frames(1);
    }

    static void Up(TestGame game)
    {
        // Lets go wherever the pointer was last, so a gesture that ended off the board needs no
        // cell here.
        game.App.Input.PointerUp(game.App.Input.Pointer);
        game.Frames(1);
    }

    [Fact]
    public void A_chain_follows_a_pointer_that_is_faster_than_the_frames_and_off_the_board()
    {
        using var game = TestGame.Start();
        Chain.Play(game);
        var lengths = new List<int>();
        // Notes the count at the moment of the event; a chain kept for later could have changed by
        // then.
        Level.Project.onChainChanged.Add(chain => lengths.Add(chain.Slots.Count));
        Down(game, 0, 1);
        // One jump between two frames, ending 400 pixels beyond the last cell. The four cells in
        // between must still join one by one, each with its own event.
        MoveTo(game, PixelsOf(5, 1) + new Vector2(400, 0));
        Assert.Equal([1, 2, 3, 4, 5, 6], lengths);
        Assert.Equal(6, game.App.Root.GetAllBelow<SpriteRenderer>().Count(r => r.SpriteName == "fx_group_halo"));
        Up(game);
        Assert.Equal((8, PlayingMode.Matching), (Level.Session.GetMovesCount(), Level.Rule.GetMode()));
        game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
    }

    [Fact]
    public void A_chain_takes_the_corner_that_the_pointer_cuts_there_and_back()
    {
        using var game = TestGame.Start();
        (Chain with { Rows = "gbp\nrrb\nbrr" }).Play(game);
        var lengths = new List<int>();
        Level.Project.onChainChanged.Add(chain => lengths.Add(chain.Slots.Count));
        Down(game, 0, 1);
        // Row 0 is the lowest, so (0,1), (1,1) and (1,0) are all r. The straight way is a
        // diagonal, and the chain reaches 3 only by taking the corner (1,1).
        MoveTo(game, PixelsOf(1, 0));
        MoveTo(game, PixelsOf(0, 1));
        // The cell (1,2) is b, so this move adds no entry, and the corner (1,1) isn't taken on the
        // way to it.
        MoveTo(game, PixelsOf(1, 2));
        Assert.Equal([1, 2, 3, 2, 1], lengths);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_next_chain_begins_while_the_icons_of_the_last_one_still_fly(bool isLetGo)
    {
        using var game = TestGame.Start();
        Chain.Play(game);
        // Makes the first move without the pointer, only to bring the rule into TargetChecking.
        game.Make(new([.. Enumerable.Range(0, 6).Select(x => Level.Field[x, 1]!)], []));
        game.Until(() => Level.Rule.GetMode() == PlayingMode.TargetChecking);
        var length = 0;
        Level.Project.onChainChanged.Add(chain => length = chain.Slots.Count);
        game.Hold(LevelPlayers.Greedy(Level)!, 0);
        game.Frames(1);
        // Min turns a length of two or more into 2: it matters that a chain has begun, not how
        // long the greedy one is.
        Assert.Equal((2, PlayingMode.TargetChecking), (Math.Min(length, 2), Level.Rule.GetMode()));
        if (isLetGo) Up(game);
        game.Until(() => Level.Rule.GetMode() != PlayingMode.TargetChecking);
        if (!isLetGo) Up(game);
        // Whether let go before or after the checking ends, the second chain is made once it is
        // over: 9 - 2 = 7.
        Assert.Equal((7, PlayingMode.Matching), (Level.Session.GetMovesCount(), Level.Rule.GetMode()));
    }

    [Fact]
    public void What_takes_the_pointer_away_takes_the_chain_away_and_costs_nothing()
    {
        using var game = TestGame.Start();
        Chain.Play(game);
        var length = 0;
        Level.Project.onChainChanged.Add(chain => length = chain.Slots.Count);
        void Begin()
        {
            Down(game, 0, 1);
            MoveTo(game, PixelsOf(3, 1));
            Assert.Equal(4, length);
        }

        Begin();
        game.App.Input.PointerLost();
        game.Frames(1);
        Assert.Equal(0, length);

        Begin();
        // A resize doesn't break the chain. PixelsOf gives the new points afterwards, and the
        // fifth cell joins the four.
        game.App.Screen.Resize(1024, 600);
        game.Frames(2);
        MoveTo(game, PixelsOf(4, 1));
        Assert.Equal(5, length);
        // The second button is another press.
        Down(game, 0, 2);
        Assert.Equal(1, length);
        Up(game);
        Assert.Equal(0, length);

        Begin();
        game.Press(Key.Escape);
        Assert.True(SessionController.main!.paused);
        game.Seconds(.5);
        Up(game);
        Assert.Equal(0, length);
        game.Press(Key.Escape);
        game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait && !SessionController.main!.paused);
        // Three chains of four and one of a single cell were begun, and none of them cost a move.
        Assert.Equal(9, Level.Session.GetMovesCount());
    }

    [Fact]
    public void A_chip_is_swapped_when_it_is_dragged_half_the_way_to_its_neighbour()
    {
        using var game = TestGame.Start();
        (Chain with { Rule = "MatchThreeSwapRule", Rows = "rrgpb\npbryy\nbpygp" }).Play(game);
        var cell = PixelsOf(1, 0).X - PixelsOf(0, 0).X;
        Down(game, 2, 1);
        MoveTo(game, PixelsOf(2, 1) - new Vector2(0, cell * .45f));
        Assert.Equal(PlayingMode.Wait, Level.Rule.GetMode());
        // Of a cell's width, .45 is too little and .55 is enough; the .1 sideways doesn't change
        // the direction. The r goes up beside the two r of the top row, so the swap makes a match.
        MoveTo(game, PixelsOf(2, 1) - new Vector2(cell * .1f, cell * .55f));
        Assert.Equal(PlayingMode.Matching, Level.Rule.GetMode());
        Up(game);
        game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
        Assert.Equal(8, Level.Session.GetMovesCount());
        // Nobody has done anything for a while.
        var winks = false;
        for (var s = 0; s < 12 && !winks; s++)
        {
            game.Seconds(1);
            winks = Level.Field.all.Any(slot => slot.chip?.animator.IsPlaying("Flashing") == true);
        }
        Assert.True(winks);
    }

    [Theory]
    [InlineData(3, "Draw a line"), InlineData(5, "Drag a tile")]
    public void The_first_one_that_isnt_tapped_says_how_it_is_played(int day, string words)
    {
        // The save marks each DialogueID as shown, yet the words must come at the first opening
        // and stay away at the second.
        using var game = TestGame.Start(new() { Save = Players.Ada(a => a.privateData.dialogueShowed = [.. Enum.GetValues<DialogueID>().Select(_ => true)]) });
        void Open()
        {
            LevelData.Instance.TryOut($"day/{day}");
            Core.LoadScene(SceneID.Match3Scene);
            game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait && !Core.isLoadingScene);
            game.Seconds(1);
        }
        Open();
        Assert.Contains(words, game.Text("Words"), StringComparison.Ordinal);
        for (var press = 0; press < 4; press++) game.ClickAt(960, 540);
        game.Until(() => !DialogueManager.Instance.IsShowing && !game.App.Input.IsBlocked);
        game.PlayToEnd();
        Open();
        Assert.False(DialogueManager.Instance.IsShowing);
    }

    [Theory]
    [InlineData(3), InlineData(5)]
    public void A_level_of_the_day_is_played_to_its_end_by_hand(int day)
    {
        using var game = TestGame.Start();
        LevelData.Instance.TryOut($"day/{day}");
        Core.LoadScene(SceneID.Match3Scene);
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait && !Core.isLoadingScene);
        game.PlayToEnd();
        game.Seconds(5);
    }

    [Theory]
    [InlineData("day/3", "MatchChainRule", "Special Level"), InlineData("day/5", "MatchThreeSwapRule", "Special Level"), InlineData("weekend/2/7", "MatchClickRule", "Level 7")]
    public void A_lost_level_that_is_tried_out_can_be_tried_again(string level, string rule, string title)
    {
        using var game = TestGame.Start();
        LevelData.Instance.TryOut(level);
        Core.LoadScene(SceneID.Match3Scene);
        for (var i = 0; i < 3; i++)
        {
            game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait && !Core.isLoadingScene);
            Assert.Equal(rule, Level.Rule.GetType().Name);
            Assert.Contains(title, game.Text("Moves"), StringComparison.OrdinalIgnoreCase);
            game.Make(LevelPlayers.Greedy(Level)!);
            game.Until(() => Level.Rule.GetMode() == PlayingMode.Wait);
            Level.Rule.Fail();
            game.Until(() => game.CanClick("giveup"));
            game.Click("giveup");
            // The booster tells that the window for the next try is up, before "play" is pressed.
            game.Until(() => game.CanClick("Booster Double Drill"));
            game.Click("play");
            // Without this the wait at the top of the loop could look at the old level before
            // loading has begun.
            game.Until(() => Core.isLoadingScene);
        }
    }

    [Theory]
    [InlineData("MatchThreeSwapRule"), InlineData("MatchChainRule")]
    public void Nothing_breaks_whatever_the_pointer_does(string rule) => Monkey.Play(() =>
    {
        // No using here: it would dispose the game before Monkey gets it.
        var game = TestGame.Start();
        (Chain with { Rule = rule, Rows = SampleLevel.Busy }).Open(game);
        return game;
    });
}

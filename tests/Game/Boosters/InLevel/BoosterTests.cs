/*
 * Runs the boosters on boards without a screen and checks what they destroy, when, and whether
 * they count as used. Board builds a small level with a Host, which starts the booster held in
 * Session.mBooster and remembers it as Last. A test therefore sets mBooster, lets a moment pass so
 * that the booster is listening, and presses a cell; Use does this and records the bursts. The
 * later tests go through the game's pieces and covers, swap in a rule that refuses shuffles, and
 * play random levels with boosters thrown in.
 */
using System.Collections;
using Parlour.Game;
using Parlour.Game.Board;
using Parlour.Game.Boosters;
using Parlour.Game.Pieces;
using Parlour.Tests.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Boosters;

/// <summary>What boosters do to a board that nobody looks at.</summary>
public sealed class BoosterTests
{
    /// <summary>
    /// Counts as the rule expects: matchDate goes up before the booster works, even if it is put
    /// back later, and moveDate only once it was used. Last survives Kill, so tests can ask for
    /// isUsed afterwards.
    /// </summary>
    sealed class Host : LevelHost
    {
        public IBooster? Last { get; private set; }

        public override IEnumerator? RunBooster(Level level)
        {
            Last = level.Emit<IBooster>(level.Session.mBooster!);
            level.Rule.matchDate++;
            yield return Last.Logic();
            if (Last.isUsed) level.Rule.moveDate++;
            Last.Kill();
        }
    }

    static BoardTest Board(string rows, params (char, string)[] legend)
    {
        var board = new BoardTest(rows, legend);
        board.Options = board.Options with { Host = new Host() };
        return board;
    }

    /// <summary>
    /// Works only for boards made by Board above, whose options hold this Host.
    /// </summary>
    static Host HostOf(BoardTest board) => (Host)board.Options.Host;

    /// <summary>Uses a booster and tells what bursts, and how many seconds after the press.</summary>
    static List<(int X, int Y, double After)> Use(BoardTest board, string booster, int x, int y)
    {
        var burst = new List<(int, int, double)>();
        board.Level.Session.mBooster = board.Content.Need(booster);
        // Gives the host time to start the booster; a press before that would reach the ordinary
        // rule.
        board.Seconds(.1);
        var pressed = board.App.Time.Now;
        // The listener stays on the board, so a second Use adds to the first one's list as well.
        // Read a result before calling Use again, as the hammer and scraper test does.
        board.Level.Project.onSlotContentPrepareToDestroy.Add(c => burst.Add((c.slot!.x, c.slot.y, board.App.Time.Now - pressed)));
        board.Level.Input.Press(board[x, y]);
        board.Settle();
        return burst;
    }

    /// <summary>
    /// The press falls on x = 5, yet the row goes from 0 to 8. The first cell bursts about a second
    /// after the press, and the last .16 seconds after the first, which is .02 for each of the
    /// eight steps. The tolerances grow with the frame, since bursts can only fall on frames.
    /// </summary>
    [Theory, InlineData(1 / 60f), InlineData(1 / 20f)]
    public void The_saw_clears_a_row_from_left_to_right(float frame)
    {
        using var board = Board("rgbypcrgb\ngbypcrgbr\nrrbypcrgb");
        board.Frame = frame;
        var burst = Use(board, "Saw", 5, 1);
        Assert.Equal(Enumerable.Range(0, 9).Select(x => (x, 1)), burst.Select(b => (b.X, b.Y)));
        Assert.Equal(1, burst[0].After, 3 * frame + .001);
        Assert.Equal(.16, burst[^1].After - burst[0].After, frame + .001);
    }

    [Fact]
    public void The_scraper_takes_a_column_at_once_and_the_hammer_one_cell()
    {
        using var board = Board("r g b\ng y b\nr r p");
        Assert.Equal([(1, 0)], Use(board, "Hammer", 1, 0).Select(b => (b.X, b.Y)));
        // The hammer has already removed the r at the bottom of the middle column, and g and y
        // have sunk by one. The scraper then empties the left column in a single frame.
        var column = Use(board, "Scraper", 0, 1);
        Assert.Equal(3, column.Count);
        Assert.Single(column.Select(b => b.After).Distinct());
        Assert.Equal("_ _ b / _ g b / _ y p", board.Read());
    }

    [Fact]
    public void A_hammer_is_a_turn_without_a_move_and_putting_it_back_or_pausing_is_none()
    {
        using var board = Board("S r g\nr b g", ('S', "CoinSafe"));
        // The safe is the witness. The hammer opens it without hitting it, and neither a cancelled
        // hammer nor a forced return to Matching may close it again, although the host raises
        // matchDate for the cancelled one too.
        var safe = (CoinSafe)board[0, 1].chip!;
        var moves = board.Session.GetMovesCount();
        Use(board, "Hammer", 1, 0);
        Assert.Equal((true, moves), (safe.canDestroy, board.Session.GetMovesCount()));

        board.Session.mBooster = board.Content.Need("Hammer");
        board.Seconds(.1);
        ((IMultipleUseBooster)HostOf(board).Last!).Cancel();
        board.Settle();
        // Whoever comes back from a pause does this.
        board.Level.Rule.SetMode(PlayingMode.Matching, force: true);
        board.Settle();
        Assert.True(safe.canDestroy);
        Assert.Equal(ControlMode.Regular, board.Level.Input.currentMode);
    }

    [Fact]
    public void Nobody_pays_for_a_blow_into_the_air()
    {
        using var board = Board("r r _ W W\nr g g b b", ('W', "WoodConveyor"));
        // Its bolt is gone, but the belt still holds it.
        board[3, 1].HitAndScore();
        // Set once for all three presses: the same hammer has to go on waiting after the empty
        // cell and the loosened belt, and act on the block that is still whole.
        board.Level.Session.mBooster = board.Content.Need("Hammer");
        board.Seconds(.1);
        foreach (var x in (ReadOnlySpan<int>)[2, 3])
        {
            board.Level.Input.Press(board[x, 1]);
            board.Seconds(2);
            Assert.False(HostOf(board).Last!.isActing);
        }
        board.Level.Input.Press(board[4, 1]);
        board.Seconds(.1);
        Assert.True(HostOf(board).Last!.isActing);
    }

    /// <summary>Each piece stands alone in its rows and columns, bare and under each cover. What a plain hit changes there tells what a booster is good for.</summary>
    [Fact]
    public void Boosters_work_on_all_that_a_hit_changes_and_are_kept_for_the_rest()
    {
        using var kit = new HeadlessGame(ParlourGame.AddContents);
        var (refused, wrong) = (new List<string>(), new List<string>());
        foreach (var piece in kit.Content.GetTemplateList<ISlotContent>(c => c is IChip or IBlock))
            foreach (var cover in piece.Is<IBlock>() ? [""] : (string[])["", "Cage", "Sand", "Bubble"])
                foreach (var isWanted in piece.Is<IGivesOut>() || piece.Is<IBringsPieces>() ? [true, false] : (bool[])[false])
                {
                    var name = $"{cover} {piece.Name}{(isWanted ? " wanted" : "")}".Trim();
                    var isHurt = IsHurt(Alone());
                    if (!isHurt) refused.Add(name);
                    // Each trial builds a board of its own, because hits and boosters change it. A
                    // booster must be used up exactly where a plain hit changes something;
                    // mismatches are gathered so that one run names them all.
                    wrong.AddRange(((string[])["Hammer", "Saw", "Scraper"]).Where(booster => IsSpent(Alone(), booster) != isHurt).Select(booster => $"{booster}: {name}"));

                    BoardTest Alone()
                    {
                        // X stands at the top of the first column, with room for four cells if it
                        // is large. The r's share neither row nor column with it, so the saw and
                        // the scraper can find nothing else to hit.
                        var board = Board(piece.Is<IMultiSlot>() ? "X _ . . / _ _ . . / . . r r" : "X . . / . r r", ('X', cover.Length > 0 ? $"{cover} + {piece.Name}" : piece.Name));
                        return isWanted ? board.Goal(piece.Name switch { "SantaClausBag" => "GiftBoxGoal", var it => it + "Goal" }, "count=9") : board;
                    }
                }
        // In the list below, the filter looks for "Bubble " with a space, so the bare Bubble and
        // BubbleShooter stay in. No name there ends in "wanted": with its goal set, a hit on such
        // a piece changes something.
        Assert.Empty(wrong);
        // A bubble lets through what it lies over; any other cover takes the blow.
        Assert.Equal("Balloon BigCactus Bubble BubbleShooter Cactus CoinSafe Ingredient InvisibleChip SantaClausBag Toaster UndeadBlocker VacuumCleaner".Split(' '), refused.Where(name => !name.StartsWith("Bubble ", StringComparison.Ordinal)).Order(StringComparer.Ordinal));

        // Compares names, layers and what the goals still lack, before and one second after the
        // hit. A piece that vanishes, loses a layer or only feeds a goal counts as hurt.
        static bool IsHurt(BoardTest board)
        {
            using var it = board;
            var before = State();
            board.Level.Rule.matchDate++;
            Cell(board).HitAndScore();
            board.Seconds(1);
            return State() != before;

            string State() => string.Join(' ', board.Level.Field.all.SelectMany(s => s.Content()).Select(c => c.Name + (c as ILayered)?.layer)) + string.Join(' ', board.Session.goals.Select(g => g.GetCurrentTargetLeft()));
        }

        static bool IsSpent(BoardTest board, string booster)
        {
            using var it = board;
            board.Level.Session.mBooster = board.Content.Need(booster);
            board.Seconds(.1);
            board.Level.Input.Press(Cell(board));
            // Longer than the saw needs, which takes more than a second from the press to its last
            // cell.
            board.Seconds(2.5);
            return HostOf(board).Last!.isUsed;
        }

        // The highest cell of the first column, where Alone puts X on both of its layouts.
        static Slot Cell(BoardTest board) => board.Level.Field.all.Where(s => s.x == 0).MaxBy(s => s.y)!;
    }

    /// <summary>Finds no order that could be played, if it is told so.</summary>
    sealed class PickyRule : LevelRule
    {
        public bool LikesNothing { get; set; }
        public override void Press(Slot slot) { }
        public override IEnumerable<Move> FindMoves() => [];
        public override bool IsThereAnyMoves() => !LikesNothing;
    }

    [Fact]
    public void A_shuffle_that_finds_no_order_changes_nothing_and_is_not_paid()
    {
        using var board = Board("r g b\ny p c");
        // Must be set before board.Level is first read, as the level is built with the rule it
        // finds then.
        board.Design.type = new ContentTemplate("PickyRule", () => new PickyRule());
        var (rule, before) = ((PickyRule)board.Level.Rule, board.Read());
        rule.LikesNothing = true;
        Use(board, "Shuffle", 0, 0);
        Assert.Equal((before, false), (board.Read(), HostOf(board).Last!.isUsed));

        rule.LikesNothing = false;
        // The six colours all differ, so any new order also reads differently. The pieces must end
        // on the centres of their slots, not somewhere on the way.
        Use(board, "Shuffle", 0, 0);
        Assert.True(HostOf(board).Last!.isUsed);
        Assert.NotEqual(before, board.Read());
        Assert.All(board.Level.Field.all, s => Assert.Equal(s.Center, s.chip!.Position));
    }

    [Fact]
    public void Extra_moves_come_one_by_one()
    {
        using var board = Board("r r g");
        board.Content.Add("ExtraMoves", () => new ExtraMovesBooster { movesCount = 5 });
        var counts = new List<int>();
        board.Level.Project.onMovesChanged.Add(counts.Add);
        board.Session.mBooster = board.Content.Need("ExtraMoves");
        board.Until(() => HostOf(board).Last is { isUsed: true });
        // The level begins with 30 moves, and listeners must hear of each single one rather than
        // of 35 at once.
        Assert.Equal([31, 32, 33, 34, 35], counts);
    }

    [Theory]
    [InlineData("MatchClickRule"), InlineData("MatchThreeSwapRule"), InlineData("MatchChainRule")]
    public void Boosters_at_random_leave_no_level_stuck(string rule)
    {
        var levels = Environment.GetEnvironmentVariable("PARLOUR_LONG") == "1" ? 1000 : 100;
        using var game = new HeadlessGame(ParlourGame.AddContents);
        var boosters = game.Content.GetTemplateList<IMultipleUseBooster>();
        for (var seed = 1; seed <= levels; seed++)
        {
            // Level, moves and boosters all follow from the one seed, so a level that fails can be
            // played again alone.
            var chance = new Random(seed);
            game.Play(RandomLevels.Make(game.Content, seed, rule), level =>
            {
                // Asked before each turn, so a lock that a booster or move left behind shows up at
                // the next one.
                Assert.True(level.gravityLockers.IsEmpty && level.targetCollectionLockers.IsEmpty);
                // Three turns in four are ordinary moves. In the fourth a booster is set and null
                // returned, which leaves the turn to the host's RunBooster.
                if (chance.Next(4) > 0) return LevelPlayers.Random(level);
                level.Session.mBooster = boosters[chance.Next(boosters.Count)];
                return null;
            }, new LevelOptions { Seed = seed, Host = new Restless(chance) });
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>Presses any cell for each booster, or puts it back.</summary>
    sealed class Restless(Random chance) : LevelHost
    {
        public override IEnumerator? RunBooster(Level level)
        {
            var booster = level.Emit<IMultipleUseBooster>(level.Session.mBooster!);
            level.Rule.matchDate++;
            // Started as a task of its own rather than yielded, so that this loop can press and
            // cancel in each frame while the booster is working. One time in ten it cancels,
            // perhaps after a cell has already been hit.
            var work = booster.StartTask(booster.Logic());
            while (!work.IsDone)
            {
                if (chance.Next(10) == 0) booster.Cancel();
                else level.Input.Press(level.Field.allActive[chance.Next(level.Field.allActive.Count)]);
                yield return null;
            }
            if (booster.isUsed) level.Rule.moveDate++;
            booster.Kill();
        }
    }
}

/*
 * Plays levels taller than the part of them that shows. Tall turns an ordinary test board into
 * such a level, and the tests follow the part in play from the top rows down to the bottom. One
 * test checks a single move of that part cell by cell; the other lets a greedy player win tall
 * levels with several kinds of goal. Rows are written from the top, while y counts from the
 * bottom.
 */
using Parlour.Game.Board;
using Parlour.Game.Foundation;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Board;

public class DeepLevelTests
{
    /// <summary>
    /// The goal is its name followed by its parameters, parted by blanks. The full height of the
    /// rows goes to deepHeight before height becomes the shown number of rows; the tuple reads both
    /// values first.
    /// </summary>
    static BoardTest Tall(string rows, int shown, string goal, params (char, string)[] legend)
    {
        var board = new BoardTest(rows, legend).Refill().Goal(goal.Split(' ')[0], string.Join(' ', goal.Split(' ').Skip(1)));
        (board.Design.deep, board.Design.deepHeight, board.Design.height) = (true, board.Design.height, shown);
        // Its file doesn't say how tall it is.
        Assert.Equal(board.Design.area, DesignReader.Read(board.Content, DesignWriter.Write(board.Design)).area);
        return board;
    }

    [Fact]
    public void The_part_in_play_moves_on_when_it_holds_nothing_more_that_is_wanted()
    {
        using var board = Tall("g b g b / r r y b / # b g y / y y b g / p y p b / # # p y / y b y p", 4, "CrateGoal", ('#', "Crate layer=1"));
        Assert.Equal(new area(new(0, 3), new(4, 4)), board.Session.activeArea);
        // With seven rows and four shown, y 3 to 6 are in play. The crate at y 1 lies below them,
        // so neither a hit nor a press does anything.
        Assert.Equal(0, board[0, 1].Hit(HitReason.BombExplosion));
        board.Press(0, 1);
        Assert.Equal(PlayingMode.Wait, board.Level.Rule.GetMode());
        // The two reds at y 5 break the crate below them, the only one in play. The part then
        // drops to y 0 to 3, where the other two crates wait.
        board.Tap(0, 5);
        Assert.Equal((0, 16), (board.Session.deepIndex, board.Level.Field.allActive.Count));
        Assert.Equal(2, board.Session.goals[0].GetCurrentTargetLeft());
    }

    // Fifteen rows, of which six show. The wanted pieces stand at both ends.
    [Theory]
    [InlineData("CrateGoal", "#", "#", "Crate layer=2")]
    [InlineData("WallpaperGoal", "#", "#", "Wallpaper")]
    [InlineData("CactusGoal", "#", "v", "Cactus")]
    [InlineData("BalloonGoal", "v", "#", "Balloon")]
    [InlineData("IngredientGoal target=4 active=1", "#", "h", "Ingredient")]
    public void Every_goal_of_a_tall_level_comes_into_reach(string goal, string top, string bottom, string piece)
    {
        var rows = string.Join('/', [$"? {top} ? ? {top} ?", .. Enumerable.Repeat("? ? ? ? ? ?", 13), $"? {bottom} ? ? {bottom} ?"]);
        using var board = Tall(rows, 6, goal, ('#', piece), ('v', "DropSlot + SimpleChip"), ('h', "IngredientHolder + SimpleChip"));
        (board.Design.colorCount, board.Design.movesCount) = (3, 500);
        // Columns 1 and 4 hold the wanted pieces. Only two ingredients stand on the board while
        // the goal wants four, so the generators there have to bring the rest.
        foreach (var slot in board.Design.slots)
            if (slot.position.x is 1 or 4 && slot.GetSlotContent("Generator") is { } g) g["condition_Ingredient"].Float = 1;
        while (board.Level.Outcome == LevelOutcome.Open)
        {
            board.Level.Rule.Play(LevelPlayers.Greedy(board.Level)!);
            board.Settle();
        }
        Assert.Equal(LevelOutcome.Won, board.Level.Outcome);
    }
}

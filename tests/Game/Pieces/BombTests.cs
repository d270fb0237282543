/*
 * Checks which bomb a group of chips leaves behind and which cells a tapped bomb clears. The first
 * two tests compare the whole board after a tap as text; the last builds its board with
 * Burst.Around and lets Burst.Tap record what was destroyed.
 */
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Pieces;

public class BombTests
{
    static readonly (char, string)[] Bombs = [('B', "Bomb"), ('V', "VerticalRocket"), ('H', "HorizontalRocket"), ('E', "BatteryBomb color=Red"), ('C', "ColoredNodeBomb color=Red"), ('1', "ColorCrate color=Red")];

    /// <summary>
    /// The bomb appears in the tapped cell and depends on the group: five in a row leave H, five
    /// over two columns and three rows V, seven B and nine E.
    /// </summary>
    [Theory]
    [InlineData("r r r r g / b b y y g", 0, 1, "_ _ _ _ g / b b y y g")]                 // four leave nothing
    [InlineData("r r r r r / b b y y g", 1, 1, "_ H _ _ _ / b b y y g")]
    [InlineData("r r b / r r y / r b y", 0, 0, "_ _ b / _ _ y / V b y")]                  // as tall as wide
    [InlineData("r r r r / r r r b / y y g g", 0, 1, "_ _ _ _ / B _ _ b / y y g g")]
    [InlineData("r r r r / r r r r / y y g r", 2, 1, "_ _ _ _ / _ _ E _ / y y g _")]
    public void A_large_group_leaves_a_bomb(string before, int x, int y, string after)
    {
        using var board = new BoardTest(before, Bombs);
        board.Tap(x, y);
        Assert.Equal(after, board.Read());
    }

    /// <summary>
    /// The crate 1 is red like the battery: E takes only the red chip, C takes the crate too.
    /// </summary>
    [Theory]
    [InlineData('E', "_ 1 g / _ b g")]
    [InlineData('C', "_ _ g / _ b g")]
    public void Only_a_coloured_battery_strikes_more_than_chips(char battery, string after)
    {
        using var board = new BoardTest($"r 1 g / {battery} b g", Bombs);
        board.Tap(0, 0);
        Assert.Equal(after, board.Read());
    }

    [Theory]
    [InlineData("----- / ----- / --B-- / ----- / -----", 2, 2, "----- / -xxx- / -xBx- / -xxx- / -----")]
    [InlineData("---- / ---- / B---", 0, 0, "---- / xx-- / Bx--")]
    [InlineData("------ / -.H.-- / ------", 2, 1, "------ / x-H-xx / ------")]              // holes don't stop a rocket
    [InlineData("--- / -V- / --- / ---", 1, 2, "-x- / -V- / -x- / -x-")]
    [InlineData("r--r / -E-- / r-r-", 1, 1, "x--x / -B-- / x-x-")]
    [InlineData("---V-- / B--H-- / -----B", 0, 1, "xx---- / Bx---- / xx----")]             // what it doesn't reach stays
    [InlineData("------ / H--V-- / ------", 0, 1, "---x-- / HxxVxx / ---x--")]
    public void A_tapped_bomb_clears_its_cells(string board, int x, int y, string cleared)
    {
        using var test = new BoardTest(Burst.Around(board), Bombs);
        // Marks use the first letter of a piece's name, so a BatteryBomb placed as E comes back as
        // B.
        Assert.Equal(cleared, Burst.Tap(test, x, y));
        // The one tap costs one move, also when the rocket sets off another.
        Assert.Equal(29, test.Session.GetMovesCount());
    }
}

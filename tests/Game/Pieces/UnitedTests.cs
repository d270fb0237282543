/*
 * Checks wallpaper and wooden conveyors, which cover several cells joined at their sides and go as
 * one. The tests damage single cells with Hit, let some time run, and compare the reports of
 * onChipDestroyLayer with what is left on the board and in the goals. Listeners are added before
 * the first hit, so that no report is missed.
 */
using System.Collections;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Pieces;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Pieces;

/// <summary>Sheets over many cells.</summary>
public class UnitedTests
{
    [Fact]
    public void A_sheet_of_wallpaper_tears_in_waves_and_leaves_what_touches_it_at_a_corner()
    {
        using var board = new BoardTest("w g b y / w b g y / w w w r / r b g w", ('w', "Wallpaper")).Goal("WallpaperGoal");
        var (totals, times) = (new List<int>(), new HashSet<double>());
        _ = board.Level;
        board.Level.Project.onChipDestroyLayer.Add((total, _) => { totals.Add(total); times.Add(board.App.Time.Now); });
        // A tile has 5 layers: four hits take one each without a report, and the next tears the
        // whole sheet.
        for (var i = 0; i < 4; i++) Assert.Equal(1, board[0, 3].Hit(HitReason.BombExplosion));
        board[0, 3].Hit(HitReason.BombExplosion);
        board.Seconds(1);
        Assert.Equal([5, 4, 3, 2, 1], totals);
        // Five tiles go at four moments, so two of them share a wave.
        Assert.Equal(4, times.Count);
        Assert.Single(board.Level.Contents.GetAll<Wallpaper>());
    }

    [Theory]
    [InlineData(PlayingMode.Wait)]
    [InlineData(PlayingMode.Booster)]
    public void Torn_wallpaper_lets_the_board_settle_without_breaking_off_what_goes_on(PlayingMode mode)
    {
        using var board = new BoardTest("r g . y / w w . y", ('w', "Wallpaper"));
        board.Options = board.Options with { Host = new Busy() };
        _ = board.Level;
        if (mode == PlayingMode.Booster) board.Level.Session.mBooster = board.Content.Need("Bomb");
        board.Until(() => board.Level.Rule.GetMode() == mode);
        // One hit for this reason is enough, where a bomb needs five.
        board[0, 0].Hit(HitReason.Vacuum);
        board.Seconds(.5);
        Assert.Empty(board.Level.Contents.GetAll<Wallpaper>());
        // The booster takes a second, so after half of it the mode must not have changed.
        if (mode == PlayingMode.Booster) Assert.Equal(mode, board.Level.Rule.GetMode());
        board.Settle();
        Assert.Equal("_ _ . y / r g . y", board.Read());
    }

    [Fact]
    public void A_conveyor_holds_until_its_last_bolt_has_gone()
    {
        using var board = new BoardTest("r g b . W y / W W W . r y", ('W', "WoodConveyor")).Goal("WoodConveyorGoal");
        _ = board.Level;
        var totals = new List<int>();
        board.Level.Project.onChipDestroyLayer.Add((total, _) => totals.Add(total));
        // The second hit on (0, 0) does not stand in for another cell's bolt, so three hits leave
        // the conveyor of three cells whole. The goal says 2 because it counts conveyors, not
        // their four cells.
        foreach (var x in new[] { 0, 0, 1 }) board[x, 0].Hit(HitReason.BombExplosion);
        board.Seconds(.2);
        Assert.Equal(("r g b . W y / W W W . r y", 2), (board.Read(), board.Session.goals[0].GetItems()[0].Left));
        board[2, 0].Hit(HitReason.BombExplosion);
        board.Seconds(.1);
        Assert.Equal([3, 2, 1], totals.Take(3));
        Assert.Equal(1, board.Level.Contents.Count<WoodConveyor>());
        Assert.Equal(1, board.Session.goals[0].GetItems()[0].Left);
    }

    [Fact]
    public void Three_chips_of_a_match_beside_a_tile_take_one_layer()
    {
        // The tile at (0, 2) has chips of the match above, below and to its right, yet goes only
        // from 5 layers to 4.
        using var board = new BoardTest("r r r / w r r / r r y / . . y", ('w', "Wallpaper"));
        board.Tap(0, 3);
        Assert.Equal(4, ((Wallpaper)board[0, 2].chip!).layer);
    }

    // A booster that takes a second.
    sealed class Busy : LevelHost
    {
        public override IEnumerator RunBooster(Level level)
        {
            level.Rule.moveDate++;
            yield return Wait.Seconds(1);
        }
    }
}

/*
 * Lists boards with pieces that cover several cells, join with their neighbours or leave the
 * board, with what is done to them and when pictures are taken. Pieces gives a sign to what the
 * rows may hold, and BoardExhibit.Of turns rows and signs into an exhibit. Once the board rests,
 * an exhibit may tap a cell or start HitFrom or HitAgain as a task of the level, which runs on
 * while the pictures are taken. FallAround works earlier: it changes the design before the board
 * starts.
 */
using System.Collections;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Pieces;
using Parlour.Tests.Support;
using static Parlour.Gallery.Pieces.BoardExhibit;

namespace Parlour.Gallery.Pieces;

/// <summary>What leaves the board, and pieces over several cells.</summary>
static class LargeExhibits
{
    /// <summary>
    /// Has to stand above All, because static fields are set in the order of the text and All reads
    /// this one. A new sign must not be one of the chip letters r, g, b, y, p and c, nor '*', which
    /// BoardExhibit adds for its hidden bomb. The targets of 'e' and 'f' are cells of the board in
    /// "teleports" and have to follow its layout.
    /// </summary>
    static readonly (char, string)[] Pieces =
    [
        ('1', "Cactus"), ('2', "BigCactus"), ('3', "Balloon"), ('4', "Ingredient"), ('v', "DropSlot"), ('V', "DropSlot + SimpleChip color=Green"), ('^', "DropSlot + SimpleChip color=Blue"),
        ('C', "Cup"), ('G', "GiantPiggyBank"), ('L', "LavaLamp layer=3"), ('l', "LavaLamp layer=2 color=Green"), ('M', "LavaLamp layer=4"), ('m', "LavaLamp layer=1"),
        ('w', "Wallpaper"), ('W', "WoodConveyor"),
        ('a', "VacuumCleaner color=Red fill=4 direction=Right"), ('z', "VacuumCleaner color=Blue fill=9 direction=Left"), ('x', "VacuumCleaner color=Yellow fill=9 direction=Top"), ('d', "VacuumCleaner color=Purple fill=9 direction=Bottom"),
        ('e', "Teleport target=(3,2) + SimpleChip color=Red"), ('f', "Teleport target=(5,2) + SimpleChip color=Red"), ('n', "Generator + SimpleChip color=Green"),
        ('h', "IngredientHolder + SimpleChip color=Red"),
    ];

    public static readonly IReadOnlyList<Exhibit> All =
    [
        Of("drop-items", "^ 2 _ 1 4 4 / 3 _ _ r r r / g y y g r r / V V V V h h", Tap(4, 0), Pieces) with { Times = Exhibit.Every(6, 15) },
        Of("balloon-rises", "^ y p g / b g r p / 3 p b 3 / r r g b", Tap(0, 0), Pieces) with { Times = Exhibit.Every(4, 15) },
        Of("large-blockers", "C _ . G _ . L _ / _ _ . _ _ . _ _", level => level.Rule.StartTask(HitAgain(level)), Pieces) with { Times = [0, .05, .1, .15, .25, .4, .55, .6, .7, .85, 1.05, 1.1, 1.15, 1.3, 1.5] },
        Of("lava-lamps", "m _ l _ L _ M _ / _ _ _ _ _ _ _ _", null, Pieces) with { Times = [0, 1] },
        Of("cups-taken", "C _ r / _ _ r / r r r", Tap(0, 0), Pieces) with { Times = Exhibit.Every(4, 15) },
        Of("wallpaper", "r w w w g / g w g w w / r w w w r", level => level.Rule.StartTask(HitFrom(level, 5, .18f, _ => 1)), Pieces) with { Times = [0, .03, .1, .25, .4, .6, .74, .8, .85, .9, .95, 1, 1.1, 1.25, 1.4] },
        Of("conveyor", "r W W W W / W W r r W / r W W W W", level => level.Rule.StartTask(HitFrom(level, 5, .25f, i => i)), Pieces) with { Times = [0, .03, .1, .2, .35, .6, .85, 1.03, 1.06, 1.1, 1.15, 1.2, 1.3, 1.4, 1.5] },
        Of("large-pieces", "C _ g L _ G _ a _ y 3 / _ _ y _ _ _ _ p b b 1 / 2 _ w w W W g d _ z y / _ _ w g W p _ _ r r r / V h b y g y r p b g p", Tap(8, 1), Pieces) with { Times = [1.05] },
        Of("vacuum", "g a _ y b p g / _ g y b p g y / x y p _ z d b / r r r r b _ g", Tap(0, 0), Pieces) with { Times = [0, .1, .2, .3, .4, .5, .6, .8, 1, 1.1, 1.2, 1.3, 1.4, 1.5, 1.6, 1.7] },
        Of("teleports", "n g b . . p . / b y p b g y y / y p g b b g g / e r f . . . p", Tap(3, 1), Pieces) with { Times = Exhibit.Every(5, 10) },
        Of("own-gravity", "r y y b g / r b p g p / p g b p y / b n r r n", FallAround, Tap(0, 3), Pieces) with { Times = Exhibit.Every(4, 12) },
    ];

    // Up in the second column, then to the left along the top and down; everything else to the right.
    static void FallAround(BoardTest board)
    {
        var falls = new LevelExtensionInfo(board.Content.Need("AntiGravitation"));
        foreach (var slot in board.Design.slots)
        {
            var (x, y) = (slot.position.x, slot.position.y);
            var ways = new SlotExtension(slot.position);
            // One way is set for a slot: Top at (1, 0) to (1, 2), Left at (1, 3) and in column 4,
            // Bottom elsewhere.
            ways[x == 1 && y < 3 ? "Top" : x == 1 ? "Left" : x == 0 ? "Bottom" : x == 4 ? "Left" : "Bottom"].Bool = true;
            // The board has four rows, y from 0 to 3; the two that BoardExhibit puts above them
            // get no ways.
            if (y < 4) falls.slotParameters.Add(ways);
        }
        board.Design.extensions.Add(falls);
    }

    // So many hits on the tiles of a column.
    static IEnumerator HitFrom(Level level, int times, float seconds, Func<int, int> column)
    {
        for (var i = 0; i < times; i++)
        {
            // "wallpaper" stays on column 1 and is hit at 0, .18, .36, .54 and .72 seconds, the
            // last just before the picture at .74. "conveyor" goes one column further with each
            // hit and ends at 1 second, before the picture at 1.03.
            foreach (var slot in level.Field.all.Where(s => s.chip is IUnited && s.x == column(i) && s.y < 3)) slot.HitAndScore(HitReason.BombExplosion);
            yield return Wait.Seconds(seconds);
        }
    }

    static IEnumerator HitAgain(Level level)
    {
        for (var i = 0; i < 3; i++)
        {
            // Goes by piece and not by cell, so that one over four cells takes a single hit in a
            // round instead of four.
            foreach (var chip in level.Contents.GetAll<LargeBlocker>()) chip.slot!.HitAndScore(HitReason.BombExplosion);
            yield return Wait.Seconds(.5f);
        }
    }
}

/*
 * Lists small boards that show chips, bombs, bonuses and blockers while they burst, mix, open or
 * take their turn. The rows of an exhibit are read with a table of signs, Bombs or Blockers, and
 * its action runs once the board has come to rest. Some actions do their work at once, such as
 * HitAll, Uncover and Grow; HitAgain, Turns and the bonuses run as tasks of the level while the
 * pictures are taken. The times of the pictures are therefore matched to the waits inside those
 * tasks.
 */
using System.Collections;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Pieces;
using static Parlour.Gallery.Pieces.BoardExhibit;

namespace Parlour.Gallery.Pieces;

/// <summary>Pieces and how they burst.</summary>
static class PieceExhibits
{
    /// <summary>
    /// This table, Blockers, Once and Layers have to stand above All, since static fields are set
    /// in the order of the text and All reads them. Signs differ by case, and the chip letters r,
    /// g, b, y, p and c are not free.
    /// </summary>
    static readonly (char, string)[] Bombs = [('B', "Bomb"), ('V', "VerticalRocket"), ('H', "HorizontalRocket"), ('E', "BatteryBomb color=Red")];

    // Every blocker with all its layers, and what each hit does to it.
    static readonly (char, string)[] Blockers =
    [
        ('1', "PiggyBank"), ('2', "IronCrate"), ('3', "StoneChip"), ('4', "GiftBox"), ('5', "ColorGiftBox color=Red"), ('6', "ColorCrate color=Blue"), ('7', "Sponge"), ('8', "Bubble + SimpleChip color=Green"),
        ('C', "Crate layer=4"), ('P', "Pineapple layer=3"), ('G', "GoldbarCement layer=4"), ('L', "LightBulb"), ('S', "SpikyFruit"), ('D', "PaintBucket"),
        ('T', "TeaCup"), ('t', "Toaster"), ('m', "ConcreteMixer"), ('Z', "SantaClausBag"), ('l', "BubbleShooter direction=Left"), ('i', "BubbleShooter direction=Right"), ('F', "Foam"), ('q', "Cage + SimpleChip color=Red"), ('s', "Sand + SimpleChip color=Blue"), ('u', "UndeadBlocker"), ('J', "JewelleryBox"), ('K', "CuckooClock"), ('O', "CoinSafe"), ('o', "CoinSafe open=1"), ('A', "PaperLantern color=Green"), ('W', "Vase"), ('X', "BoosterChest booster=Bomb"), ('N', "BoltNut"),
    ];

    /// <summary>
    /// Both fit the half second between the hits of HitAgain. Once ends at .4, so only the first
    /// hit is seen. Layers runs past the hits at 0, .5, 1 and 1.5 and has a picture .1 and .2
    /// seconds after each of them.
    /// </summary>
    static readonly double[] Once = [0, .07, .1, .15, .2, .3, .4], Layers = [0, .1, .2, .4, .6, .7, .9, 1.1, 1.2, 1.4, 1.6, 1.7];

    /// <summary>
    /// Cells to tap are counted from the left and from the bottom, starting at 0: in
    /// "rocket-upright" the V in the second row of four is (1, 2). In "powers" the digits stand for
    /// bombs, though the same digits are blockers in the table above.
    /// </summary>
    public static readonly IReadOnlyList<Exhibit> All =
    [
        Of("chips-burst", "r . g . b / . . . . . / y . p . c", Hit) with { Times = [1 / 60.0, .08, .12, .18, .27, .39] },
        Of("bomb-group", "b b r y / p b b b / c g b b") with { Times = [0, .225, .45] },
        Of("makes-bomb", "b b r y / p b b b / c g b b", Tap(2, 1)) with { Times = Exhibit.Every(3, 16) },
        Of("landing", "p y c r / g g b b / b b g g", level => { Tap(0, 1)(level); }) with { Times = Exhibit.Every(3, 16) },
        Of("cant-match", "p y c r / g g b b", Tap(1, 1)) with { Times = Exhibit.Every(1, 12) },
        Of("powers", "B . V . H . E / g . y . r . c / 1 . 2 . 3 4 B", HitAll,
            [.. Bombs, ('1', "VerticalCrossBomb color=Blue"), ('2', "HorizontalCrossBomb color=Purple"), ('3', "ColoredNodeBomb color=Green"), ('4', "BatteryBomb color=Yellow")]) with { Times = [0, .2, .35] },
        Of("bomb", "g g p / p B b / p y c", Tap(1, 1), Bombs) with { Times = [0, .13, .17, .23, .31, .43, .57] },
        Of("rocket", "b g r H p c y g r / . . . . . . . . .", Tap(3, 1), Bombs) with { Times = [0, .1, .16, .22, .3, .4, .5, .6] },
        Of("rocket-upright", "b g r / b V c / g r c / p c y", Tap(1, 2), Bombs) with { Times = Exhibit.Every(4, 8) },
        Of("battery", "g r y b / p E g r / r c y g / b g p r", Tap(1, 2), Bombs) with { Times = Exhibit.Every(6, 12) },
        Of("bombs-mix", Large("BB"), Tap(3, 3), Bombs) with { Times = Exhibit.Every(6, 18) },
        Of("rockets-mix", Large("HV"), Tap(3, 3), Bombs) with { Times = Exhibit.Every(6, 12) },
        Of("rocket-bomb-mix", Large("HB"), Tap(3, 3), Bombs) with { Times = Exhibit.Every(6, 12) },
        Of("batteries-mix", Large("EE"), Tap(3, 3), Bombs) with { Times = Exhibit.Every(10, 18) },
        Of("battery-rocket-mix", Large("EH"), Tap(3, 3), Bombs) with { Times = Exhibit.Every(10, 18) },
        Of("battery-bomb-mix", Large("EB"), Tap(3, 3), Bombs) with { Times = Exhibit.Every(10, 18) },
        Of("moves-bonus", Large("yc"), Run("BombBonus"), Bombs) with { Times = Exhibit.Every(12, 20) },
        Of("airstrike-bonus", Large("yc"), Run("AirstrikeBonus"), Bombs) with { Times = [.5, .6, .7, .75, .8, .85, .9, .95, 1, 1.1, 1.3, 1.5] },
        Blocker("blockers-simple", "1 2 3 4") with { Times = Once },
        Blocker("blockers-simple-2", "5 6 7 8") with { Times = Once },
        Blocker("blockers-layered", "C P G L S") with { Times = Layers },
        Blocker("blockers-layered-2", "D T W X N") with { Times = Layers },
        Blocker("blockers-turning", "K J o A") with { Times = Layers },
        Of("covers", "r q g y u b / s s p u u c / s b s s u y / s s s g y p", Uncover, Blockers) with { Times = Once },
        Of("through-sand", "r p y b / s s s b / c y c y / g g g y", Tap(1, 0), Blockers) with { Times = Exhibit.Every(3, 16) },
        Of("foam-grows", "r g b y / b F F r / g y r b / y b g y", Grow, Blockers) with { Times = Exhibit.Every(3, 12) },
        Of("collectors", "t . m", HitAll, Blockers) with { Times = [0, .05, .1, .14, .2, .3, .45, .55, .65, 1, 1.3] },
        Of("shooters-done", "Z . l . i", null, Blockers),
        Of("turns", "K . J . O . o . A", level => level.Rule.StartTask(Turns(level)), Blockers) with { Times = [0, .07, .13, .2, .3, .5, .9, 1.05, 1.1, 1.15, 1.2, 1.3] },
    ];

    /// <summary>
    /// Sets the pieces apart with '.' between them: "1 2 3 4" becomes the row "1 . 2 . 3 . 4",
    /// seven cells wide.
    /// </summary>
    static Exhibit Blocker(string name, string pieces) => Of(name, string.Join(" . ", pieces.Split(' ')), level => level.Rule.StartTask(HitAgain(level)), Blockers);

    static IEnumerator HitAgain(Level level)
    {
        for (var i = 0; i < 4; i++)
        {
            // Blocker makes boards of one row, so y = 0 is the whole of what is on show, and the
            // hidden bomb higher up is not hit.
            foreach (var slot in level.Field.all.Where(s => s.y == 0)) slot.HitAndScore(HitReason.BombExplosion);
            yield return Wait.Seconds(.5f);
        }
    }

    static void Uncover(Level level)
    {
        // && binds before ||: a cage is opened in any row, but sand only above the lowest one. In
        // "covers" the three cells of sand at the bottom stay closed and can be compared with the
        // opened ones.
        foreach (var slot in level.Field.all.Where(s => s.block is Cage || s.block is Sand && s.y > 0)) slot.HitAndScore();
    }

    static void Grow(Level level)
    {
        // Lets a turn pass without a tap: a move is spent and the rule is put into Matching by
        // hand, so nothing but the foam's own turn should change the board.
        level.Session.BurnMove();
        level.Rule.SetMode(PlayingMode.Matching);
    }

    // Hurt by one turn, whole again after the next.
    static IEnumerator Turns(Level level)
    {
        // The hits come before the first turn, so that the blockers have something to restore.
        foreach (var slot in level.Field.all.Where(s => s.chip is RestoringBlocker)) slot.HitAndScore(HitReason.BombExplosion);
        for (var i = 0; i < 2; i++)
        {
            // Calls the pieces directly and spends no move. Slots that are empty or hold a piece
            // without a turn are passed over by the cast. The second round falls at 1 second, just
            // before the pictures from 1.05 on.
            foreach (var slot in level.Field.all) (slot.chip as IActsEachTurn)?.OnTurn();
            yield return Wait.Seconds(1);
        }
    }

    static void HitAll(Level level)
    {
        // In "powers" the three rows on show are y = 0 to 2, while the hidden bomb is at y = 4 and
        // must not go off.
        foreach (var slot in level.Field.all.Where(s => s.y < 3)) slot.Hit(HitReason.BombExplosion);
    }

    static void Hit(Level level)
    {
        // Asks for simple chips, which also leaves the hidden bomb alone.
        foreach (var slot in level.Field.all.Where(s => s.chip is SimpleChip)) slot.Hit(HitReason.BombExplosion);
    }

    /// <summary>
    /// Starts the bonus by its name on a running level, so the level need not be won first.
    /// </summary>
    static Action<Level> Run(string bonus) => level => level.Rule.StartTask(level.Emit<CompleteBonus>(bonus).Logic());

    /// <summary>
    /// Seven rows of seven chips. The pair fills (3, 3) and (4, 3), the middle of the board, so
    /// Tap(3, 3) hits its first sign; it has to be two signs long, or the row no longer fits the
    /// others. The bonuses pass "yc" to get plain chips there.
    /// </summary>
    static string Large(string pair) => $"g r y b g p c / p y g r c g y / r c y g b p g / b g p {pair} c r / c b r p g y b / g y c b r p g / y p b g c y r";
}

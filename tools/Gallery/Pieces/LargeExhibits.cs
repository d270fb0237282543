using System.Collections;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Pieces;
using static Parlour.Gallery.Pieces.BoardExhibit;

namespace Parlour.Gallery.Pieces;

/// <summary>What leaves the board, and pieces over several cells.</summary>
static class LargeExhibits
{
    static readonly (char, string)[] Pieces =
    [
        ('1', "Cactus"), ('2', "BigCactus"), ('3', "Balloon"), ('4', "Ingredient"), ('v', "DropSlot"), ('V', "DropSlot + SimpleChip color=Green"), ('^', "DropSlot + SimpleChip color=Blue"),
        ('C', "Cup"), ('G', "GiantPiggyBank"), ('L', "LavaLamp layer=3"), ('l', "LavaLamp layer=2 color=Green"), ('M', "LavaLamp layer=4"), ('m', "LavaLamp layer=1"),
        ('h', "IngredientHolder + SimpleChip color=Red"),
    ];

    public static readonly IReadOnlyList<Exhibit> All =
    [
        Of("drop-items", "^ 2 _ 1 4 4 / 3 _ _ r r r / g y y g r r / V V V V h h", Tap(4, 0), Pieces) with { Times = Exhibit.Every(6, 15) },
        Of("balloon-rises", "^ y p g / b g r p / 3 p b 3 / r r g b", Tap(0, 0), Pieces) with { Times = Exhibit.Every(4, 15) },
        Of("large-blockers", "C _ . G _ . L _ / _ _ . _ _ . _ _", level => level.Rule.StartTask(HitAgain(level)), Pieces) with { Times = [0, .05, .1, .15, .25, .4, .55, .6, .7, .85, 1.05, 1.1, 1.15, 1.3, 1.5] },
        Of("lava-lamps", "m _ l _ L _ M _ / _ _ _ _ _ _ _ _", null, Pieces) with { Times = [0, 1] },
        Of("cups-taken", "C _ r / _ _ r / r r r", Tap(0, 0), Pieces) with { Times = Exhibit.Every(4, 15) },
    ];

    static IEnumerator HitAgain(Level level)
    {
        for (var i = 0; i < 3; i++)
        {
            foreach (var chip in level.Contents.GetAll<LargeBlocker>()) chip.slot!.HitAndScore(HitReason.BombExplosion);
            yield return Wait.Seconds(.5f);
        }
    }
}

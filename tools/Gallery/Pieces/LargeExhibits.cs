using static Parlour.Gallery.Pieces.BoardExhibit;

namespace Parlour.Gallery.Pieces;

/// <summary>What leaves the board, and pieces over several cells.</summary>
static class LargeExhibits
{
    static readonly (char, string)[] Pieces =
    [
        ('1', "Cactus"), ('2', "BigCactus"), ('3', "Balloon"), ('4', "Ingredient"), ('v', "DropSlot"), ('V', "DropSlot + SimpleChip color=Green"), ('^', "DropSlot + SimpleChip color=Blue"),
        ('h', "IngredientHolder + SimpleChip color=Red"),
    ];

    public static readonly IReadOnlyList<Exhibit> All =
    [
        Of("drop-items", "^ 2 _ 1 4 4 / 3 _ _ r r r / g y y g r r / V V V V h h", Tap(4, 0), Pieces) with { Times = Exhibit.Every(6, 15) },
        Of("balloon-rises", "^ y p g / b g r p / 3 p b 3 / r r g b", Tap(0, 0), Pieces) with { Times = Exhibit.Every(4, 15) },
    ];
}

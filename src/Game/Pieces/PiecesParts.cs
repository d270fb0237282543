/*
 * Registers the templates of the board's pieces by calling each group in turn. The order matters:
 * TurningParts looks up CoinSafe, Foam and others through Need as soon as it runs, so whatever
 * adds those has to stand above it.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Everything on the board beside the plain chip.</summary>
public static class PiecesParts
{
    public static void AddTemplates(Content content)
    {
        ChipParts.AddTemplates(content);
        BombParts.AddTemplates(content);
        MixParts.AddTemplates(content);
        RuleParts.AddTemplates(content);
        BonusParts.AddTemplates(content);
        BlockerParts.AddTemplates(content);
        TurningParts.AddTemplates(content);
        CoverParts.AddTemplates(content);
        DropParts.AddTemplates(content);
        CollectorParts.AddTemplates(content);
        ShooterParts.AddTemplates(content);
        LargeParts.AddTemplates(content);
        UnitedParts.AddTemplates(content);
        VacuumParts.AddTemplates(content);
    }
}

using Parlour.Game.Board;
using Parlour.Game.Levels;

namespace Parlour.Game.Dialogue;

/// <summary>How the player deals with each kind of piece, in a sentence. What has no phrase needs no explanation.</summary>
public static class PieceHints
{
    public static string Of(string piece)
        => Phrases.Of(piece == "BoosterChest" ? "treasurebox_helper" : piece.ToLowerInvariant() + "_helper", "");

    /// <summary>The piece as it stands on the board at first. Goals show the gold bar, which nobody would find there.</summary>
    public static string PictureOf(string piece, ItemColor color = ItemColor.Unknown) => piece == "GoldbarCement" ? "goldbar_cement_3" : GoalIcons.Of(piece, color);

    /// <summary>
    /// What in a level is worth a word, each once: first how it is played, if not as usual, then its pieces in the order of the board, and those
    /// that only come in later.
    /// </summary>
    public static List<string> In(LevelDesign design)
    {
        var contents = design.slots.SelectMany(s => s.content).ToList();
        IEnumerable<string> all =
        [
            design.type!.Name, .. contents.Select(c => c.name),
            .. SessionInfo.GoalsOf(design, new()).Select(g => g.Piece), .. contents.SelectMany(SlotGenerator.Brings),
        ];
        return [.. all.Distinct().Where(name => Of(name).Length > 0)];
    }
}

/*
 * Describes the wallpaper and the wooden conveyor as rows of pictures, sounds and particles, and
 * hands each row to BlockerParts.Add, which the other blockers' table helper provides. How their
 * tiles find one another is the work of SheetTile.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The looks and sounds of sheets over many cells.</summary>
static class UnitedParts
{
    // A cell of the paper comes off and sails down; a bolt is flung out.
    static readonly Particles Strip = new("wallpaper_fill")
    {
        Life = 430, Scale = Art.Piece * .9f, Direction = -90, Spread = 120, Out = 30, Falls = 120, Spin = (-70, 70), Size = [(0, 1), (430, .55f, Ease.InQuad)], Opacity = [(240, 1), (430, 0)],
    };
    /// <summary>
    /// Stays opaque until 400 and is gone at 560, exactly when its life ends, so it doesn't vanish
    /// abruptly.
    /// </summary>
    static readonly Particles Bolt = new("wood_conveyor_bolt")
    {
        Life = 560, Scale = Art.Piece, Direction = 90, Spread = 80, Out = (110, 150), Drag = 1, Falls = 330, Spin = (240, 420), Size = [(0, 1), (80, 1.25f, Ease.OutQuad), (560, .9f)], Opacity = [(400, 1), (560, 0)],
    };

    /// <summary>
    /// Must stay below Strip and Bolt: static fields are set in the order they are written, and the
    /// rows would otherwise take both before they exist.
    /// </summary>
    static readonly BlockerParts.Row[] Rows =
    [
        new("Wallpaper", () => new Wallpaper(), ["wallpaper_1", "wallpaper_2", "wallpaper_3", "wallpaper_4", ""], "wallpaper_1 wallpaper_2 wallpaper_3", "wallpaper_destroy", "wallpaper_rip", "wallpaper_1 wallpaper_3 wallpaper_2", Whole: Strip) { Last = "wallpaper_fill", Icon = "wallpaper_tile" },
        new("WoodConveyor", () => new WoodConveyor(), ["wood_conveyor_hole", "wood_conveyor_bolt"], "crate_1 crate_3 crate_5 crate_6 iron_2", "woodconveyor_destroy", "woodconveyor_break", "crate_3 crate_5") { Lost = Bolt },
    ];

    public static void AddTemplates(Content content)
    {
        foreach (var row in Rows) BlockerParts.Add(content, row);
    }
}

/*
 * Holds the fixed booster rows in one shared, read-only instance. BoosterInventory reads names,
 * texts and prices from it by place, and BoosterReward finds rows by name. The GetRow methods look
 * up by index or by exact name, and both turn to Missing, which logs and gives null, when nothing
 * fits.
 */
using System.Collections.Immutable;

namespace Parlour.Game.Player;

/// <summary>The table of boosters: four that are used on the board, and three that put two bombs on it at the start.</summary>
public sealed class BoosterData
{
    public const string LevelBooster = "LevelBooster", HeadStartBooster = "HeadStartBooster";

    public static BoosterData Instance { get; } = new();

    public ImmutableArray<string> rowNames { get; }

    /// <summary>
    /// A row's place, its first value and its BoosterID must be the same number: BoosterInventory
    /// takes Rows[(int)id], and BoosterReward turns _Idx back into a BoosterID. Names count too:
    /// Double_Drill becomes "Double Drill" in English and booster_double_drill as the key of its
    /// phrase.
    /// </summary>
    public ImmutableArray<BoosterDataRow> Rows { get; } =
    [
        new(0, "Hammer", "hammer", LevelBooster, false, "Destroy a selected tile",
            "Tap a tile to destroy it", 10, 3, "gem", [], ["game_level:>= 7"]),
        new(1, "Saw", "saw", LevelBooster, false, "Destroy all tiles in the row of the selected tile",
            "Tap a tile to destroy its entire row", 15, 3, "gem", [], ["game_level:>= 13"]),
        new(2, "Scraper", "scraper", LevelBooster, false, "Destroy all tiles in the column of the selected tile",
            "Tap a tile to destroy its entire column", 15, 3, "gem", [], ["game_level:>= 17"]),
        new(3, "Shuffle", "shuffle", LevelBooster, false, "Shuffle all the tiles",
            "Tap a tile to shuffle all tiles", 10, 3, "gem", [], ["game_level:>= 18"]),
        new(4, "Double_Drill", "double_drill", HeadStartBooster, false, "Start the game with 2 drills",
            "", 10, 3, "", [], ["game_level:>= 15"]),
        new(5, "Double_Bomb", "double_bomb", HeadStartBooster, false, "Start the game with 2 bombs",
            "", 10, 3, "", [], ["game_level:>= 21"]),
        new(6, "Double_Battery", "double_battery", HeadStartBooster, false, "Start the game with 2 batteries",
            "", 15, 3, "", [], ["game_level:>= 27"]),
    ];

    /// <summary>
    /// Property initialisers run before this body, so Rows is already filled.
    /// </summary>
    BoosterData() => rowNames = [.. Rows.Select(row => row._Name)];

    /// <summary>The row at an index, or null and a message.</summary>
    public BoosterDataRow? GetRow(int in_RowID) => (uint)in_RowID < (uint)Rows.Length
        ? Rows[in_RowID]
        : Missing($"{in_RowID} not found: the table has {Rows.Length} rows");

    /// <summary>The row of exactly that name, or null and a message.</summary>
    public BoosterDataRow? GetRow(string in_RowString)
        => Rows.FirstOrDefault(row => row._Name == in_RowString) ?? Missing($"{in_RowString} is not a member of the rowIds enumeration.");

    /// <summary>
    /// Answers a row type, though only ever null, so that it can end the expressions in GetRow.
    /// </summary>
    static BoosterDataRow? Missing(string problem)
    {
        // Without a running game the message is dropped, and the caller still gets null.
        GameApp.CurrentOrNone?.Log.Error(problem);
        return null;
    }
}

/*
 * Checks the sprites named in the slot renderers and in the booster table. The JSON is searched
 * line by line, so a texture is found only if key and value share a line.
 */
using System.Text.RegularExpressions;
using Parlour.Game.Player;

namespace Parlour.Check;

/// <summary>Sprites that tables name exist. What the code names is found when tests show it.</summary>
static partial class SpriteCheck
{
    /// <summary>
    /// Serves both as the place that a fault shows and, from the folder above the assets, as the
    /// file that LineOf searches.
    /// </summary>
    const string Boosters = "src/Game/Player/Boosters/BoosterData.cs";

    public static IEnumerable<Fault> Run(Assets assets)
    {
        foreach (var line in assets.Lines("art/slot_renderers.json"))
            if (Texture().Match(line.Text) is { Success: true } m && !assets.HasSprite(m.Groups[1].Value)) yield return line.Fault($"there is no sprite '{m.Groups[1].Value}'");
        // LineOf reads the source only for a missing sprite; if the name isn't found there, it
        // gives the line after the last.
        foreach (var row in BoosterData.Instance.Rows)
            if (!assets.HasSprite(row._Sprite)) yield return new(Boosters, LineOf(row), $"there is no sprite '{row._Sprite}'");
    }

    // Their table is code.
    static int LineOf(BoosterDataRow row) => 1 + File.ReadLines(Path.Combine(Assets.Find(), "..", Boosters)).TakeWhile(line => !line.Contains($"\"{row._Sprite}\"")).Count();

    [GeneratedRegex("\"texture\": \"([^\"]*)\"")]
    private static partial Regex Texture();
}

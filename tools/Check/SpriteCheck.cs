using System.Text.RegularExpressions;

namespace Parlour.Check;

/// <summary>Sprites that tables name exist. What the code names is found when tests show it.</summary>
static partial class SpriteCheck
{
    public static IEnumerable<Fault> Run(Assets assets)
    {
        foreach (var line in assets.Lines("art/slot_renderers.json"))
            if (Texture().Match(line.Text) is { Success: true } m && !assets.HasSprite(m.Groups[1].Value)) yield return line.Fault($"there is no sprite '{m.Groups[1].Value}'");
    }

    [GeneratedRegex("\"texture\": \"([^\"]*)\"")]
    private static partial Regex Texture();
}

using System.Text.Json;

namespace Parlour;

/// <summary>What can be changed without building the program: the file settings.json among the content.</summary>
sealed record Settings(string SavePassword, bool HasAds)
{
    /// <summary>Throws when the file is not as it should be: to go on without its password would put the player's saved game aside.</summary>
    public static Settings Read(string contentFolder)
    {
        using var json = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(contentFolder, "settings.json")));
        var all = json.RootElement;
        return new Settings(all.GetProperty("savePassword").GetString() ?? "", !all.TryGetProperty("advertisements", out var ads) || ads.GetBoolean());
    }
}

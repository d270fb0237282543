using System.Text.Json;
using Parlour.Game.Foundation;

namespace Parlour;

/// <summary>What can be changed without building the program: the file settings.json among the content.</summary>
sealed record Settings(string SavePassword, bool HasAds, bool HasTestStore, Addresses Addresses)
{
    /// <summary>Throws when the file is not as it should be: to go on without its password would put the player's saved game aside.</summary>
    public static Settings Read(string contentFolder)
    {
        using var json = JsonDocument.Parse(File.ReadAllText(Path.Combine(contentFolder, "settings.json")));
        var all = json.RootElement;
        var addresses = all.TryGetProperty("addresses", out var given) ? given.Deserialize(AddressesJson.Default.Addresses) : null;
        return new Settings(all.GetProperty("savePassword").GetString() ?? "", Is("advertisements"), Is("testPurchases"), addresses ?? new());

        bool Is(string name) => !all.TryGetProperty(name, out var value) || value.GetBoolean();
    }
}

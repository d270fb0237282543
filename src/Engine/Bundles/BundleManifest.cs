using System.Security.Cryptography;
using System.Text.Json;

namespace Parlour.Engine;

/// <summary>Names of bundles with the hash of their version: 32 hexadecimal digits. As a file, a JSON object from name to hash.</summary>
public sealed class BundleManifest
{
    readonly Dictionary<string, string> hashes = [];

    public IReadOnlyCollection<string> Names => hashes.Keys;

    /// <summary>The version's hash, or null for a bundle that isn't listed.</summary>
    public string? Hash(string name) => hashes.GetValueOrDefault(name);

    public static BundleManifest Parse(byte[] json)
    {
        var made = new BundleManifest();
        using var text = JsonDocument.Parse(json);
        foreach (var entry in text.RootElement.EnumerateObject())
        {
            var hash = entry.Value.GetString() ?? "";
            if (!BundlePlace.IsPlain(entry.Name) || !IsHash(hash)) throw new FormatException($"Bundle '{entry.Name}' with version '{hash}'");
            made.hashes[entry.Name] = hash;
        }
        return made;
    }

    /// <summary>The hash of an archive: the first half of its SHA-256.</summary>
    public static string HashOf(byte[] archive) => Convert.ToHexStringLower(SHA256.HashData(archive))[..32];

    internal static bool IsHash(string text) => text.Length == 32 && text.All(char.IsAsciiHexDigit);
}

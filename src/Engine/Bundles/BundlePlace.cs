namespace Parlour.Engine;

/// <summary>Where bundles lie: in a folder of this machine, or at an address.</summary>
public static class BundlePlace
{
    public static bool IsAddress(string place) => place.Contains("://", StringComparison.Ordinal);

    /// <summary>The place of a bundle by its name. Names come from manifests, so one that would lead out of the folder is refused: "".</summary>
    public static string Of(string folder, string bundle)
    {
        if (!IsPlain(bundle)) return "";
        return IsAddress(folder) ? folder.TrimEnd('/') + "/" + bundle : Path.Combine(folder, bundle);
    }

    /// <summary>The bundle's name: the last part of its place.</summary>
    public static string NameOf(string place) => place[(place.LastIndexOfAny(['/', '\\']) + 1)..];

    /// <summary>Letters, digits, "-", "_" and single dots: fit for a file name on every system.</summary>
    internal static bool IsPlain(string name)
        => name.Length is > 0 and <= 100 && name.All(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-' or '.') && name[0] != '.' && name[^1] != '.';
}

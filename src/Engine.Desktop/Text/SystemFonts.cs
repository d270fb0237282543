namespace Parlour.Engine.Desktop;

/// <summary>Finds a font with Japanese letters among those that the system has.</summary>
static class SystemFonts
{
    /// <summary>Beginnings of file names, the best first; strong faces suit the interface.</summary>
    static readonly string[] Japanese =
    [
        "NotoSansCJK-Black", "NotoSansCJK-Bold", "NotoSansCJKjp-Bold", "NotoSansJP-Bold", "NotoSansJP", "NotoSansCJK", "SourceHanSans",
        "YuGothB", "meiryob", "meiryo", "YuGoth", "msgothic",
        "ヒラギノ角ゴシック W7", "ヒラギノ角ゴシック W6", "ヒラギノ角ゴシック", "Hiragino",
        "ipaexg", "ipagp", "ipag", "fonts-japanese-gothic", "VL-PGothic", "VL-Gothic", "TakaoPGothic", "TakaoGothic", "wqy-", "DroidSansFallback", "Arial Unicode",
    ];

    static IEnumerable<string> Folders()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        if (OperatingSystem.IsWindows())
            return [Environment.GetFolderPath(Environment.SpecialFolder.Fonts), Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Microsoft", "Windows", "Fonts")];
        if (OperatingSystem.IsMacOS()) return ["/System/Library/Fonts", "/Library/Fonts", Path.Combine(home, "Library", "Fonts")];
        return ["/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".local", "share", "fonts"), Path.Combine(home, ".fonts")];
    }

    /// <summary>The file of the best one, or null.</summary>
    public static string? FindJapanese()
    {
        var options = new EnumerationOptions { IgnoreInaccessible = true, RecurseSubdirectories = true, MaxRecursionDepth = 6 };
        var fonts = Folders().Where(Directory.Exists).SelectMany(f => Directory.EnumerateFiles(f, "*", options))
            .Where(f => Path.GetExtension(f).ToLowerInvariant() is ".ttf" or ".ttc" or ".otf");
        return Best([.. fonts]);
    }

    public static string? Best(List<string> fonts)
    {
        foreach (var name in Japanese)
            // macOS writes the marks of Japanese letters apart.
            if (fonts.Find(f => Path.GetFileName(f).Normalize().StartsWith(name, StringComparison.OrdinalIgnoreCase)) is { } found) return found;
        return null;
    }
}

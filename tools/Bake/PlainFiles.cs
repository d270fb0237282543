namespace Parlour.Bake;

/// <summary>What the game reads just as it lies in the assets: sounds, tables, texts, story and levels. Drawings, scripts and documents stay at home, and what belongs to a bundle is packed.</summary>
static class PlainFiles
{
    static readonly string[] Kinds = [".ogg", ".tsv", ".json", ".txt", ".xml"];

    public static List<string> Copy(string assets, string fonts, string content, List<(string Bundle, string File)> bundled)
    {
        var made = new List<string>();
        void Take(string file, string name)
        {
            made.Add(Path.Combine(content, name));
            Output.Copy(file, made[^1]);
        }
        Take(Path.Combine(assets, "art", "slot_renderers.json"), "art/slot_renderers.json");
        foreach (var file in Directory.GetFiles(assets, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var name = Path.GetRelativePath(assets, file).Replace('\\', '/');
            if (name.StartsWith("art/") || name.Contains("/src") || !Kinds.Contains(Path.GetExtension(name))) continue;
            if (Bundles.OfFile(name) is { Length: > 0 } bundle) bundled.Add((bundle, file));
            else Take(file, name);
        }
        foreach (var file in Directory.GetFiles(fonts, "*.ttf")) Take(file, "fonts/" + Path.GetFileName(file));
        return made;
    }
}

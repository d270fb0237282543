/*
 * Joins each drawing with its rows in five tables into one Sprite. Read loads the tables, then
 * takes the drawings one by one: Measure gets the size from the SVG text, and Describe adds pivot,
 * borders, group and copies. The rows of names.tsv are matched by file name alone, those of the
 * other tables by patterns on the path below sprites. The first thing that does not fit ends the
 * reading with a Fault.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Parlour.Bake;

/// <summary>Puts together what the art folder says about each sprite, and finds what does not fit.</summary>
static partial class SpriteList
{
    public static List<Sprite> Read(string art)
    {
        var names = new Dictionary<string, Row>();
        foreach (var row in Table.Read(Path.Combine(art, "names.tsv")))
            if (!names.TryAdd(Path.GetFileNameWithoutExtension(row[0]), row)) throw row.Fault($"'{row[0]}' stands twice in the table");
        var groups = Table.Read(Path.Combine(art, "groups.tsv"));
        var greys = Table.Read(Path.Combine(art, "grey.tsv"));
        var softs = Table.Read(Path.Combine(art, "soft.tsv"));
        var touched = Table.Read(Path.Combine(art, "touch.tsv"));
        var sprites = new Dictionary<string, Sprite>();
        var folder = Path.Combine(art, "sprites");
        foreach (var file in Directory.GetFiles(folder, "*.svg", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var sprite = Measure(file);
            if (sprites.TryGetValue(sprite.Name, out var twin)) throw new Fault(file, 1, $"a sprite of this name is already in {twin.File}");
            // Taking the row out leaves in names only rows without a drawing, which the check
            // after the loop reports.
            if (!names.Remove(sprite.Name, out var row)) throw new Fault(file, 1, $"no line for '{sprite.Name}.svg' in names.tsv");
            // The patterns see a path such as ui/button, without .svg and with forward slashes.
            var path = Path.GetRelativePath(folder, file)[..^4].Replace('\\', '/');
            sprites[sprite.Name] = Describe(sprite, path, row, groups, greys, softs) with { Touch = touched.Exists(t => t.Fits(path)) };
        }
        foreach (var row in names.Values) throw row.Fault($"no drawing for '{row[0]}'");
        return [.. sprites.Values];
    }

    static Sprite Measure(string file)
    {
        var svg = File.ReadAllText(file);
        var size = SizeText().Match(svg);
        if (!size.Success) throw new Fault(file, 1, "the drawing does not begin with its width and height");
        float Side(int i) => float.Parse(size.Groups[i].ValueSpan, CultureInfo.InvariantCulture);
        return new Sprite(Path.GetFileNameWithoutExtension(file), file, svg, Side(1), Side(2));
    }

    static Sprite Describe(Sprite sprite, string path, Row row, List<Row> groups, List<Row> greys, List<Row> softs)
    {
        // The table counts the pivot from the upper left: y = 20 in a height of 80 becomes 1 - 20
        // / 80 = .75 from below.
        var pivot = row.Numbers(3, 2) ?? [sprite.Width / 2, sprite.Height / 2];
        var slice = row.Numbers(4, 4) ?? [0, 0, 0, 0];
        if (slice.Any(b => b < 0) || slice[0] + slice[2] > sprite.Width || slice[1] + slice[3] > sprite.Height)
            throw row.Fault($"the borders do not fit into {sprite.Width} x {sprite.Height}");
        // The first fitting row wins, so narrow patterns must stand above wide ones.
        var group = groups.Find(g => g.Fits(path)) ?? throw new Fault(sprite.File, 1, $"no line of groups.tsv fits '{path}'");
        var (scale, sliced) = (group.Numbers(2, 1)?[0] ?? 1, slice.Any(b => b > 0));
        // Only sliced drawings are held to this: a width of 25 at scale 1.5 gives 37.5 and is
        // refused, 24 gives 36.
        if (sliced && (sprite.Width * scale % 1 != 0 || sprite.Height * scale % 1 != 0))
            throw row.Fault($"at {scale} pixels for a unit, {sprite.Width} x {sprite.Height} does not end on whole pixels");
        return sprite with
        {
            Group = group[1],
            OwnPage = group[3] == "own",
            Scale = scale,
            PivotX = pivot[0] / sprite.Width,
            PivotY = 1 - pivot[1] / sprite.Height,
            Slice = slice,
            Whole = sliced,
            Grey = greys.Exists(g => g.Fits(path)),
            Soft = softs.Find(s => s.Fits(path)) is { } soft ? (int)soft.Numbers(1, 1)![0] : 0,
        };
    }

    /// <summary>
    /// Height must follow width directly, both as bare numbers; the space before width keeps
    /// stroke-width from matching.
    /// </summary>
    [GeneratedRegex("^<svg[^>]*? width=\"([\\d.]+)\" height=\"([\\d.]+)\"")] private static partial Regex SizeText();
}

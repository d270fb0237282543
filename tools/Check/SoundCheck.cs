/*
 * Compares the sound tables with the files in both directions: each entry needs its file, and each
 * file its entry. Effects and Music go through their table before the folder, because the list of
 * known names must be complete by then.
 */
using System.Text.RegularExpressions;

namespace Parlour.Check;

/// <summary>The sound tables and the sound files tell the same.</summary>
static partial class SoundCheck
{
    public static IEnumerable<Fault> Run(Assets assets) => [.. Effects(assets), .. Music(assets)];

    static IEnumerable<Fault> Effects(Assets assets)
    {
        var listed = new HashSet<string>();
        foreach (var line in assets.Table("sound/names.tsv"))
        {
            if (Takes().Match(line[0]) is not { Success: true } m)
            {
                yield return line.Fault($"'{line[0]}' is neither name.ogg nor name_1 to _3.ogg");
                continue;
            }
            var last = m.Groups[3].Success ? int.Parse(m.Groups[3].ValueSpan) : 0;
            // For 'coin_land_1 to _3.ogg' the groups are coin_land, _1 and 3, which gives
            // coin_land_1.ogg, coin_land_2.ogg and coin_land_3.ogg. A plain name stands for
            // itself.
            string[] files = last == 0 ? [line[0]] : [.. Enumerable.Range(int.Parse(m.Groups[2].ValueSpan[1..]), last).Select(i => $"{m.Groups[1].Value}_{i}.ogg")];
            foreach (var file in files)
            {
                // Ranges are spread out before this test, so a single coin_2.ogg beside a range
                // that holds it counts as twice.
                if (!listed.Add(file)) yield return line.Fault($"'{file}' stands twice in the table");
                if (!assets.Has($"sound/effects/{file}")) yield return line.Fault($"there is no file '{file}'");
            }
        }
        // The tables name files without their folder, so the path is cut off before comparing.
        foreach (var file in assets.Files("sound/effects", "*.ogg").Select(f => f[(f.LastIndexOf('/') + 1)..]))
            if (!listed.Contains(file)) yield return new("assets/sound/names.tsv", 1, $"no line for '{file}'");
    }

    static IEnumerable<Fault> Music(Assets assets)
    {
        // A lookup keeps several lines for one file, so here, unlike in Effects, a repeated name
        // is no fault.
        var listed = assets.Table("sound/music/names.tsv").ToLookup(l => l[0]);
        foreach (var line in listed.SelectMany(l => l))
            if (!assets.Has($"sound/music/{line[0]}")) yield return line.Fault($"there is no file '{line[0]}'");
        foreach (var file in assets.Files("sound/music", "*.ogg").Select(f => f[(f.LastIndexOf('/') + 1)..]))
            if (!listed.Contains(file)) yield return new("assets/sound/music/names.tsv", 1, $"no line for '{file}'");
    }

    // "coin.ogg" or "coin_land_1 to _3.ogg"
    [GeneratedRegex(@"^(\w+?)(?:(_\d+) to _(\d+))?\.ogg$")]
    private static partial Regex Takes();
}

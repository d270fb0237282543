/*
 * Compares the phrases of every language with the English ones, key by key, and checks the tags
 * and placeholders inside them. Run pairs each English file with a function that gives the path of
 * its counterpart in a language, and Compare works through one such pair. Marks looks at a single
 * phrase by itself and is used for English and translated phrases alike.
 */
using System.Text.RegularExpressions;
using Parlour.Game.Shell;

namespace Parlour.Check;

/// <summary>Every language has every text, with the placeholders and marks of the English one.</summary>
static partial class TextCheck
{
    public static IEnumerable<Fault> Run(Assets assets)
    {
        var faults = new List<Fault>();
        // English is the measure, so it isn't compared with itself.
        var languages = assets.Folders("texts").Select(folder => folder.Split('/')[^1]).Where(l => l != "en").ToList();
        // An unknown language is reported here and still compared below.
        foreach (var language in languages.Where(l => !Localizer.IsKnown(l.ToUpperInvariant())))
            faults.Add(new($"assets/texts/{language}/ui.txt", 1, "nobody can choose this language: it is missing in Localizer.Known"));
        // The English file, and where that of another language stands.
        (string, Func<string, string>)[] all =
        [
            ("texts/en/ui.txt", l => $"texts/{l}/ui.txt"), ("story/texts_en.txt", l => $"texts/{l}/story.txt"),
            .. assets.Bundles(BundlePhrases("en")).Select(bundle => ($"{bundle}/{BundlePhrases("en")}", (Func<string, string>)(l => $"{bundle}/{BundlePhrases(l)}"))),
        ];
        foreach (var (english, fileOf) in all)
        {
            // Read once per file and shared by all languages, so faults in the English phrases are
            // reported a single time.
            var wanted = Phrases.Read(assets, english, faults);
            foreach (var phrase in wanted.Values) faults.AddRange(Marks(assets, phrase));
            foreach (var language in languages) Compare(assets, wanted, fileOf(language), faults);
        }
        return faults;
    }

    /// <summary>A bundle's file with the phrases of a language.</summary>
    public static string BundlePhrases(string language) => language + "_localization_data.txt";

    static void Compare(Assets assets, Dictionary<string, Phrase> wanted, string file, List<Fault> faults)
    {
        // A missing file gives one fault instead of one for every key.
        if (!assets.Has(file))
        {
            faults.Add(new($"assets/{file}", 1, "the file is missing"));
            return;
        }
        var phrases = Phrases.Read(assets, file, faults);
        foreach (var (key, english) in wanted)
        {
            if (!phrases.TryGetValue(key, out var phrase))
            {
                // A missing phrase has no line of its own, so the fault carries the line of the
                // English one.
                faults.Add(new($"assets/{file}", english.Line.Number, $"'{key}' is missing: {english.Text}"));
                continue;
            }
            faults.AddRange(Marks(assets, phrase));
            string expected = Placeholders(english.Text), found = Placeholders(phrase.Text);
            if (expected != found) faults.Add(phrase.Line.Fault($"'{key}' has the placeholders {found}; in English they are {expected}"));
        }
        // The other direction: keys that are in the translation but not in English.
        foreach (var phrase in phrases.Values.Where(p => !wanted.ContainsKey(p.Key))) faults.Add(phrase.Line.Fault($"there is no English text '{phrase.Key}'"));
    }

    /// <summary>
    /// Repeats are dropped and the rest sorted, so a translation may reorder or repeat them: "{1}
    /// of {0}, {1}" gives "{0} {1}".
    /// </summary>
    static string Placeholders(string text)
        => Placeholder().Matches(text).Select(m => m.Value).Distinct().Order(StringComparer.Ordinal).ToArray() is { Length: > 0 } found ? string.Join(' ', found) : "none";

    static IEnumerable<Fault> Marks(Assets assets, Phrase phrase)
    {
        Fault Fault(string what) => phrase.Line.Fault($"'{phrase.Key}': {what}");
        // Holds the tags still open, innermost on top. The br and sprite tags have no end and
        // aren't put here.
        var open = new Stack<string>();
        foreach (Match tag in Tag().Matches(phrase.Text))
        {
            // The name keeps the slash of a closing tag, and the value loses its quotes, so a
            // sprite written with name="x" gives the value x.
            string name = tag.Groups[1].Value, value = tag.Groups[2].Value.Trim('"');
            switch (name)
            {
                case "br": break;
                case "sprite":
                    if (!assets.HasSprite(value)) yield return Fault($"there is no sprite '{value}'");
                    break;
                case "color" or "size" or "b": open.Push(name); break;
                case "/color" or "/size" or "/b":
                    // TryPop removes the tag even when it doesn't match. With b and color open, /b
                    // takes color and is reported, then /color takes b and is reported too, and
                    // nothing is left open.
                    if (!open.TryPop(out var last) || last != name[1..]) yield return Fault($"{tag.Value} closes nothing");
                    break;
                default: yield return Fault($"{tag.Value} is no mark that labels know"); break;
            }
        }
        foreach (var name in open) yield return Fault($"<{name}> isn't closed");
        // Whatever angle bracket remains once all whole tags are removed belongs to none.
        if (Tag().Replace(phrase.Text, "").AsSpan().IndexOfAny('<', '>') >= 0) yield return Fault("a mark is broken");
        // Works the same way for braces. The pattern takes one digit, so "{10}" counts as broken.
        if (Placeholder().Replace(phrase.Text, "").AsSpan().IndexOfAny('{', '}') >= 0) yield return Fault("a placeholder is broken");
    }

    // {0}, (x), (player_name)
    [GeneratedRegex(@"\{\d\}|\((x|y|player_name)\)")]
    private static partial Regex Placeholder();

    // <b>, </b>, <color=#FFF>, <sprite name="x">
    [GeneratedRegex("<(/?[a-z]+)(?: name)?=?([^<>]*)>")]
    private static partial Regex Tag();
}

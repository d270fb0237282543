/*
 * Holds the spoken rows against the English phrases and against rules of style. Run merges the
 * story's phrase file with those of the bundles, then walks the rows, noting used keys and texts
 * already said, and at the end reports phrases that no row has used. Check judges a single row by
 * itself: length, apostrophes, name, portrait and the habits of certain speakers.
 */
using System.Text.RegularExpressions;
using Parlour.Game.Dialogue;

namespace Parlour.Check;

/// <summary>What people say: the English text of its key, short enough for its place, said once, and in the speaker's own way.</summary>
static partial class StoryTextCheck
{
    const int Longest = 110, MartinsWords = 8;

    /// <summary>
    /// From a row's Person to the CharName it must show. The names serve as phrase keys as well,
    /// see used in Run.
    /// </summary>
    static readonly Dictionary<string, string> People = new()
    {
        ["clara"] = "Clara", ["grandma"] = "Grandma", ["martin"] = "Martin", ["felix"] = "Felix", ["julia"] = "Julia", ["boy"] = "Max",
    };

    public static IEnumerable<Fault> Run(Assets assets)
    {
        var faults = new List<Fault>();
        var phrases = new Dictionary<string, Phrase>();
        // All files share one set of keys. The first file with a key keeps it, and a later one is
        // reported.
        foreach (var file in (string[])["story/texts_en.txt", .. assets.Bundles("dialogue_data.json").Select(b => $"{b}/{TextCheck.BundlePhrases("en")}")])
            foreach (var phrase in Phrases.Read(assets, file, []).Values)
                if (!phrases.TryAdd(phrase.Key, phrase)) faults.Add(phrase.Line.Fault($"'{phrase.Key}' stands already in {phrases[phrase.Key].Line.File}"));
        // Starts with the people's names, because their phrases belong to no row's TextKey and
        // would otherwise be reported as unsaid.
        var used = People.Values.ToHashSet();
        var said = new Dictionary<string, int>();
        // The last row closes the table and is empty.
        foreach (var row in new StoryBook(assets, faults).Rows.Where(r => r.Data.TextKey.Length + r.Data.Text.Length > 0))
        {
            // The chat mark stands in the row but not in the phrase, so it is taken out before
            // comparing.
            var (key, text) = (row.Data.TextKey, row.Data.Text.Replace(DialogueDataRow.ChatMark, ""));
            used.Add(key);
            if (!phrases.TryGetValue(key, out var phrase)) faults.Add(row.Line.Fault($"there is no text '{key}'"));
            else if (phrase.Text != text) faults.Add(row.Line.Fault($"'{key}' says something else in {phrase.Line.File}, line {phrase.Line.Number}"));
            // The first row with a text stays in said, so a third one is also reported against the
            // first.
            if (!said.TryAdd(text, row.Number)) faults.Add(row.Line.Fault($"row {said[text]} says the same"));
            faults.AddRange(Check(assets, row.Data).Select(row.Line.Fault));
        }
        faults.AddRange(phrases.Values.Where(p => !used.Contains(p.Key)).Select(p => p.Line.Fault($"nobody says '{p.Key}'")));
        return faults;
    }

    static IEnumerable<string> Check(Assets assets, DialogueDataRow row)
    {
        // The player's name is measured as eleven letters: "Hi (player_name)!" counts as 15
        // characters, not 17.
        if (row.Text.Replace("(player_name)", "Maximiliane").Length is var length && length > Longest) yield return $"{length} characters are more than the {Longest} that fit";
        if (row.Text.Contains('\'')) yield return "write ’, not '";
        // A Person that isn't in People gives null here and is reported the same way as a wrong
        // name.
        if (People.GetValueOrDefault(row.Person) != row.CharName) yield return $"'{row.Char}' isn't called '{row.CharName}'";
        if (!assets.HasSprite(row.Portrait)) yield return $"there is no portrait '{row.Portrait}'";
        if (row.Person == "julia" && ShortForm().Match(row.Text) is { Success: true } m) yield return $"Julia never shortens a word: '{m.Value}'";
        // Splits at single spaces, so a dash standing alone counts as a word.
        if (row.Person == "martin" && row.Text.Split(' ').Length > MartinsWords) yield return $"Martin says {MartinsWords} words at most";
    }

    // don’t, we’ll, it’s; but not Max’s
    [GeneratedRegex(@"\w+’(t|m|re|ve|ll|d)\b|\b(?i:it|that|there|what|s?he)’s")]
    private static partial Regex ShortForm();
}

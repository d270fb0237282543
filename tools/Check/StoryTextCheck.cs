/*
 * Compares each row of the story's dialogue table with the English phrase of its key and reports
 * keys without a phrase and texts that differ.
 */
namespace Parlour.Check;

/// <summary>What people say in the story is the English text of its key.</summary>
static class StoryTextCheck
{
    public static IEnumerable<Fault> Run(Assets assets)
    {
        var faults = new List<Fault>();
        var phrases = Phrases.Read(assets, "story/texts_en.txt", []);
        foreach (var (line, row) in assets.Records("story/dialogue_data.json", faults))
        {
            string key = (string?)row["_Text_Key"] ?? "", text = (string?)row["_Text"] ?? "";
            // Skips a row with neither key nor text; a row with just one of them still goes
            // through the lookup.
            if (key.Length == 0 && text.Length == 0) continue;
            if (!phrases.TryGetValue(key, out var phrase)) faults.Add(line.Fault($"there is no text '{key}'"));
            else if (phrase.Text != text) faults.Add(line.Fault($"'{key}' says something else in {phrase.Line.File}, line {phrase.Line.Number}"));
        }
        return faults;
    }
}

namespace Parlour.Check;

/// <summary>A text with its key, and where it stands.</summary>
public sealed record Phrase(Line Line, string Key, string Text);

/// <summary>A file of texts: "key = phrase // note" a line; what has no separator is a heading.</summary>
public static class Phrases
{
    public static Dictionary<string, Phrase> Read(Assets assets, string file, List<Fault> faults)
    {
        var phrases = new Dictionary<string, Phrase>();
        foreach (var line in assets.Lines(file))
        {
            var split = line.Text.IndexOf(" = ", StringComparison.Ordinal);
            if (line.Text.TrimEnd().EndsWith(" =", StringComparison.Ordinal)) faults.Add(line.Fault("the phrase is empty"));
            if (split < 0) continue;
            var text = line.Text[(split + 3)..];
            if (text.LastIndexOf(" // ", StringComparison.Ordinal) is var note and >= 0) text = text[..note];
            var phrase = new Phrase(line, line.Text[..split].Trim(), text.Trim());
            if (!phrases.TryAdd(phrase.Key, phrase)) faults.Add(line.Fault($"'{phrase.Key}' stands already in line {phrases[phrase.Key].Line.Number}"));
        }
        return phrases;
    }
}

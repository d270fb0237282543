namespace Parlour.Game.Shell;

/// <summary>The phrases of one language. A line is a key, " = " and the phrase, perhaps with " // " and a remark for translators.</summary>
sealed class PhraseTable
{
    const string Separator = " = ", Remark = " // ", NewLine = @"\n";

    readonly Dictionary<string, string> phrases = [];

    public string? Find(string key) => phrases.GetValueOrDefault(key);

    /// <summary>Reads the files that ship with the game: the interface and the story.</summary>
    public static PhraseTable Open(GameApp app, string language)
    {
        var table = new PhraseTable();
        var code = language.ToLowerInvariant();
        foreach (var name in (ReadOnlySpan<string>)[$"texts/{code}/ui.txt", language == "EN" ? "story/texts_en.txt" : $"texts/{code}/story.txt"])
        {
            var file = Path.Combine(app.Options.ContentFolder, name);
            // The game can be played without them: whoever asks for a phrase has words of its own.
            try { table.Read(File.ReadAllText(file)); }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException) { app.Log.Warn($"No texts: {e.Message}"); }
        }
        return table;
    }

    public void Read(string text)
    {
        foreach (var line in text.AsSpan().EnumerateLines())
        {
            var split = line.IndexOf(Separator);
            if (split <= 0) continue;
            var phrase = line[(split + Separator.Length)..];
            var remark = phrase.LastIndexOf(Remark);
            if (remark >= 0) phrase = phrase[..remark];
            phrases[line[..split].Trim().ToString()] = phrase.Trim().ToString().Replace(NewLine, "\n");
        }
    }
}

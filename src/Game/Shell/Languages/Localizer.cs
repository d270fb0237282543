using System.Diagnostics.CodeAnalysis;

namespace Parlour.Game.Shell;

/// <summary>Every text of the game by its key, in the language that the player reads.</summary>
public sealed class Localizer : IPhrases
{
    /// <summary>The language that was written first; it helps out where another one lacks a phrase.</summary>
    const string First = "EN";

    /// <summary>The codes of all languages, in the order in which they are offered, with those that systems use.</summary>
    static readonly (string Code, string System)[] Known =
        [("EN", "en"), ("FR", "fr"), ("DE", "de"), ("ID", "id"), ("IT", "it"), ("JP", "ja"), ("PT", "pt"), ("ES", "es")];

    readonly GameApp app = GameApp.Current;
    readonly Dictionary<string, PhraseTable> tables = [];
    readonly List<(string Language, string Text)> ofBundles = [];
    string current;

    public Localizer()
    {
        var chosen = app.Preferences.GetText("language");
        current = IsKnown(chosen) ? chosen : OfSystem;
    }

    public static Localizer Instance => GameApp.Current.Single<Localizer>();

    public static IReadOnlyList<string> Languages { get; } = [.. Known.Select(l => l.Code)];

    public static bool IsKnown([NotNullWhen(true)] string? language) => Languages.Contains(language);

    /// <summary>The system's language, if the game speaks it.</summary>
    public static string OfSystem
    {
        get
        {
            var system = GameApp.Current.Platform.Language;
            return Array.Find(Known, l => l.System == system).Code ?? First;
        }
    }

    /// <summary>Whether a font has the letters of a language. Japanese ones come from the system.</summary>
    public bool IsReadable(string language) => language != "JP" || app.Fonts.Resolve(app.Fonts.Get("Roboto-Black"), 'あ').Rune == 'あ';

    /// <summary>After the player chose another language; whatever shows text says it anew.</summary>
    public Signal Changed { get; } = new();

    public string CurrentLanguage
    {
        get => current;
        set
        {
            if (value == current || !IsKnown(value)) return;
            current = value;
            Changed.Raise();
        }
    }

    /// <summary>The phrase in the player's language or else in the first one; null where no table has it.</summary>
    public string? Find(string key) => (IsReadable(current) ? Table(current).Find(key) : null) ?? Table(First).Find(key);

    /// <summary>What a language calls itself, if that can be read.</summary>
    public string NameOf(string language)
    {
        var key = "language_" + language.ToLowerInvariant();
        return (IsReadable(language) ? Find(key) : null) ?? language;
    }

    /// <summary>Takes in further phrases, which replace those with the same keys.</summary>
    public void Load(string language, string text)
    {
        if (IsKnown(language)) Table(language).Read(text);
    }

    /// <summary>Takes in a text of a bundle, such as "fr_localization_data".</summary>
    public void LoadBundleText(string name, string text)
    {
        var language = name.Split('_')[0].ToUpperInvariant();
        ofBundles.Add((language, text));
        if (tables.ContainsKey(language)) Load(language, text);
    }

    // Read when first asked for: most players need one language.
    PhraseTable Table(string language)
    {
        if (tables.TryGetValue(language, out var table)) return table;
        tables[language] = table = PhraseTable.Open(app, language);
        foreach (var more in ofBundles) if (more.Language == language) table.Read(more.Text);
        return table;
    }
}

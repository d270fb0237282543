using System.Text;

namespace Parlour.Engine;

/// <summary>The game's fonts by name, and those of the system that help out with letters they lack.</summary>
public sealed class Fonts
{
    readonly GameApp app;
    readonly Dictionary<string, FontFace> faces = [];
    FontFace[]? fallbacks;

    internal Fonts(GameApp app) => this.app = app;

    // Looked for when the first letter is missing, since most games never need them.
    FontFace[] Fallbacks => fallbacks ??= [.. app.Platform.FallbackFonts.Select(f => new FontFace(Path.GetFileNameWithoutExtension(f), f))];

    /// <summary>A font that ships with the game, such as "Roboto-Black".</summary>
    public FontFace Get(string name)
    {
        if (faces.TryGetValue(name, out var face)) return face;
        return faces[name] = new FontFace(name, Path.Combine(app.Options.ContentFolder, "fonts", name + ".ttf"));
    }

    /// <summary>
    /// Whether a letter is worth showing. Where no font has it, a question mark tells that a letter is there; in place of a small picture it
    /// would only change what is said.
    /// </summary>
    public bool Shows(Rune letter) => Rune.IsLetterOrDigit(letter) || Get("Roboto-Black").Has(letter.Value) || Fallbacks.Any(f => f.Has(letter.Value));

    /// <summary>The font that draws a letter, and what to draw: a question mark where no font has it.</summary>
    public (FontFace Face, int Rune) Resolve(FontFace wanted, int rune)
    {
        if (wanted.Has(rune)) return (wanted, rune);
        foreach (var f in Fallbacks) if (f.Has(rune)) return (f, rune);
        return (wanted, rune <= ' ' || rune == 0xA0 ? ' ' : '?');
    }
}

public sealed partial class GameApp
{
    Fonts? fonts;

    public Fonts Fonts => fonts ??= new(this);
}

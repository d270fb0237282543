using System.Runtime.InteropServices;

namespace Parlour.Engine;

/// <summary>
/// A letter or picture in its place; lengths in letter sizes. X runs from the start of its line. What is drawn differs from the letter
/// where no font has that one.
/// </summary>
readonly record struct PlacedGlyph(FontFace Face, int Letter, int Drawn, Sprite? Sprite, float X, float Width, float Scale, Color? Color, int Source);

readonly record struct TextLine(int First, int Count, float Width, float Scale);

/// <summary>Breaks a text into lines. All is measured in letter sizes, so that trying another size costs little.</summary>
sealed class TextLayout
{
    const string NeverFirst = "、。，．・：；？！゛゜ヽヾゝゞ々ー’”）〕］｝〉》」』】ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ!),.…?:;%]";
    const string NeverLast = "‘“（〔［｛〈《「『【";

    // A line that ends with a phrase may be as short as this share of the room.
    const float Shortest = .5f;

    readonly List<TextPiece> pieces = [];
    readonly List<PlacedGlyph> glyphs = [];
    readonly List<TextLine> lines = [];

    public IReadOnlyList<TextLine> Lines => lines;
    public ReadOnlySpan<PlacedGlyph> Glyphs => CollectionsMarshal.AsSpan(glyphs);

    /// <summary>Width of the widest line.</summary>
    public float Width { get; private set; }

    /// <summary>Sum of the lines' own sizes; times the line spacing it is the height.</summary>
    public float Height { get; private set; }

    /// <summary>True if a word was wider than the room and had to be cut.</summary>
    public bool CutWords { get; private set; }

    /// <summary>Lines that end inside of a phrase; only where scripts have no spaces.</summary>
    public int CutPhrases { get; private set; }

    public void Read(GameApp app, string text, bool literal, TextStyle style)
    {
        TextMarkup.Read(text, literal, style.Size, pieces);
        glyphs.Clear();
        FontFace normal = app.Fonts.Get(style.Font), bold = app.Fonts.Get("Roboto-Black");
        foreach (var p in pieces)
        {
            if (p.Sprite != null)
            {
                var sprite = app.Sprites.Get(p.Sprite);
                glyphs.Add(new(normal, 0, 0, sprite, 0, SpriteHeight * p.Scale * sprite.Size.X / sprite.Size.Y, p.Scale, p.Color, p.Source));
                continue;
            }
            var (face, rune) = p.Rune == '\n' ? (normal, '\n') : app.Fonts.Resolve(p.Bold ? bold : normal, p.Rune);
            glyphs.Add(new(face, p.Rune, rune, null, 0, rune == '\n' ? 0 : face.Advance(rune) * p.Scale, p.Scale, p.Color, p.Source));
        }
    }

    /// <summary>Height of a picture that stands in a line.</summary>
    public const float SpriteHeight = 1.2f;

    /// <summary>Sets the lines anew for a width.</summary>
    public void Break(float room)
    {
        lines.Clear();
        Width = Height = 0;
        CutWords = false;
        CutPhrases = 0;
        int first = 0, chance = -1, phrase = -1;
        float x = 0, phraseEnd = 0;
        for (var i = 0; i < glyphs.Count; i++)
        {
            var g = glyphs[i];
            if (g.Letter == '\n')
            {
                Close(first, i);
                (first, chance, phrase, x) = (i + 1, -1, -1, 0);
                continue;
            }
            if (i > first && CanBreak(glyphs[i - 1], g))
            {
                chance = i;
                if (EndsPhrase(glyphs[i - 1].Letter, g.Letter)) (phrase, phraseEnd) = (i, x);
            }
            if (x + g.Width > room + .001f && g.Letter != ' ' && i > first)
            {
                if (chance < 0) { chance = i; CutWords = true; }
                else if (phrase > first && phraseEnd >= room * Shortest) chance = phrase;
                else if (phrase != chance) CutPhrases++;
                Close(first, chance);
                (first, i, chance, phrase, x) = (chance, chance, -1, -1, 0);
                g = glyphs[i];
            }
            glyphs[i] = g with { X = x };
            x += g.Width;
        }
        Close(first, glyphs.Count);
    }

    void Close(int first, int end)
    {
        var last = end;
        while (last > first && glyphs[last - 1].Letter == ' ') last--;
        var width = last > first ? glyphs[last - 1].X + glyphs[last - 1].Width : 0;
        var scale = last > first ? 0f : 1;
        for (var i = first; i < last; i++) scale = Math.Max(scale, glyphs[i].Scale);
        lines.Add(new(first, last - first, width, scale));
        Width = Math.Max(Width, width);
        Height += scale;
    }

    static bool CanBreak(in PlacedGlyph before, in PlacedGlyph next)
    {
        if (next.Letter == ' ') return false;
        if (before.Letter is ' ' or '-' or 0x2013 or 0x2014 or 0x200B) return true;
        if (!IsWide(before.Letter) && !IsWide(next.Letter)) return false;
        return !(next.Letter < 0x10000 && NeverFirst.Contains((char)next.Letter)) && !(before.Letter < 0x10000 && NeverLast.Contains((char)before.Letter));
    }

    // In Japanese, words change their script with the next phrase, and particles stand at the end of one. A polite prefix belongs to what follows.
    static bool EndsPhrase(int before, int next)
        => !IsWide(before) && !IsWide(next) || before is ' ' or 'を' or '、' or '。' or '！' or '？' or '」' || IsHiragana(before) && !IsHiragana(next) && before is not ('お' or 'ご');

    static bool IsHiragana(int rune) => rune is >= 0x3040 and < 0x30A0;

    /// <summary>Scripts that are written without spaces.</summary>
    static bool IsWide(int rune) => rune is >= 0x2E80 and < 0xA4D0 or >= 0xAC00 and < 0xD7B0 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0 or >= 0x20000 and < 0x30000;
}

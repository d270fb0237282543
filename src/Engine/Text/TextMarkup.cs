/*
 * Flattens a marked-up string into pieces, which TextLayout.Read then gives fonts and widths. One
 * pass runs over the text: a recognised mark changes the open colours, sizes or bold depth, or
 * adds a break or picture, and everything else becomes letters with the look in force. Pieces keep
 * their index in the raw text, which Label needs for page ends and the caret.
 */
using System.Globalization;
using System.Text;

namespace Parlour.Engine;

/// <summary>One letter or picture of a text, with the look that the markup gives it.</summary>
readonly record struct TextPiece(int Rune, string? Sprite, float Scale, Color? Color, bool Bold, int Source);

/// <summary>
/// Reads the marks that texts may hold: &lt;color=#RRGGBBAA&gt;, &lt;size=80%&gt;, &lt;b&gt;, their end tags, &lt;br&gt; and &lt;sprite name=x&gt;.
/// What looks like a mark but is none stays text.
/// </summary>
static class TextMarkup
{
    public static void Read(string text, bool literal, float size, List<TextPiece> into)
    {
        into.Clear();
        var colors = new Stack<Color>();
        var scales = new Stack<float>();
        var bold = 0;
        for (var i = 0; i < text.Length;)
        {
            // Only the innermost open mark counts: 50% inside of 80% gives .5, not .4. Null leaves
            // the colour to the label.
            Color? color = colors.Count > 0 ? colors.Peek() : default(Color?);
            var scale = scales.Count > 0 ? scales.Peek() : 1;
            if (text[i] == '<' && !literal && text.IndexOf('>', i) is var end and > 0 && Tag(text.AsSpan(i + 1, end - i - 1), i))
            {
                i = end + 1;
                continue;
            }
            // A lone surrogate decodes to U+FFFD with one char used, so the loop still moves on.
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var used);
            if (rune.Value == '\\' && !literal && i + 1 < text.Length && text[i + 1] == 'n') (rune, used) = (new('\n'), 2);
            if (rune.Value != '\r') into.Add(new(rune.Value, null, scale, color, bold > 0, i));
            i += used;

            bool Tag(ReadOnlySpan<char> tag, int at)
            {
                var split = tag.IndexOfAny(' ', '=');
                var name = split < 0 ? tag : tag[..split];
                // Without '=' this is the whole tag, as LastIndexOf gives -1.
                var value = tag[(tag.LastIndexOf('=') + 1)..].Trim().Trim('"').Trim('\'');
                switch (name)
                {
                    // A colour that can't be parsed falls through to default, so the mark shows as
                    // text.
                    case "color" when Engine.Color.TryParse(value, out var c): colors.Push(c); return true;
                    case "/color": colors.TryPop(out _); return true;
                    case "size" when TryScale(value, size, out var s): scales.Push(s); return true;
                    case "/size": scales.TryPop(out _); return true;
                    case "b": bold++; return true;
                    case "/b": bold = Math.Max(0, bold - 1); return true;
                    case "br": into.Add(new('\n', null, scale, color, false, at)); return true;
                    case "sprite" when split > 0: into.Add(new(0, value.ToString(), scale, color, false, at)); return true;
                    default: return false;
                }
            }
        }
    }

    static bool TryScale(ReadOnlySpan<char> value, float size, out float scale)
    {
        var percent = value.EndsWith("%");
        if (!float.TryParse(percent ? value[..^1] : value, NumberStyles.Float, CultureInfo.InvariantCulture, out scale) || scale <= 0) return false;
        // At size 30, "80%" gives .8 and "15" gives .5.
        scale /= percent ? 100 : size;
        return true;
    }
}

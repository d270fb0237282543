using System.Numerics;

namespace Parlour.Engine;

public sealed partial class Label
{
    /// <summary>From the middle of the capitals down to the baseline, in letter sizes.</summary>
    const float HalfCapital = .356f;

    public override void Draw(DrawContext to)
    {
        if (text.Length == 0) return;
        Set();
        Rest(to.Matrix);
        var shrunk = size / style.Size;
        var stroke = style.Outline == null ? 0 : style.OutlineWidth * shrunk;
        if (style.Shadow is { } shadow) Pass(to, stroke, OutlineColor?.WithAlpha(shadow.A) ?? shadow, -style.ShadowDrop * shrunk);
        if (style.Outline is { } outline) Pass(to, stroke, OutlineColor ?? outline, 0);
        Pass(to, 0, null, 0);
    }

    /// <summary>
    /// Text that stands still puts its feet on whole pixels and has letters drawn for its own size, which is sharper. While it moves, the
    /// one would make it tremble, and the other would draw all letters anew in each frame.
    /// </summary>
    void Rest(in Matrix3x2 matrix)
    {
        var upright = matrix is { M12: 0, M21: 0 };
        resting = (place == default || matrix == place) && upright;
        if (matrix == place && upright) restingScale = MathF.Abs(matrix.M22);
        place = matrix;
    }

    Matrix3x2 place;
    bool resting;
    float restingScale;

    /// <summary>Draws all letters once: as a silhouette in one colour, or in their own.</summary>
    void Pass(DrawContext to, float stroke, Color? solid, float down)
    {
        // Objects of the world are measured in world units.
        var unit = Object.Rect == null ? 1 / ScreenSpace.UnitsPerWorldUnit : 1;
        var (first, last) = page == 0 ? (0, layout.Lines.Count) : ((page - 1) * LinesPerPage, Math.Min(page * LinesPerPage, layout.Lines.Count));
        var height = 0f;
        for (var i = first; i < last; i++) height += layout.Lines[i].Scale;
        height *= size * style.LineSpacing;
        Vector2 min = Object.Rect?.Min ?? default, max = Object.Rect?.Max ?? default;
        var top = Vertical switch { Align.End => max.Y, Align.Start => min.Y + height, _ => (min.Y + max.Y + height) / 2 };
        for (var i = first; i < last; i++)
        {
            var line = layout.Lines[i];
            var width = line.Width * size;
            var left = Horizontal switch { Align.Start => min.X, Align.End => max.X - width, _ => (min.X + max.X - width) / 2 };
            var step = line.Scale * size * style.LineSpacing;
            var middle = top - step / 2 + down;
            var foot = middle - line.Scale * size * HalfCapital;
            if (resting)
            {
                var pixel = foot * unit * place.M22 + place.M32;
                foot += (MathF.Round(pixel) - pixel) / (unit * place.M22);
            }
            for (var k = line.First; k < line.First + line.Count && k < Shown; k++) Glyph(to, layout.Glyphs[k], new(left, foot), unit, stroke, solid);
            top -= step;
        }
    }

    void Glyph(DrawContext to, in PlacedGlyph g, Vector2 line, float unit, float stroke, Color? solid)
    {
        var pen = line + new Vector2(g.X * size, 0);
        var letter = size * g.Scale;
        if (g.Sprite != null)
        {
            if (solid != null) return;
            var half = TextLayout.SpriteHeight / 2 * letter;
            var middle = pen.Y + HalfCapital * letter;
            to.Sprite(g.Sprite, new Vector2(pen.X, middle - half) * unit, new Vector2(pen.X + g.Width * size, middle + half) * unit, Color.White.WithAlpha(Color.A));
            return;
        }
        if (g.Drawn == ' ' || App.Platform.Glyphs is not { } images) return;
        var scale = Object.Rect == null ? App.Camera.ToScreen.M11 / ScreenSpace.UnitsPerWorldUnit : restingScale > 0 ? restingScale : App.Screen.Scale;
        var pixels = Math.Clamp((int)MathF.Round(letter * scale), 6, 256);
        if (Object.Rect == null) pixels = (pixels + 3) / 4 * 4;   // a camera that zooms would ask for every size
        var perPixel = letter / pixels;
        // A system font that helps out is often thinner than the words beside it.
        if (weight > 600 && g.Face.Weight < 600) stroke += letter * .018f;
        if (images.Find(g.Face, g.Drawn, pixels, stroke / perPixel) is not { } image) return;
        var (min, max) = to.LetterBox(image, pen * unit, perPixel * unit);
        Vector2 uvMin = new(image.UvMin.X, image.UvMax.Y), uvMax = new(image.UvMax.X, image.UvMin.Y);
        var color = solid is { } s ? s with { A = s.A * Color.A } : g.Color is { } own ? own with { A = own.A * Color.A } : Color;
        if (solid != null || g.Color != null || style.Lower is not { } lower)
        {
            to.Quad(image.Page, min, max, uvMin, uvMax, color);
            return;
        }
        Color At(float y) => Color.Lerp(lower.WithAlpha(lower.A * color.A), color, Math.Clamp((y / unit - line.Y) / (.72f * letter), 0, 1));
        Color below = At(min.Y), above = At(max.Y);
        to.Quad(image.Page, [min, new(min.X, max.Y), max, new(max.X, min.Y)], [uvMin, new(uvMin.X, uvMax.Y), uvMax, new(uvMax.X, uvMin.Y)], [below, above, above, below]);
    }
}

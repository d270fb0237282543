/*
 * Works out, from the XML alone, the box that a filter region is built on. Bounds and Placed call
 * each other down the tree: Bounds measures an element in its own space, and Placed maps that box
 * through the element's transform into its parent's. The ids must hold the elements that a use can
 * point to. Unknown references and transforms throw InvalidDataException, which FilterLibrary
 * turns into a fault with file and line.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Parlour.Bake;

/// <summary>Sizes of SVG elements, as far as sprites use them.</summary>
static partial class Shapes
{
    /// <summary>The box around an element in its own space, before its transform.</summary>
    public static SKRect Bounds(XElement e, ILookup<string, XElement> ids)
    {
        float F(string name) => (float?)e.Attribute(name) ?? 0;
        switch (e.Name.LocalName)
        {
            case "path":
                // TightBounds follows the curve itself, not its control points, which may lie far
                // outside.
                using (var path = SKPath.ParseSvgPathData(e.Attribute("d")!.Value)) return path.TightBounds;
            case "rect": return SKRect.Create(F("x"), F("y"), F("width"), F("height"));
            case "circle": return Around(F("cx"), F("cy"), F("r"), F("r"));
            case "ellipse": return Around(F("cx"), F("cy"), F("rx"), F("ry"));
            // A line may run leftwards or upwards; Standardized swaps the sides so that left is
            // not beyond right.
            case "line": return new SKRect(F("x1"), F("y1"), F("x2"), F("y2")).Standardized;
            case "polygon" or "polyline":
                var p = Numbers(e.Attribute("points")!.Value).Chunk(2).ToList();
                return new(p.Min(q => q[0]), p.Min(q => q[1]), p.Max(q => q[0]), p.Max(q => q[1]));
            case "use":
                var target = e.Attributes().First(a => a.Name.LocalName == "href").Value[1..];
                var box = Placed(ids[target].FirstOrDefault() ?? throw new InvalidDataException($"nothing has the id '{target}'"), ids);
                box.Offset(F("x"), F("y"));
                return box;
            case "g" or "svg" when e.HasElements:
                // a part without any extent, such as a comment or a clip, must not pull the box to 0, 0
                return e.Elements().Where(c => c.Name.LocalName is not "clipPath" and not "defs").Select(c => Placed(c, ids)).Aggregate(SKRect.Union);
            default: return SKRect.Empty;
        }
    }

    /// <summary>
    /// A turned box gets an upright box around it, so the result can be larger than the shape
    /// needs.
    /// </summary>
    static SKRect Placed(XElement e, ILookup<string, XElement> ids) => Matrix(e.Attribute("transform")?.Value ?? "").MapRect(Bounds(e, ids));
    static SKRect Around(float x, float y, float rx, float ry) => new(x - rx, y - ry, x + rx, y + ry);

    /// <summary>The widest stroke on an element, inside it or handed down to it.</summary>
    public static float Stroke(XElement e) => e.DescendantsAndSelf().Concat(e.Ancestors()).Select(d => (float?)d.Attribute("stroke-width") ?? 0).Max();

    static SKMatrix Matrix(string transform)
    {
        var all = SKMatrix.Identity;
        foreach (Match m in Step().Matches(transform))
        {
            var v = Numbers(m.Groups[2].Value);
            // One number for scale serves both axes. SVG lists a matrix column by column and
            // SKMatrix takes rows, hence the order 0, 2, 4, 1, 3, 5.
            var step = m.Groups[1].Value switch
            {
                "translate" => SKMatrix.CreateTranslation(v[0], v.Length > 1 ? v[1] : 0),
                "scale" => SKMatrix.CreateScale(v[0], v[^1]),
                "rotate" => v.Length > 1 ? SKMatrix.CreateRotationDegrees(v[0], v[1], v[2]) : SKMatrix.CreateRotationDegrees(v[0]),
                "skewX" => SKMatrix.CreateSkew(MathF.Tan(v[0] * MathF.PI / 180), 0),
                "skewY" => SKMatrix.CreateSkew(0, MathF.Tan(v[0] * MathF.PI / 180)),
                "matrix" => new SKMatrix(v[0], v[2], v[4], v[1], v[3], v[5], 0, 0, 1),
                var other => throw new InvalidDataException($"transform '{other}'"),
            };
            // The step written last acts first: translate(10) scale(2) takes x = 3 to 16.
            all = SKMatrix.Concat(all, step);
        }
        return all;
    }

    /// <summary>
    /// Needs no separators: 10-5 gives 10 and -5, and 1.5.5 gives 1.5 and .5.
    /// </summary>
    static float[] Numbers(string text) => Number().Matches(text).Select(m => float.Parse(m.Value, CultureInfo.InvariantCulture)).ToArray();

    [GeneratedRegex(@"(\w+)\s*\(([^)]*)\)")] private static partial Regex Step();
    [GeneratedRegex(@"[-+]?(?:\d+\.?\d*|\.\d+)(?:[eE][-+]?\d+)?")] private static partial Regex Number();
}

using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Parlour.Bake;

/// <summary>Pastes the shared filters into a sprite: each use gets a filter of its own, with a region close around its shape.</summary>
sealed partial class FilterLibrary
{
    static readonly XNamespace Svg = "http://www.w3.org/2000/svg";
    readonly Dictionary<string, (string Xml, float Reach, bool Shadow)> filters = [];

    public FilterLibrary(string file)
    {
        foreach (var f in XDocument.Load(file).Descendants(Svg + "filter"))
        {
            var name = f.Attribute("id")!.Value;
            f.SetAttributeValue("id", "lib-" + name);
            var xml = f.ToString(SaveOptions.DisableFormatting);
            filters[name] = (xml, Reach(f), xml.Contains("SourceAlpha") && !xml.Contains("SourceGraphic"));
        }
    }

    /// <summary>How far around its shape a filter works. Shading stays inside the shape and needs only its longest shift; shadows and blurs reach out.</summary>
    static float Reach(XElement filter)
    {
        float Most(params string[] names) => filter.Descendants().SelectMany(e => names.Select(n => Math.Abs((float?)e.Attribute(n) ?? 0))).DefaultIfEmpty().Max();
        var shadesOnly = filter.Element(Svg + "feMerge") != null && filter.Element(Svg + "feFlood") == null;
        return (shadesOnly ? 0 : 3 * Most("stdDeviation")) + Most("dx", "dy", "scale") + 2;
    }

    /// <summary>The text of each filter that a sprite names.</summary>
    public IEnumerable<string> UsedBy(string sprite) => Use().Matches(sprite).Select(m => m.Groups[1].Value).Distinct().Select(n => filters.TryGetValue(n, out var f) ? f.Xml : n);

    public string Paste(string sprite)
    {
        var svg = XElement.Parse(sprite);
        var defs = svg.Element(Svg + "defs");
        if (defs == null) svg.AddFirst(defs = new XElement(Svg + "defs"));
        var ids = svg.Descendants().Where(e => e.Attribute("id") != null).ToDictionary(e => e.Attribute("id")!.Value);
        var n = 0;
        var bases = new HashSet<string>();
        foreach (var shape in svg.Descendants().Where(e => e.Attribute("filter") != null).ToList())
        {
            var name = shape.Attribute("filter")!.Value[5..^1];
            if (!filters.TryGetValue(name, out var filter)) throw new InvalidDataException($"unknown filter '{name}'");
            if (!filter.Shadow && shape.Descendants().Any(d => d.Attribute("filter") != null || d.Attribute("clip-path") != null || d.Attribute("opacity") != null))
                throw new InvalidDataException($"opacity, clip or filter inside a group with filter '{name}': the renderer ignores it. Use fill-opacity, and put clips and filters outside");
            var box = Shapes.Bounds(shape, ids);
            var margin = filter.Reach + Shapes.Stroke(shape) / 2;
            box = new SKRect(MathF.Floor(box.Left - margin), MathF.Floor(box.Top - margin), MathF.Ceiling(box.Right + margin), MathF.Ceiling(box.Bottom + margin));
            var id = $"use-{n++}";
            shape.SetAttributeValue("filter", $"url(#{id})");
            if (bases.Add(name)) defs.Add(XElement.Parse(filter.Xml));
            defs.Add(new XElement(Svg + "filter", new XAttribute("id", id), new XAttribute("href", "#lib-" + name), new XAttribute("filterUnits", "userSpaceOnUse"),
                new XAttribute("x", box.Left), new XAttribute("y", box.Top), new XAttribute("width", box.Width), new XAttribute("height", box.Height)));
        }
        return svg.ToString(SaveOptions.DisableFormatting);
    }

    [GeneratedRegex("filter=\"url\\(#([^)]+)")] private static partial Regex Use();
}

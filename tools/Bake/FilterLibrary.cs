/*
 * Loads the shared filters once, then rewrites a sprite's SVG text so that it carries the filters
 * it names. The constructor stores each filter's text and reach under its plain name, while the
 * text itself gets a lib- prefix. Paste walks the shapes that have a filter, asks Region for the
 * area, copies the library filter in at its first use, and adds a small use-N filter that inherits
 * it by href. UsedBy puts the same stored texts into Drawer's cache key, so an edited filter makes
 * its sprites be drawn again.
 */
using System.Text.RegularExpressions;
using System.Xml;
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
            // The id must change before the text is taken, since Paste refers to the pasted copy
            // as #lib-name.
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
        // A filter with stdDeviation 4 and dy 3 reaches 3 * 4 + 3 + 2 = 17; one that only shades
        // reaches 3 + 2 = 5.
        return (shadesOnly ? 0 : 3 * Most("stdDeviation")) + Most("dx", "dy", "scale") + 2;
    }

    /// <summary>The text of each filter that a sprite names.</summary>
    public IEnumerable<string> UsedBy(string sprite) => Use().Matches(sprite).Select(m => m.Groups[1].Value).Distinct().Select(n => filters.TryGetValue(n, out var f) ? f.Xml : n);

    public string Paste(Sprite sprite)
    {
        XElement svg;
        try { svg = XElement.Parse(sprite.Svg, LoadOptions.SetLineInfo); }
        catch (XmlException e) { throw new Fault(sprite.File, e.LineNumber, e.Message); }
        var defs = svg.Element(Svg + "defs");
        if (defs == null) svg.AddFirst(defs = new XElement(Svg + "defs"));
        var ids = svg.Descendants().Where(e => e.Attribute("id") != null).ToLookup(e => e.Attribute("id")!.Value);
        var pasted = new HashSet<string>();
        var uses = 0;
        // The list is fixed first, because the loop adds filters to the tree it would otherwise
        // still be walking.
        foreach (var shape in svg.Descendants().Where(e => e.Attribute("filter") != null).ToList())
        {
            var name = Use().Match(shape.Attribute("filter")!.Value).Groups[1].Value;
            try
            {
                // Region comes first because it rejects an unknown name, which the lookup below
                // relies on.
                var region = Region(shape, name, ids);
                if (pasted.Add(name)) defs.Add(XElement.Parse(filters[name].Xml));
                defs.Add(new XElement(Svg + "filter", new XAttribute("id", $"use-{uses}"), new XAttribute("href", "#lib-" + name), new XAttribute("filterUnits", "userSpaceOnUse"),
                    new XAttribute("x", region.Left), new XAttribute("y", region.Top), new XAttribute("width", region.Width), new XAttribute("height", region.Height)));
                shape.SetAttributeValue("filter", $"url(#use-{uses++})");
            }
            catch (InvalidDataException e) { throw new Fault(sprite.File, ((IXmlLineInfo)shape).LineNumber, e.Message); }
        }
        return svg.ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>The part of the drawing that a filter must work on.</summary>
    SKRect Region(XElement shape, string name, ILookup<string, XElement> ids)
    {
        if (!filters.TryGetValue(name, out var filter)) throw new InvalidDataException($"unknown filter '{name}'");
        if (!filter.Shadow && shape.Descendants().Any(d => d.Attribute("filter") != null || d.Attribute("clip-path") != null || d.Attribute("opacity") != null))
            throw new InvalidDataException($"opacity, clip or filter inside a group with filter '{name}': the renderer ignores it. Use fill-opacity, and put clips and filters outside");
        // userSpaceOnUse counts in the shape's own space, with its transform already in force, so
        // the box is taken before that transform.
        var box = Shapes.Bounds(shape, ids);
        // Half of a stroke lies outside the outline: reach 17 and stroke 2 give a margin of 18,
        // and a left edge at 10.5 becomes -8.
        var margin = filter.Reach + Shapes.Stroke(shape) / 2;
        return new(MathF.Floor(box.Left - margin), MathF.Floor(box.Top - margin), MathF.Ceiling(box.Right + margin), MathF.Ceiling(box.Bottom + margin));
    }

    [GeneratedRegex("url\\(#([^)]+)\\)")] private static partial Regex Use();
}

using System.Text;
using System.Xml.Linq;
using Parlour.Game.Board;

namespace Parlour.Levels;

/// <summary>
/// The file of a level. People write the comment at its top, with the board in characters; everything below follows from that.
/// </summary>
public sealed class LevelFile
{
    /// <param name="name">Its number is the level's, as in "levels/7.xml" and "levels/weekend/2/7.xml".</param>
    public LevelFile(string name, string text)
    {
        (Name, Text) = (name, text);
        Number = int.TryParse(Path.GetFileNameWithoutExtension(name), out var number) ? number : throw new DesignFault(name, 1, "the file's name is no number");
        var (start, end) = (Text.IndexOf("<!--", StringComparison.Ordinal), Text.IndexOf("-->", StringComparison.Ordinal));
        if (start < 0 || end < start) throw new DesignFault(Name, 1, "the comment with the board in characters is missing");
        Drawing = Text[(start + 4)..end].Trim('\n');
    }

    public string Name { get; }
    public int Number { get; }

    /// <summary>What people call it: "7", or "weekend/2/7".</summary>
    public string Id => Name["levels/".Length..^".xml".Length];
    public bool IsInFolder => Id.Contains('/');
    public string Text { get; }

    /// <summary>What people have written.</summary>
    public string Drawing { get; }
    public string Title => Drawing.Split('\n')[0].Trim();

    /// <summary>All levels of the checkout: those of the way through the house in their order, then those in folders.</summary>
    public static List<LevelFile> All(string assets)
        => [.. Directory.GetFiles(Path.Combine(assets, "levels"), "*.xml", SearchOption.AllDirectories)
            .Select(f => new LevelFile(Path.GetRelativePath(assets, f).Replace('\\', '/'), File.ReadAllText(f)))
            .OrderBy(f => Path.GetDirectoryName(f.Name), StringComparer.Ordinal).ThenBy(f => f.Number)];

    public LevelDesign Read(Content content) => DesignReader.Read(content, Name, Text);

    /// <summary>The file as the drawing wants it.</summary>
    public string Redraw(Content content)
    {
        var text = new StringBuilder($"<!--\n{Drawing}\n-->\n");
        var session = DesignWriter.Write(new LevelText(content, Name, Drawing).Read(Number));
        text.Append(new XElement(session.Name, session.Attributes()).ToString()[..^3]).Append(">\n");
        foreach (var part in session.Elements())
        {
            text.Append("  ").Append(part.HasElements ? $"<{part.Name}>" : part.ToString()).Append('\n');
            if (!part.HasElements) continue;
            foreach (var one in part.Elements()) text.Append("    ").Append(one.ToString(SaveOptions.DisableFormatting)).Append('\n');
            text.Append($"  </{part.Name}>\n");
        }
        return text.Append("</session>\n").ToString();
    }

    /// <summary>Writes the file anew if its drawing has changed.</summary>
    public bool Write(Content content, string assets)
    {
        if (Redraw(content) is var text && text == Text) return false;
        File.WriteAllText(Path.Combine(assets, Name), text);
        return true;
    }
}

using System.Globalization;

namespace Parlour.Game.Board;

/// <summary>
/// A board in characters, rows from above. Small letters are chips by colour (r g b y p c), a point is a cell that doesn't exist, an underscore
/// an empty one, a question mark a chip of any colour. Further characters come from a legend, with the names and parameters of one piece or
/// several: "Bubble + SimpleChip color=Red". Colours are those of a design; a level chooses which ones stand for them.
/// </summary>
public sealed class BoardDrawing(Content content, IReadOnlyDictionary<char, string> legend)
{
    public const string Colors = "rgbypc";

    /// <summary>Gives a design its size and slots.</summary>
    public void Draw(LevelDesign into, IEnumerable<string> rows)
    {
        var cells = rows.Select(r => r.Replace(" ", "")).Reverse().ToArray();
        into.fieldSize = new(cells.Max(r => r.Length), cells.Length);
        for (var y = 0; y < cells.Length; y++)
            for (var x = 0; x < cells[y].Length; x++)
                if (cells[y][x] != '.') into.slots.Add(new(x, y) { content = Cell(cells[y][x]) });
    }

    /// <summary>Adds pieces to the highest slot of each column, such as what lets new chips in.</summary>
    public void DrawTop(LevelDesign into, string pieces) => Add(into.slots.GroupBy(s => s.position.x).Select(column => column.MaxBy(s => s.position.y)!), pieces);

    /// <summary>Adds pieces to some slots.</summary>
    public void Add(IEnumerable<SlotSettings> slots, string pieces)
    {
        foreach (var slot in slots) slot.content.AddRange(Pieces(pieces));
    }

    List<SlotContent> Cell(char sign)
    {
        if (legend.TryGetValue(sign, out var pieces)) return Pieces(pieces);
        if (sign == '_') return [];
        if (sign == '?') return Pieces("SimpleChip");
        return Colors.IndexOf(sign) is >= 0 and var color ? Pieces($"SimpleChip color={(ItemColor)color}") : throw new FormatException($"what is '{sign}'? Say it in the legend");
    }

    List<SlotContent> Pieces(string text) => [.. text.Split('+', StringSplitOptions.TrimEntries).Select(piece =>
    {
        var words = piece.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var template = content.GetTemplate<ISlotContent>(words[0]) ?? throw new FormatException($"unknown piece '{words[0]}'");
        return new SlotContent(template.Name, SlotContent.GetContentType(template)) { parameters = Parameters(words[1..]) };
    })];

    /// <summary>Reads words such as "layer=2", "color=Red", "booster=Bomb", "direction=Left" and "target=(3,4)".</summary>
    public static List<LevelParameter> Parameters(IEnumerable<string> words) => [.. words.Select(word =>
    {
        if (word.Split('=') is not [var name, { Length: > 0 } value]) throw new FormatException($"'{word}' is no 'name=value'");
        var parameter = new LevelParameter(name);
        if (float.TryParse(value, CultureInfo.InvariantCulture, out var number)) parameter.Float = number;
        else if (Enum.TryParse<ItemColor>(value, out var color)) parameter.ItemColor = color;
        else if (Enum.TryParse<Booster>(value, out var booster)) parameter.Booster = booster;
        else if (Enum.TryParse<Direction>(value, out var direction)) parameter.Direction = direction;
        else parameter.Coordinate = int2.Parse(value);
        return parameter;
    })];
}

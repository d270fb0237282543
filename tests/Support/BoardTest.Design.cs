using System.Globalization;
using Parlour.Game.Board;

namespace Parlour.Tests.Support;

// From characters to a design.
public sealed partial class BoardTest
{
    LevelDesign Draw()
    {
        var drawn = new LevelDesign { number = 1, colorCount = 6, movesCount = 30, type = Content.Need("MatchClickRule") };
        var lines = rows.Split(['\n', '/'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Reverse().Select(l => l.Replace(" ", "")).ToArray();
        drawn.fieldSize = new(lines.Max(l => l.Length), lines.Length);
        for (var y = 0; y < lines.Length; y++)
            for (var x = 0; x < lines[y].Length; x++)
            {
                if (lines[y][x] == '.') continue;
                var slot = new SlotSettings(x, y);
                if (lines[y][x] != '_') slot.content.AddRange(Contents(lines[y][x]));
                drawn.slots.Add(slot);
            }
        return drawn;
    }

    // A legend's text names one content or several: "Sand + SimpleChip color=Red".
    IEnumerable<SlotContent> Contents(char sign)
    {
        var color = Colors.IndexOf(sign);
        if (legend.TryGetValue(sign, out var pieces))
            foreach (var piece in pieces.Split('+', StringSplitOptions.TrimEntries))
            {
                var words = piece.Split(' ');
                var content = new SlotContent(words[0], SlotContent.GetContentType(Content.Need(words[0])));
                Read(words[1..], content.parameters);
                yield return content;
            }
        else if (color < 0 && sign != '?') throw new ArgumentException($"What is '{sign}'? Say it in the legend.");
        else
        {
            var chip = new SlotContent("SimpleChip", SlotContent.Type.Chip);
            chip["color"].ItemColor = color < 0 ? ItemColor.Unknown : (ItemColor)color;
            yield return chip;
        }
    }

    static void Read(IEnumerable<string> words, List<LevelParameter> into)
    {
        foreach (var word in words)
        {
            var (name, value) = (word.Split('=')[0], word.Split('=')[1]);
            var parameter = new LevelParameter(name);
            if (Enum.TryParse<ItemColor>(value, out var color) && !char.IsDigit(value[0])) parameter.ItemColor = color;
            else if (Enum.TryParse<Booster>(value, out var booster) && !char.IsDigit(value[0])) parameter.Booster = booster;
            else parameter.Float = float.Parse(value, CultureInfo.InvariantCulture);
            into.Add(parameter);
        }
    }
}

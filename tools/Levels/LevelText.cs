using System.Globalization;
using Parlour.Game.Board;

namespace Parlour.Levels;

/// <summary>
/// A level as people write it: a title, lines "name = value", and the board in characters as <see cref="BoardDrawing"/> reads it.
/// A name of one character belongs to the board's legend; "top" stands where new chips come in, which is the highest cell of each column.
/// Levels are tapped, unless a line "rule" names another one. Where chips don't simply fall down, a <see cref="FallDrawing"/> follows after the word "falls".
/// </summary>
public sealed class LevelText(Content content, string file, string text)
{
    readonly Dictionary<char, string> legend = [];
    readonly List<string> rows = [], falls = [];
    readonly LevelDesign design = new();
    string top = "Generator";
    int line, board, ways, shown;

    public LevelDesign Read(int number)
    {
        design.number = number;
        design.type = content.Need("MatchClickRule");
        try
        {
            // The drawing begins in the second line of its file, with the title.
            line = 2;
            foreach (var written in text.Split('\n').Skip(1))
            {
                line++;
                if (written.Split('=', 2, StringSplitOptions.TrimEntries) is [var name, var value]) Set(name, value);
                else if (written.Trim() == "falls") ways = line;
                else if (written.Trim().Length > 0 && ways > 0) falls.Add(written);
                else if (written.Trim().Length > 0)
                {
                    if (rows.Count == 0) board = line;
                    rows.Add(written);
                }
            }
            if (rows.Count == 0) throw new FormatException("the board is missing");
            line = board;
            var drawing = new BoardDrawing(content, legend);
            drawing.Draw(design, rows);
            if (shown > 0) (design.deep, design.deepHeight, design.height) = (true, design.height, shown);
            if (ways == 0) drawing.DrawTop(design, top);
            else
            {
                line = ways;
                drawing.Add(FallDrawing.Draw(design, content, falls), top);
            }
            return design;
        }
        catch (FormatException e) { throw new DesignFault(file, line, e.Message); }
    }

    void Set(string name, string value)
    {
        var words = value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        switch (name)
        {
            case { Length: 1 }: legend[name[0]] = value; break;
            case "top": top = value; break;
            case "rule": design.type = content.GetTemplate<LevelRule>(value) ?? throw new FormatException($"unknown rule '{value}'"); break;
            // What becomes of the moves left, if not bombs.
            case "bonus": design.bonus = content.GetTemplate<CompleteBonus>(value) ?? throw new FormatException($"unknown bonus '{value}'"); break;
            case "moves": design.movesCount = Number(value); break;
            // How many show at once, if not all.
            case "rows": shown = Number(value); break;
            case "colors": design.colorCount = Number(value); break;
            case "stars" when words.Length == 3: (design.firstStarScore, design.secondStarScore, design.thirdStarScore) = (Number(words[0]), Number(words[1]), Number(words[2])); break;
            case "goal": design.goals.Add(new(content.GetTemplate<ILevelGoal>(words[0]) ?? throw new FormatException($"unknown goal '{words[0]}'")) { parameters = BoardDrawing.Parameters(words[1..]) }); break;
            default: throw new FormatException($"'{name} = {value}' is none of rule, bonus, moves, rows, colors, three stars, goal, top, or a sign of the board");
        }
    }

    static int Number(string text) => int.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture);
}

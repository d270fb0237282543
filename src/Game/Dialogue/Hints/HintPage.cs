using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Boosters;
using Parlour.Game.Foundation;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>The page of a level that explains its pieces, and the button beside the pause that opens it. A level of plain chips has neither.</summary>
static class HintPage
{
    public const string Name = "HelperPanel";

    const float RowHeight = 150, Gap = 12;
    const int MostRows = 4;

    public static void Add(Level level)
    {
        var pieces = PieceHints.In(level.Design);
        if (pieces.Count == 0 || level.App.SingleOrNone<LevelScreen>() is not { } screen) return;
        screen.corner.PictureButton("help", "btn_help", 1552, 122, 84);
        screen.AddWindow(Name, ui => Build(ui, pieces), timeScale: 0);
    }

    static void Build(Ui ui, List<string> pieces)
    {
        var room = Math.Min(pieces.Count, MostRows) * (RowHeight + Gap) - Gap;
        var top = 500 - room / 2;
        var panel = ui.Panel("Panel", 560, top - 110, 800, room + 280);
        panel.Ribbon(Phrases.Of("ui_hints_title", "What’s in this level?"), width: 620);
        var list = panel.List("Hints", 610, top, 690, room, bar: pieces.Count > MostRows);
        (list.RowLength, list.Spacing) = (RowHeight, Gap);
        list.Make = _ => Row();
        list.Fill = (row, index) => Fill(row, pieces[index]);
        list.Refill(pieces.Count);
        panel.Button("resume", Phrases.Of("ok", "OK"), 960, top + room + 84, 260);
    }

    static SceneObject Row()
    {
        var holder = new SceneObject("Hint") { Rect = new UiRect(690, RowHeight) };
        var row = new Ui(holder, default, new(690, RowHeight)).ListRow("Row", 0, 0, 690, RowHeight);
        row.Picture("placeholder", 84, 71, 112, 112).KeepAspect = true;
        row.TextBox("", 160, 16, 500, 110, Theme.Body, Align.Start);
        return holder;
    }

    static void Fill(SceneObject row, string piece)
    {
        row.Children[0].Children[0].Get<Image>()!.SpriteName = PieceHints.PictureOf(piece);
        row.GetBelow<Label>()!.Text = PieceHints.Of(piece);
    }
}

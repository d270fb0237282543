using Parlour.Game.Board;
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
        screen.AddWindow(Name, ui => Build(ui, pieces), timeScale: 0, closesBeside: true);
    }

    static void Build(Ui ui, List<string> pieces)
    {
        var room = Math.Min(pieces.Count, MostRows) * (RowHeight + Gap) - Gap;
        var top = 500 - room / 2;
        var panel = ui.Panel("Panel", 560, top - 110, 800, room + 280);
        panel.Ribbon(Phrases.Of("ui_hints_title", "What’s in this level?"), width: 620);
        var list = panel.Cells<HintRow, string>("Hints", 610, top, 690, room, RowHeight, bar: pieces.Count > MostRows);
        list.List.Spacing = Gap;
        list.Show(pieces);
        panel.Button("resume", Phrases.Of("ok", "OK"), 960, top + room + 84, 260);
    }

    /// <summary>A piece, by its template's name, and what to do with it.</summary>
    sealed class HintRow : Cell<string>
    {
        Image picture = null!;
        Label text = null!;

        protected override void Build(Ui ui)
        {
            var row = ui.ListRow("Row", 0, 0, ui.Size.X, ui.Size.Y);
            picture = row.Picture("placeholder", 84, 71, 112, 112);
            picture.KeepAspect = true;
            text = row.TextBox("", 160, 16, 500, 110, Theme.Body, Align.Start);
        }

        protected override void Show(string piece) => (picture.SpriteName, text.Text) = (PieceHints.PictureOf(piece), PieceHints.Of(piece));
    }
}

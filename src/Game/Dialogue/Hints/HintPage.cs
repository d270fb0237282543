using System.Numerics;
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
        Image picture = null!, second = null!;
        Label text = null!;
        Vector2 place;

        protected override void Build(Ui ui)
        {
            var row = ui.ListRow("Row", 0, 0, ui.Size.X, ui.Size.Y);
            picture = row.Picture("placeholder", 84, 71, 112, 112);
            second = row.Picture("placeholder", 108, 88, 78, 78);
            picture.KeepAspect = second.KeepAspect = true;
            place = picture.Object.Rect!.AnchoredPosition;
            text = row.TextBox("", 160, 16, 500, 110, Theme.Body, Align.Start);
        }

        protected override void Show(string piece)
        {
            text.Text = PieceHints.Of(piece);
            Paint();
        }

        // The page is built before the board, which decides the colours.
        protected override void Enabled() => Paint();

        void Paint()
        {
            if (Item == null) return;
            var colors = Level.Current?.Session.goals.SelectMany(g => g.GetItems()).Where(i => i.Piece == Item).Select(i => i.Color).ToList() ?? [];
            picture.SpriteName = PieceHints.PictureOf(Item, colors.FirstOrDefault(ItemColor.Unknown));
            second.Object.Active = colors.Count > 1;
            if (colors.Count > 1) second.SpriteName = PieceHints.PictureOf(Item, colors[1]);
            // Of several colours, two stand one before the other.
            picture.Object.LocalScale = new(colors.Count > 1 ? .7f : 1);
            picture.Object.Rect!.AnchoredPosition = place - (colors.Count > 1 ? new Vector2(24, -17) : default);
        }
    }
}

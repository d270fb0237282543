/*
 * Shows loading screens, a scene change, and the shared message, question and waiting windows.
 * Message and Question wrap the common case: a window with looked-up phrases and a plate, opened
 * over a room and given time to settle. Where the movement itself is the subject, the script ends
 * at once and Times takes a series from there.
 */
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Gallery.Shell;

/// <summary>The ways between the scenes, and the windows that everybody uses.</summary>
static class ShellExhibits
{
    public static readonly IReadOnlyList<Exhibit> All =
    [
        Exhibit.OfUi("start", ui =>
        {
            var picture = LoadingPicture.Create(ui.Object);
            (picture.Progress, picture.Text.Text) = (.74f, "LOADING SAVE DATA...");
        }),
        new("scene change", _ => Core.LoadScene(SceneID.DecorScene, withLoadingScreen: true)) { Times = Exhibit.Every(6, 6) },
        Message("message", "save_damaged", "save_restored", Plate.Save),
        Message("message-long", "save_refused", "save_refused_info", Plate.Save),
        Question("question", "exit_game", "confirm_exit", Plate.Quit),
        Question("question-untitled", "", "cancel_freedecor_confirmation", Plate.Leave),
        new("waiting", game =>
        {
            Core.windowManager.ShowLoading("Retrieving your data");
            game.Seconds(.5);
        }),
        Exhibit.OfUi("loading rows", ui =>
        {
            // Four rows, 110 apart: their tops are at 300, 410, 520 and 630.
            var rows = Enumerable.Range(0, 4).Select(i => ui.ListRow("Row", 660, 300 + i * 110, 600)).ToList();
            foreach (var row in rows) row.Text("Ada", 960, row.Corner.Y + 46, Theme.Strong);
            // The first row is skipped and keeps its text, so a loaded row can be compared with
            // three that are loading.
            LoadingPlaceholderManager.Instance.SetLoading(rows.Skip(1).Select(row => row.Object));
        }, 700, 500) with { Times = Exhibit.Every(8, 6) },
        Message("message-opens", "save_damaged", "save_restored", Plate.Save, seconds: 0) with { View = new(800, 620), Times = Exhibit.Every(3, 12) },
    ];

    /// <summary>
    /// The default second lets the window finish opening; message-opens passes 0 so that its
    /// pictures begin with the opening.
    /// </summary>
    static Exhibit Message(string name, string title, string words, Plate plate, double seconds = 1)
        => Exhibit.OverRoom(name, game =>
        {
            Core.windowManager.ShowInfo(new(Phrases.Of(title, ""), Phrases.Of(words, ""), plate));
            game.Seconds(seconds);
        });

    static Exhibit Question(string name, string title, string words, Plate plate)
        => Exhibit.OverRoom(name, game =>
        {
            // An empty title is passed on as it is and not looked up as a phrase key, which is how
            // question-untitled gets no heading.
            Core.windowManager.ShowWindow("AllScene/WConfirmation", new WConfirmationData(title.Length > 0 ? Phrases.Of(title, "") : "", Phrases.Of(words, ""), plate: plate));
            game.Seconds(1);
        });
}

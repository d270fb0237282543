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
        new("message", game =>
        {
            Core.windowManager.ShowInfo(new("Saved game damaged", "We went back to the moment just before. Only your last steps may be missing."));
            game.Seconds(.5);
        }),
        new("question", game =>
        {
            Core.windowManager.ShowWindow("AllScene/WConfirmation", new WConfirmationData("Leave this level?", "You will lose one life.", confirmText: "Play on", declineText: "Give up"));
            game.Seconds(.5);
        }),
        new("waiting", game =>
        {
            Core.windowManager.ShowLoading("Retrieving your data");
            game.Seconds(.5);
        }),
        Exhibit.OfUi("loading rows", ui =>
        {
            var rows = Enumerable.Range(0, 4).Select(i => ui.ListRow("Row", 660, 300 + i * 110, 600)).ToList();
            foreach (var row in rows) row.Text("Ada", 960, row.Corner.Y + 46, Theme.Strong);
            LoadingPlaceholderManager.Instance.SetLoading(rows.Skip(1).Select(row => row.Object));
        }, 700, 500) with { Times = Exhibit.Every(8, 6) },
    ];
}

/*
 * Scripts the game's small dialogs as exhibits. Most go through Window, which opens one by its
 * path over a background picture instead of a real scene. The two level exhibits start in level 3
 * and get to theirs by pausing, and terms just waits after a first start.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Shell;

/// <summary>Small questions to the player, the update and the terms.</summary>
static class PromptExhibits
{
    /// <summary>
    /// Shared by Window and the terms exhibit, so both start with the same addresses.
    /// </summary>
    static readonly Addresses Pages = new() { Store = "https://example.org/store", Terms = "https://example.org/terms", Privacy = "https://example.org/privacy" };

    public static readonly IReadOnlyList<Exhibit> All =
    [
        Window("update", "AllScene/WUpdateApp"),
        Window("review", "AllScene/WReviewApp", game => game.Click("star_3")),
        Window("survey", "AllScene/WSurvey"),
        Window("survey-question", "AllScene/WSurvey", game => game.Click("thumbs_down"), Exhibit.Every(10, 6)),
        Window("reminder-request", "AllScene/WNotificationRequest"),
        Window("max-level", "Decor/WMaxLevelNotif", game => game.Click("check")),
        Window("survey-offer", "Decor/WSurveyOffer"),
        new("level-feedback", game => { game.Seconds(6); game.Click("pause"); game.Click("feedback"); game.Seconds(2); }) { Start = new() { Level = 3 } },
        new("level-pause", game => { game.Seconds(6); game.Click("pause"); game.Seconds(1); }) { Start = new() { Level = 3 } },
        new("terms", game => game.Seconds(2.5)) { Start = new() { FirstStart = true, Addresses = Pages } },
    ];

    /// <summary>
    /// Without times there is one picture, 1.2 seconds after the window opens when nothing in
    /// between takes time. With times the second wait is dropped, so the series starts right after
    /// the click in then and shows what the click sets going.
    /// </summary>
    static Exhibit Window(string name, string path, Action<TestGame>? then = null, IReadOnlyList<double>? times = null) => new(name, game =>
    {
        using (game.App.Enter()) Core.windowManager.ShowWindow(path);
        game.Seconds(.6);
        then?.Invoke(game);
        if (times == null) game.Seconds(.6);
    })
    {
        Times = times ?? [0],
        Start = new()
        {
            Addresses = Pages,
            Scene = scene =>
            {
                // The background and cover stand in for a scene, so the window has something
                // behind it.
                var canvas = scene.AddChild("Canvas");
                canvas.Add<Canvas>(c => c.SortingLayer = "UI Canvas");
                new Ui(canvas).Stretched("client_bg_0", 0, 0, 1920, 1080).Object.Add<CoverScreen>();
            },
        },
    };
}

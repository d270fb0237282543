/*
 * Shows the loading picture and the title. The loading picture is built by hand in an otherwise
 * empty scene; the title exhibits run the game itself. Times count from the end of the script, so
 * the empty script of title-appears catches the title from the start.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Gallery.Shell;

/// <summary>The scenes, as the player gets to them.</summary>
static class SceneExhibits
{
    public static readonly IReadOnlyList<Exhibit> All =
    [
        Exhibit.Of("loading", scene =>
        {
            var canvas = scene.AddChild("Canvas");
            canvas.Add<Canvas>();
            var picture = LoadingPicture.Create(canvas);
            (picture.Progress, picture.Text.Text) = (.6f, Phrases.Of("loading_txt", "LOADING..."));
            // The tip comes last, once progress and text are set.
            picture.GiveTip();
        }),
        new("title", game => game.Seconds(5)),
        new("title-appears", _ => { }) { Times = Exhibit.Every(6, 12) },
        new("title-leaves", game => { game.Seconds(2); game.Click("play"); }) { Times = Exhibit.Every(6, 12) },
    ];
}

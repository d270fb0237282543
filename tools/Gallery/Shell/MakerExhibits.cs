/*
 * Scripts exhibits of the debug panel and of level testing. Each one pairs a name with clicks and
 * waits on a running game and the options it starts with. Four start as a debug build;
 * level-testing relies on a saved player name and a cheat flag instead.
 */
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Shell;

/// <summary>What only makers see.</summary>
static class MakerExhibits
{
    public static readonly IReadOnlyList<Exhibit> All =
    [
        new("debug-panel", game => { game.Click("toggle"); game.Seconds(1); }) { Start = new() { IsDebugBuild = true } },
        new("debug-readings", game =>
        {
            // The order counts: toggle is pressed again before debug_text, and each click gets 1.5
            // seconds before the next, 7.5 in all.
            foreach (var button in new[] { "toggle", "cheat_date", "fps", "toggle", "debug_text" })
            {
                game.Click(button);
                game.Seconds(1.5);
            }
        }) { Start = new() { IsDebugBuild = true } },
        new("debug-console", game =>
        {
            game.Click("unlock");
            game.Click("show_all");
            game.Seconds(1);
        }) { Start = new() { IsDebugBuild = true, Level = 3 } },
        new("level-testing", game =>
        {
            // The scope ends with this statement, so the flag is already on when play is clicked.
            using (game.App.Enter()) Settings.cheatActivate = true;
            game.Click("play");
            game.Seconds(1);
        }) { Start = new() { Save = Players.Ada(a => a.publicData.playerName = "VeLdRoTaKuMe") } },
        new("debug-closed", game => game.Seconds(6)) { Start = new() { IsDebugBuild = true, Level = 3 } },
    ];
}

using System.Collections;
using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>The page of a paused level: settings, back to the board, or out of the level.</summary>
static class PauseWindow
{
    public const string Page = "Pause";

    public static void Build(Ui ui)
    {
        var panel = ui.Panel("Panel", 660, 110, 600, 840);
        panel.Ribbon(Phrases.Of("ui_pause", "Pause"));
        panel.SettingSwitches();
        panel.BigButton("resume", Phrases.Of("ui_resume", "Go on"), 960, 712, width: 340);
        panel.Button("map", Phrases.Of("ui_leave_level", "Leave level"), 960, 858, 300, Theme.Coral);
        panel.RoundButton("feedback", "teal", "icon_like", 1186, 856, 84);
        if (Settings.cheatActivate) panel.RoundButton("complete", "teal", "icon_skip", 734, 856, 84);
    }

    /// <summary>Says what the player would lose, and asks.</summary>
    public static IEnumerator Leave(Level level)
    {
        yield return Stakes.Show(level);
        Core.windowManager.ShowWindow("Game/WGiveUp");
    }
}

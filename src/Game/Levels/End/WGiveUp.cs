/*
 * Shows what leaving costs, in the words of the level's own kind, and takes the answer in two
 * steps. The button only sets isLeaving and closes; the level is given up once the window has
 * closed. Closed without a button, the flag stays false and the level goes on.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>Asks before the player leaves a running level, and says what that costs.</summary>
public sealed class WGiveUp : WindowBase
{
    bool isLeaving;

    public static void Register(GameApp app) => Register<WGiveUp>(app, "Game/WGiveUp", (_, ui) =>
    {
        var (icon, words) = LevelData.Instance.Kind.Loses();
        var panel = ui.Panel("Panel", 660, 340, 600, 400, "window_small");
        panel.Text(Phrases.Of("ui_leave_level_title", "Leaving so soon?"), 960, 410, Theme.Heading, width: 470).MinSize = 20;
        panel.Picture(icon, 800, 524, 140);
        panel.TextBox(words, 896, 464, 290, 120, Theme.Body with { Size = 30 }, Align.Start);
        panel.Button("confirm", Phrases.Of("ui_give_up", "Give up"), 820, 656, 240, Theme.Coral);
        panel.Button("cancel", Phrases.Of("play_on", "Play on"), 1100, 656, 240);
    });

    // "Give up" may come in the place of "Leave anyway".
    public override void OnWindowActivated() => StartTask(Calm.GuardDecision());

    protected override void OnButton(string name)
    {
        // Only "confirm" leaves; another button keeps the level running.
        isLeaving = name == "confirm";
        Close();
    }

    public override void OnWindowClosed()
    {
        // Windows that close because the game is quitting must not count as giving up.
        if (isLeaving && !App.IsQuitting) SessionController.main?.GiveUp();
    }
}

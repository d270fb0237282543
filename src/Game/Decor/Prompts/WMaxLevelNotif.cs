/*
 * Announces that all levels are won and leads on to play through the decor scene. Register builds
 * the window and keeps the tick box, which is read only when the window closes. So the choice
 * counts however the player leaves, by OK or by the close button.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>Tells who has won all levels what comes now, and goes on to it.</summary>
public sealed class WMaxLevelNotif : WindowBase
{
    const float Left = 610, Top = 210, Width = 700, Height = 660;

    Toggle disable = null!;

    public static void Register(GameApp app) => Register<WMaxLevelNotif>(app, "Decor/WMaxLevelNotif", (w, ui) =>
    {
        var panel = ui.Panel("Panel", Left, Top, Width, Height);
        panel.Ribbon(Phrases.Of("ui_max_level_title", "You've won them all!"), Theme.Yellow, 600, 40);
        panel.CloseButton();
        panel.Rays(960, Top + 206, 350);
        panel.Picture("gold_trophy", 960, Top + 206, 220);
        panel.TextBox(Phrases.Of("ui_max_level", "From here on it's challenges: the same levels, with fewer moves."), Left + 60, Top + 330, Width - 120, 110, Theme.Strong);
        w.disable = panel.Tick("check", Phrases.Of("ui_dont_show_again", "Don't show again"), Top + 470);
        panel.Button("ok", Phrases.Of("ok", "OK"), 960, Top + Height - 88, 280, size: 40, height: 104);
    });

    protected override void OnButton(string name)
    {
        // Hands the press of "play" to Close as its follow-up; without a current decor scene it
        // does nothing.
        if (name == "ok") Close(() => DecorSceneController.Current?.OnButtonClicked("play"));
    }

    public override void OnWindowClosed()
    {
        // Only a set tick is written and saved; an empty one leaves the stored choice untouched.
        if (!disable.On) return;
        SaveManager.playerData.privateData.dontShowMaxLevelNotif = true;
        SaveManager.SaveGame();
    }
}

/*
 * Builds the settings window and answers its buttons. Build puts the four switches of SettingRows
 * first, then a language row and two buttons at the bottom, and for testers a button and a status
 * text beside the panel. OnButton receives the button names given in Build, so a name changed
 * there must be changed in its switch too.
 */
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>Sound, screen and language, and the ways out.</summary>
public sealed class WSettings : WindowBase
{
    const float Left = 660, Top = 140, Width = 600;

    /// <summary>For testers: what kind of player this counts as.</summary>
    Label organicText = null!;

    /// <summary>
    /// With no current scene this is false, and the window offers the main menu instead of
    /// quitting.
    /// </summary>
    static bool IsOnTitle => GameApp.Current.Scenes.Current?.Id == (int)SceneID.TitleScene;
    static PlayerData Record => SaveManager.playerData;

    public static void Register(GameApp app) => Register<WSettings>(app, "AllScene/WSettings", (window, ui) => window.Build(ui.Panel("Panel", Left, Top, Width, 800)));

    void Build(Ui panel)
    {
        panel.Ribbon(Phrases.Of("ui_settings", "Settings"));
        panel.CloseButton();
        panel.SettingSwitches();
        var language = Localizer.Instance.CurrentLanguage;
        // Place 4 is the fifth row, right below the four switches, which take 0 to 3.
        var row = panel.SettingRow(4, Phrases.Of("ui_language", "Language"), 170);
        row.Picture("flag_" + language.ToLowerInvariant(), Left + 98, row.Corner.Y + 45, 74);
        var choose = row.FaceButton("language", "dropdown", Left + 429, row.Corner.Y + 48, 222, 72);
        row.Inside(choose).Text(Localizer.Instance.NameOf(language), Left + 334, row.Corner.Y + 44, new(25, Theme.Cocoa), Align.Start, 132).MinSize = 12;

        panel.Button("credits", Phrases.Of("ui_credits", "Credits"), Left + 167, Top + 700, 244);
        // Both variants share one place; the scene at building time decides which is made.
        if (IsOnTitle) panel.Button("exit", Phrases.Of("ui_quit", "Quit"), Left + 433, Top + 700, 244, Theme.Coral);
        else panel.Button("mainmenu", Phrases.Of("ui_main_menu", "Main menu"), Left + 433, Top + 700, 244, Theme.Coral);
        // Only here is organicText set. ShowStatus relies on it, and is called just below and by
        // the "spender" button, which exists under the same condition.
        if ((Settings.cheatActivate || Settings.isDebugBuild) && Record.publicData.currentLevelPlayed >= 2)
        {
            panel.FaceButton("spender", "card", Left + Width + 130, Top + 60, 240, 90);
            organicText = panel.TextBox("", Left + Width + 20, Top + 20, 220, 70, Theme.Small);
            ShowStatus();
        }
    }

    void ShowStatus() => organicText.Text = $"Organic:False;\nSpender:{Core.IsSpenderBaseOnStatus}";

    protected override void OnButton(string name)
    {
        switch (name)
        {
            case "credits": Core.windowManager.ShowWindow("AllScene/WCredits"); break;
            // The language window is opened from the callback given to Close, not beside this one.
            case "language": Close(() => Core.windowManager.ShowWindow("Title/WChangeLanguage")); break;
            case "mainmenu": Core.LoadScene(SceneID.TitleScene, withLoadingScreen: true); break;
            case "exit": Core.windowManager.ShowWindow("AllScene/WConfirmation", new WConfirmationData(Phrases.Of("exit_game", "Quit?"), Phrases.Of("confirm_exit", "Your game is saved."), App.Quit, plate: Plate.Quit)); break;
            case "spender":
                // The flag is flipped before ShowStatus, which reads the status anew for the text.
                Settings.forceSpender = !Settings.forceSpender;
                ShowStatus();
                break;
        }
    }
}

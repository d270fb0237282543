using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>Sound, screen and language, and the ways out.</summary>
public sealed class WSettings : WindowBase
{
    const float Left = 660, Top = 190, Width = 600, RowHeight = 100;

    /// <summary>For testers: what kind of player this counts as.</summary>
    Label organicText = null!;

    static bool IsOnTitle => GameApp.Current.Scenes.Current?.Id == (int)SceneID.TitleScene;
    static PlayerData Record => SaveManager.playerData;

    public static void Register(GameApp app) => Register<WSettings>(app, "AllScene/WSettings", (window, ui) => window.Build(ui.Panel("Panel", Left, Top, Width, 700)));

    void Build(Ui panel)
    {
        panel.Ribbon(Say("ui_settings", "Settings"));
        panel.CloseButton();
        Switch(0, "music", "blue", "icon_music", Say("ui_music", "Music"), !Record.muteMusic, on => Record.muteMusic = !on);
        Switch(1, "sound", "coral", "icon_sound", Say("ui_sound", "Sound"), !Record.muteSound, on => Record.muteSound = !on);
        Switch(2, "fullscreen", "purple", "icon_fullscreen", Say("ui_fullscreen", "Full screen"), GameApp.Current.Platform.FullScreen, on =>
        {
            App.Platform.FullScreen = on;
            Record.isWindowed = !on;
        });
        var language = Localizer.Instance.CurrentLanguage;
        var row = Row(3, Say("ui_language", "Language"), 170);
        row.Picture("flag_" + language.ToLowerInvariant(), Left + 98, row.Corner.Y + 45, 74);
        var choose = row.FaceButton("language", "dropdown", Left + 429, row.Corner.Y + 48, 222, 72);
        row.Inside(choose).Text(Localizer.Instance.NameOf(language), Left + 344, row.Corner.Y + 44, new(25, Theme.Cocoa), Align.Start, 120).MinSize = 12;

        panel.Button("credits", Say("ui_credits", "Credits"), Left + 167, Top + 600, 244);
        if (IsOnTitle) panel.Button("exit", Say("ui_quit", "Quit"), Left + 433, Top + 600, 244, Theme.Coral);
        else panel.Button("mainmenu", Say("ui_main_menu", "Main menu"), Left + 433, Top + 600, 244, Theme.Coral);
        if ((Settings.cheatActivate || Settings.isDebugBuild) && Record.publicData.currentLevelPlayed >= 2)
        {
            panel.FaceButton("spender", "card", Left + Width + 130, Top + 60, 240, 90);
            organicText = panel.TextBox("", Left + Width + 20, Top + 20, 220, 70, Theme.Small);
            ShowStatus();
        }

        void Switch(int place, string name, string color, string icon, string text, bool on, Action<bool> set)
        {
            var line = Row(place, text, 260);
            line.Picture("round_" + color, Left + 98, line.Corner.Y + 45, 72);
            line.Picture(icon, Left + 98, line.Corner.Y + 43, 42);
            line.Switch(name, on, Left + 478, line.Corner.Y + 45, Say("ui_on", "On"), Say("ui_off", "Off")).Changed.Add(to =>
            {
                set(to);
                AudioController.Instance.UpdateMuteStatus();
                SaveManager.SaveGame();
            });
        }

        Ui Row(int place, string text, float room)
        {
            var line = panel.ListRow("Row", Left + 44, Top + 106 + place * RowHeight, Width - 88);
            line.Text(text, Left + 148, line.Corner.Y + 46, Theme.Strong, Align.Start, room).MinSize = 14;
            return line;
        }
    }

    static string Say(string key, string fallback) => Utilities.GetTranslationText(key, fallback);

    void ShowStatus() => organicText.Text = $"Organic:False;\nSpender:{Core.IsSpenderBaseOnStatus}";

    protected override void OnButton(string name)
    {
        switch (name)
        {
            case "credits": Core.windowManager.ShowWindow("AllScene/WCredits"); break;
            case "language": Close(() => Core.windowManager.ShowWindow("Title/WChangeLanguage")); break;
            case "mainmenu": Core.LoadScene(SceneID.TitleScene, withLoadingScreen: true); break;
            case "exit": Core.windowManager.ShowWindow("AllScene/WConfirmation", new WConfirmationData(Say("exit_game", "Quit?"), Say("confirm_exit", "Your game is saved."), App.Quit)); break;
            case "spender":
                Settings.forceSpender = !Settings.forceSpender;
                ShowStatus();
                break;
        }
    }
}

/*
 * Builds rows for settings, each with its control wired to the player's record. SettingSwitches
 * makes the first four through its local Switch, which gets the row from SettingRow and adds
 * pictures and a toggle. A change runs the row's own setter first, then refreshes the sound and
 * saves.
 */
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>Rows with settings, for a panel 600 wide with a ribbon. Each says what it is and has its control at the right.</summary>
static class SettingRows
{
    const float Height = 100, Top = 106;

    /// <summary>Music, sound, full screen and mouse pointer, in the first four rows.</summary>
    public static void SettingSwitches(this Ui panel)
    {
        // The setters below keep this record object, so they write to the one that was current
        // when the rows were built.
        var (app, record) = (GameApp.Current, SaveManager.playerData);
        // The record stores muting while the row shows sound, so the value is turned round both on
        // reading and on writing.
        Switch(0, "music", "blue", "icon_music", Phrases.Of("ui_music", "Music"), !record.muteMusic, on => record.muteMusic = !on);
        Switch(1, "sound", "coral", "icon_sound", Phrases.Of("ui_sound", "Sound"), !record.muteSound, on => record.muteSound = !on);
        // Starts from the platform's real state rather than the record; a change writes both.
        Switch(2, "fullscreen", "purple", "icon_fullscreen", Phrases.Of("ui_fullscreen", "Full screen"), app.Platform.FullScreen, on =>
        {
            app.Platform.FullScreen = on;
            record.isWindowed = !on;
        }).Object.Add<WindowSwitch>();
        Switch(3, "cursor", "teal", "icon_cursor", Phrases.Of("ui_cursor", "Painted cursor"), !record.disableCustomCursor, on =>
        {
            record.disableCustomCursor = !on;
            Core.UpdateCursor();
        });

        Toggle Switch(int place, string name, string color, string icon, string text, bool on, Action<bool> set)
        {
            var line = panel.SettingRow(place, text, 260);
            float left = panel.Corner.X, middle = line.Corner.Y + 45;
            line.Picture("round_" + color, left + 98, middle, 72);
            line.Picture(icon, left + 98, middle - 2, 42);
            var toggle = line.Switch(name, on, left + 478, middle, Phrases.Of("ui_on", "On"), Phrases.Of("ui_off", "Off"));
            // The setter has to come first, since the mute update and the save follow from what it
            // wrote.
            toggle.Changed.Add(to =>
            {
                set(to);
                AudioController.Instance.UpdateMuteStatus();
                SaveManager.SaveGame();
            });
            return toggle;
        }
    }

    /// <summary>Shows whether the game has the whole screen, which a key changes, too.</summary>
    sealed class WindowSwitch : Component
    {
        protected override void Update()
        {
            // Compared on every update, but the toggle is only touched when the two differ.
            if (Object.Get<Toggle>() is { } toggle && toggle.On != App.Platform.FullScreen) toggle.SetQuietly(App.Platform.FullScreen);
        }
    }

    /// <summary>
    /// Places count from 0 at steps of 100: place 4 begins 106 + 400 = 506 below the panel's upper
    /// edge.
    /// </summary>
    public static Ui SettingRow(this Ui panel, int place, string text, float room)
    {
        var left = panel.Corner.X;
        var line = panel.ListRow("Row", left + 44, panel.Corner.Y + Top + place * Height, panel.Size.X - 88);
        line.Text(text, left + 148, line.Corner.Y + 46, Theme.Strong, Align.Start, room).MinSize = 14;
        return line;
    }
}

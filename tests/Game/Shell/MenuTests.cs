/*
 * Walks through the title's menus and windows as a player would, by clicks, keys and typed text.
 * Each test starts its own game, and Window names the window on top, or is null when none is open.
 * Pauses between the steps let windows open and close, and a restart shows what was really saved.
 * The last tests cover the testers' way to a level, the fit of windows on odd screens and random
 * play.
 */
using Parlour.Engine;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public class MenuTests
{
    static string? Window => Core.windowManager.currentActiveWindow?.Name;

    /// <summary>
    /// Closing the window leaves the player on the title without a name. Three spaces are refused
    /// by Enter and by the button alike, so the window stays. The name is stored without the spaces
    /// around it, which the greeting after the restart shows.
    /// </summary>
    [Fact]
    public void A_player_without_a_name_gives_one_and_is_in_the_game()
    {
        using var game = TestGame.Start(new TestOptions { FirstStart = true });
        Assert.Equal("Hello, stranger!", game.Text("hello"));
        game.Click("play");
        game.Click("close");
        game.Until(() => Window == null);
        game.Click("play");
        game.Seconds(.3);
        game.Type("   ");
        game.Press(Key.Enter);
        game.Click("ok");
        game.Seconds(.5);
        Assert.Equal("WChangeName", Window);
        game.Type("  Ada L.  ");
        game.Press(Key.Enter);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Restart();
        Assert.Equal("Hello, Ada L.!", game.Text("hello"));
    }

    /// <summary>
    /// The field opens with the present name and the cursor behind it, so a typed "m" makes Adam.
    /// Only a name asked for by play leads on into the game; this one leaves the player on the
    /// title.
    /// </summary>
    [Fact]
    public void A_changed_name_is_kept_and_starts_nothing()
    {
        using var game = TestGame.Start();
        game.Click("change_name");
        game.Seconds(.3);
        game.Type("m");
        game.Click("ok");
        game.Seconds(2);
        Assert.Equal(("title", "Hello, Adam!"), (game.Scene, game.Text("hello")));
    }

    /// <summary>
    /// Choosing the language that is already set keeps the window open. The other one changes the
    /// texts of the title behind it without a reload.
    /// </summary>
    [Fact]
    public void Another_language_shows_at_once_and_after_a_restart()
    {
        using var game = TestGame.Start();
        game.Click("settings");
        game.Click("language");
        game.Click("EN");
        game.Seconds(.5);
        Assert.Equal("WChangeLanguage", Window);
        game.Click("DE");
        Assert.Equal(("Hallo, Ada!", "Spielen"), (game.Text("hello"), game.Text("play")));
        game.Restart();
        Assert.Equal("Hallo, Ada!", game.Text("hello"));
    }

    /// <summary>
    /// The choice is saved even though the letters aren't there yet, and the texts stay English in
    /// the meantime instead of showing signs that can't be drawn.
    /// </summary>
    [Fact]
    public void Japanese_without_its_letters_carries_a_mark_and_stays_readable()
    {
        using var game = TestGame.Start();
        game.Click("language");
        Assert.NotNull(game.App.Root.FindDeep("JP")!.FindDeep("download"));
        game.Click("JP");
        game.Seconds(.5);
        Assert.Equal(("JP", "Hello, Ada!"), (SaveManager.playerData.currentLanguage, game.Text("hello")));
    }

    /// <summary>
    /// A sound counts as heard only if effects are on at the moment it is announced. Muting
    /// therefore has to come before the sound when switching off, and unmuting before it when
    /// switching on.
    /// </summary>
    [Fact]
    public void The_switch_for_the_sound_is_heard_as_it_comes_on_and_not_as_it_goes_off()
    {
        using var game = TestGame.Start();
        var heard = new List<string>();
        game.App.UiSounds.Add(name => { if (!game.App.Audio.EffectsMuted) heard.Add(name); });
        game.Click("settings");
        game.Seconds(.5);
        // Opening the settings made sounds of its own.
        heard.Clear();
        game.Click("sound");
        Assert.Empty(heard);
        game.Seconds(.5);
        game.Click("sound");
        Assert.Equal(["toggle_on"], heard);
    }

    /// <summary>
    /// The second of the two quick presses falls into the closing of the credits and must not take
    /// the settings along. A press after a pause closes them.
    /// </summary>
    [Fact]
    public void Escape_opens_the_settings_and_closes_one_window_a_press()
    {
        using var game = TestGame.Start();
        game.Press(Key.Escape);
        game.Click("credits");
        game.Seconds(.5);
        game.Press(Key.Escape);
        game.Press(Key.Escape);
        game.Seconds(.5);
        Assert.Equal("WSettings", Window);
        game.Press(Key.Escape);
        game.Seconds(.5);
        Assert.Null(Window);
    }

    /// <summary>
    /// The title offers only "exit" and the room only "mainmenu", so each scene is checked for the
    /// button it must not have. Music and full screen are switched off before the restart and must
    /// still be off after it, with the effects untouched. Leaving the program is asked about first.
    /// </summary>
    [Fact]
    public void Muted_sound_stays_muted_and_each_scene_has_its_way_out()
    {
        using var game = TestGame.Start();
        game.Click("settings");
        game.Click("music");
        game.Click("fullscreen");
        Assert.True(game.App.Audio.Music.Muted && !game.App.Audio.EffectsMuted);
        Assert.False(game.CanClick("mainmenu"));
        game.Restart();
        Assert.True(game.App.Audio.Music.Muted && !game.App.Platform.FullScreen);
        game.Click("play");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(1);
        game.Click("settings");
        Assert.Equal("Off", game.Text("music"));
        Assert.False(game.CanClick("exit"));
        game.Click("mainmenu");
        game.Until(() => game.Scene == "title" && !Core.isLoadingScene);
        game.Click("settings");
        game.Click("exit");
        game.Click("yes");
        game.Until(() => game.App.QuitWanted);
    }

    /// <summary>
    /// The property is set directly, as a key outside the menu would do it, and the label has to
    /// catch up within a frame. In the second half the change must also be saved without any click
    /// on the switch.
    /// </summary>
    [Fact]
    public void The_switch_for_the_whole_screen_follows_the_key_that_changes_it()
    {
        using var game = TestGame.Start();
        game.Click("settings");
        Assert.Equal("On", game.Text("fullscreen"));
        game.App.Platform.FullScreen = false;
        game.Frames(1);
        Assert.Equal("Off", game.Text("fullscreen"));
        game.Click("fullscreen");
        Assert.Equal(("On", true), (game.Text("fullscreen"), game.App.Platform.FullScreen));

        game.Seconds(1);
        game.App.Platform.FullScreen = false;
        game.App.Screen.Resize(1280, 720);
        game.Frames(1);
        game.Restart();
        Assert.False(game.App.Platform.FullScreen);
    }

    /// <summary>
    /// The credits rest for the first 2.5 seconds and are about halfway 6 seconds later. A finger
    /// or mouse button held down stops them where they are. Released, they have less than 6 seconds
    /// of way left, so 8 are enough to reach the end.
    /// </summary>
    [Fact]
    public void The_credits_go_by_unless_they_are_held()
    {
        using var game = TestGame.Start();
        game.Click("settings");
        game.Click("credits");
        var area = game.App.Root.FindDeep("WCredits")!.GetBelow<ScrollArea>()!;
        game.Seconds(2.5);
        Assert.Equal(0, area.Normalized.Y);
        game.Seconds(6);
        Assert.InRange(area.Normalized.Y, .4f, .6f);
        game.App.Input.PointerDown(new(960, 540));
        game.Frames(2);
        var held = area.Normalized.Y;
        game.Seconds(2);
        Assert.Equal(held, area.Normalized.Y);
        game.App.Input.PointerUp(new(960, 540));
        game.Seconds(8);
        Assert.Equal(1, area.Normalized.Y);
    }

    /// <summary>
    /// The number is the level to play next, so 25 means 24 played. Numbers below the first level
    /// give 0, those past the end give the last level, and a word that is no number leaves the
    /// player at 12.
    /// </summary>
    [Theory]
    [InlineData("25", 24)]
    [InlineData("100000", int.MaxValue)]     // the last one there is
    [InlineData("-3", 0)]
    [InlineData("x", 12)]
    public void Testers_go_to_a_level_by_their_name(string number, int level)
    {
        using var game = TestGame.Start(new TestOptions { Save = Players.Ada(a => a.publicData.playerName = "qenmoftarp" + number) });
        game.Click("settings");
        game.Click("credits");
        game.Seconds(.3);
        for (var i = 0; i < 5; i++) game.Click("logo");
        game.Seconds(.5);
        // The number of levels is known only once the game has started, so int.MaxValue is cut
        // down to it here.
        level = Math.Min(level, LevelData.Instance.CurrentLevelCount);
        Assert.Equal((true, level, "WSettings"), (Settings.cheatActivate, SaveManager.playerData.publicData.currentLevelPlayed, Window));
    }

    /// <summary>
    /// A screen of 1200 by 1600 must enlarge the windows at least 1.3 times, while a low or a very
    /// wide one leaves them near their own size.
    /// </summary>
    [Theory]
    [InlineData(1024, 600, 1, 1.05f)]
    [InlineData(2560, 1080, 1, 1)]
    [InlineData(1200, 1600, 1.3f, 1.6f)]
    public void Windows_fit_the_screen_and_grow_with_its_height(int width, int height, float least, float most)
    {
        using var game = TestGame.Start();
        foreach (var path in new[] { "AllScene/WSettings", "AllScene/WCredits", "Title/WChangeLanguage", "AllScene/WInfo", "Decor/WMoreLives" })
        {
            // Back to the usual size first, so that each window is open when the screen changes
            // and has to adapt.
            game.App.Screen.Resize(1920, 1080);
            var window = Core.windowManager.ShowWindow(path, useAnim: false);
            game.App.Screen.Resize(width, height);
            game.Frames(1);
            Assert.InRange(window.LocalScale.X, least, most);
            // Not every window shows gems; OfType drops the null that FindDeep then returns.
            foreach (var part in new[] { window.FindDeep("Panel")!, window.FindDeep("close")!, window.FindDeep("gems") }.OfType<SceneObject>())
                foreach (var corner in new[] { part.OnScreen(part.Rect!.Min), part.OnScreen(part.Rect.Max) })
                    Assert.True(corner.X >= 0 && corner.Y >= 0 && corner.X <= width && corner.Y <= height, $"{path}: {part.Name} at {corner}");
            Core.windowManager.CloseActiveWindow(useAnim: false);
        }
    }

    [Fact]
    public void A_monkey_finds_nothing_wrong() => Monkey.Play(() => TestGame.Start(), seconds: 900);
}

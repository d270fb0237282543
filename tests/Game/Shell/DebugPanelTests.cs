/*
 * Drives the panel and the console that a debug build offers, by clicking their buttons as a
 * tester would. Press and Add do the clicking, and the tests then read the managers, the save or
 * the log overlay for the effect. Each test starts its own game and sets IsDebugBuild, except the
 * last, which shows that the panel is missing without it.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Events;
using Parlour.Game.Foundation;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public sealed class DebugPanelTests
{
    /// <summary>
    /// The pause after the click lets the panel react and move before the next button is looked
    /// for.
    /// </summary>
    static void Press(TestGame game, string name)
    {
        game.Click(name);
        game.Seconds(.7);
    }

    static void Add(TestGame game, string what, string amount)
    {
        // The entry is found by its name in MakerTools.Amounts, so the order of the list may
        // change. The drop-down must hold the same entries in the same order, and an unknown name
        // would give -1.
        game.App.Root.FindDeep("item")!.Get<DropDown>()!.Index = game.App.Single<MakerTools>().Amounts.FindIndex(a => a.Name == what);
        game.App.Root.FindDeep("amount")!.Get<TextField>()!.Text = amount;
        Press(game, "add");
    }

    /// <summary>
    /// The 1000 is what both presses bring together, the first with the panel as it opened and the
    /// second with an amount that is no number. 24 hours make the next day. 1e300 hours lie far
    /// beyond what a DateTime can hold, and the way back to today must still work after them.
    /// </summary>
    [Fact]
    public void Makers_give_themselves_coins_and_another_day()
    {
        using var game = TestGame.Start(new() { IsDebugBuild = true });
        var coins = CoinsManager.Instance.GetTotalValue();
        Press(game, "toggle");
        Press(game, "add");
        Add(game, "Money", "a lot");
        Assert.Equal(coins + 1000, CoinsManager.Instance.GetTotalValue());
        var today = TimeManager.Now.Date;
        Add(game, "hour", "24");
        Assert.Equal(today.AddDays(1), TimeManager.Now.Date);
        Add(game, "hour", "1e300");
        Press(game, "reset_cheat_date");
        Assert.Equal(today, TimeManager.Now.Date);

        game.App.Log.Info("a word for makers");
        Press(game, "debug_text");
        Assert.Contains("LOG: a word for makers", game.Text("Overlay"));
        Press(game, "debug_text");
        Assert.True(game.CanClick("play"), "Closed, it covers nothing");
    }

    /// <summary>
    /// The save has no level played and today's level won, so nothing tested here is open to this
    /// player yet. 30 endless lives are minutes: 1800 seconds, less the few that the later presses
    /// take. A free spin alone doesn't make the wheel appear; that takes cheatActivate.
    /// </summary>
    [Fact]
    public void Testers_reach_what_players_wait_for()
    {
        using var game = TestGame.Start(new() { IsDebugBuild = true, Save = Players.Ada(a => (a.publicData.currentLevelPlayed, a.privateData.levelofthedayComplete) = (0, true)) });
        Press(game, "toggle");
        Add(game, "endless lives", "30");
        Add(game, "prestige", "2");
        Press(game, "free_spin");
        Press(game, "renew_daily_level");
        Assert.InRange(LifeManager.Instance.GetInfiniteLiveTimeLeft(), 1700, 1800);
        Assert.Equal((2, true, false), (PrestigeManager.Instance.GetValue(0), FortuneWheel.Instance.CanSpin, DailyLevel.Instance.IsWon));
        Assert.False(DailyBonus.IsDue || FortuneWheel.IsThere);
        Settings.cheatActivate = true;
        Assert.True(DailyBonus.IsDue && FortuneWheel.IsThere);
    }

    /// <summary>
    /// "no" must leave Ada's name and "yes" must clear it, while both keep the muted music and the
    /// language. The restart shows that the two settings were also saved with the new beginning.
    /// </summary>
    [Fact]
    public void A_new_beginning_is_asked_about_and_leaves_sound_and_language_as_they_are()
    {
        using var game = TestGame.Start(new() { IsDebugBuild = true, Save = Players.Ada(a => (a.muteMusic, a.currentLanguage) = (true, "DE")) });
        Press(game, "toggle");
        foreach (var (answer, name) in (ReadOnlySpan<(string, string?)>)[("no", "Ada"), ("yes", null)])
        {
            Press(game, "reset_game");
            Press(game, answer);
            game.Until(() => !Core.isLoadingScene);
            Assert.Equal((name, true, "DE"), (SaveManager.playerData.publicData.playerName, SaveManager.playerData.muteMusic, SaveManager.playerData.currentLanguage));
        }
        game.Restart();
        Assert.Equal((true, "DE"), (SaveManager.playerData.muteMusic, Localizer.Instance.CurrentLanguage));
    }

    /// <summary>
    /// 1000 messages of about 40 characters come to some 40,000, more than the overlay keeps. It
    /// drops the oldest and stands at its lower end, where Normalized.Y is 1.
    /// </summary>
    [Fact]
    public void The_log_keeps_its_end()
    {
        using var game = TestGame.Start(new() { IsDebugBuild = true });
        for (var i = 0; i < 1000; i++) game.App.Log.Info($"message {i} of many, all of some length");
        Press(game, "toggle");
        Press(game, "debug_text");
        var shown = game.Text("Overlay");
        Assert.InRange(shown.Length, 15_000, 20_000);
        Assert.EndsWith("message 999 of many, all of some length", shown);
        var area = game.App.Root.FindDeep("Overlay")!.GetBelow<ScrollArea>()!;
        Assert.Equal(1, area.Normalized.Y);
        // Whoever reads further up isn't taken away from there.
        Press(game, "previous_page");
        game.App.Log.Info("one more");
        game.Seconds(1);
        Assert.InRange(area.Normalized.Y, .5, .95);
    }

    /// <summary>
    /// The eight seconds let the level finish its entrance before anything is pressed. A win is
    /// counted through LevelNews, and exactly one may arrive; a loss shows by the window that
    /// opens.
    /// </summary>
    [Fact]
    public void A_level_is_won_from_the_panel_and_lost_from_the_console()
    {
        using var game = TestGame.Start(new() { IsDebugBuild = true, Level = 3 });
        var won = 0;
        LevelNews.Instance.Won.Add(_ => won++);
        game.Seconds(8);
        Press(game, "toggle");
        Press(game, "level_complete");
        game.Seconds(1);
        Assert.Equal(1, won);

        game.Restart();
        game.Seconds(8);
        Press(game, "unlock");
        Press(game, "Delegates");
        Press(game, "Add a bomb");
        Press(game, "Fail the level");
        game.Until(() => Core.windowManager.currentActiveWindow != null, 10);
    }

    /// <summary>
    /// The level is paused before the buttons are pressed, so the end can only come if they set
    /// time going again. That is why Scale is checked too: an open window alone would not tell a
    /// loss from a pause that still holds.
    /// </summary>
    [Theory]
    [InlineData("toggle", "level_complete")]
    [InlineData("unlock", "Delegates", "Complete the level")]
    [InlineData("unlock", "Delegates", "Fail the level")]
    public void A_paused_level_goes_on_to_its_end(params string[] buttons)
    {
        using var game = TestGame.Start(new() { IsDebugBuild = true, Level = 3 });
        game.Seconds(8);
        game.Press(Key.Escape);
        game.Seconds(.5);
        foreach (var button in buttons) Press(game, button);
        // A loss is only one when the player takes no more moves.
        game.Until(() => (Level.Current!.Outcome == LevelOutcome.Won || Core.windowManager.currentActiveWindow != null) && game.App.Time.Scale > 0, 10);
    }

    /// <summary>
    /// Both ways to the panel are checked, the object in the tree and the static reference.
    /// </summary>
    [Fact]
    public void Players_see_none_of_it()
    {
        using var game = TestGame.Start(new() { Level = 3 });
        Assert.Null(game.App.Root.FindDeep("Debug Panel"));
        Assert.Null(DebugPanel.main);
    }
}

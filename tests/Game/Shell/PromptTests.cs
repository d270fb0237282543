/*
 * Checks the windows that ask something of the player: update, terms, rating, survey, news after
 * the last level and a thumb for a level. Start builds a game around one LinkPlatform, which
 * records the links opened instead of following them. Most tests answer a window, look at the
 * links, the log or the window that follows, and restart to see whether the answer was kept.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public sealed class PromptTests
{
    /// <summary>
    /// Without addresses for terms the game doesn't ask for consent, so tests that use these pages
    /// begin undisturbed.
    /// </summary>
    static readonly Addresses Pages = new() { Store = "https://example.org/store", FeedbackMail = "hello@example.org" };
    static readonly Addresses Terms = new() { Terms = "https://example.org/terms", Privacy = "https://example.org/privacy" };

    /// <summary>
    /// The same object serves each start and restart within a test, so Opened keeps what was opened
    /// before.
    /// </summary>
    readonly LinkPlatform platform = new();

    /// <summary>
    /// FirstStart outweighs the save that is passed along with it: the player is still asked for a
    /// name.
    /// </summary>
    TestGame Start(bool firstStart = false, Addresses? addresses = null, PlayerData? save = null, bool debug = false)
        => TestGame.Start(new() { Platform = () => platform, FirstStart = firstStart, Addresses = addresses ?? Pages, Save = save ?? Players.Ada(), IsDebugBuild = debug });

    static string? Window => Core.windowManager.currentActiveWindow?.Name;

    static void Open(TestGame game, string path)
    {
        Core.windowManager.ShowWindow(path);
        game.Seconds(.6);
    }

    /// <summary>
    /// The version is put into the remote settings before the window opens. 999.0 is newer than the
    /// game and holds the player, 0.1 is older, and "new" can't be read as a version and so demands
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData("999.0", true, true)]
    [InlineData("0.1", true, false)]
    [InlineData("new", true, false)]
    // Where there is no store, nobody could update.
    [InlineData("999.0", false, false)]
    public void Only_a_version_that_is_too_old_cannot_close_the_update(string least, bool hasStore, bool stays)
    {
        using var game = Start(addresses: hasStore ? Pages : new());
        RemoteSettingsController.Instance.Take(new Dictionary<string, string> { ["min_version"] = least });
        Open(game, "AllScene/WUpdateApp");
        if (hasStore)
        {
            game.Click("update");
            Assert.Equal([Pages.Store], platform.Opened);
        }
        game.Press(Key.Escape);
        game.Seconds(.5);
        Assert.Equal(stays ? "WUpdateApp" : null, Window);
        // While the window stays, it must also cover the title.
        Assert.Equal(stays, !game.CanClick("play"));
    }

    /// <summary>
    /// Neither play nor Escape gets past the terms, and reading them is no consent. Time stands
    /// still until "accept", which sets the scale from 0 back to 1. After that a restart goes on to
    /// the question for a name and doesn't ask again.
    /// </summary>
    [Fact]
    public void The_game_waits_for_the_terms_and_asks_once()
    {
        using var game = Start(firstStart: true, addresses: Terms);
        game.Click("play");
        game.Seconds(1);
        game.Press(Key.Escape);
        game.Seconds(1);
        game.Click("terms");
        game.Click("privacy");
        Assert.Equal([Terms.Terms, Terms.Privacy], platform.Opened);
        Assert.Equal(("GDPR", 0), (Window, game.App.Time.Scale));
        // Closing the program is no answer.
        game.Restart();
        game.Seconds(3);
        game.Click("accept");
        game.Seconds(1);
        Assert.Equal((null, 1), (Window, game.App.Time.Scale));
        game.Restart();
        game.Seconds(3);
        game.Click("play");
        game.Seconds(.5);
        Assert.Equal("WChangeName", Window);
    }

    /// <summary>
    /// Five stars open the store, while two open a mail with the rating in its subject. Spaces and
    /// the star must be percent-encoded to survive in a mailto address.
    /// </summary>
    [Theory]
    [InlineData(5, "https://example.org/store")]
    [InlineData(2, "mailto:hello@example.org?subject=Parlour%20-%20Rating%202%E2%98%85&body=Please%20tell%20us%20what%20you%20did%20not%20like%20and%20what%20we%20should%20improve.")]
    public void Stars_lead_to_the_store_or_to_a_mail(int stars, string to)
    {
        using var game = Start();
        Open(game, "AllScene/WReviewApp");
        game.Click($"star_{stars}");
        game.Click("submit");
        game.Seconds(.5);
        Assert.Equal([to], platform.Opened);
        game.Restart();
        Assert.True(SaveManager.playerData.privateData.appReviewed);
    }

    [Fact]
    public void Who_doesnt_enjoy_the_game_is_asked_three_questions()
    {
        using var game = Start(debug: true);
        Open(game, "AllScene/WSurvey");
        game.Click("thumbs_down");
        foreach (var answer in new[] { "button_3", "button_2", "button_1" })
        {
            game.Seconds(1);
            // The second press falls into the change of pages.
            game.Click(answer);
            // Click on the button itself skips the search for what lies under the pointer, so it
            // arrives even while pages change. After the last answer the window may be gone, hence
            // the null checks.
            game.App.Root.GetBelow<WSurvey>()?.Object.FindDeep(answer)?.Get<Button>()?.Click();
        }
        game.Seconds(1);
        Assert.Null(Window);
        var log = game.LastLogged(30);
        // Single fails on a doubled event as well as on a missing one, so the second presses must
        // have counted for nothing.
        Assert.All(["Survey Dislike", "Survey 2 opt 3", "Survey 3 opt 2", "Survey 4 opt 1", "Survey Complete"], e => Assert.Single(log.Split('\n'), l => l.EndsWith("Event " + e, StringComparison.Ordinal)));
        game.Restart();
        Assert.True(SaveManager.playerData.privateData.completeSurvey);
    }

    [Fact]
    public void The_news_after_the_last_level_comes_once_a_run_and_leads_on()
    {
        using var game = Start();
        // As many levels played as there are, so there is no further one to start.
        SaveManager.playerData.publicData.currentLevelPlayed = LevelData.Instance.CurrentLevelCount;
        void ToRoom()
        {
            game.Click("play");
            game.Until(() => game.Scene == "decor");
            Assert.Equal("hard_button_on", game.App.Root.FindDeep("play")!.Get<Button>()!.Look);
            // Events greet the player first.
            for (var quiet = 0; quiet < 4; quiet++)
            {
                game.Seconds(1);
                if (Window == null) continue;
                game.Press(Key.Escape);
                quiet = 0;
            }
            game.Click("play");
            game.Seconds(1);
        }
        ToRoom();
        Assert.Equal("WMaxLevelNotif", Window);
        game.Click("ok");
        game.Seconds(1);
        Assert.Equal("WHeadStartBooster", Window);
        game.Click("close");
        game.Seconds(1);
        // Within the same run the news is skipped and play leads straight to the boosters.
        game.Click("play");
        game.Seconds(1);
        Assert.Equal("WHeadStartBooster", Window);

        // A new run shows the news again. This time "check" is ticked before "ok", and the run
        // after that goes without it.
        game.Restart();
        ToRoom();
        game.Click("check");
        game.Click("ok");
        game.Seconds(1);
        game.Restart();
        ToRoom();
        Assert.Equal("WHeadStartBooster", Window);
    }

    /// <summary>
    /// Level 3 is logged as 2, since the event counts levels from 0. That "pause" can be clicked
    /// again shows that no window is left over the board.
    /// </summary>
    [Fact]
    public void A_thumb_for_the_level_is_asked_for_when_the_board_is_back()
    {
        using var game = TestGame.Start(new() { Level = 3, IsDebugBuild = true });
        game.Seconds(8);
        game.Click("pause");
        game.Click("feedback");
        game.Seconds(2);
        game.Click("up");
        game.Seconds(1);
        Assert.Contains("Event Thumbs Up Level, level: 2", game.LastLogged(30));
        Assert.True(game.CanClick("pause"));
    }
}

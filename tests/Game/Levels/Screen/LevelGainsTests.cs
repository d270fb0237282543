/*
 * Wins or loses levels and checks what their end shows of day quests, the treasure chest and
 * prizes, and that the saved record agrees. Most tests enter through Week.InRoom, set the record
 * to a known step, and let Win begin a level and complete its rule. Win returns before anything
 * has been shown, so the tests wait with Until, or with Last, which follows a show until it is
 * gone. Some then go home or restart the game to see that the numbers hold there too. The last
 * test looks at a TimerBar alone in a small scene.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Decor;
using Parlour.Game.Events;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;
using Parlour.Tests.Game.Events;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Levels;

/// <summary>What the end of a level shows of the rest of the game.</summary>
public class LevelGainsTests
{
    /// <summary>
    /// Read through SaveManager each time, so that after Restart the assertions see what was loaded
    /// and not an object from before.
    /// </summary>
    static PrivateData Record => SaveManager.playerData.privateData;

    static SceneObject? Find(TestGame game, string name) => game.App.Root.FindDeep(name);

    static void Win(TestGame game, string kind = "normal")
    {
        game.Begin(kind);
        Level.Current!.Rule.Complete();
    }

    /// <summary>Waits until the level has shown something to its end, and tells what stood there last.</summary>
    static T Last<T>(TestGame game, string show, Func<SceneObject, T> read)
    {
        // It has to be there once; otherwise the wait for its end below would be over at once.
        game.Until(() => Find(game, show) != null);
        var last = read(Find(game, show)!);
        game.Until(() =>
        {
            // The reader runs at each check while the show stands, so it may also gather things on
            // the way, as the count of cookies does.
            if (Find(game, show) is { } there) last = read(there);
            return Find(game, show) == null;
        }, limit: 7);
        return last;
    }

    // Numbers on blue plates are reached.
    static int StepOf(SceneObject over) => over.GetAllBelow<Label>().Count(l => l.Object.Parent!.Get<Image>()?.SpriteName == "circle_blue_bg");

    /// <summary>
    /// A missing object or label gives an empty text, so a comparison fails with its two values and
    /// not with an exception.
    /// </summary>
    static string TextOf(SceneObject over, string name) => over.FindDeep(name)?.Get<Label>()?.Text ?? "";

    /// <summary>
    /// A win is worth one step, 0 to 1 or 3 to 4, and 10 stays 10 because the ladder ends there.
    /// </summary>
    [Theory]
    [InlineData(0, 1), InlineData(3, 4), InlineData(10, 10)]
    public void A_win_climbs_the_ladder_before_the_stars_show(int before, int after)
    {
        using var game = Week.InRoom(0);
        Record.mondayQuestStep = before;
        Win(game);
        game.Until(() => Find(game, "Won Quest") != null);
        Assert.Equal(before, StepOf(Find(game, "Won Quest")!));
        Assert.Equal(after, Last(game, "Won Quest", StepOf));
        game.Until(() => game.CanClick("continue"), limit: 7);
        // It has been seen; the room shows the same.
        Assert.Equal((after, after, false), (DayQuests.Instance.Today!.ShownStep, Record.mondayQuestStep, DayQuests.Instance.Today.HasNews));
    }

    // Whoever hasn't come far enough for the quest doesn't see it.
    [Theory]
    [InlineData(60, 2, 1), InlineData(49, null, 3)]
    public void A_loss_drops_a_dome_beside_the_next_try_which_does_not_wait_for_it(int level, int? seen, int left)
    {
        // From step 3 two losses follow. At level 60 the ladder shows 2 after the first, and 1 is
        // left after the second; at level 49 no ladder shows and the 3 stays.
        using var game = Week.InRoom(0, a => (a.publicData.currentLevelPlayed, a.privateData.lives) = (level, 4));
        Record.mondayQuestStep = 3;
        game.Begin("normal");
        for (var i = 0; i < 2; i++)
        {
            Lose(game);
            // The second time "play" is pressed as soon as it can be, without the two seconds that
            // the first round gives the dome. The step must be lost all the same.
            if (i > 0) break;
            game.Seconds(2);
            Assert.Equal(seen, Find(game, "Ladder") is { } ladder ? StepOf(ladder) : null);
            game.Click("play");
            game.AwaitBoard();
        }
        game.Click("play");
        game.AwaitBoard();
        Assert.Equal(left, Record.mondayQuestStep);
    }

    static void Lose(TestGame game)
    {
        Level.Current!.Rule.Fail();
        game.Until(() =>
        {
            // The window is asked for before each click, so that once it is up no button of its
            // own is pressed by one of these names.
            foreach (var no in (ReadOnlySpan<string>)["continue", "giveup", "quit"]) if (!game.Shows("WRetryLevel") && game.CanClick(no)) game.Click(no);
            return game.Shows("WRetryLevel") && game.CanClick("play");
        });
    }

    [Fact]
    public void A_win_drops_five_cookies_and_closing_the_program_meanwhile_loses_nothing()
    {
        using var game = Week.InRoom(2);
        Record.wednesdayQuestStep = 2;
        var coins = Record.totalCoins;
        Win(game);
        // The highest number of cookies seen at any check, because the final reading alone could
        // miss those that have gone by then.
        var most = 0;
        Assert.Equal("3 / 3", Last(game, "Won Quest", show =>
        {
            most = Math.Max(most, show.FindDeep("Cookies")?.Children.Count ?? 0);
            return TextOf(show, "cookies");
        }));
        Assert.Equal(5, most);
        SessionController.main!.Quit();
        game.ComeHome();

        // One step back, so that this win leads to 2 of 3 and doesn't finish the quest again.
        Record.wednesdayQuestStep = 1;
        Win(game);
        game.Until(() => Find(game, "Won Quest") != null);
        game.Seconds(.5);
        // Half a second into the show the coins are already in the record. Restarting in the
        // middle of it must therefore bring back the same sum and step.
        var won = Record.totalCoins;
        Assert.True(won > coins);
        game.Restart();
        Assert.Equal((2, won, 62), (Record.wednesdayQuestStep, Record.totalCoins, SaveManager.playerData.publicData.currentLevelPlayed));
    }

    [Fact]
    public void Coupons_that_a_quest_brings_on_top_are_shown()
    {
        // 44 is 6 × 7 + 2, so the Wednesday quest is on as it is with 2. This time finishing it
        // brings 30 coupons too.
        using var game = Week.InRoom(44);
        Record.wednesdayQuestStep = 2;
        var coupons = Record.totalSeasonalCurrency;
        Win(game);
        Assert.True(Last(game, "Won Quest", show => show.FindDeep("seasonal_coupon") != null));
        Assert.Equal(coupons + 30, Record.totalSeasonalCurrency);
    }

    [Fact]
    public void A_win_that_opens_a_quest_is_none_of_its_steps()
    {
        using var game = Week.InRoom(2, a => a.publicData.currentLevelPlayed = 29);
        Win(game);
        game.Until(() => game.CanClick("continue"));
        Assert.Equal((0, false), (Record.wednesdayQuestStep, DayQuests.Instance.Today!.HasNews));
    }

    /// <summary>
    /// A win brings ten gems and 150 is full: 20 becomes 30, 140 becomes "Full", and 150 stays
    /// there. The banner comes only when 80 or 150 is reached by this win.
    /// </summary>
    [Theory]
    [InlineData(20, "30", false), InlineData(70, "80", true), InlineData(80, "90", false), InlineData(140, "Full", true), InlineData(150, "Full", false)]
    public void Gems_fly_into_the_chest_and_the_room_agrees(int before, string after, bool isPraised)
    {
        using var game = Week.InRoom(4);
        Record.treasureChestOffer = [new() { offerID = "treasure_chest_1", itemCollected = before }];
        Win(game);
        game.Until(() => Find(game, "chest amount") != null);
        // The no-break space belongs to the check: without it an ending of 20 would also fit 120.
        Assert.EndsWith($"\u00A0{before}", TextOf(game.App.Root, "chest amount"), StringComparison.Ordinal);
        Assert.Equal(isPraised, Find(game, "Banner") != null);
        Assert.EndsWith(after, Last(game, "Won Chest", show => TextOf(show, "chest amount")), StringComparison.Ordinal);
        SessionController.main!.Quit();
        game.ComeHome();
        Assert.Contains(after, game.Text("treasure_chest place"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("stuck"), InlineData("gone"), InlineData("pressed")]
    public void The_level_goes_on_whatever_becomes_of_what_it_shows(string fault)
    {
        using var game = Week.InRoom(0);
        game.App.Single<WonShows>().All.Clear();
        // The only show left never ends by itself, so the level has to go on without its help.
        game.App.Single<WonShows>().All.Add(new(WonMoment.Quest, () => true, _ => Forever()));
        Win(game);
        game.Until(() => Find(game, "Won Quest") != null);
        game.Seconds(.5);
        if (fault == "gone") Find(game, "Won Quest")!.Destroy();
        if (fault == "pressed") game.ClickAt(960, 540);
        // A stuck show may take up to 7 seconds until the level gives up on it. If its object is
        // destroyed or somebody presses, "continue" must come within 1.5.
        game.Until(() => game.CanClick("continue"), limit: fault == "stuck" ? 7 : 1.5);

        static System.Collections.IEnumerator Forever() { while (true) yield return null; }
    }

    [Fact]
    public void A_level_of_the_day_pays_for_moves_left_and_lists_its_prizes()
    {
        using var game = Week.InRoom(0);
        RemoteEventManager.Instance.remoteEventData!.LOTDRewards = ["50 money|1 hammer"];
        var (coins, hammers) = (Record.totalCoins, Record.ownedBoosters[0]);
        Win(game, "day");
        Assert.True(Level.Current!.Options.HasBonus);
        game.Until(() => game.CanClick("continue"));
        game.Seconds(2);
        // Only prizes that have grown to more than .9 of their size count, so one that is listed
        // but hasn't popped up yet fails the test.
        Assert.Equal(["money", "hammer"], game.App.Root.GetAllBelow<Image>().Where(i => i.Name == "won prize" && i.Object.LocalScale.X > .9f).Select(i => i.SpriteName));
        var line = TextOf(game.App.Root, "won prizes");
        Assert.Equal(["×50", "×1"], line.Split(" + ").Select(part => part.Split()[^1]));
        var pay = SessionController.main!.Result!.Pay;
        Assert.Equal(50 + SessionController.main.Result.MovesLeft, pay.Coins);
        // The prize of 50 and the pay are booked separately. With ten moves left the pay would be
        // 50 + 10 = 60, and the coins would rise by 110.
        Assert.Equal((coins + 50 + pay.Coins, hammers + 1), (Record.totalCoins, Record.ownedBoosters[0]));
        Assert.Null(Find(game, "Star ribbon"));
    }

    [Theory]
    [InlineData("weekend", "WWeeklyEvent"), InlineData("day", null)]
    public void Levels_that_bring_no_star_leave_its_box_alone_and_lead_to_where_there_is_something_to_do(string kind, string? home)
    {
        using var game = Week.InRoom(5, a => a.privateData.starBoxProgress = 0);
        // Pop-ups of other moments could cover the room; those for something earned stay, since a
        // star would come with them.
        Hub.Instance.PopUps.RemoveAll(p => p.Moment != HubMoment.Earned);
        Win(game, kind);
        game.Until(() => game.CanClick("continue"));
        Assert.Equal(kind == "day", Find(game, "won coins") != null);
        game.Click("continue");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        if (home != null)
        {
            game.Until(() => game.Shows(home));
            game.Click("close");
        }
        game.Until(() =>
        {
            // Stands inside the wait, so it is checked again and again and a star that shows only
            // for a moment is noticed as well.
            Assert.Null(Find(game, "Earned star"));
            return DecorSceneController.Current is { HasCompleteCheckPopup: true };
        });
        Assert.Null(Core.windowManager.currentActiveWindow);
        Assert.Contains("0 / 3", game.Text("star_box place"));
    }

    [Theory]
    [InlineData(1, "", ""), InlineData(.5f, "green 1", ""), InlineData(.2f, "green 0.2", "yellow 1"), InlineData(.03f, "red 1", "yellow 0.03"), InlineData(.001f, "", "")]
    public void The_glow_of_the_timer_tells_how_much_is_left(float left, string first, string second)
    {
        TimerBar bar = null!;
        var rings = 0;
        using var game = TestGame.Show(scene =>
        {
            scene.Add<Canvas>();
            bar = TimerBar.Create(new Ui(scene), 600, 500, 600);
        });
        // A time scale of 0 holds the bar still, so the part set by ResetTimer doesn't run down
        // while the glows are read.
        bar.Init(100, () => rings++, timeScale: 0);
        bar.ResetTimer(left);
        // Cutting 11 characters takes off "timer_glow" and the one after it, which leaves the
        // colour. Glows with no alpha are left out, so a full bar and a nearly empty one both give
        // an empty list.
        var glows = bar.Object.GetAllBelow<Image>().Where(i => i.SpriteName.StartsWith("timer_glow", StringComparison.Ordinal) && i.Color.A > 0)
            .Select(i => FormattableString.Invariant($"{i.SpriteName[11..]} {MathF.Round(i.Color.A, 2)}"));
        Assert.Equal(new[] { first, second }.Where(g => g.Length > 0).Order(), glows.Order());
        // Now the bar runs. It must ring once at its end and not again in the time that remains.
        bar.Init(1, () => rings++);
        game.Seconds(3);
        Assert.Equal(1, rings);
    }
}

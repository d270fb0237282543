/*
 * Lists pictures of the windows around a level: starting, retrying, giving up, losing and getting
 * free moves or boosters. Show opens a window directly by its path, while Lost plays a board and
 * makes its rule fail, so that the game itself opens the window. Other actions set up a board by
 * hand, and the last ones start a head start task and follow it over several frames. Rich and
 * Endless are saved players shared between exhibits, so what one exhibit alone needs is changed
 * inside its action.
 */
using Parlour.Game.Board;
using Parlour.Game.Boosters;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Boosters;

/// <summary>The windows before a level and after a lost one.</summary>
static class LevelEndExhibits
{
    /// <summary>
    /// Two goals of few pieces and one more replace the defaults; "lost-many" swaps in a longer
    /// list with a `with` copy and leaves this level as it is.
    /// </summary>
    static readonly SampleLevel Sample = new(SampleLevel.Busy) { Goals = ["ColorGoal count=1 count_0=2", "CrateGoal", "VaseGoal"] };

    /// <summary>
    /// A player with gems, lives and some of the boosters. Many exhibits share it, so a change here
    /// shows in all of them.
    /// </summary>
    static readonly TestOptions Rich = new()
    {
        Save = Players.Ada(a =>
        {
            (a.publicData.currentLevelPlayed, a.privateData.totalGems, a.privateData.lives) = (22, 85, 4);
            a.privateData.ownedBoosters = [3, 2, 1, 0, 3, 0, 1];
        }),
    };

    /// <summary>
    /// Sets just the two infinite-life moments; gems, lives and boosters stay as Players.Ada gives
    /// them.
    /// </summary>
    static readonly TestOptions Endless = new() { Save = Players.Ada(a => (a.privateData.infiniteLifeStart, a.privateData.infiniteLife) = (new(2026, 1, 1), new(2030, 1, 1))) };

    public static readonly IReadOnlyList<Exhibit> All =
    [
        Lost("lost", 0), Lost("lost-second", 1), Lost("lost-third", 2), Lost("lost-fourth", 3),
        Lost("lost-many", 0, Sample with { Goals = ["ColorGoal count=3 count_0=14 count_1=120 count_2=8", "CrateGoal", "TeaCupGoal", "VaseGoal"] }),
        Lost("lost-sponge", 0, new("rgby\nbPgr\ngbPy\nyrbg") { Goals = ["SpongeGoal", "BubbleGoal"] }),
        new("retry", game => Show(game, "Game/WRetryLevel", BoosterData.Instance.GetRow("Double_Drill"))) { Start = Rich },
        new("retry-endless", game => Show(game, "Game/WRetryLevel", BoosterData.Instance.GetRow("Double_Drill"))) { Start = Endless },
        new("give-up-endless", game => Show(game, "Game/WGiveUp")) { Start = Endless },
        new("head-start", game => Show(game, "Decor/WHeadStartBooster")) { Start = Rich },
        new("before-sponge", game => Show(game, "Decor/WHeadStartBooster")) { Start = new() { Save = Players.Ada(a => a.publicData.currentLevelPlayed = 27) } },
        new("booster-offer", game => Show(game, "Game/WUseBoosterOffer", BoosterData.Instance.GetRow("Double_Battery"))) { Start = Rich },
        new("free-moves", game => Show(game, "Game/WFreeMoves")) { Start = Rich },
        new("free-moves-without-ads", game =>
        {
            // Set on the running game's save and not in Rich, which would change the other
            // exhibits too. It comes before Show, so the window opens with the status already in
            // place.
            SaveManager.playerData.privateData.noAdsStatus = true;
            Show(game, "Game/WFreeMoves");
        }) { Start = Rich },
        new("give-up", game => Show(game, "Game/WGiveUp")) { Start = Rich },
        new("at-stake", game => Show(game, "Game/WProgressLoseInfo", new List<Stake> { new("star", "3", "2"), new("cookie", "2 / 3", "0 / 3") })) { Start = Rich },
        new("lost-stuck", game =>
        {
            (Sample with { Rows = "...\n333\nrr.", Goals = ["CrateGoal"] }).Play(game);
            // The board has just two chips, side by side at the bottom left, below three crates of
            // layer 3. Tapping the left chip plays that pair, and the wait below ends only when
            // the game opens a window by itself.
            game.Click("Slot_0x0");
            game.Until(() => Core.windowManager.currentActiveWindow != null);
            game.Seconds(.6);
        }) { Start = Rich },
        new("free-booster", game =>
        {
            Sample.Play(game);
            Level.Current!.Host.RemindOfBoosters(Level.Current);
            game.Seconds(1);
        }) { Start = new() { Save = Players.Ada(a => (a.publicData.currentLevelPlayed, a.publicData.roomUnlocked) = (30, [true, true])) } },
        new("quest-jar", game =>
        {
            Sample.Play(game);
            // The jar source is added before the task starts, so Begin can already find it.
            game.App.Single<QuestJars>().Sources.Add(() => new("cookie_jar_open", ["bomb:2", "drill:1", "moves:3"]));
            SessionController.main!.StartTask(HeadStarts.Begin(Level.Current!));
        }) { Start = Rich, Times = Exhibit.Every(12, 16) },
        new("head-start-placed", game =>
        {
            Sample.Play(game);
            // Takes each head start row but the first. It must be set before the Place task is
            // started.
            LevelData.Instance.usedBoosterID = [.. HeadStarts.Rows[1..]];
            SessionController.main!.StartTask(HeadStarts.Place(Level.Current!));
        }) { Start = Rich, Times = Exhibit.Every(12, 12) },
    ];

    /// <summary>
    /// Without a level of its own the exhibit uses Sample. The names count from one and playOns
    /// from zero, so "lost-third" passes 2.
    /// </summary>
    static Exhibit Lost(string name, int playOns, SampleLevel? level = null) => new(name, game =>
    {
        (level ?? Sample).Play(game);
        // Set after Play, which creates the session, and before Fail, so that the window opened by
        // the failure can depend on it.
        Level.Current!.Session.playOnCount = playOns;
        Level.Current.Rule.Fail();
        game.Until(() => Core.windowManager.currentActiveWindow != null);
        game.Seconds(.6);
    }) { Start = Rich };

    /// <summary>
    /// Opens the window over whatever scene the game has started in; no board is loaded. The extra
    /// .6 seconds let it finish opening.
    /// </summary>
    static void Show(TestGame game, string window, object? data = null)
    {
        Core.windowManager.ShowWindow(window, data);
        game.Seconds(.6);
    }
}

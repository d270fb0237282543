/*
 * Shows event windows on the weekday each needs, reached through the real start of the game. On
 * sets the clock and the save, and Show clears the pop-ups, presses play, waits for the room,
 * applies a change to the running game and opens one window. Before does the same for the window
 * that comes before a level. Only won-friday goes on into a level and completes it.
 */
using Parlour.Game.Board;
using Parlour.Game.Decor;
using Parlour.Game.Events;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Events;

/// <summary>The events around levels, on the days on which they run.</summary>
static class EventExhibits
{
    /// <summary>
    /// Day 0 for On, so 4 is Friday 13 March and 5 is Saturday. It must stand above All, because On
    /// reads it while the list is built, and static fields are set in textual order.
    /// </summary>
    static readonly DateTimeOffset Monday = new(2026, 3, 9, 14, 40, 0, TimeSpan.Zero);

    /// <summary>
    /// The collector exhibits set the count and what MovesCollector has Shown together. Equal
    /// numbers give a window at rest, while collector-full has 30 against 18 and is filmed.
    /// </summary>
    public static readonly IReadOnlyList<Exhibit> All =
    [
        Show("weekend", 5, "AllScene/WWeeklyEvent", _ => WayTo(5, 3)),
        Show("weekend-start", 4, "AllScene/WWeeklyEvent", _ => WayTo(0, 5)),
        Show("weekend-no-token", 5, "AllScene/WWeeklyEvent", _ => WayTo(8, 0)),
        Show("weekend-complete", 6, "AllScene/WWeeklyEvent", _ => WayTo(10, 4)),
        Show("weekend-before", 3, "AllScene/WWeeklyEvent"),
        Show("weekend-win", 5, "AllScene/WWeeklyEvent", _ => WayTo(6, 3, shown: 4)) with { Times = Exhibit.Every(9, 9) },
        Show("weekend-help", 5, "Decor/WWeeklyEventHelp"),
        Show("weekend-chest", 5, "Decor/WOpenEventBox", data: 1) with { Times = Exhibit.Every(15, 15) },
        Show("daily-level", 0, "Decor/WLevelOfTheDay", r => (r.levelofthedayLoseCounter, r.levelofthedayTierRewards) = (1, 1)),
        Show("daily-level-lost", 0, "Decor/WLevelOfTheDay", r => r.levelofthedayLoseCounter = 3),
        Show("daily-level-won", 0, "Decor/WLevelOfTheDay", r => (r.levelofthedayComplete, r.levelofthedayTierRewards, r.levelOfTheDayConsecutiveWin) = (true, 4, 4)),
        Show("collector", 4, "Decor/WMovesCollector", r => (r.movesCollectorCurrentMovesCount, MovesCollector.Instance.Shown) = (19, 19)),
        Show("collector-claimed", 4, "Decor/WMovesCollector", r => (r.movesCollectorCurrentMovesCount, MovesCollector.Instance.Shown, r.movesCollectorClaim) = (30, 30, true)),
        Show("collector-full", 4, "Decor/WMovesCollector", r => (r.movesCollectorCurrentMovesCount, MovesCollector.Instance.Shown) = (30, 18)) with { Times = Exhibit.Every(12, 9) },
        Show("monday-quest", 0, "Decor/WMondayQuest"),
        Show("wednesday-quest", 2, "Decor/WWednesdayQuest"),
        Before("before-level-monday", 0, r => r.mondayQuestStep = 3),
        Before("before-level-top", 1, r => r.mondayQuestStep = 10),
        Before("before-level-wednesday", 2, r => r.wednesdayQuestStep = 2),
        Before("before-level-empty-jar", 2),
        Before("before-level-thursday", 3, r => r.wednesdayQuestStep = 3),
        Before("before-level-friday", 4, r => (r.movesCollectorCurrentMovesCount, MovesCollector.Instance.Shown) = (19, 19)),
        Before("before-level-sides", 2, r => r.wednesdayQuestStep = 1) with { Times = Exhibit.Every(5, 12) },
        Before("before-level-weekend", 5, _ => LevelData.Instance.Kind = WeekendEvent.Instance.Kind),
        Before("before-level-locked", 0, level: 20),
        new("won-friday", game =>
        {
            Hub.Instance.PopUps.Clear();
            game.Click("play");
            game.Until(() => DecorSceneController.Current is { HasCompleteCheckPopup: true });
            DecorSceneController.Current!.PlayM3();
            // The level must have loaded and expect a move before it is completed by force.
            game.Until(() => !Core.isLoadingScene && Level.Current?.Rule.GetMode() == PlayingMode.Wait);
            Level.Current!.Rule.Complete();
            // Filming starts when the strip can be clicked, so the time that the win takes before
            // that is not in the pictures.
            game.Until(() => game.CanClick("collector_strip"), 60);
        }) { Start = On(4, 60), Times = Exhibit.Every(12, 9) },
    ];

    /// <summary>
    /// Writes to the WeekendEvent of the running game, so it belongs in a change that Show applies
    /// and not in the save at the start. Left out, shown equals level; weekend-win has 4 against 6,
    /// so the window opens behind the true progress.
    /// </summary>
    static void WayTo(int level, int tokens, int? shown = null)
    {
        (WeekendEvent.Progress.currentLevel, WeekendEvent.Progress.currentBypass, WeekendEvent.Instance.ShownLevel) = (level, tokens, shown ?? level);
    }

    /// <summary>
    /// Level 60 unless told otherwise; before-level-locked uses 20.
    /// </summary>
    static Exhibit Before(string name, int day, Action<PrivateData>? change = null, int level = 60) => Show(name, day, "Decor/WHeadStartBooster", change, level: level);

    static Exhibit Show(string name, int day, string window, Action<PrivateData>? change = null, object? data = null, int level = 60) => new(name, game =>
    {
        Hub.Instance.PopUps.Clear();
        game.Click("play");
        game.Until(() => DecorSceneController.Current is { HasCompleteCheckPopup: true });
        // Comes after the room's own pop-up check and before the window opens, so the window finds
        // the new values and the steps before it do not.
        change?.Invoke(SaveManager.playerData.privateData);
        DecorSceneController.Current!.OpenAlone(window, data);
        // Exhibits that are filmed skip the pause, so that Times count from the opening. They are
        // known by the end of their name or by having data, so a new name can change what the
        // pictures show.
        if (!name.EndsWith("-sides", StringComparison.Ordinal) && data == null && !name.EndsWith("-win", StringComparison.Ordinal) && !name.EndsWith("-full", StringComparison.Ordinal)) game.Seconds(1.6);
    })
    {
        Start = On(day, level),
    };

    /// <summary>
    /// The hour stays 14:40 UTC on each day. Level, unlocked rooms, gems and coins are the same for
    /// each exhibit unless its level differs.
    /// </summary>
    static TestOptions On(int day, int level) => new()
    {
        Now = Monday.AddDays(day),
        Save = Players.Ada(a =>
        {
            (a.publicData.currentLevelPlayed, a.publicData.roomUnlocked) = (level, [true, true]);
            (a.privateData.totalGems, a.privateData.totalCoins) = (85, 12450);
        }),
    };
}

/*
 * Shows windows and rooms that depend on the date, and the awards, by starting the game on a given
 * day. The In that takes an action does the work: it clears the pop-ups, presses play, waits for
 * the room, runs the action and lets some seconds pass. The In that takes a button name, Opened
 * and SeasonInfo each hand it an action of their own.
 */
using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Events;

/// <summary>What goes by the calendar of the year, and the awards.</summary>
static class YearExhibits
{
    /// <summary>
    /// Both advent exhibits leave the rewards at index 4 and 7 unclaimed. The first waits 0.05 s,
    /// to film the opening, and the second 5 s, to show the end of it. In awards the counters and
    /// states are read side by side, so index 3 pairs 21,300 with state 2.
    /// </summary>
    public static readonly IReadOnlyList<Exhibit> All =
    [
        In("news", new(2027, 1, 12), "news"),
        In("news-countdown", new(2027, 5, 11), "news"),
        In("advent", new(2026, 12, 12), "advent", a => a.calendarEventRewardClaimed = [true, true, true, true, false, true, true, false, true, true, true], seconds: .05) with { Times = Exhibit.Every(10, 15) },
        In("advent-open", new(2026, 12, 12), "advent", a => a.calendarEventRewardClaimed = [true, true, true, true, false, true, true, false, true, true, true], seconds: 5),
        Opened("season", new(2026, 6, 5), "Decor/WSeasonalAnnouncement"),
        Opened("season-before", new(2026, 5, 30), "Decor/WSeasonalAnnouncement"),
        Opened("season-over", new(2026, 7, 17), "Decor/WSeasonalAnnouncement"),
        Opened("season-info", new(2026, 6, 5), "Decor/WSeasonalInfo"),
        SeasonInfo(2), SeasonInfo(3), SeasonInfo(4),
        Opened("season-star-box", new(2026, 6, 5), "Decor/WStarBoxInfo"),
        In("season-room", new(2026, 6, 5), hub => { RoomAccess.MoveTo(12); Core.LoadScene(SceneID.DecorScene); }, seconds: 5),
        In("season-loop", new(2026, 6, 5), hub => Core.windowManager.ShowWindow("Decor/WSeasonLoop"), seconds: 2),
        In("season-shop", new(2026, 6, 5), "coupon", seconds: 2),
        In("busy-friday", new(2026, 12, 11), _ => { }, seconds: 1),
        In("season-rooms", new(2026, 6, 5), "changeroom"),
        In("awards", new(2026, 3, 14), "achievement", a => (a.achievementCounter, a.achievementState) = ([0, 0, 10_000, 21_300, 0, 0, 148], [1, 0, 0, 2, 0, 0, 1])),
    ];

    /// <summary>
    /// Page 1 is what opens, so page 3 takes two clicks. Each click waits 1.5 s for the page before
    /// it, and the last page gets the usual 1.2 s from In.
    /// </summary>
    static Exhibit SeasonInfo(int page) => In($"season-info-{page}", new(2026, 6, 5), game =>
    {
        DecorSceneController.Current!.OpenAlone("Decor/WSeasonalInfo");
        for (var i = 1; i < page; i++)
        {
            game.Seconds(1.5);
            game.ClickAt(960, 300);
        }
    });

    static Exhibit Opened(string name, DateTime day, string window) => In(name, day, _ => DecorSceneController.Current!.OpenAlone(window), seconds: 2.5);

    /// <summary>
    /// Hands the name straight to the room's button handler, so the button itself need not be on
    /// screen.
    /// </summary>
    static Exhibit In(string name, DateTime day, string button, Action<PrivateData>? change = null, double seconds = 1.2)
        => In(name, day, _ => DecorSceneController.Current!.OnButtonClicked(button), change, seconds);

    static Exhibit In(string name, DateTime day, Action<TestGame> then, Action<PrivateData>? change = null, double seconds = 1.2) => new(name, game =>
    {
        // Nothing greets whoever comes to look.
        Hub.Instance.PopUps.Clear();
        game.Click("play");
        // The actions use DecorSceneController.Current, so they must not run before the room
        // exists and has finished its check.
        game.Until(() => DecorSceneController.Current is { HasCompleteCheckPopup: true });
        then(game);
        game.Seconds(seconds);
    })
    {
        Start = new()
        {
            Now = new(day, TimeSpan.Zero),
            Save = Players.Ada(a =>
            {
                a.publicData.currentLevelPlayed = 112;
                // Each save gets this entry, whatever its day, so advent counts as begun on 1
                // December 2026.
                a.eventPeriods["advent"] = new() { start = new(2026, 12, 1, 0, 0, 0, DateTimeKind.Utc), begun = [new(2026, 12, 1, 0, 0, 0, DateTimeKind.Utc)] };
                change?.Invoke(a.privateData);
            }),
        },
    };
}

/*
 * Shows the monthly ranking and the tournaments, from entering to results and prizes. In starts
 * the game on a given day, goes to the decor scene and closes what greets the player; the script
 * then supplies data and opens a window. Ranking feeds fixed months to Rivals, while Cup and Small
 * put a MemoryTournaments behind TournamentManager and call Init. Data has to be in place before
 * the click or Init that reads it.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Decor;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Tournaments;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Tournaments;

/// <summary>The ranking of the month, and tournaments.</summary>
static class TournamentExhibits
{
    /// <summary>
    /// In ranking-ends 15 seconds of March are left at the start. The script waits at least 1.5 and
    /// 2.5 seconds, so the picture at 12 comes 16 seconds in or later, past the end of the month.
    /// </summary>
    public static readonly IReadOnlyList<Exhibit> All =
    [
        In("ranking", new(2026, 3, 14), Ranking),
        In("ranking-opens", new(2026, 3, 14), Ranking, 0) with { Times = Exhibit.Every(12, 8) },
        In("ranking-own", new(2026, 3, 14), game => Ranking(game, 5)),
        In("ranking-empty", new(2026, 3, 14), game => game.Click("leaderboard"), hasServer: false),
        In("ranking-without-list", new(2026, 3, 14), game =>
        {
            // March is known but empty, unlike ranking-empty, where no list is supplied and the
            // server address is blank.
            Rivals.Know(("march_2026", new()));
            game.Click("leaderboard");
        }),
        In("ranking-unknown", new(2026, 3, 14), game =>
        {
            // Undoes the id that In wrote to the save; with the player's own entry removed as
            // well, nothing ties the player to the list.
            SaveManager.playerData.publicData.facebookId = "";
            var march = Rivals.Month(200);
            march.currentPlayerData = null;
            Rivals.Know(("march_2026", march), ("february_2026", Rivals.Month(10, firstId: 4)));
            game.Click("leaderboard");
        }),
        In("ranking-ends", new(2026, 3, 31, 23, 59, 45), Ranking) with { Times = [4, 12] },
        In("ranking-soon", new(2026, 3, 2), game => game.Click("leaderboard"), claimed: "february_2026"),
        In("ranking-claim", new(2026, 3, 2), Claim),
        In("ranking-claim-prize", new(2026, 3, 2), game =>
        {
            // The claim window gets 2 seconds to play before ok is clicked.
            Claim(game);
            game.Seconds(2);
            game.Click("ok");
        }),
        Cup("tournament-enter", "armchairs", own => own.progress = 28),
        Cup("tournament-opens", "armchairs", own => own.progress = 44, seconds: 0) with { Times = Exhibit.Every(8, 9) },
        Cup("tournament-soon", "season_bombs", _ => { }),
        Cup("tournament-list", "armchairs", own => (own.progress, own.room) = (955, "r|1-*")),
        Cup("points-cup", "points_cup", own => (own.progress, own.room, own.progressClaimed) = (640, "r|1-*", 2)),
        Cup("points-cup-pays", "points_cup", own => (own.progress, own.room) = (640, "r|1-*"), seconds: 1) with { Times = Exhibit.Every(20, 9) },
        Cup("points-cup-full", "points_cup", own => (own.progress, own.room, own.progressClaimed) = (2100, "r|1-*", 2), seconds: 1) with { Times = Exhibit.Every(20, 12) },
        Cup("tournament-result-opens", "armchairs", own => (own.progress, own.room, own.rank) = (955, "r|1-*", 2), days: 4, seconds: 0) with { Times = Exhibit.Every(24, 12) },
        Cup("tournament-result", "armchairs", own => (own.progress, own.room, own.rank) = (955, "r|1-*", 2), days: 4),
        Cup("tournament-chest", "armchairs", own => (own.progress, own.room, own.rank) = (1100, "r|1-*", 1), days: 4, then: game => game.Click("claim"), seconds: 2),
        Cup("tournament-chest-opens", "armchairs", own => (own.progress, own.room, own.rank) = (955, "r|1-*", 2), days: 4, then: game => game.Click("claim"), seconds: 2, last: 0) with { Times = Exhibit.Every(16, 12) },
        Cup("league", "armchairs", own => (own.progress, own.room, own.rank) = (955, "r|1-*", 2), days: 4, then: game =>
        {
            game.Click("claim");
            game.Seconds(5);
            game.Click("ok");
        }, seconds: 2),
        Cup("points-cup-help", "points_cup", _ => { }, then: game => game.Click("help"), last: 1),
        Cup("tournament-level", "armchairs", own => (own.progress, own.room) = (955, "r|1-*"), then: Play, seconds: 1, last: 5),
        Cup("tournament-bonus", "points_cup", own => own.room = "r|1-*", then: game =>
        {
            var record = SaveManager.playerData;
            // Unlocks three rooms and marks the items of the third as bought before the level
            // starts. Each entry is replaced and their number stays the same.
            record.publicData.roomUnlocked = [true, true, true];
            record.privateData.decorItemBought[2] = [.. record.privateData.decorItemBought[2].Select(_ => 0b111)];
            Play(game);
            // The level is completed only when the board waits for a move, not while it is still
            // setting up. Play has returned by then, so the level scene is loaded.
            game.Until(() => Level.Current!.Rule.GetMode() == PlayingMode.Wait);
            Level.Current!.Rule.Complete();
            // The series starts when the points object appears, however long the end of the level
            // takes, and last is 0 so that none of its movement is missed.
            game.Until(() => game.App.Root.FindDeep("Tournament points") != null, 60);
        }, seconds: 1, last: 0) with { Times = Exhibit.Every(12, 9) },
        In("tournament-small", new(2026, 3, 14), Small) with { Times = [.5, 2, 4, 9] },
        In("tournament-small-enter", new(2026, 3, 14), game =>
        {
            SaveManager.playerData.privateData.totalCoins = 250;
            Small(game);
            game.Seconds(1.5);
            game.Click("tournament mini_tournament_rockets");
        }) with { Times = [.5, 2, 4, 9] },
        In("tournament-small-help", new(2026, 3, 14), game =>
        {
            Small(game);
            game.Seconds(1.5);
            game.Click("tournament mini_tournament_rockets");
            game.Seconds(1);
            game.Click("help");
        }),
        In("tournament-small-level", new(2026, 3, 14), game =>
        {
            Small(game);
            Play(game);
        }, 4),
        In("ranking-help", new(2026, 3, 14), game =>
        {
            Ranking(game);
            game.Seconds(2);
            game.Click("help");
        }),
    ];

    /// <summary>
    /// Sets up the small tournament without opening it. The level goes from the 112 of In's save
    /// down to 20, and Init comes last so that it works with that level and service.
    /// </summary>
    static void Small(TestGame game)
    {
        SaveManager.playerData.publicData.currentLevelPlayed = 20;
        TournamentManager.Instance.Service = new MemoryTournaments(new(2026, 3, 14), "mini_tournament_rockets");
        TournamentManager.Instance.Init();
    }

    /// <summary>
    /// Goes from the decor scene into a level, and returns when the level scene has finished
    /// loading.
    /// </summary>
    static void Play(TestGame game)
    {
        // Escape is pressed only if a window is open: Cup leaves its tournament window up, while
        // Small opens none.
        if (Core.windowManager.currentActiveWindow != null) game.Press(Key.Escape);
        game.Seconds(1);
        DecorSceneController.Current!.PlayM3();
        game.Until(() => game.Scene == "level" && !Core.isLoadingScene);
    }

    /// <summary>
    /// The usual place of the player in the list; ranking-own passes 5 instead.
    /// </summary>
    static void Ranking(TestGame game) => Ranking(game, 37);

    static void Ranking(TestGame game, int own)
    {
        // The month keys are fixed, so this fits exhibits that take place in March 2026. Both
        // months are known before the click, so the window opens with the current list and the
        // previous one.
        Rivals.Know(("march_2026", Rivals.Month(200, own)), ("february_2026", Rivals.Month(10, firstId: 4)));
        game.Click("leaderboard");
    }

    /// <summary>
    /// Opens one tournament with the player's record as own leaves it. seconds is the wait after
    /// opening; last is the wait after then and counts only if there is a then.
    /// </summary>
    static Exhibit Cup(string name, string id, Action<UserTournamentData> own, int days = 0, Action<TestGame>? then = null, double seconds = 2.5, double last = 4)
    {
        var day = new DateTime(2026, 3, 14);
        return In(name, day, game =>
        {
            SaveManager.playerData.privateData.currentLeague = "Silver";
            SaveManager.playerData.privateData.showTournamentPopUp = false;
            // The game stays on 14 March while the service is dated days earlier. With days at 4
            // the tournament is set up as of 10 March, which is how the result exhibits get one
            // that is over.
            var service = new MemoryTournaments(day.AddDays(-days), id);
            // The record is stored and handed to own in one step, so the changes reach the
            // service's own copy, before Init reads it.
            own(service.Own[id] = new() { userId = "ada", playerName = "Ada" });
            TournamentManager.Instance.Service = service;
            TournamentManager.Instance.Init();
            game.Seconds(1.5);
            game.Click("tournament " + id);
            // Here In does the waiting, with seconds. Otherwise the waits are made below and In
            // gets 0: tournament-chest waits 2 seconds, claims, and waits 4 more.
            if (then == null) return;
            game.Seconds(seconds);
            then(game);
            game.Seconds(last);
        }, then == null ? seconds : 0);
    }

    /// <summary>
    /// Opens the claim window directly for place 3. The place is given twice, once to show and once
    /// to find the prize, and the two must agree.
    /// </summary>
    static void Claim(TestGame game) => Core.windowManager.ShowWindow("Decor/WLeaderboardClaim",
        new MonthPrize(TournamentManager.Instance.GetCurrentLeaderboardSetting()!, 3, TournamentPrize.For(3, TournamentManager.Instance.GetCurrentLeaderboardSetting()!.leaderboardPrizes)));

    /// <summary>
    /// A blank claimed leaves the save's claims alone; ranking-soon names february_2026, so that
    /// month counts as claimed. The day is taken as UTC, so it mustn't be of local kind, which a
    /// zero offset refuses in other time zones.
    /// </summary>
    static Exhibit In(string name, DateTime day, Action<TestGame> play, double seconds = 2.5, bool hasServer = true, string claimed = "") => new(name, game =>
    {
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        // Time for greeting windows to open, so that the loop below meets and closes them before
        // the script clicks anything.
        game.Seconds(1.5);
        // Whatever greets the player first.
        for (; Core.windowManager.currentActiveWindow != null; game.Seconds(1)) game.Press(Key.Escape);
        play(game);
        game.Seconds(seconds);
    })
    {
        Start = new()
        {
            Now = new(day, TimeSpan.Zero),
            Addresses = new() { Analytics = hasServer ? "http://127.0.0.1:9/" : "" },
            Save = Players.Ada(a =>
            {
                a.publicData.currentLevelPlayed = 112;
                a.publicData.facebookId = "ada";
                if (claimed.Length > 0) a.privateData.claimedLeaderboardID.Add(claimed);
            }),
        },
    };
}

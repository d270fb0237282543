using Parlour.Engine;
using Parlour.Game.Shell;
using Parlour.Game.Tournaments;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Tournaments;

/// <summary>The ranking of the month, and tournaments.</summary>
static class TournamentExhibits
{
    public static readonly IReadOnlyList<Exhibit> All =
    [
        In("ranking", new(2026, 3, 14), Ranking),
        In("ranking-opens", new(2026, 3, 14), Ranking, 0) with { Times = Exhibit.Every(12, 8) },
        In("ranking-own", new(2026, 3, 14), game => Ranking(game, 5)),
        In("ranking-empty", new(2026, 3, 14), game => game.Click("leaderboard"), hasServer: false),
        In("ranking-soon", new(2026, 3, 2), game => game.Click("leaderboard"), claimed: "february_2026"),
        In("ranking-claim", new(2026, 3, 2), Claim),
        In("ranking-claim-prize", new(2026, 3, 2), game =>
        {
            Claim(game);
            game.Seconds(2);
            game.Click("ok");
        }),
        In("ranking-help", new(2026, 3, 14), game =>
        {
            Ranking(game);
            game.Seconds(2);
            game.Click("help");
        }),
    ];

    static void Ranking(TestGame game) => Ranking(game, 37);

    static void Ranking(TestGame game, int own)
    {
        Rivals.Know(("march_2026", Rivals.Month(200, own)), ("february_2026", Rivals.Month(10, firstId: 4)));
        game.Click("leaderboard");
    }

    static void Claim(TestGame game) => Core.windowManager.ShowWindow("Decor/WLeaderboardClaim",
        new MonthPrize(TournamentManager.Instance.GetCurrentLeaderboardSetting()!, 3, TournamentPrize.For(3, TournamentManager.Instance.GetCurrentLeaderboardSetting()!.leaderboardPrizes)));

    static Exhibit In(string name, DateTime day, Action<TestGame> play, double seconds = 2.5, bool hasServer = true, string claimed = "") => new(name, game =>
    {
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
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

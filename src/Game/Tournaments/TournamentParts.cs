/*
 * Hooks the month's ranking and the tournaments into the managers, the hub and the levels.
 * Register queues the set-up steps, registers the windows and adds the ranking's button, while
 * JoinLevels ties the begin and the win of a level to the counting of points. On a win the manager
 * counts first and leaves its outcome in LastBonus, which then decides whether ShowBonus plays and
 * what it shows.
 */
using System.Collections;
using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>The month's ranking, and tournaments.</summary>
static class TournamentParts
{
    public static void Register(GameApp app)
    {
        var managers = app.Single<Managers>();
        managers.Add<TournamentManager>();
        // One Init fetches small and regular tournaments together, so the lower of the two unlock
        // levels is passed, 5 and not 29. Forget raises TournamentRemoved for each tournament,
        // which also takes its button off the hub.
        managers.Add(core => core.Get<Core>()!.NetworkManagers.Add(new("init_tournament_manager", TournamentManager.LEVEL_TO_UNLOCK_MINI_TOURNAMENT, done => TournamentManager.Instance.Init(done))
        {
            Renew = TournamentManager.Instance.Forget,
        }));
        // Buttons are made only when NewTournamentAdded is raised, so this has to listen before
        // Init's answer arrives.
        managers.Add(_ => new TournamentWays().Join(TournamentManager.Instance, Hub.Instance));
        WLeaderboard.Register(app);
        WLeaderboardClaim.Register(app);
        WTournament.Register(app);
        WOpenTournamentPrize.Register(app);
        WLeagueInfo.Register(app);
        JoinLevels(app);
        Hub.Instance.BonusOf = TournamentManager.BonusOf;
        Hub.Instance.Buttons.Add(new("leaderboard", HubSide.Right, 1, "purple", "icon_leaderboard")
        {
            Caption = () => WLeaderboard.MonthName(TimeManager.Instance.currentMonth.ToLowerInvariant()),
            Notice = () => TournamentManager.Instance.HasNewResult ? "!" : "",
            Locked = () => SaveManager.playerData.publicData.currentLevelPlayed < TournamentManager.LEVEL_TO_UNLOCK_LEADERBOARD ? HubButton.UnlockAt(TournamentManager.LEVEL_TO_UNLOCK_LEADERBOARD) : "",
            Pressed = hub =>
            {
                var month = TournamentManager.Instance.GetCurrentLeaderboardSetting();
                hub.OpenAlone("Decor/WLeaderboard", new MonthToShow(month, month != null && TournamentManager.IsOwed(month)));
            },
        });
    }

    static void JoinLevels(GameApp app)
    {
        var news = app.Single<LevelNews>();
        news.WantedColor = () => TournamentCounter.Color;
        news.Begun.Add(TournamentCounter.Begin);
        news.Won.Add(result => TournamentManager.Instance.AddProgressIfConditionMet(result));
        // Each win sets LastBonus anew, to null if there is no bonus, so the bonus of an earlier
        // level doesn't show again.
        app.Single<WonShows>().All.Add(new(WonMoment.Points, () => TournamentManager.Instance.LastBonus != null, ShowBonus));
        app.Single<Stakes>().Sources.Add(TournamentCounter.StakeOf);
        TournamentWays.Remind(app.Single<Reminders>());
    }

    static IEnumerator ShowBonus(Ui ui)
    {
        const float stays = .8f, larger = 1.7f;
        if (TournamentManager.Instance.LastBonus is not var (sign, points, total)) yield break;
        // The percentage is worked out here, but the points come from the win: if rooms 2 and 3
        // are the furnished ones that count, 100 points get 10 + 5 = 15 percent and the total is
        // 115.
        var panel = BonusPoints.Create(ui, sign, points, $"+{Phrases.Percent(TournamentManager.GetCurrentBonusPointPercentage())}", ScreenSpace.BaseWidth / 2, ScreenSpace.BaseHeight / 2);
        panel.Object.LocalScale = new(larger);
        yield return panel.PlayAddBonusPointAnimation(total);
        yield return Wait.Seconds(stays);
    }
}

/*
 * Shows one month's ranking and follows it from before its start to after its end. InitWithData
 * brings the month, and the first activation and a repeating timer call UpdateTimer. When the
 * status changes, Enter either shows an empty podium or asks for the data through Fetch, whose
 * reply goes to Show. Show makes a Standing of it and hands that to the podium, the list and the
 * player's own row, and last of all claims a prize.
 */
using System.Numerics;
using Parlour.Game.Events;
using Parlour.Game.Online;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>The month whose ranking opens; null if there is none, since nobody keeps it.</summary>
/// <param name="NeedsToClaim">A prize of that month may await the player.</param>
public sealed record MonthToShow(LeaderboardSetting? Month, bool NeedsToClaim);

/// <summary>
/// The ranking of the month: a podium for the best three, and as soon as the names are known the whole list beside it, with the player's
/// own place below. Without a server the podium is empty, and a sentence says why.
/// </summary>
public sealed class WLeaderboard : WindowBase
{
    enum LeaderboardStatus { Ongoing, IsStarting, Ended }

    const int TOP_PLAYERS_COUNT = 200, PREVIOUS_TOP_PLAYERS_COUNT = 10;
    /// <summary>
    /// Aside brings the stage, which begins at 585, to 1140, just right of the ranking that ends at
    /// 30 + 1080 = 1110.
    /// </summary>
    const float TIMEOUT_DURATION = 30, Aside = 555, Down = 190, Behind = 90, Lifted = 56, Moves = .45f, ListHeight = 714, Foot = 154;

    LeaderboardSetting? month;
    bool needsToClaim;
    /// <summary>
    /// Null until the first Enter, which tells a month that was already over from one that ends
    /// while the window is open.
    /// </summary>
    LeaderboardStatus? status;
    SceneObject stage = null!, ranking = null!, prizes = null!, help = null!, toggle = null!;
    /// <summary>
    /// Resting places, read once at the end of Build. Every move is reckoned from them and not from
    /// the present position, so repeated calls don't add up.
    /// </summary>
    Vector2 stageMiddle, rankingPlace, podiumPlace;
    Podium podium = null!;
    Label time = null!, note = null!, monthName = null!;
    CellList<LeaderboardListItem, RankedPlayer> list = null!;
    LeaderboardListItem own = null!;
    Ui prizePanel;
    bool hasOpened, isListOpen;

    static TournamentManager Manager => TournamentManager.Instance;
    static DateTime Now => TimeManager.Now;

    public static void Register(GameApp app) => Register<WLeaderboard>(app, "Decor/WLeaderboard", (w, ui) => w.Build(ui), "tournament");

    void Build(Ui ui)
    {
        BuildRanking(ui);
        var box = ui.Box("Stage", 585, 60, 750, 990);
        stage = box.Object;
        var panel = box.Panel("Panel", 585, 60, 750, 604, "window_medium");
        podium = Podium.Create(panel, 960, 548);
        time = panel.Pill(Theme.TimePill, "", 660, 138, 600);
        time.Object.Name = "time";
        panel.Ribbon(Phrases.Of("leaderboard", "Leaderboard"), Theme.Purple, 520, 46);
        panel.CloseButton(84);
        help = panel.PictureButton("help", "btn_help", 632, 108, 64).Object;
        toggle = panel.RoundButton("ranking", "teal", "icon_list", 632, 190, 64).Object;
        note = panel.TextBox("", 625, 512, 670, 110, Theme.Body);
        note.Object.Name = "note";
        prizePanel = box.Panel("Prizes", 585, 682, 750, 376, "window_medium");
        prizes = prizePanel.Object;
        // Hidden until there is something to show: Enter brings the time, Show the prizes and the
        // toggle, OpenList the ranking.
        foreach (var later in (SceneObject[])[ranking, prizes, toggle, time.Object.Parent!]) later.Active = false;
        (stageMiddle, rankingPlace, podiumPlace) = (stage.Rect!.AnchoredPosition, ranking.Rect!.AnchoredPosition, podium.Object.Rect!.AnchoredPosition);
    }

    void BuildRanking(Ui ui)
    {
        var panel = ui.Panel("Ranking", 30, 60, 1080, 1000, "window_large");
        ranking = panel.Object;
        list = panel.Cells<LeaderboardListItem, RankedPlayer>("Players", 62, 156, RankRow<RankedPlayer>.Width, ListHeight, RankRow<RankedPlayer>.Step, bar: false);
        list.List.Margin = 20;
        // The foot begins at 876, under the list's end at 156 + 714 = 870, and ends with the row
        // at 904 + 126 = 1030.
        var foot = panel.Box("Own", 62, 876, RankRow<RankedPlayer>.Width, Foot);
        foot.Stretched("white", 90, 882, 960, 3).Color = Theme.Hint;
        own = foot.Box("Row", 62, 904, RankRow<RankedPlayer>.Width, RankRow<RankedPlayer>.Height).Object.Add<LeaderboardListItem>();
        monthName = panel.Ribbon("", Theme.Yellow, 560, 50);
    }

    /// <summary>
    /// The data has to be a MonthToShow, or the cast throws. Without a month there are no prizes to
    /// build.
    /// </summary>
    public override void InitWithData(object data)
    {
        (month, needsToClaim) = (MonthToShow)data;
        GrandPrizes.Build(prizePanel, month?.leaderboardPrizes ?? []);
    }

    protected override void Created() => App.Delays.Every(this, "month", 1, 1, UpdateTimer);

    public override void OnWindowActivated()
    {
        // The window can be activated more than once, but the podium rises and the first check
        // runs just the first time.
        if (hasOpened) return;
        hasOpened = true;
        WrapperClass.LogEvent("Open Leaderboard");
        podium.Rise();
        if (month == null) ShowNotReady(Phrases.Of("ui_ranking_no_server", "The ranking lives online, and no road leads there yet."));
        else UpdateTimer();
    }

    void ShowNotReady(string why = "")
    {
        podium.Show([]);
        ranking.Active = toggle.Active = prizes.Active = false;
        // A window that leaves room for a list would be smaller than others in a high screen.
        ranking.GetOrAdd<Uncounted>();
        // Has to follow the mark above, so that it measures without the ranking. OpenList takes
        // the mark off and fits again.
        WindowController.Fit();
        // With the prizes hidden, the panel moves down towards the middle: its own middle goes
        // from 60 + 302 = 362 to 552.
        stage.Rect!.AnchoredPosition = stageMiddle - new Vector2(0, Down);
        Say(why);
    }

    // Words below the podium lift it.
    void Say(string words)
    {
        note.Text = words;
        podium.Object.Rect!.AnchoredPosition = podiumPlace + new Vector2(0, words.Length > 0 ? Lifted : 0);
    }

    // The month may begin or end while the player looks.
    void UpdateTimer()
    {
        if (month == null || WindowController.isClosing) return;
        // Both ends belong to the month, as in LeaderboardSetting.IsRunning.
        var next = Now < month.startDate ? LeaderboardStatus.IsStarting : Now > month.endDate ? LeaderboardStatus.Ended : LeaderboardStatus.Ongoing;
        // Enter runs on a change only, so the timer doesn't fetch the ranking again at every tick.
        if (next != status) Enter(next);
        var name = MonthName(month.id);
        time.Text = next switch
        {
            LeaderboardStatus.IsStarting => Phrases.Pair($"{name} - {Phrases.Of("leaderboard_starts_in", "Leaderboard starts in")}", Left(month.startDate)),
            LeaderboardStatus.Ongoing => Phrases.Pair($"{name} - {Phrases.Of("leaderboard_ends_in", "Leaderboard ends in")}", Left(month.endDate)),
            _ => $"{name} - {Phrases.Of("leaderboard_ended", "Leaderboard has ended")}",
        };
    }

    static string Left(DateTime until) => CooldownManager.GetCooldownTextFromTimeLeft(until - Now, shortened: true);

    /// <summary>"January" for "january_2027", in the player's language.</summary>
    public static string MonthName(string id)
    {
        // An id without "_" is taken whole. The word serves both as the key of the phrase and as
        // its default.
        var name = id.Split('_')[0];
        return Utilities.ToTitleCase(Phrases.Of(name, name));
    }

    void Enter(LeaderboardStatus next)
    {
        if (status == null)
        {
            time.Object.Parent!.Active = true;
            time.SlideFrom(Behind);
        }
        // What was fetched while it ran isn't the result.
        if (next == LeaderboardStatus.Ended && (needsToClaim || status != null)) Manager.ForgetMonth(month!.id);
        status = next;
        monthName.Text = MonthName(month!.id);
        help.Active = next != LeaderboardStatus.Ended;
        // This can hide the prizes but not bring them up; Show does that once the ranking has
        // arrived.
        prizes.Active &= next == LeaderboardStatus.Ongoing;
        if (next == LeaderboardStatus.IsStarting) ShowNotReady();
        else Ask(Fetch, Show);
    }

    sealed record Fetched(LeaderboardData Now, LeaderboardData Before);

    // Both together within the time limit.
    Reply<Fetched?> Fetch()
    {
        var before = TimeManager.Instance.GetPreviousMonthAndYear(-1).ToLowerInvariant();
        // The month before is asked for only after this month has brought a list. If either list
        // is missing the value is null, which Show treats as out of reach; an empty list still
        // counts as an answer. The limit stands on the outer step and so spans both requests.
        return Manager.FetchMonth(month!.id, TOP_PLAYERS_COUNT).Next(now => now.data is not { leaderboard: not null } current
            ? Reply<Fetched?>.Of(null)
            : Manager.FetchMonth(before, PREVIOUS_TOP_PLAYERS_COUNT).Next(last => Reply<Fetched?>.Of(last.data is { leaderboard: not null } previous ? new(current, previous) : null)), TIMEOUT_DURATION);
    }

    void Show(Reply<Fetched?> reply)
    {
        if (reply.Error != null)
        {
            // An error closes the window and then tells why, while a missing value below leaves it
            // open with an empty podium.
            Close(() => Core.windowManager.ShowInfo(new(Phrases.Of("error", "Error"), Phrases.Of("failed_retrieving_data", "Failed to retrieve data"), Plate.Offline) { hasCloseButton = false }));
            return;
        }
        if (reply.Value is not { } fetched)
        {
            ShowNotReady(Phrases.Of("ui_ranking_offline", "The ranking lives online, and we can’t reach it just now."));
            return;
        }
        // Takes away an earlier sentence and lets the podium down again.
        Say("");
        var standing = new Standing(month!, fetched.Now, fetched.Before);
        podium.Show(standing.Players);
        OpenList(true);
        list.Show(standing.Players);
        ShowOwn(standing.Own);
        prizes.Active = status == LeaderboardStatus.Ongoing;
        toggle.Active = true;
        Claim(standing);
    }

    // Who has no place leaves room for the others.
    void ShowOwn(RankedPlayer? player)
    {
        // The parent is the whole foot, so the dividing line goes with the row.
        own.Object.Parent!.Active = player != null;
        if (player != null) own.Fill(player);
        var view = list.List.Area!.Object.Rect!;
        // Keeps the upper edge where it is, whatever the height was before. Without an own row the
        // height goes from 714 to 868, so the middle moves down by 77.
        float top = view.AnchoredPosition.Y + view.Height / 2, height = player != null ? ListHeight : ListHeight + Foot;
        (view.Height, view.AnchoredPosition) = (height, new(view.AnchoredPosition.X, top - height / 2));
    }

    void OpenList(bool opens)
    {
        isListOpen = opens;
        ranking.Get<Uncounted>()?.Remove();
        WindowController.Fit();
        stage.MoveAnchoredTo(stageMiddle + new Vector2(opens ? Aside : 0, 0), Moves).WithEase(Ease.InOutQuad).InRealTime();
        var outside = rankingPlace - new Vector2(1400, 0);
        // Only a hidden ranking starts from outside. One that was closed by the toggle stays
        // active out there, and one still on its way turns round where it is.
        if (!ranking.Active) ranking.Rect!.AnchoredPosition = outside;
        ranking.Active = true;
        ranking.MoveAnchoredTo(opens ? rankingPlace : outside, Moves).WithEase(opens ? Ease.OutQuad : Ease.InQuad).InRealTime();
    }

    void Claim(Standing standing)
    {
        if (!needsToClaim) return;
        // Cleared first, so that a later Show, after the month's status has changed, doesn't open
        // the claim again. The month is marked as seen even if the player has no place or no
        // prize.
        needsToClaim = false;
        TournamentManager.SetSeen(month!);
        if (standing.Own is { Prizes: { Count: > 0 } rewards, Rank: var rank }) Core.windowManager.ShowWindow("Decor/WLeaderboardClaim", new MonthPrize(month!, rank, rewards));
    }

    protected override void OnButton(string name)
    {
        // The names are those given to the buttons in Build.
        if (name == "ranking") OpenList(!isListOpen);
        else if (name == "help") Core.windowManager.ShowWindow("AllScene/WEventHelp", new EventHelp(Phrases.Of("ui_ranking_help", "The month’s best"),
            ("icon_calendar", Phrases.Of("ui_leaderboard_help_1", "A new leaderboard begins every month.")),
            ("gold_trophy", Phrases.Of("ui_leaderboard_help_2", "The best players win prizes.")),
            ("top_player_title_gold", Phrases.Of("ui_leaderboard_help_3", "The first three keep a medal for a month, where everybody can see it."))));
    }
}

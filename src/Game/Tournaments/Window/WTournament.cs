/*
 * Runs the tournament window as a set of views that follow from the tournament's state.
 * InitWithData builds the fixed panel. UpdateView, called by a timer and after entering, renews
 * the time and has Show replace the body when Now gives another view. The list and the result
 * first load the player's entry and the rivals, and Fetched then goes on to ShowList. The leagues
 * stand apart from the body, and Arrange builds them again when a resized screen changes their
 * place.
 */
using System.Globalization;
using System.Numerics;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>A tournament: its prizes and the way in, then the list of all players, and at the end the result.</summary>
public sealed class WTournament : WindowBase
{
    enum View { None, Countdown, Enter, Closed, List, Counting, Result }

    const float Middle = 1040, TIMEOUT_DURATION = 10;
    const int MostCelebrated = 3;

    TournamentData tournament = null!;
    /// <summary>
    /// None until the first Show, so the first UpdateView is sure to build a body.
    /// </summary>
    View view;
    /// <summary>
    /// At first body is the area of the whole window, in which the panel is built. From the first
    /// Show on it is the part of the panel that changes.
    /// </summary>
    Ui panel, body;
    SceneObject? leagues;
    /// <summary>
    /// Where the panel stands with the leagues beside it. Arrange counts from here, so that
    /// repeated calls don't add up.
    /// </summary>
    Vector2 besideLeagues;
    bool areAbove;
    Label time = null!;
    Toggle shows = null!;
    EnterPanel? enter;
    bool hasFetched;

    static TournamentManager Manager => TournamentManager.Instance;
    static PrivateData Record => SaveManager.playerData.privateData;

    public static void Register(GameApp app) => Register<WTournament>(app, "Decor/WTournament", (w, ui) => w.body = ui, "tournament");

    public override void InitWithData(object data)
    {
        tournament = (TournamentData)data;
        var ui = body;
        panel = ui.Panel("Panel", 420, 74, 1240, 990, "window_large");
        if (tournament.IsSeasonal) Decorate();
        panel.Ribbon(Phrases.Of("tournament", "Tournament"), tournament.IsPointsCup ? Theme.Purple : Theme.Blue, 660, 54);
        panel.CloseButton(90);
        panel.PictureButton("help", "btn_help", 486, 140, 68);
        time = panel.Pill(Theme.TimePill, "", 790, 159, 500);
        time.Object.Name = "time";
        time.Object.Parent!.LocalScale = new(1.12f);
        shows = panel.CheckBox("shows_result", Record.showTournamentPopUp, 890, 992, 50);
        panel.Inside(shows.Object.Get<Button>()!).Text(Phrases.Of("ui_show_result", "Show me the result"), 932, 992, Theme.Body with { Size = 28 }, Align.Start, 420).MinSize = 14;
        // Must be read before Arrange moves the panel.
        besideLeagues = panel.Object.Rect!.AnchoredPosition;
        Arrange();
        UpdateView();
    }

    void Arrange()
    {
        areAbove = Leagues.AreAbove;
        leagues?.DestroyNow();
        leagues = tournament.IsMini ? null : Leagues.Build(new(Object));
        // First among its siblings, so that the panel is drawn over the leagues, also when they
        // are built anew.
        leagues?.SiblingIndex = 0;
        var isAlone = tournament.IsMini || areAbove;
        // Without a column beside it the panel goes 80 to the left, which brings its middle from
        // 1040 to 960.
        panel.Object.Rect!.AnchoredPosition = besideLeagues - new Vector2(isAlone ? Middle - 960 : 0, 0);
    }

    void Follow()
    {
        // A new size that doesn't cross the limit needs no new boards, and their entrance isn't
        // played again.
        if (areAbove == Leagues.AreAbove) return;
        Arrange();
        WindowController.Rest();
    }

    void Decorate()
    {
        var lights = panel.Picture("tournament_lights_1", Middle, 80, 1240);
        App.Delays.Every(this, "lights", .5f, .5f, () => lights.SpriteName = lights.SpriteName == "tournament_lights_1" ? "tournament_lights_2" : "tournament_lights_1");
        // The flags mirror each other: the left one has a scale of 1, the right one of -1.
        foreach (var side in (int[])[-1, 1]) panel.Picture("tournament_flag", Middle + 410 * side, 176, 96).Object.LocalScale = new(-side, 1);
    }

    protected override void Created()
    {
        App.Delays.Every(this, "tournament", 1, 1, UpdateView);
        App.Screen.Resized.Add(Follow);
    }

    /// <summary>
    /// Otherwise the screen would go on calling a window that is gone.
    /// </summary>
    protected override void Destroyed() => App.Screen.Resized.Remove(Follow);

    /// <summary>
    /// The order of the questions decides. Whoever has entered keeps the list after entry closes,
    /// but once the tournament has ended the counting takes over, and a result comes before all
    /// else.
    /// </summary>
    View Now
    {
        get
        {
            if (tournament.HasResult) return View.Result;
            if (tournament.IsTournamentEnded) return View.Counting;
            if (tournament.HasEntered) return View.List;
            if (tournament.IsTournamentInCountdown) return View.Countdown;
            return tournament.IsTournamentClosed ? View.Closed : View.Enter;
        }
    }

    void UpdateView()
    {
        if (WindowController.isClosing) return;
        time.Text = Now switch
        {
            View.Countdown => Phrases.Pair(Phrases.Of("tournament_starts_in", "Tournament starts in"), CooldownManager.GetCooldownTextFromTimeLeft(tournament.CountdownTournamentTimeLeft, shortened: true)),
            View.Counting or View.Result => Phrases.Of("tournament_over", "This tournament is over!"),
            _ => Phrases.Pair(Phrases.Of("tournament_ends_in", "Tournament ends in"), CooldownManager.GetCooldownTextFromTimeLeft(tournament.TournamentTimeLeft, shortened: true)),
        };
        enter?.Show();
        // The body is rebuilt just when the view changes, so a list keeps its scroll position
        // while the time runs.
        if (Now != view) Show(Now);
    }

    void Show(View next)
    {
        // At None, body still is the area that holds the panel, and destroying it would take the
        // panel along.
        if (view != View.None) body.Object.Destroy();
        (view, enter) = (next, null);
        body = panel.Box("Body", 420, 204, 1240, 850);
        if (next is View.List or View.Result)
        {
            // The final order is another one than that of before.
            if (hasFetched && next == View.List) ShowList();
            else Ask(Fetch, Fetched);
            return;
        }
        PrizeStage.Build(body, tournament, next == View.Enter && !tournament.HasTask);
        if (next == View.Enter)
        {
            enter = new(body, tournament);
            Manager.CountParticipants(tournament);
        }
        else body.TextBox(next switch
        {
            View.Closed => Phrases.Of("tournament_already_inprogress", "This Tournament is already in progress!\nPlease take part in the next one."),
            View.Counting => Phrases.Of("determining_tournament_rank", "We will need a moment to process the results. Thank you!"),
            _ => EnterPanel.Invitation(tournament),
        }, 560, 816, 960, 130, Theme.Body with { Size = 34 }).Object.Name = "Words";
    }

    // The player's entry says in which room the rivals are.
    Reply<IReadOnlyList<UserTournamentData>> Fetch() => Manager.LoadMyProgress(tournament).Next(_ => Manager.LoadRivals(tournament), TIMEOUT_DURATION);

    /// <summary>
    /// On an error the window closes, and the message is left to the callback. If the view has
    /// moved on to Counting before the reply comes, no list is built, as the body then holds other
    /// things.
    /// </summary>
    void Fetched(Reply<IReadOnlyList<UserTournamentData>> reply)
    {
        if (reply.Error != null)
        {
            Close(() => Core.windowManager.ShowInfo(new(Phrases.Of("error", "Error"), Phrases.Of("failed_retrieving_data", "Failed to retrieve data"), Plate.Offline) { hasCloseButton = false }));
            return;
        }
        hasFetched = true;
        // It may have ended meanwhile.
        if (view is not (View.List or View.Result)) return;
        ShowList();
    }

    void ShowList()
    {
        var hasWay = tournament.PrizesOnTheWay.Count > 0;
        // The foot takes the prize way or the claim button, and the list then ends at 814 instead
        // of 952. The check box lies in that space and is hidden.
        var hasFoot = hasWay || view == View.Result;
        shows.Object.Active = !hasFoot;
        PlayerList.Create(body, tournament, hasFoot ? 814 : 952);
        // The result goes first, so at the end of a points cup the button stands where the way
        // was.
        if (view == View.Result) ShowResult();
        else if (hasWay) PrizeWay.Create(body, tournament);
    }

    void ShowResult()
    {
        var hasPrize = TournamentManager.PrizeAtEnd(tournament).Count > 0;
        if (tournament.myTournamentData!.rank <= MostCelebrated) Confetti.Rain(Object);
        // Named "claim" even when it says OK, so that without a prize OnButton leads to
        // TournamentResult too.
        body.Button("claim", hasPrize ? Phrases.Of("claim", "Claim") : Phrases.Of("ok", "OK"), Middle, 950, 320, size: 46, height: 108);
    }

    protected override void OnButton(string name)
    {
        // Stands before the switch, so that a button without a case hides the tooltip as well.
        TooltipManager.Instance.HideTooltipImmediately();
        switch (name)
        {
            case "enter": Enter(); break;
            case "claim": Close(() => TournamentResult.Show(tournament)); break;
            case "help": Core.windowManager.ShowWindow("AllScene/WEventHelp", TournamentHelp.Of(tournament)); break;
        }
    }

    void Enter()
    {
        if (!TournamentManager.CanEnter(tournament))
        {
            enter?.Refuse();
            return;
        }
        // On success UpdateView is called at once and not left to the timer, so the next view
        // follows without a pause.
        Ask(() => Manager.Enter(tournament), reply =>
        {
            if (reply.Error != null) Core.windowManager.ShowInfo(new(Phrases.Of("error", "Error"), Phrases.Of("failed_retrieving_data", "Failed to retrieve data"), Plate.Offline));
            else UpdateView();
        });
    }

    // Whoever could still enter learns until when.
    public override void OnWindowOpen()
    {
        // If entry closes just when the tournament ends, the time in the panel already tells the
        // deadline. Show sets enter whenever it sets view to Enter, which is why it can't be null
        // below.
        if (view != View.Enter || tournament.settings.closeDate == tournament.settings.endDate) return;
        var until = tournament.settings.closeDate.ToLocalTime().ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
        TooltipManager.Instance.ShowTooltip(enter!.Button, "", Phrases.Of("tournament_enter_deadline", "Tap ENTER before {0} to take part!").Replace("{0}", until, StringComparison.Ordinal), 6);
    }

    public override void OnWindowClosed()
    {
        // The box is read just here, so a choice is kept when the window closes, and an unchanged
        // one causes no saving.
        if (shows.On == Record.showTournamentPopUp) return;
        Record.showTournamentPopUp = shows.On;
        SaveManager.SaveGame();
    }
}

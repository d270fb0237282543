/*
 * Keeps a hub button for each tournament the manager announces, and opens results whose prize is
 * still owed. Join listens to the manager's signals to add and remove the buttons, and has Update
 * run with the hub's seconds. Update leads new players to a small tournament, lets the manager ask
 * again for what is missing, and opens at most one owed result at a time. What was led to or
 * opened is remembered in memory only, so a new run begins afresh. Remind stands apart and just
 * supplies the times for notifications.
 */
using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Tournaments;

/// <summary>The ways from the room to the tournaments: a button for each, and the result that opens by itself.</summary>
sealed class TournamentWays
{
    const float SecondsBetweenQuestions = 15;

    readonly Dictionary<TournamentData, HubButton> buttons = [];
    /// <summary>
    /// Results that have opened by themselves. Whoever closes one without claiming isn't
    /// interrupted again in this run; the button with its "!" remains as the way back.
    /// </summary>
    readonly HashSet<TournamentData> shown = [];
    double asksAt;
    Lead? lead;
    bool hasLed;

    static TournamentManager Manager => TournamentManager.Instance;

    public void Join(TournamentManager manager, Hub hub)
    {
        // The signal comes before the player's entry is loaded, so the button exists early and
        // IsShown hides it until the entry is there.
        manager.NewTournamentAdded.Add(t => hub.Buttons.Add(buttons[t] = Button(t)));
        manager.TournamentRemoved.Add(t =>
        {
            if (buttons.Remove(t, out var button)) hub.Buttons.Remove(button);
        });
        hub.EachSecond.Add(Update);
    }

    /// <summary>
    /// ShowWay finds the button in the room by this name, "tournament " and the id, so both places
    /// must change together.
    /// </summary>
    HubButton Button(TournamentData tournament) => new("tournament " + tournament.settings.id, HubSide.Right, 2, "yellow", PrizeStage.Kind(tournament) switch
    {
        "coupon" => "tournament_coupon_book_icon",
        "money" => "tournament_money_icon",
        _ => "tournament_gem_icon",
    })
    {
        Caption = () => tournament.IsTournamentEnded ? TournamentManager.IsOwed(tournament) ? Phrases.Of("claim", "Claim") : Phrases.Of("processing", "Processing")
            : CooldownManager.GetCooldownTextFromTimeLeft(tournament.IsTournamentInCountdown ? tournament.CountdownTournamentTimeLeft : tournament.TournamentTimeLeft, shortened: true),
        IsShown = () => IsShown(tournament),
        Notice = () => TournamentManager.IsOwed(tournament) ? "!" : "",
        Locked = () => !TournamentManager.IsNewEnough(tournament) ? Phrases.Of("newest_version_tournament", "Please update your game to the latest version to join the Tournament")
            : tournament.settings.requiredFBLogin && string.IsNullOrEmpty(SaveManager.playerData.publicData.facebookId) ? Phrases.Of("tournament_facebook_required", "You need to log in with Facebook to view this tournament") : "",
        Pressed = hub =>
        {
            EndLead();
            hub.Open("Decor/WTournament", tournament);
        },
    };

    // It stays until the player has seen the result.
    static bool IsShown(TournamentData tournament)
    {
        // Without an entry it isn't known yet whether the player is in. GetAllTournamentData also
        // leaves out the others while a small tournament runs alone, which hides their buttons
        // too.
        if (tournament.myTournamentData == null || SaveManager.playerData.publicData.currentLevelPlayed < TournamentManager.FromLevel(tournament) || !Manager.GetAllTournamentData().Contains(tournament)) return false;
        if (tournament.HasEntered) return !tournament.HasResult || TournamentManager.IsOwed(tournament);
        return tournament is { IsActive: true, IsMaxParticipantExceeded: false };
    }

    // Once in a run new players are led to a small tournament.
    void ShowWay()
    {
        if (hasLed || lead is { IsAlive: true } || DecorSceneController.Current is not { IsFree: true } room) return;
        // If the room has no object for the button, nothing is marked as done, and the next tick
        // tries again.
        if (Manager.GetAllTournamentData().FirstOrDefault(t => t is { IsMini: true, HasEntered: false } && IsShown(t)) is not { } tournament || room.Object.FindDeep("tournament " + tournament.settings.id) is not { } button) return;
        lead = Lead.To(button);
    }

    void EndLead()
    {
        // Only a press on a tournament's button sets this, even if no lead was showing. A lead
        // that vanished in another way may therefore come back.
        hasLed = true;
        lead?.Remove();
    }

    void Update()
    {
        ShowWay();
        var now = GameApp.Current.Time.RealNow;
        // asksAt starts at 0, so the first tick asks at once. After a question at second 100, the
        // next one comes with the first tick from 115 on.
        if (now >= asksAt)
        {
            asksAt = now + SecondsBetweenQuestions;
            Manager.LoadWhatIsMissing();
        }
        if (SaveManager.playerData.privateData.showTournamentPopUp && DecorSceneController.Current is { IsFree: true } room
            && Manager.GetAllTournamentData().FirstOrDefault(t => TournamentManager.IsOwed(t) && !shown.Contains(t)) is { } result)
        {
            // Noted before the window opens, or the next free tick would open the same result
            // again.
            shown.Add(result);
            room.Open("Decor/WTournament", result);
        }
    }

    /// <summary>48, 24 and 6 hours before the end, for whoever takes part.</summary>
    public static void Remind(Reminders reminders)
    {
        // Each reminder works out its times only when asked. With 30 hours left, the three give
        // -18, 6 and 24 hours from now. The level required is the regular one, 29, for small
        // tournaments too.
        foreach (var (id, hours) in new[] { (LocalNotificationID.Tournament48HrLeft, 48), (LocalNotificationID.Tournament24HrLeft, 24), (LocalNotificationID.Tournament6HrLeft, 6) })
            reminders.Add(new(id, $"notif_tournament{hours}hrleft", () => Reminders.HasReached(TournamentManager.LEVEL_TO_UNLOCK_REG_TOURNAMENT)
                ? Manager.GetAllTournamentData().Where(t => t.IsTournamentOnGoing && t.HasEntered).Select(t => t.TournamentTimeLeft - TimeSpan.FromHours(hours)) : []));
    }
}

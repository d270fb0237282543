using Parlour.Game.Online;

namespace Parlour.Game.Tournaments;

/// <summary>Who keeps the tournaments and their players.</summary>
public interface ITournaments
{
    /// <summary>All that are announced, running or just over, by their ids.</summary>
    Reply<IReadOnlyDictionary<string, TournamentSetting>> Load();

    /// <summary>The player's entry; one without a room for who hasn't entered.</summary>
    Reply<UserTournamentData> ReadOwn(string id);

    /// <summary>Writes one number of the player's entry, such as "progress".</summary>
    Reply<bool> Write(string id, string field, int value);

    /// <summary>Everybody in the player's room.</summary>
    Reply<IReadOnlyList<UserTournamentData>> ReadRivals(string id, string room);

    Reply<int> CountParticipants(string id);

    Reply<UserTournamentData> Join(string id);
}

/// <summary>The program's own: entering is a question to the game's server; nobody keeps the rest, which it says at once.</summary>
sealed class OnlineTournaments : ITournaments
{
    static readonly WebRequestError Nobody = new("Nobody keeps tournaments");

    public Reply<IReadOnlyDictionary<string, TournamentSetting>> Load() => Reply<IReadOnlyDictionary<string, TournamentSetting>>.Failed(Nobody);
    public Reply<UserTournamentData> ReadOwn(string id) => Reply<UserTournamentData>.Failed(Nobody);
    public Reply<bool> Write(string id, string field, int value) => Reply<bool>.Failed(Nobody);
    public Reply<IReadOnlyList<UserTournamentData>> ReadRivals(string id, string room) => Reply<IReadOnlyList<UserTournamentData>>.Failed(Nobody);
    public Reply<int> CountParticipants(string id) => Reply<int>.Failed(Nobody);

    public Reply<UserTournamentData> Join(string id) => WebRequestManager.Instance.JoinTournament(id).Granted()
        .Next(entry => entry != null ? Reply<UserTournamentData>.Of(entry) : Reply<UserTournamentData>.Failed(new("The server sent no entry")));
}

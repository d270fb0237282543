using System.Text.Json.Nodes;
using Parlour.Game.Foundation;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Tournaments;

namespace Parlour.Tests.Support;

/// <summary>Sample tournaments in memory, with rivals whose scores grow. It outlives a restart of the game, as a server does.</summary>
public sealed class MemoryTournaments : ITournaments
{
    const int Rivals = 49;

    readonly Dictionary<string, TournamentSetting> all;
    readonly DateTime begun;

    /// <summary>The samples with these ids; all without any.</summary>
    public MemoryTournaments(DateTime now, params string[] ids)
    {
        begun = now;
        using var file = typeof(MemoryTournaments).Assembly.GetManifestResourceStream("SampleTournaments.json")!;
        var json = JsonNode.Parse(file)!.AsObject();
        var from = new DateTimeOffset(now, TimeSpan.Zero).ToUnixTimeMilliseconds();
        // Dates count from now.
        foreach (var (_, one) in json)
            foreach (var date in (string[])["countdownStartDate", "startDate", "closeDate", "endDate"]) one![date] = from + one[date]!.GetValue<long>();
        all = TournamentSetting.Read(json.ToJsonString()).Where(t => ids.Length == 0 || ids.Contains(t.Key)).ToDictionary();
    }

    /// <summary>What the player has there.</summary>
    public Dictionary<string, UserTournamentData> Own { get; } = [];

    /// <summary>How many points a rival of a place has, counted from 0, after so many hours.</summary>
    public Func<int, double, int> Score { get; set; } = (place, hours) => (int)((50 - place) * (20 + hours));

    /// <summary>Tells everybody's place in the tournaments that are over.</summary>
    public void Count(DateTime now)
    {
        foreach (var (id, own) in Own) if (all[id].endDate < now && own.rank < 0 && !string.IsNullOrEmpty(own.room)) own.rank = 1 + Enumerable.Range(0, Rivals).Count(i => Score(i, 0) > own.progress);
    }

    /// <summary>Fails instead of answering.</summary>
    public Func<bool> Fails { get; set; } = () => false;

    /// <summary>Never answers.</summary>
    public bool IsSilent { get; set; }

    public List<string> Asked { get; } = [];

    public TournamentSetting this[string id] => all[id];

    Reply<T> Say<T>(string question, Func<T> answer)
    {
        Asked.Add(question);
        if (IsSilent) return new Reply<T>();
        return Fails() ? Reply<T>.Failed(new("The service has a bad day")) : Reply<T>.Of(answer());
    }

    UserTournamentData OwnOf(string id) => Own.TryGetValue(id, out var own) ? own : Own[id] = new() { userId = "ada", playerName = "Ada" };

    // Whoever asks gets a copy, as from a server.
    static UserTournamentData Copy(UserTournamentData own) => new()
    {
        userId = own.userId, playerName = own.playerName, room = own.room, progress = own.progress, rank = own.rank, hasClaimed = own.hasClaimed, hasJoined = own.hasJoined,
        progressClaimed = own.progressClaimed, currentLeague = own.currentLeague,
    };

    public Reply<IReadOnlyDictionary<string, TournamentSetting>> Load() => Say<IReadOnlyDictionary<string, TournamentSetting>>("load", () => all);

    public Reply<UserTournamentData> ReadOwn(string id) => Say("own " + id, () => Copy(OwnOf(id)));

    public Reply<bool> Write(string id, string field, int value) => Say($"{id} {field} = {value}", () =>
    {
        var own = OwnOf(id);
        if (field == "progress") own.progress = value;
        else if (field == "progressClaimed") own.progressClaimed = value;
        else own.hasClaimed = value > 0;
        return true;
    });

    public Reply<IReadOnlyList<UserTournamentData>> ReadRivals(string id, string room) => Say<IReadOnlyList<UserTournamentData>>("rivals " + id, () =>
    {
        var hours = (TimeManager.Now - begun).TotalHours;
        return [.. Enumerable.Range(0, Rivals).Select(i => new UserTournamentData { userId = $"p{i}", playerName = Support.Rivals.NameOf(i), room = room, progress = Score(i, hours) }), Copy(OwnOf(id))];
    });

    public Reply<int> CountParticipants(string id) => Say("count " + id, () => Rivals - 1);

    public Reply<UserTournamentData> Join(string id) => Say("join " + id, () =>
    {
        var own = OwnOf(id);
        // The way there counts for nothing more.
        if (string.IsNullOrEmpty(own.room)) own.progress = 0;
        (own.room, own.hasJoined, own.currentLeague) = ("r1|1-*", true, SaveManager.playerData.privateData.currentLeague);
        return Copy(own);
    });
}

using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Social;

namespace Parlour.Game.Tournaments;

/// <summary>A player's place in a month.</summary>
/// <param name="Rank">0 or less for none.</param>
/// <param name="Medal">1 to 3 for the best of the month before, else 0.</param>
sealed record RankedPlayer(UserLeaderboardData Data, int Rank, int Medal, bool IsOwn, LeaderboardSetting Month)
{
    public IReadOnlyList<RegularData> Prizes => TournamentPrize.For(Rank, Month.leaderboardPrizes);
}

/// <summary>A month's ranking, with the player's own place in it.</summary>
sealed class Standing
{
    public IReadOnlyList<RankedPlayer> Players { get; }

    /// <summary>Null if the server doesn't know the player.</summary>
    public RankedPlayer? Own { get; }

    public Standing(LeaderboardSetting month, LeaderboardData now, LeaderboardData before)
    {
        var record = SaveManager.playerData.publicData;
        var own = now.currentPlayerData;
        if (own != null && string.IsNullOrEmpty(own.name)) own.name = record.playerName;
        var id = own?._id ?? TeamManager.Instance.PlayerId;
        var medals = Rows(before).Take(TournamentManager.PREVIOUS_TOP_PLAYERS_COUNT).Select(p => p._id).ToList();
        Players = [.. Rows(now).Select((p, i) => Place(p, i + 1, !string.IsNullOrEmpty(id) && p._id == id))];
        Own = Players.FirstOrDefault(p => p.IsOwn) ?? (own == null ? null : Place(own, own.rank > 0 ? own.rank : now.currentPlayerRank, isOwn: true));

        RankedPlayer Place(UserLeaderboardData player, int rank, bool isOwn)
            => new(player, rank, string.IsNullOrEmpty(player._id) ? 0 : medals.IndexOf(player._id) + 1, isOwn, month);
    }

    static IEnumerable<UserLeaderboardData> Rows(LeaderboardData data) => data.leaderboard?.Where(p => p != null) ?? [];
}

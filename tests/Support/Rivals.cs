using Parlour.Game.Online;
using Parlour.Game.Tournaments;

namespace Parlour.Tests.Support;

/// <summary>Other players for rankings, the best first.</summary>
public static class Rivals
{
    static readonly string[] Names =
    [
        "Ruth", "Ben", "Mia", "Zoë", "Łukasz", "さくら", "WWWWWWWWWWWWWWWW", "Theo", "Agnes", "Ömer", "José", "Ines", "Bartholomew", "Mrs Pemberton",
        "Ida", "Noor", "Grażyna", "Søren", "Kofi", "Amélie", "Paolo", "Yuki", "たけし", "Siti", "Budi Santoso", "Lena", "Piet", "Anouk", "Beatriz", "Çağla",
    ];

    public static string NameOf(int number) => Names[number % Names.Length];

    /// <summary>A month with so many players. Ada is one of them at a rank, or 0 for none.</summary>
    public static LeaderboardData Month(int players, int ada = 0, int firstId = 0)
    {
        var rows = Enumerable.Range(0, players).Select(i => new UserLeaderboardData
        {
            _id = $"p{i + firstId}", name = NameOf(i + firstId), rank = i + 1, progress = 24_800 - 110 * i, prevRank = i % 4 == 3 ? -1 : i + 2 - i * 7 % 5,
        }).ToList();
        if (ada > 0) (rows[ada - 1]._id, rows[ada - 1].name) = ("ada", "Ada");
        return new() { leaderboard = rows, currentPlayerData = ada > 0 ? rows[ada - 1] : new() { _id = "ada", name = "Ada" }, currentPlayerRank = ada > 0 ? ada : -1 };
    }

    /// <summary>Months that the game has fetched already, by their ids.</summary>
    public static void Know(params (string Id, LeaderboardData Month)[] months)
    {
        foreach (var (id, month) in months) (TournamentManager.Instance.leaderboardDataDict[id], TournamentManager.Instance.leaderboardDataFetchedDict[id]) = (month, true);
    }
}

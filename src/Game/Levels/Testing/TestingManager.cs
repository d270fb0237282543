using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Parlour.Game.Board;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>An attempt at a level: the moves and goals that were left, the bombs that were made, and whether it was won.</summary>
public sealed record LevelTestingData(int moveLeft, string goalLeft, int boosterCreated, bool complete);

/// <summary>
/// The mode of those who design levels: they go straight into any level, and each attempt is counted in a file. It is on for testers
/// who play under the testing name.
/// </summary>
public sealed class TestingManager
{
    public const string File = "leveltesting.dat", Table = "leveltesting.csv";

    readonly SafeFile file = Stored(File), table = Stored(Table);
    SortedDictionary<int, List<LevelTestingData>>? data;

    public static TestingManager Instance => GameApp.Current.Single<TestingManager>();

    public static bool TESTING_BUILD => Settings.cheatActivate && Core.gameConfig?.GetBuildConfig().testingName is { Length: > 0 } name && SaveManager.playerData.publicData.playerName == name;

    /// <summary>The level that can go on below the chooser, counted from 0; null if there is none.</summary>
    public int? pausedLevel { get; set; }

    /// <summary>All attempts, by the level's number and in their order.</summary>
    public IReadOnlyDictionary<int, List<LevelTestingData>> testingData => data ??= file.Read(bytes => JsonSerializer.Deserialize(bytes, TestingJson.Default.SortedDictionaryInt32ListLevelTestingData) ?? []) ?? [];

    public static void Register(GameApp app)
    {
        LevelNews.Instance.Won.Add(result => Count(result, true));
        LevelNews.Instance.Lost.Add(result => Count(result, false));
    }

    static void Count(LevelResult result, bool isWon)
    {
        if (!TESTING_BUILD || result.IsGivenUp || Level.Current is not { } level) return;
        var left = string.Concat(level.Session.goals.SelectMany(g => g.GetItems()).Select(g => FormattableString.Invariant($"{Math.Max(0, g.Left)}|")));
        var bombs = result.Cleared[Status.generate_drill] + result.Cleared[Status.generate_bomb] + result.Cleared[Status.generate_battery];
        Instance.UpdateTestingData(result.Number + 1, new(result.MovesLeft, left, bombs, isWon));
    }

    /// <summary>Adds an attempt; it is in the file when this returns.</summary>
    public void UpdateTestingData(int level, LevelTestingData attempt)
    {
        _ = testingData;
        if (!data!.TryGetValue(level, out var attempts)) data[level] = attempts = [];
        attempts.Add(attempt);
        file.Write(JsonSerializer.SerializeToUtf8Bytes(data, TestingJson.Default.SortedDictionaryInt32ListLevelTestingData));
    }

    /// <summary>Writes all attempts as a table beside the file.</summary>
    public bool Export() => table.Write(Encoding.UTF8.GetBytes(DataToCSVString()));

    public string DataToCSVString()
    {
        var table = new StringBuilder("Level,Attempt,Moves Left,Goal Left,Booster Created,Complete\n");
        foreach (var (level, attempts) in testingData)
            for (var i = 0; i < attempts.Count; i++)
            {
                var (moves, goals, bombs, isWon) = attempts[i];
                table.Append(CultureInfo.InvariantCulture, $"{(i == 0 ? level : "")},{i + 1},{moves},{goals},{bombs},{isWon}\n");
            }
        return table.ToString();
    }

    static SafeFile Stored(string name) => new(GameApp.Current.Options.Files, name, GameApp.Current.Log.Warn);
}

[JsonSerializable(typeof(SortedDictionary<int, List<LevelTestingData>>))]
sealed partial class TestingJson : JsonSerializerContext;

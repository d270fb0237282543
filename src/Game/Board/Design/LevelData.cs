using Parlour.Engine;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Board;

/// <summary>The designs of all levels, and what has to be remembered between one level and the next.</summary>
public sealed partial class LevelData : ILevelSource
{
    // Harder levels repeat the built-in ones from here on, or from the middle where there are few.
    const int ChallengingStart = 60;

    readonly GameApp app = GameApp.Current;

    public LevelData()
    {
        Loaders[BuildConfig.LevelType.Normal] = () => HasPassedNormalLeveling()
            ? LoadLevel(SaveManager.playerData.privateData.currentChallengingLevel, challengingMode: true)
            : LoadLevel(SaveManager.playerData.publicData.currentLevelPlayed, challengingMode: false);
    }

    public static LevelData Instance => GameApp.Current.Single<LevelData>();

    internal static void Register(GameApp app)
    {
        using (app.Enter()) app.SetSingle<ILevelSource>(app.Single<LevelData>());
    }

    /// <summary>The kind of the level that is played; whoever starts one sets it.</summary>
    public BuildConfig.LevelType CurrentLevelType { get; set; }

    /// <summary>Where each kind of level comes from. Events add their own.</summary>
    public Dictionary<BuildConfig.LevelType, Func<LevelDesign>> Loaders { get; } = [];

    /// <summary>Number of built-in levels.</summary>
    public int CurrentLevelCount => Core.gameConfig?.GetBuildConfig().levelCount is > 0 and var count ? count : Directory.GetFiles(Folder, "*.xml").Length;

    public bool HasPassedNormalLeveling() => SaveManager.playerData.publicData.currentLevelPlayed >= CurrentLevelCount;

    public LevelDesign LoadNextLevel()
        => app.SingleOrNone<GameOptions>()?.Level is { } wanted ? LoadLevel(wanted - 1, challengingMode: false) : Loaders[CurrentLevelType]();

    /// <summary>What the next level wants. Nothing if it can't be read; the player hears of that when it starts.</summary>
    public IReadOnlyList<GoalItem> PreviewGoals()
    {
        try { return SessionInfo.GoalsOf(LoadNextLevel(), new LevelOptions { RunSeed = app.Single<RunSeed>().Value }); }
        catch (Exception e) when (e is FormatException or IOException) { return []; }
    }

    /// <summary>Reads a built-in level, counted from 0; as a harder one with fewer moves if <paramref name="challengingMode"/> is set.</summary>
    public LevelDesign LoadLevel(int playerLevel, bool challengingMode)
    {
        var count = CurrentLevelCount;
        var number = (challengingMode ? ChallengingIndex(playerLevel, count) : playerLevel) + 1;
        var file = Path.Combine(Folder, $"{number}.xml");
        var design = DesignReader.Read(app.Single<Content>(), $"levels/{number}.xml", File.ReadAllText(file));
        if (challengingMode) design.movesCount -= (int)Math.Round(design.movesCount * Math.Clamp(10 + 5 * (playerLevel / count), 10, 20) / 100m);
        return design;
    }

    string Folder => Path.Combine(app.Options.ContentFolder, "levels");

    /// <summary>The design of a harder level, counted from 0. They walk through the later designs again and again, one further on in each round.</summary>
    public static int ChallengingIndex(int playerLevel, int count)
    {
        var start = Math.Min(ChallengingStart, (count - 1) / 2);
        var (rounds, index) = Math.DivRem(playerLevel + start, count);
        if (rounds > 0) index += start;
        for (var i = 0; i < rounds; i++) if (++index >= count) index += start - count;
        return index;
    }
}

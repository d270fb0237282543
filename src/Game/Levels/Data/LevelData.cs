using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Parlour.Game.Board;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>The designs of all levels, and what has to be remembered between one level and the next.</summary>
public sealed partial class LevelData
{
    // Harder levels repeat the built-in ones from here on, or from the middle where there are few.
    const int ChallengingStart = 60;

    readonly GameApp app = GameApp.Current;

    readonly LevelKind normal, harder;
    LevelKind? chosen;

    public LevelData()
    {
        var kinds = app.Single<LevelKinds>();
        normal = kinds.Add(MakeNormal());
        harder = kinds.Add(MakeHarder());
    }

    public static LevelData Instance => GameApp.Current.Single<LevelData>();

    /// <summary>The normal kind that is due: the levels that everybody plays one after the other, and behind the last the harder ones.</summary>
    public LevelKind Normal
    {
        get
        {
            var due = HasPassedNormalLeveling() ? harder : normal;
            return TestingManager.TESTING_BUILD ? TestingController.Test(due) : due;
        }
    }

    /// <summary>The kind of the level that is played or comes next. Whoever starts one sets it; in the room it is null, which stands for the normal one that is due.</summary>
    [AllowNull]
    public LevelKind Kind { get => chosen ?? Normal; set => chosen = value; }

    /// <summary>Plays a built-in level in place of the one that is due, until the player comes into the room: "12", or "weekend/2/7" for another kind.</summary>
    public void TryOut(string level)
    {
        var path = level.Split('/');
        var kind = path.Length > 1 ? app.Single<LevelKinds>().Find(path[0]) : Normal;
        var number = int.Parse(path[^1], CultureInfo.InvariantCulture) - 1;
        Kind = (kind ?? Normal) with { Load = () => LoadFile(level), Number = () => number };
        // Its event may be over, or begins only in the room.
        if (!Kind.IsNormal) Kind = Kind with { CanEnter = () => true };
    }

    /// <summary>Number of built-in levels.</summary>
    public int CurrentLevelCount => Core.gameConfig?.GetBuildConfig().levelCount is > 0 and var count ? count : Directory.GetFiles(Folder, "*.xml").Length;

    public bool HasPassedNormalLeveling() => SaveManager.playerData.publicData.currentLevelPlayed >= CurrentLevelCount;

    /// <summary>What gives a level its colours: the same in the window before it and on its board.</summary>
    public LevelOptions Options => new() { RunSeed = app.Single<RunSeed>().Value, TournamentColor = LevelNews.Instance.WantedColor() };

    /// <summary>What the next level wants. Nothing if it can't be read; the player hears of that when it starts.</summary>
    public IReadOnlyList<GoalItem> PreviewGoals()
    {
        try { return SessionInfo.GoalsOf(Kind.Load(), Options); }
        catch (Exception e) when (e is FormatException or IOException) { return []; }
    }

    /// <summary>Reads a built-in level, counted from 0; as a harder one with fewer moves if <paramref name="challengingMode"/> is set.</summary>
    public LevelDesign LoadLevel(int playerLevel, bool challengingMode)
    {
        var count = CurrentLevelCount;
        var number = (challengingMode ? ChallengingIndex(playerLevel, count) : playerLevel) + 1;
        var design = LoadFile(number.ToString(CultureInfo.InvariantCulture));
        if (challengingMode) design.movesCount -= (int)Math.Round(design.movesCount * Math.Clamp(10 + 5 * (playerLevel / count), 10, 20) / 100m);
        return design;
    }

    /// <summary>Reads a level by its path below the folder of levels, such as "weekend/2/7".</summary>
    public LevelDesign LoadFile(string path) => DesignReader.Read(app.Single<Content>(), $"levels/{path}.xml", File.ReadAllText(FileOf(path)));

    public bool HasFile(string path) => File.Exists(FileOf(path));

    string FileOf(string path) => Path.Combine(Folder, path + ".xml");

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

using System.Reflection;
using System.Text.Json.Serialization;

namespace Parlour.Game.Shell;

/// <summary>What a build is made of, from the file "Details.txt" that ships with it.</summary>
public sealed class BuildConfig
{
    public enum LevelType { Normal, WeeklyEvent, LevelOfTheDay }

    /// <summary>Number of normal levels; from there on the player replays harder ones.</summary>
    public int levelCount;
    public string targetPlatform = "";
    public LevelType type;
    public int tournamentLevelLimit = 300;

    /// <summary>Players with this in their name can switch the testers' mode on in the credits; nobody can if it is empty.</summary>
    public string testerName = "";

    /// <summary>Testers who play under exactly this name test levels: they go straight into any, and each attempt is counted.</summary>
    public string testingName = "";

    /// <summary>The source revision; that of the program where the file names none.</summary>
    public string commitID = Revision();

    /// <summary>The short form that the start shows.</summary>
    [JsonIgnore] public string Label => "Build-" + commitID[..Math.Min(6, commitID.Length)];

    static string Revision()
    {
        var version = typeof(BuildConfig).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "";
        return version.Contains('+') ? version[(version.IndexOf('+') + 1)..] : "unknown";
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(BuildConfig))]
sealed partial class BuildConfigJson : JsonSerializerContext;

/// <summary>Rules of a session that a server could set.</summary>
public sealed record SessionConfig(bool enableVisitDecor = false, int minDecorToSubmit = 5);

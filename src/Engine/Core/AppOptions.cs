namespace Parlour.Engine;

/// <summary>What a game needs from outside; everything has a headless stand-in.</summary>
public sealed class AppOptions
{
    /// <summary>The window, sound device and so on; none by default.</summary>
    public Platform Platform { get; init; } = new();

    /// <summary>The folder with everything that ships with the program.</summary>
    public string ContentFolder { get; init; } = "";

    /// <summary>Where the game keeps what must outlast the run; in memory only by default.</summary>
    public IFiles Files { get; init; } = new MemoryFiles();

    /// <summary>Names of the sorting layers, lowest first.</summary>
    public IReadOnlyList<string> SortingLayers { get; init; } = ["Default"];

    /// <summary>Keeps downloads from run to run; in memory only by default.</summary>
    public IFiles Cache { get; init; } = new MemoryFiles();

    /// <summary>Hears the log from the very beginning.</summary>
    public Action<LogEntry>? Logged { get; init; }

    /// <summary>Seed of <see cref="GameApp.Random"/>; a new one for each run by default.</summary>
    public int? Seed { get; init; }

    /// <summary>How the game introduces itself to servers, such as "Name/1.0"; some refuse whoever doesn't.</summary>
    public string UserAgent { get; init; } = "";
}

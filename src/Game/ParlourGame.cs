using Parlour.Game.Player;

namespace Parlour.Game;

/// <summary>What a run of the game depends on: a window or none, real files or none, a clock and a seed.</summary>
public sealed record GameOptions
{
    public Platform Platform { get; init; } = new();
    public string ContentFolder { get; init; } = Engine.ContentFolder.Find();

    /// <summary>Where progress is kept; in memory only by default.</summary>
    public IFiles Files { get; init; } = new MemoryFiles();

    /// <summary>Where downloads are kept.</summary>
    public IFiles Cache { get; init; } = new MemoryFiles();

    /// <summary>Locks the saved game; two machines that exchange one need the same. Without a password it is kept readable.</summary>
    public string SavePassword { get; init; } = "";

    /// <summary>The device's clock.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Network time servers, asked in this order.</summary>
    public IReadOnlyList<string> TimeServers { get; init; } = ["pool.ntp.org", "time.cloudflare.com"];

    /// <summary>Hears the log from the very beginning.</summary>
    public Action<LogEntry>? Logged { get; init; }

    public int? Seed { get; init; }

    /// <summary>
    /// Goes into this level as soon as the game has started, for trying it out: "12", or "weekend/2/7" and "day/5" for levels of other kinds.
    /// A new player has come that far.
    /// </summary>
    public string? Level { get; init; }

    /// <summary>Goes into the room as soon as the game has started.</summary>
    public bool StartsInRoom { get; init; }

    internal bool SkipsTitle => Level != null || StartsInRoom;

    /// <summary>Whether the player may watch advertisements for rewards.</summary>
    public bool HasAds { get; init; } = true;

    /// <summary>Whether purchases can be tried out, for nothing. Otherwise nothing is sold for money.</summary>
    public bool HasTestStore { get; init; } = true;

    /// <summary>Servers and pages that this build has; none by default.</summary>
    public Foundation.Addresses Addresses { get; init; } = new();

    /// <summary>For makers: shows the debug panel and its switches.</summary>
    public bool IsDebugBuild { get; init; }
}

/// <summary>Puts the game together: names everything that exists, in the order in which it has to exist.</summary>
public static class ParlourGame
{
    /// <summary>Sorting layers, lowest first. World sprites and interface share them.</summary>
    public static readonly IReadOnlyList<string> SortingLayers =
        ["Default", "Reflection", "Chips", "SlotFront", "UI", "UI Canvas", "Overlay Canvas", "Top Layer Canvas", "Topmost"];

    /// <summary>Each subsystem's own registration: scenes, templates, managers.</summary>
    static readonly Action<GameApp>[] Subsystems =
    [
        Shell.ShellParts.Register,
        Online.OnlineParts.Register,
        BoosterInventory.Register,
        Economy.EconomyParts.Register,
        Shop.ShopParts.Register,
        Boosters.BoosterWindows.Register,
        Events.EventParts.Register,
        Decor.DecorParts.Register,
        Social.SocialParts.Register,
        FreeDecor.FreeDecorParts.Register,
        Tournaments.TournamentParts.Register,
        Dialogue.DialogueParts.Register,
        Levels.MatchScene.Register,
    ];

    /// <summary>What levels are made of: each feature's pieces, goals, rules and effects.</summary>
    static readonly Action<Board.Content>[] Contents =
    [
        Board.BoardParts.AddTemplates,
        Pieces.PiecesParts.AddTemplates,
        Levels.LevelParts.AddTemplates,
        Boosters.BoosterParts.AddTemplates,
    ];

    /// <summary>Fills the registry of templates; for whoever plays levels without the rest of the game, too.</summary>
    public static void AddContents(Board.Content content)
    {
        foreach (var add in Contents) add(content);
    }

    /// <exception cref="IOException">Another program holds the saved game, or its folder is closed.</exception>
    public static GameApp Create(GameOptions options)
    {
        var app = new GameApp(new AppOptions
        {
            Platform = options.Platform,
            ContentFolder = options.ContentFolder,
            Files = options.Files,
            Cache = options.Cache,
            SortingLayers = SortingLayers,
            Logged = options.Logged,
            Seed = options.Seed,
            UserAgent = $"Parlour/{Utilities.GameVersion}",
        });
        app.SetSingle(options);
        var loading = app.Single<SavedGame>().LoadAhead();
        AddContents(app.Single<Board.Content>());
        foreach (var register in Subsystems) register(app);
        // Without the saved game there must be no other that takes its place.
        loading.GetAwaiter().GetResult();
        return app;
    }
}

using System.Text.Json;

namespace Parlour.Game.Shell;

/// <summary>Keeps the build's description and the rules of the session.</summary>
public sealed class GameConfig
{
    readonly BuildConfig build;

    public GameConfig()
    {
        build = Read(GameApp.Current);
        if (build.targetPlatform.Length > 0) Settings.targetPlatform = build.targetPlatform;
        // That store has no server for the free rooms.
        Settings.enableFreeDecor = Settings.targetPlatform != TargetPlatform.Amazon;
    }

    public BuildConfig GetBuildConfig() => build;

    public SessionConfig GetSessionConfig() => session;

    readonly SessionConfig session = new();

    // The game is playable without its description, so a bad one is only reported.
    static BuildConfig Read(GameApp app)
    {
        var file = Path.Combine(app.Options.ContentFolder, "Details.txt");
        try
        {
            if (File.Exists(file)) return JsonSerializer.Deserialize(File.ReadAllText(file), BuildConfigJson.Default.BuildConfig) ?? new();
            app.Log.Warn($"There is no {file}");
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException) { app.Log.Error($"{file} can't be read", e); }
        return new();
    }
}

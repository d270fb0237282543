using Parlour.Engine;

namespace Parlour.Game.Foundation;

/// <summary>
/// The keywords that requirement texts may begin with. Each feature registers the test of its own; a test that fails on a malformed value
/// is logged, and the requirement doesn't pass.
/// </summary>
public sealed class Requirements
{
    readonly Dictionary<string, Func<Requirement, bool>> tests = new()
    {
        ["min_game_version"] = r => Utilities.IsCurrentVersionEnough(r.Value),
        ["currentscene"] = r => r.Is(GameApp.Current.Scenes.Current?.Name ?? ""),
    };

    public void Register(string keyword, Func<Requirement, bool> test) => tests.Add(keyword, test);

    public bool Pass(int room, string? text)
    {
        switch (text)
        {
            case null or "" or "ALWAYS_UNLOCKED":
                return true;
            case "CHECK_FROM_CODE" or "ALWAYS_LOCKED":
                return false;
        }
        var parts = text.Split(':');
        var log = GameApp.Current.Log;
        if (!tests.TryGetValue(parts[0].ToLowerInvariant(), out var test))
        {
            log.Once($"Requirement not registered: {text}");
            return false;
        }
        try
        {
            return test(new Requirement(parts.ElementAtOrDefault(1) ?? "", room));
        }
        catch (Exception e)
        {
            // Texts come with downloaded data: a faulty one must not take its whole list along.
            log.Once($"Requirement '{text}' can't be tested: {e.Message}", LogLevel.Error);
            return false;
        }
    }
}

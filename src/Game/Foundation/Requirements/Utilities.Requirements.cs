namespace Parlour.Game.Foundation;

public static partial class Utilities
{
    /// <summary>Whether a requirement such as "game_level:>= 7" passes for a room. An empty one does.</summary>
    public static bool CheckRequirements(int room, string? requirement) => GameApp.Current.Single<Requirements>().Pass(room, requirement);

    public static bool CheckRequirements(int room, IEnumerable<string>? requirements) => requirements?.All(requirement => CheckRequirements(room, requirement)) ?? true;

    /// <summary>The first requirement that doesn't pass; null when all do.</summary>
    public static string? GetNotPassedRequirement(IEnumerable<string> requirements, int room) => requirements.FirstOrDefault(requirement => !CheckRequirements(room, requirement));

    /// <summary>The program's version, such as "1.0.2".</summary>
    public static string GameVersion => typeof(Utilities).Assembly.GetName().Version!.ToString(3);

    /// <summary>Whether the program is at least as new as a version such as "1.2.0".</summary>
    public static bool IsCurrentVersionEnough(string minimum) => Version.Parse(GameVersion) >= Version.Parse(minimum);
}

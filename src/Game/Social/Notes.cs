using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>Small windows that say how something went.</summary>
static class Notes
{
    public static string TryAgain => Phrases.Of("kick_failed", "That didn’t work. Please try again.");
    public static string NobodyAsked => Phrases.Of("ask_lives_failed", "Nobody was asked: that didn’t work. Please try again.");

    /// <summary>A friend couldn't be reached; nothing has changed.</summary>
    public static void NotReached(string words) => Say(words, Phrases.Of("dependency_failed", "Connection failed"));

    public static void Say(string words, string title = "") => Core.windowManager.ShowInfo(new(title, words));
}

using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>Small windows that say how something went.</summary>
static class Notes
{
    public static string TryAgain => Phrases.Of("kick_failed", "That didn’t work. Please try again.");
    public static string NobodyAsked => Phrases.Of("ask_lives_failed", "Nobody was asked: that didn’t work. Please try again.");

    /// <summary>A friend couldn't be reached; nothing has changed.</summary>
    public static void NotReached(string words) => Say(words, Plate.Offline, Phrases.Of("dependency_failed", "Connection failed"));

    /// <summary>Something in a team didn't work.</summary>
    public static void Failed(string words) => Say(words, Plate.Oops);

    public static void Say(string words, Plate plate = Plate.Info, string title = "") => Core.windowManager.ShowInfo(new(title, words, plate));
}

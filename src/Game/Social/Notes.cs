using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>Small windows that say how something went.</summary>
static class Notes
{
    /// <summary>Nobody could be asked; nothing has changed.</summary>
    public static void NotReached() => Say("ask_lives_failed", "That didn’t work. Please try again.", Phrases.Of("dependency_failed", "Connection failed"));

    public static void Say(string key, string fallback, string title = "") => Core.windowManager.ShowInfo(new(title, Phrases.Of(key, fallback)));
}

using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>The badges that a team can choose from. Teams are stored with these names.</summary>
static class Badges
{
    public const string First = "team_badge_cat";

    public static readonly IReadOnlyList<string> All =
    [
        .. new[]
        {
            "cat", "dog", "bird", "bee", "paw", "leaf", "flower", "cactus", "sun", "moon", "star", "wave",
            "house", "sofa", "lamp", "teapot", "cup", "key", "button", "bow", "heart", "crown", "gem", "rocket",
        }.Select(name => "team_badge_" + name),
    ];

    /// <summary>The badge itself, or the first one for a name that this build doesn't know.</summary>
    public static string Of(string? badge) => badge != null && All.Contains(badge) ? badge : First;

    /// <summary>Who may join, in a word.</summary>
    public static string TypeOf(bool open) => open ? Phrases.Of("team_type_open", "Open") : Phrases.Of("team_type_close", "Closed");

    /// <summary>The same on a pill, a dark one if the team is closed.</summary>
    public static void ShowType(Label pill, bool open)
        => (pill.Text, pill.Object.Parent!.Get<Image>()!.SpriteName) = (TypeOf(open), (open ? Theme.TimePill : Theme.DarkPill).Sprite);
}

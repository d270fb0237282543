using System.Globalization;

namespace Parlour.Game.Foundation;

/// <summary>The texts of the game, for everybody who shows one.</summary>
public static class Phrases
{
    /// <summary>The phrase in the player's language, or the fallback where there is none.</summary>
    public static string Of(string key, string fallback) => GameApp.Current.SingleOrNone<IPhrases>()?.Find(key) is { Length: > 0 } phrase ? phrase : fallback;

    /// <summary>A name and what it stands for, such as "Time left: 2h", with the colon as the language writes it.</summary>
    public static string Pair(string name, string value) => string.Format(CultureInfo.InvariantCulture, Of("ui_pair", "{0}: {1}"), name, value);

    /// <summary>A share out of a hundred, with the sign as the language writes it.</summary>
    public static string Percent(int share) => string.Format(CultureInfo.InvariantCulture, Of("ui_percent", "{0}%"), share);
}

namespace Parlour.Game.Foundation;

/// <summary>The texts of the game, for everybody who shows one.</summary>
public static class Phrases
{
    /// <summary>The phrase in the player's language, or the fallback where there is none.</summary>
    public static string Of(string key, string fallback) => GameApp.Current.SingleOrNone<IPhrases>()?.Find(key) is { Length: > 0 } phrase ? phrase : fallback;
}

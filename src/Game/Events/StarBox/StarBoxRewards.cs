using Parlour.Game.Player;

namespace Parlour.Game.Events;

/// <summary>What is in the star boxes: more with each one, up to the last kind.</summary>
static class StarBoxRewards
{
    const int FirstWithAd = 3;

    static int Level => SaveManager.playerData.privateData.boxTargetLevel;

    /// <summary>The last present of the later boxes can be had once more for an advertisement.</summary>
    public static bool HasAd => Level >= FirstWithAd;

    public static List<RegularData> Draw() => EventPrizes.Draw("star_box", Level);
}

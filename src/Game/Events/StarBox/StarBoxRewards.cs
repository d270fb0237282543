using System.Collections.Immutable;
using Parlour.Game.Economy;
using Parlour.Game.Player;

namespace Parlour.Game.Events;

/// <summary>What is in the star boxes: more with each one, up to the last kind.</summary>
static class StarBoxRewards
{
    const int FirstWithAd = 3;

    static readonly ImmutableArray<ImmutableArray<RewardChance.PairList>> Tiers =
    [
        [new("50-100 money"), new("5 gem")],
        [new("50-100 money"), new("10 gem")],
        [new("50-100 money"), new("5 hammer")],
        [new("75-125 money"), new("5 saw"), new("5 gem")],
        [new("75-125 money"), new("3 scraper"), new("20 gem")],
        [new(["100-250 money", "20-30 gem"], [8, 2]), new("5 booster"), new("5 booster")],
    ];

    static int Level => SaveManager.playerData.privateData.boxTargetLevel;

    /// <summary>The last present of the later boxes can be had once more for an advertisement.</summary>
    public static bool HasAd => Level >= FirstWithAd;

    public static List<RegularData> Draw() => RewardChance.GenerateRewards(Tiers[Math.Clamp(Level, 0, Tiers.Length - 1)]);
}

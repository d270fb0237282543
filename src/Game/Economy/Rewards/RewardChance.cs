using System.Collections.Immutable;
using Parlour.Engine;
using Parlour.Game.Foundation;

namespace Parlour.Game.Economy;

/// <summary>Lets chance choose rewards.</summary>
public static class RewardChance
{
    // Chances are whole numbers; the finer steps between them are drawn, too.
    const int Steps = 10;

    /// <summary>Reward texts of which one is drawn, such as "20-30 gem", with their chances in the same order. One without a chance has 1.</summary>
    public sealed record PairList(ImmutableArray<string> rewardStr, ImmutableArray<int> chance)
    {
        public PairList(string only) : this([only], [1]) { }
    }

    /// <summary>One reward out of each list.</summary>
    public static List<RegularData> GenerateRewards(IEnumerable<PairList> rewardPair) => [.. rewardPair.Select(Draw)];

    static RegularData Draw(PairList list)
    {
        var app = GameApp.Current;
        for (var i = list.chance.Length; i < list.rewardStr.Length; i++) app.Log.Warn("RewardChancePair has invalid chances, adding default value!");
        var weights = list.rewardStr.Select((_, i) => Steps * (i < list.chance.Length ? list.chance[i] : 1)).ToList();
        var at = 0;
        for (var drawn = app.Random.Next(weights.Sum()); drawn > weights[at]; at++) drawn -= weights[at];
        var text = list.rewardStr[at];
        if (text.Contains('-') && text.Split(' ') is [var range, var name, ..]) text = $"{Utilities.GetAmountFromRange(range)} {name}";
        return Utilities.ParseRegular(text)[0];
    }
}

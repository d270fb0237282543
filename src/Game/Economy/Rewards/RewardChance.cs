using System.Collections.Immutable;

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

    /// <summary>Draws a place by the chances that stand there.</summary>
    public static int Pick(IReadOnlyList<int> chances)
    {
        var at = 0;
        for (var drawn = GameApp.Current.Random.Next(Steps * chances.Sum()); drawn > Steps * chances[at]; at++) drawn -= Steps * chances[at];
        return at;
    }

    static RegularData Draw(PairList list)
    {
        var app = GameApp.Current;
        for (var i = list.chance.Length; i < list.rewardStr.Length; i++) app.Log.Warn("RewardChancePair has invalid chances, adding default value!");
        var text = list.rewardStr[Pick([.. list.rewardStr.Select((_, i) => i < list.chance.Length ? list.chance[i] : 1)])];
        if (text.Contains('-') && text.Split(' ') is [var range, var name, ..]) text = $"{Utilities.GetAmountFromRange(range)} {name}";
        return Utilities.ParseRegular(text)[0];
    }
}

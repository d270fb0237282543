using System.Collections.Immutable;
using System.Globalization;

namespace Parlour.Game.Economy;

/// <summary>Lets chance choose rewards.</summary>
public static class RewardChance
{
    // Chances are whole numbers; the finer steps between them are drawn, too.
    const int Steps = 10;

    /// <summary>Reward texts of which one is drawn, such as "20-30 gem", with their chances in the same order. One without a chance has 1.</summary>
    public sealed record PairList(ImmutableArray<string> rewardStr, ImmutableArray<int> chance);

    /// <summary>
    /// Reads what is given: one reward of each group between "|". Where one of several is drawn, they stand between ",", each with its chance
    /// behind ":" if they differ, such as "100 money:8,20-30 gem:2|5 hammer".
    /// </summary>
    public static IReadOnlyList<PairList> Read(string text) => [.. text.Split('|').Select(group =>
    {
        var all = group.Split(',').Select(reward => reward.Split(':')).ToList();
        return new PairList([.. all.Select(r => r[0].Trim())], [.. all.Select(r => r.Length == 1 ? 1 : int.Parse(r[1], CultureInfo.InvariantCulture))]);
    })];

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

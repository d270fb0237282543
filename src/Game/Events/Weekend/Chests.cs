using System.Collections.Immutable;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>The chests along the way of the weekend. One that was reached stays the player's until it is opened, also in the week after.</summary>
static class Chests
{
    static readonly ImmutableArray<string> Sizes = ["small", "medium", "large"];

    static WeeklyEventProgress Record => WeekendEvent.Progress;

    public static IReadOnlyList<ChestReward> All => RemoteEventManager.Instance.remoteEventData?.WERewards.Take(Sizes.Length).ToList() ?? [];

    /// <summary>"small_chest", the name of its phrase and of its pictures.</summary>
    public static string NameOf(int chest) => Sizes[chest] + "_chest";

    /// <summary>The next one to open, or null. Without the table that says what is in it, it waits.</summary>
    public static int? Next => Record.unopened is [var chest, ..] && chest < All.Count ? chest : null;

    public static bool IsReached(int chest) => WeekendEvent.Instance.StartsIn == null && Record.rewardClaimed?.ElementAtOrDefault(chest) == true;

    /// <summary>So many levels are won now.</summary>
    public static void Reach(int level)
    {
        var reached = Record.rewardClaimed ??= [];
        for (var i = 0; i < All.Count; i++)
        {
            if (reached.Count <= i) reached.Add(false);
            if (reached[i] || All[i].target > level) continue;
            reached[i] = true;
            Record.unopened.Add(i);
            WeekendEvent.Instance.SetPaid(i);
        }
    }

    /// <summary>What comes out of it: one of each group.</summary>
    public static List<RegularData> Draw(int chest)
        => [.. RewardChance.GenerateRewards(Groups(chest)), .. PrizeExtras.Of("weekend", chest)];

    /// <summary>Pays a chest and takes it off the list.</summary>
    public static void Take(int chest, IReadOnlyList<RegularData> rewards, IReadOnlyList<SceneObject> pictures)
    {
        if (!Record.unopened.Remove(chest)) return;
        Utilities.AddRegular(rewards, pictures);
        SaveManager.SaveGame();
        WrapperClass.LogEvent("Claim WeeklyEvent Reward", ("No", chest));
        PrizeExtras.Report("WE", rewards, ("tier", chest));
        if (chest == Sizes.Length - 1) WrapperClass.LogEvent("Complete WeeklyEvent");
    }

    /// <summary>The first thing in it as icon and range, "80–120".</summary>
    public static string Promise(int chest) => Describe(Groups(chest)[0].rewardStr[0]);

    /// <summary>All that can be in it, a line for each group.</summary>
    public static string Contents(int chest) => string.Join('\n', Groups(chest).Select(g => string.Join(" / ", g.rewardStr.Select(Describe))));

    static IReadOnlyList<RewardChance.PairList> Groups(int chest) => RewardChance.Read(All[chest].rewardString);

    static string Describe(string reward)
    {
        var (amount, name) = reward.Split(' ', 2) is [var a, var n] ? (a, n) : ("1", reward);
        var one = Utilities.ParseRegular($"{amount.Split('-')[^1]} {name}")[0];
        return amount.Contains('-') ? Utilities.WithIcon(one.texture, RegularData.Times(amount.Replace('-', '–'))) : one.Words;
    }
}

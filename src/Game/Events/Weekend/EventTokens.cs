using Parlour.Game.Player;

namespace Parlour.Game.Events;

/// <summary>What weekend levels cost. A won level gives its token back; some time after the last one is spent, all are there again.</summary>
public static class EventTokens
{
    public const int Most = 5, RefillCost = 50;

    static readonly TimeSpan RefillsAfter = TimeSpan.FromHours(2.5);

    static WeeklyEventProgress Record => WeekendEvent.Progress;

    static DateTime Now => TimeManager.Now;

    /// <summary>Those of the last weekend are gone on Thursday.</summary>
    public static int Count => WeekendEvent.Instance.StartsIn == null ? Record.currentBypass : Most;

    /// <summary>Until new ones come; zero while there are some.</summary>
    public static TimeSpan UntilRefill => Count > 0 ? default : Record.lastTimeCharged + RefillsAfter - Now;

    /// <summary>There are none, and new ones come before the weekend ends.</summary>
    public static bool AreComing => Count == 0 && WeekendEvent.Instance.HasLevel && UntilRefill < WeekendEvent.Instance.TimeLeft;

    /// <summary>Brings them up to the clock.</summary>
    public static void Update()
    {
        if (Count > 0 || !WeekendEvent.Instance.IsOpen) return;
        // A clock that was set back must not keep them away.
        if (Record.lastTimeCharged > Now) Record.lastTimeCharged = Now;
        if (UntilRefill <= TimeSpan.Zero) Add(Most);
    }

    public static void Add(int count)
    {
        if (count <= 0) return;
        (Record.currentBypass, Record.lastTimeCharged, Record.lastByPassOnHold) = (Count + count, Now, false);
        SaveManager.SaveGame();
    }

    /// <summary>A level takes one. With the last, the player's place on the way is at stake.</summary>
    public static void Take()
    {
        if (Count == 0) return;
        Record.currentBypass--;
        if (Count == 0) (Record.lastTimeCharged, Record.lastByPassOnHold) = (Now, true);
        SaveManager.SaveGame();
    }
}

/// <summary>Tokens as a reward; between two weekends they wait for the next one.</summary>
sealed class TokenReward() : RewardKind(RegularType.EventBypass)
{
    public override void Grant(RegularData reward)
    {
        if (WeekendEvent.Instance.HasLevel) EventTokens.Add(reward.amount);
        else SaveManager.playerData.privateData.pendingBypass += reward.amount;
        SaveManager.SaveGame();
    }

    public override double Owned(RegularData reward) => EventTokens.Count;
}

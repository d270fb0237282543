using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>
/// From Friday to Sunday: a way of levels with three chests. Who loses with the last token goes back to the last flag. Each week has one of
/// several sets of levels.
/// </summary>
public sealed class WeekendEvent : TimedEvent
{
    const int Sets = 5, HelpedFrom = 3, LossesOfWon = 8;

    /// <summary>So many levels are safe once they are won.</summary>
    public static readonly IReadOnlyList<int> Flags = [3, 7];

    int levelCount;
    int? shownLevel;
    LevelKind? kind;

    /// <summary>The levels won that the player has seen on the way; at first all that were won before this run.</summary>
    public int ShownLevel { get => shownLevel ?? Level; set => shownLevel = value; }

    public static WeekendEvent Instance => GameApp.Current.Single<WeekendEvent>();

    public static WeeklyEventProgress Progress => SaveManager.playerData.privateData.weeklyEventProgress ??= new();

    static List<int> Losses => SaveManager.playerData.weeklyEventFailCount ??= [];

    public override string Name => "weekend";
    protected override string Switch => "WE";
    public override int FromLevel => 27;

    protected override Period? PeriodAt(DateTime now) => Period.Weekly(now, DayOfWeek.Friday, 3);

    /// <summary>On Thursday: how long until it begins; else null.</summary>
    public TimeSpan? StartsIn => Current == null && IsSwitchedOn && Now.DayOfWeek == DayOfWeek.Thursday ? Now.Date.AddDays(1) - Now : null;

    /// <summary>Levels won, and so the number of the next one, counted from 0. On Thursday a new way lies ahead already.</summary>
    public int Level => StartsIn == null ? Progress.currentLevel : 0;

    /// <summary>How many levels the way has.</summary>
    public int LevelCount => levelCount > 0 ? levelCount : levelCount = Enumerable.Range(1, 99).TakeWhile(n => LevelData.Instance.HasFile($"weekend/1/{n}")).Count();

    public bool IsComplete => Level >= LevelCount;

    /// <summary>There is a level to play, whether or not there is a token for it.</summary>
    public bool HasLevel => IsOpen && TimeLeft > TimeSpan.Zero && !IsComplete;

    public int CheckPoint => Flags.LastOrDefault(f => f <= Level);

    /// <summary>The set of levels of this week, from 1 on; they follow each other from week to week. For testers the switchboard may name one.</summary>
    public int Set
    {
        get
        {
            if (IsForced && int.TryParse(RemoteEventManager.Instance.remoteEventData!.weeklySet.Split('_')[^1], out var named) && named is >= 1 and <= Sets) return named;
            var friday = Current?.Start ?? Now.Date;
            return ((int)(friday - DateTime.UnixEpoch).TotalHours + 167) / 168 % Sets + 1;
        }
    }

    protected override void Collect(PeriodFields fields)
    {
        var progress = Progress;
        fields.Add(ref progress.currentLevel, 0);
        fields.Add(ref progress.currentBypass, EventTokens.Most);
        fields.Add(ref progress.lastByPassOnHold, false);
        fields.Add(ref progress.lastTimeCharged, Now);
        fields.Add(ref progress.rewardClaimed, [.. Chests.All.Select((_, chest) => IsPaid(chest))]);
        fields.Add(ref progress.iapPurchaseCount, 0);
        fields.Add(ref SaveManager.playerData.weeklyEventFailCount, []);
    }

    protected override bool IsCollecting(Period period) => Progress.resetDate == period.End;

    protected override void Began(Period period)
    {
        Progress.resetDate = period.End;
        ShownLevel = Progress.currentLevel;
        // Those that came between two weekends.
        var data = SaveManager.playerData.privateData;
        (Progress.currentBypass, data.pendingBypass) = (Progress.currentBypass + data.pendingBypass, 0);
    }

    /// <summary>What is lost with the level that took the last token.</summary>
    public Stake? Stake => LevelData.Instance.Kind.Type == Kind.Type && Progress.lastByPassOnHold && Level > CheckPoint ? new("current_checkpoint", $"{Level}", $"{CheckPoint}") : null;

    /// <summary>The player came home: a level that took the last token and wasn't won leads back to the flag.</summary>
    public void FallBack()
    {
        if (!Progress.lastByPassOnHold) return;
        (Progress.currentLevel, Progress.lastByPassOnHold) = (CheckPoint, false);
        SaveManager.SaveGame();
    }

    /// <summary>Its levels.</summary>
    public LevelKind Kind => kind ??= MakeKind();

    LevelKind MakeKind() => new("weekend", () => LevelData.Instance.LoadFile($"weekend/{Set}/{Level + 1}"))
    {
        Type = Shell.BuildConfig.LevelType.WeeklyEvent,
        TitleOf = number => LevelData.Numbered("stage", "Level", number),
        Report = "WeeklyEvent",
        IsHard = true,
        Music = "event",
        Number = () => Level,
        Losses = () => Losses.ElementAtOrDefault(Level),
        Help = () => Losses.ElementAtOrDefault(Level) / HelpedFrom,
        CanEnter = () => HasLevel && EventTokens.Count > 0,
        Enter = EventTokens.Take,
        GiveBack = () => EventTokens.Add(1),
        Refill = "AllScene/WWeeklyEvent",
        Home = () => "AllScene/WWeeklyEvent",
        IsLastTry = () => EventTokens.Count == 0,
        Loses = () => ("broken_bypass", EventTokens.Count == 0
            ? Foundation.Phrases.Of("ui_last_token", "That was your last token.") : Foundation.Phrases.Of("giveup_event_desc", "You will lose one token")),
        Won = CountWin,
        Lost = CountLoss,
        GivenUp = CountLoss,
    };

    void CountWin(LevelResult result)
    {
        // Somebody who falls back and plays it again needs some help.
        SetLosses(LossesOfWon);
        shownLevel ??= Level;
        Progress.currentLevel++;
        EventTokens.Add(1);
        Chests.Reach(Level);
        Foundation.WrapperClass.LogEvent("weekend_level_complete", ("af_level", result.Number), ("fail_count", result.Losses), ("level_set", Set), ("move_left", result.MovesLeft));
    }

    void CountLoss(LevelResult result)
    {
        SetLosses(result.Losses + 1);
        FallBack();
    }

    void SetLosses(int count)
    {
        while (Losses.Count <= Level) Losses.Add(0);
        Losses[Level] = count;
    }
}

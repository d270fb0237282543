using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>A stretch of the year in which the room of the season stands in the garden and is furnished with coupons.</summary>
public sealed class Season : TimedEvent
{
    /// <summary>So long before its first day it is announced.</summary>
    static readonly TimeSpan Ahead = TimeSpan.FromDays(3);

    readonly Lazy<IReadOnlyList<(SeasonalType Type, DaysOfYear Days)>> all = new(()
        => DataTable<(SeasonalType, DaysOfYear)>.Load("events/seasons.tsv", row => (Enum.Parse<SeasonalType>(row["kind"]), DaysOfYear.Parse(row["first day"], row["last day"]))).Rows);

    public static Season Instance => GameApp.Current.Single<Season>();

    static PrivateData Record => SaveManager.playerData.privateData;

    public override string Name => "season";
    public override int FromLevel => 30;

    /// <summary>The one that runs, comes soon or was the last.</summary>
    public SeasonalType currentSeasonType { get; private set; }

    /// <summary>What the record keeps of a kind of season.</summary>
    public static SeasonalProgress ProgressOf(SeasonalType type)
    {
        if (!Record.seasonalProgress.TryGetValue(type, out var progress)) Record.seasonalProgress[type] = progress = new();
        return progress;
    }

    protected override Period? PeriodAt(DateTime now)
    {
        foreach (var (type, days) in all.Value)
        {
            if (days.At(now) is not { } period) continue;
            currentSeasonType = type;
            return period;
        }
        return null;
    }

    // Coupons and news of another season, or of the same one last year, count no more.
    protected override void Collect(PeriodFields fields)
    {
        fields.Add(ref Record.totalSeasonalCurrency, 0);
        fields.Add(ref Record.lastEnterSeasonDecorRoom, -1);
        fields.Add(ref Record.canShowSeasonalEndedAnnouncement, true);
    }

    protected override bool IsCollecting(Period period) => ProgressOf(currentSeasonType).start == period.Start;

    protected override void Began(Period period)
    {
        foreach (var progress in Record.seasonalProgress.Values) progress.start = default;
        ProgressOf(currentSeasonType).start = period.Start;
    }

    /// <summary>The next season, once it is announced.</summary>
    public (SeasonalType Type, Period Period)? Coming
    {
        get
        {
            var now = TimeManager.Now;
            foreach (var (type, days) in all.Value) if (Current == null && days.At(now + Ahead) is { } period) return (type, period);
            return null;
        }
    }

    /// <summary>Something about the season that the player has not been told: that it comes or is there, or that it is over for somebody who took part.</summary>
    public bool HasNews => !IsLocked && (Announced is { } season ? ProgressOf(season.Type).announced != season.Period.Start : Record.canShowSeasonalEndedAnnouncement && TookPart);

    // In the season that is over.
    static bool TookPart => Hub.Instance.HasClosedRoom || Record.lastEnterSeasonDecorRoom >= 0 || Record.totalSeasonalCurrency > 0;

    (SeasonalType Type, Period Period)? Announced => Current is { } running ? (currentSeasonType, running) : Coming;

    public void SetTold()
    {
        if (Announced is { } season) ProgressOf(season.Type).announced = season.Period.Start;
        else Record.canShowSeasonalEndedAnnouncement = false;
        SaveManager.SaveGame();
    }
}

using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>A special level each day, with three tries. Won day after day, it pays more and more.</summary>
public sealed class DailyLevel : TimedEvent
{
    public const int Tries = 3, RefillCost = 50;

    const int Days = 31;

    LevelKind? kind;
    int? chosen;
    IReadOnlyList<RegularData> won = [];

    static PrivateData Record => SaveManager.playerData.privateData;

    public static DailyLevel Instance => GameApp.Current.Single<DailyLevel>();

    public override string Name => "daily_level";
    protected override string Switch => "LOTD";
    public override int FromLevel => 50;

    protected override Period? PeriodAt(DateTime now) => Period.Days(now);

    public int Lost => Record.levelofthedayLoseCounter;
    public bool IsWon => Record.levelofthedayComplete;
    public bool HasLevel => IsOpen && TimeLeft > TimeSpan.Zero && !IsWon;
    public bool HasTry => Lost < Tries;

    /// <summary>A try was lost that the player hasn't seen counted yet.</summary>
    public bool HasNewLoss { get; set; }

    /// <summary>What today's level pays, or has paid.</summary>
    public IReadOnlyList<RegularData> Prize => Tiers.Count == 0 ? [] : [.. Utilities.ParseRegular(Tiers[Tier].Split('|')), .. PrizeExtras.Of(Name)];

    /// <summary>Won tomorrow, too, it pays more than today.</summary>
    public bool PaysMoreTomorrow => Tier < Tiers.Count - 1;

    static List<string> Tiers => RemoteEventManager.Instance.remoteEventData?.LOTDRewards ?? [];

    // A win has led on to the next tier already; the last one stays where it is, however long the row.
    int Tier => Math.Clamp(IsWon ? Record.levelOfTheDayConsecutiveWin - 1 : Record.levelofthedayTierRewards, 0, Math.Max(0, Tiers.Count - 1));

    // A day without a level of its own plays that of the day before.
    static string FileOf(int day) => Enumerable.Range(0, day).Select(back => $"day/{day - back}").First(LevelData.Instance.HasFile);

    /// <summary>The day of the month whose level is played; testers may choose another one.</summary>
    public int LevelDay => chosen ?? (Current?.Start ?? Now).Day;

    /// <summary>For testers: goes on or back to another day's level, with all tries. Going on begins with the first prize again.</summary>
    public void Choose(int step)
    {
        chosen = (LevelDay - 1 + step + Days) % Days + 1;
        if (step > 0) (Record.levelofthedayTierRewards, Record.levelOfTheDayConsecutiveWin) = (0, 0);
        Renew(Tries);
    }

    protected override void Collect(PeriodFields fields)
    {
        fields.Add(ref Record.levelofthedayLoseCounter, 0);
        fields.Add(ref Record.levelofthedayHasPlayedGame, false);
        fields.Add(ref Record.levelofthedayComplete, IsPaid());
        fields.Add(ref Record.levelofthedayStartEventDate, Now);
        fields.Add(ref Record.levelofthedayTierRewards, 0);
        fields.Add(ref Record.levelOfTheDayConsecutiveWin, 0);
    }

    protected override bool IsCollecting(Period period) => Record.levelofthedayStartEventDate.Date == period.Start;

    protected override void Began(Period period)
    {
        HasNewLoss = false;
        if (Before(period) is { } day) GoOn(day);
    }

    // The row of days that were won goes on, if the last one isn't too far away.
    void GoOn(PeriodFields day)
    {
        var (start, wasWon, tier, wins) = (default(DateTime), false, 0, 0);
        day.Add(ref start, default, nameof(Record.levelofthedayStartEventDate));
        day.Add(ref wasWon, false, nameof(Record.levelofthedayComplete));
        day.Add(ref tier, 0, nameof(Record.levelofthedayTierRewards));
        day.Add(ref wins, 0, nameof(Record.levelOfTheDayConsecutiveWin));
        var away = Record.levelofthedayStartEventDate - start;
        if (away > TimeSpan.FromDays(2) || away > TimeSpan.FromDays(1) && !wasWon) return;
        // A day that only a wrong clock brought has no row.
        if (wins + (IsWon ? 1 : 0) < Record.levelOfTheDayConsecutiveWin) return;
        (Record.levelofthedayTierRewards, Record.levelOfTheDayConsecutiveWin) = (tier, wins);
        if (IsWon) CountDay();
    }

    void CountDay()
    {
        Record.levelofthedayTierRewards = Math.Min(Record.levelofthedayTierRewards + 1, Math.Max(0, Tiers.Count - 1));
        Record.levelOfTheDayConsecutiveWin++;
    }

    /// <summary>At least so many tries are there again; more if the day has changed meanwhile.</summary>
    public void Renew(int tries)
    {
        (Record.levelofthedayLoseCounter, Record.levelofthedayComplete, Record.levelofthedayHasPlayedGame) = (Math.Min(Lost, Tries - tries), false, false);
        SaveManager.SaveGame();
    }

    /// <summary>The player came home; a level that was begun and has no end was left.</summary>
    public void CountAbandoned()
    {
        if (!Record.levelofthedayHasPlayedGame) return;
        CountLoss();
        SaveManager.SaveGame();
    }

    /// <summary>Its levels.</summary>
    public LevelKind Kind => kind ??= MakeKind();

    LevelKind MakeKind() => new("day", () => LevelData.Instance.LoadFile(FileOf(LevelDay)))
    {
        Type = Shell.BuildConfig.LevelType.LevelOfTheDay,
        TitleOf = _ => Phrases.Of("special_level", "Special Level"),
        Report = "LOTD",
        IsHard = true,
        Music = "event",
        Number = () => (Current?.Start ?? Now).Day - 1,
        Losses = () => Lost,
        Tries = Tries,
        CanEnter = () => HasLevel && HasTry,
        Enter = Begin,
        GiveBack = () => SetBegun(false),
        Refill = "Decor/WLevelOfTheDay",
        Home = () => IsWon ? "" : "Decor/WLevelOfTheDay",
        Loses = () => ("lose_icon", Phrases.Of("giveup_leveloftheday_desc", "You will lose one chance")),
        HasBonus = true,
        Pays = rule => new(rule.bonusCoins, 0, 0),
        Prizes = () => won,
        Won = _ => CountWin(),
        Lost = _ => CountLoss(),
        GivenUp = _ => CountLoss(),
    };

    void Begin()
    {
        SetBegun(true);
        WrapperClass.LogEvent("Play Level of The Day", ("retry", Lost));
    }

    static void SetBegun(bool begun)
    {
        Record.levelofthedayHasPlayedGame = begun;
        SaveManager.SaveGame();
    }

    void CountWin()
    {
        Utilities.AddRegular(won = Prize);
        SetPaid();
        (Record.levelofthedayComplete, Record.levelofthedayHasPlayedGame) = (true, false);
        CountDay();
        WrapperClass.LogEvent("Complete Level of The Day", ("retry", Lost), ("streak", Record.levelOfTheDayConsecutiveWin));
        PrizeExtras.Report(Switch, won);
    }

    void CountLoss()
    {
        Record.levelofthedayLoseCounter++;
        Record.levelofthedayHasPlayedGame = false;
        HasNewLoss = true;
    }
}

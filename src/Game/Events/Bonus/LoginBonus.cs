using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>What is given for so many days on which the player came.</summary>
public sealed record LoginBonusDataRow(int Day, string Prize);

/// <summary>
/// Presents for whoever comes back: one on each of the first days, later one on every fifth. Days are counted up to the next present only, so
/// it waits for the player, and none is passed by. After the last one, those of the last page come again.
/// </summary>
public sealed class LoginBonus
{
    /// <summary>Presents on a page of the calendar.</summary>
    public const int PageLength = 7;

    /// <summary>The player's level, counted from 0, from which days are counted.</summary>
    public const int FromLevel = 5;

    const int DaysBetween = 5;

    public static LoginBonus Instance => GameApp.Current.Single<LoginBonus>();

    public IReadOnlyList<LoginBonusDataRow> Rows { get; } = DataTable<LoginBonusDataRow>.Load("events/login_bonus.tsv", r => new(r.Int("day"), r["prize"])).Rows;

    static PrivateData Record => SaveManager.playerData.privateData;

    bool IsGoingRound => Record.lastDayLoginBonusClaimed >= Rows[^1].Day;

    /// <summary>The row of the next present.</summary>
    public int Next => !IsGoingRound ? Rows.TakeWhile(r => r.Day <= Record.lastDayLoginBonusClaimed).Count()
        : Record.lastIndexLoginBonusClaimed >= Rows.Count - 1 ? Rows.Count - PageLength
        : Math.Max(Record.lastIndexLoginBonusClaimed + 1, Rows.Count - PageLength);

    /// <summary>The day on which it comes.</summary>
    public int NextDay => IsGoingRound ? Record.lastDayLoginBonusClaimed + DaysBetween : Rows[Next].Day;

    /// <summary>A present waits for the player.</summary>
    public bool IsDue => Record.totalLoginDays >= NextDay;

    /// <summary>One will wait for a player who comes tomorrow.</summary>
    public bool IsDueTomorrow => Record.totalLoginDays + 1 >= NextDay;

    /// <summary>The day of a row as the calendar shows it now: on the last page, the days move on with each round.</summary>
    public int DayOf(int row) => Rows[row].Day + (Record.totalLoginDays > Rows[^1].Day ? NextDay - Rows[Next].Day : 0);

    static bool IsCounted => Today.IsHad(OnceADay.LoginDay);

    /// <summary>Counts today, once.</summary>
    public void CountDay()
    {
        if (!Reminders.HasReached(FromLevel) || IsDue || IsCounted) return;
        Today.SetHad(OnceADay.LoginDay);
        Record.totalLoginDays++;
        Record.lastLoginBonusIncrease = TimeManager.Now;
        SaveManager.SaveGame();
    }

    /// <summary>Notes that the waiting present is the player's, and answers what it is.</summary>
    public List<RegularData> Take()
    {
        if (!IsDue) return [];
        var prize = Utilities.ParseRegular(Rows[Next].Prize);
        (Record.lastDayLoginBonusClaimed, Record.lastIndexLoginBonusClaimed) = (NextDay, Next);
        SaveManager.SaveGame();
        return prize;
    }
}

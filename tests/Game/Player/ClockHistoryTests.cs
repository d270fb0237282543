/*
 * Checks how the times in a player's record are corrected when the device's clock jumps, so that
 * endless lives keep about their true length. Follow is told of a jump from one clock reading to
 * another, and Know of the true time when a server gives it. Some tests play such histories,
 * random or fixed. Another fills a whole record by reflection with Filled, moves its times with
 * RecordTimes and searches it with Times, so that a new time field cannot go unnoticed.
 */
using System.Collections;
using System.Reflection;
using Parlour.Game.Player;
using Parlour.Tests.Game.Foundation;

namespace Parlour.Tests.Game.Player;

public class ClockHistoryTests
{
    /// <summary>
    /// The device's clock is set to anything, while the program runs or is closed, and comes right in the end. With a server that tells the time,
    /// endless lives end when they would have; without one, a few hours more or less remain of guesses.
    /// </summary>
    /// <param name="answers">Of so many questions the server answers one; 0 for none.</param>
    [Theory]
    [InlineData(1, .5)]
    [InlineData(2, 6)]
    [InlineData(0, 6)]
    public void Endless_lives_end_in_time_however_the_clock_jumps(int answers, double hoursAway)
    {
        using var game = new PlainGame("2026-05-01");
        for (var seed = 0; seed < 500; seed++)
        {
            // The seed fixes the whole history, so a failing one can be repeated.
            var random = new Random(seed);
            var record = new PlayerData();
            RecordCompletion.Complete(record);
            var history = new ClockHistory(record);
            var time = PlainGame.Date("2026-05-01 12:00");
            // Here time is the true time and clock what the device shows. Likewise end is when the
            // lives should truly run out, while infiniteLife in the record goes by the device's
            // clock.
            var (clock, isKnown, end) = (time, answers > 0, time.AddHours(random.Next(10, 100)));
            record.privateData.infiniteLife = end;
            for (var step = 5; step >= 0; step--)
            {
                // About a third of the steps set the clock right; the others put it up to 6 hours
                // or up to some 3.4 years off. The last step sets it right, so the record can be
                // compared with end directly.
                var ahead = step == 0 || random.Next(3) == 0 ? default : TimeSpan.FromHours(random.Next(2) == 0 ? random.Next(-6, 7) : random.Next(-30_000, 30_000));
                var passed = TimeSpan.FromMinutes(random.Next(100));
                if (random.Next(3) == 0)
                {
                    var won = random.Next(5, 50);
                    end = Later(end, time).AddHours(won);
                    record.privateData.infiniteLife = Later(record.privateData.infiniteLife, clock).AddHours(won);
                }
                time += passed;
                // In the first case the program was closed and knows only the last clock and the
                // new one, so the minutes that passed are hidden in the jump. While running, it
                // has followed the clock up to clock + passed. If that clock was known to be
                // right, ahead becomes 0 and there is no jump to tell.
                if (random.Next(2) == 0) history.Follow(clock, time + ahead, isKnown);
                else if (isKnown) ahead = clock + passed - time;
                else history.Follow(clock + passed, time + ahead);
                (clock, isKnown) = (time + ahead, false);
                if (answers == 0 || random.Next(answers) > 0) continue;
                // Know gets what the clock showed and what the server says; from then on clock and
                // time agree.
                history.Know(clock, time);
                (clock, isKnown) = (time, true);
            }
            Assert.InRange((record.privateData.infiniteLife - end).TotalHours, -hoursAway, hoursAway);
        }

        static DateTime Later(DateTime one, DateTime other) => one > other ? one : other;
    }

    [Fact]
    public void Four_jumps_leave_endless_lives_as_long_as_they_were()
    {
        using var game = new PlainGame("2026-05-01");
        var record = new PlayerData();
        RecordCompletion.Complete(record);
        record.privateData.infiniteLife = At("14:00");
        // Each jump gets a new ClockHistory, so what it must remember has to be in the record. The
        // jump to 20:00 leaves the end alone, and the one back from 20:10 restores the 2 hours,
        // from 12:10 to 14:10. At 12:20 there are 1:50 left, so from 09:20 the end is 11:10; at
        // 09:30 there are 1:40 left, so from 12:30 it is 14:10.
        foreach (var (before, now, end) in new[] { ("12:00", "20:00", "14:00"), ("20:10", "12:10", "14:10"), ("12:20", "09:20", "11:10"), ("09:30", "12:30", "14:10") })
        {
            new ClockHistory(record).Follow(At(before), At(now));
            Assert.Equal((now, At(end)), (now, record.privateData.infiniteLife));
        }

        static DateTime At(string time) => PlainGame.Date("2026-05-01 " + time);
    }

    [Fact]
    public void What_has_run_out_stays_so_when_the_clock_goes_back()
    {
        using var game = new PlainGame("2026-05-01");
        var record = new PlayerData();
        RecordCompletion.Complete(record);
        var history = new ClockHistory(record);
        var morning = PlainGame.Date("2026-05-02 08:00");
        history.Follow(morning.AddHours(-10), morning);
        record.privateData.infiniteLife = morning.AddHours(1);
        // At 12:00 the lives have been over for three hours. If their end stayed at 09:00, going
        // back to 07:00 would give two hours again.
        history.Follow(morning.AddHours(4), morning.AddHours(-1));
        Assert.True(record.privateData.infiniteLife <= morning.AddHours(-1));
    }

    // What goes by the calendar, by the history itself or by a server's clock, and what is only written.
    static readonly HashSet<string> StayAsTheyAre =
    [
        "lastSavedDate", "lastTimePlayed", "mondayQuestResetDate", "wednesdayQuestResetDate", "levelofthedayStartEventDate", "movesCollectorResetDate",
        "lastTimeClaimCalendarEvent", "weeklyEventProgress.resetDate", "lastShow", "mondayQuestSeasonalResetDate", "wednesdayQuestSeasonalResetDate", "announced",
        "seasonalProgress.start", "eventPeriods.start", "eventPeriods.owner", "eventPeriods.begun", "clockJumps.from", "clockJumps.to",
        "tournaments.start", "tournaments.end", "freeDecorLatestUpdateTimeStamp", "lastUpdateUserMails", "lastUpdateAdminMails", "lastUpdateFriendList",
        "login_date", "installation_date", "payment_date", "collection_date", "action_date", "dateBought",
    ];

    /// <summary>Whoever adds a time to the record decides whether it moves along when the clock was wrong.</summary>
    [Fact]
    public void Every_time_in_the_record_moves_with_the_clock_or_is_known_to_stay()
    {
        var time = new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        // Times start with one and the same value, so whatever still equals it after both calls
        // was moved by neither.
        var record = (PlayerData)Filled(typeof(PlayerData), time)!;
        // It is written as a number.
        record.privateData.fortuneWheelData.LastSpin = time;
        RecordTimes.Starts(record, (ref DateTime t) => t += TimeSpan.FromDays(1));
        RecordTimes.Ends(record, (ref DateTime t) => t += TimeSpan.FromDays(1));
        Assert.Equal(time.AddDays(1), record.privateData.fortuneWheelData.LastSpin);
        var staying = Times(record, "", "").Where(t => t.Time == time).Select(t => t.Names).ToList();
        // A time that stayed must have one of its names in the list. The next check goes the other
        // way: an entry that matches no unmoved time has to leave the list.
        Assert.Empty(staying.Where(names => !names.Any(StayAsTheyAre.Contains)).Select(names => names[0]));
        Assert.Empty(StayAsTheyAre.Except(staying.SelectMany(names => names)));
    }

    /// <summary>
    /// Makes an object, goes through its public fields and puts one item into each list or
    /// dictionary, so that times deep inside are reached too. Enums, and types from elsewhere that
    /// are not generic, get their default or null. A type made here needs a parameterless
    /// constructor, and one with a field of its own type would recurse without end.
    /// </summary>
    static object? Filled(Type type, DateTime time)
    {
        if (type == typeof(DateTime) || type == typeof(DateTime?)) return time;
        if (type == typeof(string)) return "text";
        if (type.Namespace?.StartsWith("Parlour", StringComparison.Ordinal) != true && !type.IsGenericType || type.IsEnum) return type.IsValueType ? Activator.CreateInstance(type) : null;
        var made = Activator.CreateInstance(type);
        if (made is IList list) list.Add(Filled(type.GenericTypeArguments[0], time));
        else if (made is IDictionary items) items.Add(Filled(type.GenericTypeArguments[0], time)!, Filled(type.GenericTypeArguments[1], time));
        else foreach (var field in Fields(type)) field.SetValue(made, Filled(field.FieldType, time));
        return made;
    }

    /// <summary>All times in an object, each with the names it may go by: its field's, alone and after that of the field before.</summary>
    static IEnumerable<(string[] Names, DateTime Time)> Times(object? value, string name, string before) => value switch
    {
        DateTime time => [([$"{before}.{name}", name], time)],
        null or string => [],
        IDictionary items => items.Values.Cast<object?>().SelectMany(item => Times(item, name, before)),
        IList list => list.Cast<object?>().SelectMany(item => Times(item, name, before)),
        _ when value.GetType().Namespace!.StartsWith("Parlour", StringComparison.Ordinal) && !value.GetType().IsEnum
            => Fields(value.GetType()).SelectMany(field => Times(field.GetValue(value), field.Name, name)),
        _ => [],
    };

    /// <summary>
    /// Properties are left out, so Filled and Times do not see a time that is held in one.
    /// </summary>
    static FieldInfo[] Fields(Type type) => type.GetFields(BindingFlags.Public | BindingFlags.Instance);

    [Fact]
    public void A_record_with_impossible_times_stops_no_clock()
    {
        using var game = new PlainGame("2026-05-01");
        var record = new PlayerData();
        RecordCompletion.Complete(record);
        var data = record.privateData;
        data.infiniteLife = data.infiniteLifeStart = data.temporaryNoAdsEndDate = data.lastTimeLivesChanged = DateTime.MaxValue;
        var time = PlainGame.Date("2026-05-01");
        // DateTime throws when a sum leaves its range, and these jumps go to both ends of it.
        // There is no assertion, because an exception is what would fail the test.
        foreach (var to in new[] { time.AddYears(3), time, time.AddYears(-3), time, DateTime.MaxValue, DateTime.MinValue, time })
        {
            new ClockHistory(record).Follow(time, to);
            time = to;
        }
        new ClockHistory(record).Know(time, time.AddDays(1));
    }
}

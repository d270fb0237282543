using Parlour.Game.Foundation;
using Parlour.Game.Player;

namespace Parlour.Tests.Game.Foundation;

public class ClockHistoryTests
{
    /// <summary>
    /// The device's clock is set to anything, while the program runs or is closed, and comes right in the end. With a server that tells the time,
    /// endless lives end when they would have; without one, a few hours more or less remain of guesses.
    /// </summary>
    [Theory]
    [InlineData(true, .5)]
    [InlineData(false, 6)]
    public void Endless_lives_end_in_time_however_the_clock_jumps(bool hasServer, double hoursAway)
    {
        using var game = new PlainGame("2026-05-01");
        for (var seed = 0; seed < 500; seed++)
        {
            var random = new Random(seed);
            var record = new PlayerData();
            RecordCompletion.Complete(record);
            var history = new ClockHistory(record);
            var time = PlainGame.Date("2026-05-01 12:00");
            var (clock, isKnown, end) = (time, hasServer, time.AddHours(random.Next(10, 100)));
            record.privateData.infiniteLife = end;
            for (var step = 5; step >= 0; step--)
            {
                var ahead = step == 0 || random.Next(3) == 0 ? default : TimeSpan.FromHours(random.Next(2) == 0 ? random.Next(-6, 7) : random.Next(-30_000, 30_000));
                var passed = TimeSpan.FromMinutes(random.Next(100));
                time += passed;
                if (random.Next(2) == 0) history.Start(clock, time + ahead, isKnown);
                else if (isKnown) ahead = clock + passed - time;
                else history.Set(clock + passed, time + ahead);
                (clock, isKnown) = (time + ahead, false);
                if (!hasServer) continue;
                history.Know(clock, time);
                (clock, isKnown) = (time, true);
            }
            Assert.InRange((record.privateData.infiniteLife - end).TotalHours, -hoursAway, hoursAway);
        }
    }
}

/*
 * Checks timers, the text for time left and the end of days without advertisements against a clock
 * that moves only through game.Pass. Each test opens its own PlainGame before it touches the
 * static managers and the player's record.
 */
using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.Player;

namespace Parlour.Tests.Game.Foundation;

public class CooldownTests
{
    /// <summary>
    /// The same number as in the text "not_in_cooldown:7", so both ways of asking mean one timer.
    /// </summary>
    const CooldownID Id = (CooldownID)7;

    /// <summary>
    /// Monthly and daily timers end at the next UTC month or midnight: from 31 January 15:00 that
    /// is nine hours, from 1 December 00:00 the whole month. Other durations are minutes.
    /// </summary>
    [Theory]
    [InlineData("2026-01-31 15:00", CooldownManager.MONTHLY_COOLDOWN, "2026-02-01")]
    [InlineData("2026-12-01 00:00", CooldownManager.MONTHLY_COOLDOWN, "2027-01-01")]
    [InlineData("2026-03-10 23:59", CooldownManager.DAILY_COOLDOWN, "2026-03-11")]
    [InlineData("2026-03-10 00:01", CooldownManager.DAILY_COOLDOWN, "2026-03-11")]
    [InlineData("2026-03-10 12:00", 30, "2026-03-10 12:30")]
    public void A_timer_ends_at_its_time_without_any_server(string start, float duration, string end)
    {
        using var game = new PlainGame(start);
        var cooldowns = CooldownManager.Instance;
        cooldowns.StartCooldown(Id, duration);
        game.Pass(PlainGame.Date(end) - PlainGame.Date(start) - TimeSpan.FromMilliseconds(500));
        // Half a second is left and counts as 1, so a running timer does not read 0.
        Assert.Equal(1, cooldowns.GetCooldown(Id));
        Assert.False(Utilities.CheckRequirements(0, "not_in_cooldown:7"));
        game.Pass(TimeSpan.FromMilliseconds(500));
        Assert.False(cooldowns.IsOnCooldown(Id));
        Assert.True(Utilities.CheckRequirements(0, "not_in_cooldown:7"));
    }

    [Fact]
    public void Starting_again_restarts_the_one_timer()
    {
        using var game = new PlainGame("2026-03-10");
        var cooldowns = CooldownManager.Instance;
        cooldowns.StartCooldown(Id, 10);
        game.Pass(TimeSpan.FromMinutes(5));
        cooldowns.StartCooldown(Id, 10);
        // Ten minutes in seconds; had the first timer gone on, 300 would be left.
        Assert.Equal(600, cooldowns.GetCooldown(Id));
        Assert.Single(SaveManager.playerData.privateData.cooldowns);
        cooldowns.EndCooldown(Id);
        Assert.Equal(0, cooldowns.GetCooldown(Id));
        Assert.Equal(Utilities.TimeStampMinValue, cooldowns.GetStartTime(Id));
    }

    [Fact]
    public void Timers_that_have_run_out_are_forgotten_at_the_start()
    {
        using var game = new PlainGame("2026-03-10");
        // Timers 1 and 2 lasted a minute and ended the day before. Timer 3 lasts 2000 minutes, of
        // which 1440 have passed.
        for (var id = 1; id <= 3; id++)
            SaveManager.playerData.privateData.cooldowns.Add(new CooldownData { id = (CooldownID)id, startDate = PlainGame.Date("2026-03-09"), duration = id == 3 ? 2000 : 1 });
        CooldownManager.Instance.excludedFromClearUnused.Add((CooldownID)2);
        // No time passes, but Pass still steps a frame, and the run-out timers must be gone after
        // it.
        game.Pass(TimeSpan.Zero);
        Assert.Equal([2, 3], SaveManager.playerData.privateData.cooldowns.Select(timer => (int)timer.id));
    }

    [Theory]
    [InlineData(90_061, "1d 1h")]
    [InlineData(3600, "1h 0m")]
    [InlineData(61, "1m 1s")]
    [InlineData(59, "59s")]
    [InlineData(-5, "0s")]
    public void Time_left_shows_its_two_largest_units(double seconds, string text)
    {
        using var game = new PlainGame("2026-03-10");
        Cultures.Each(() => Assert.Equal(text, CooldownManager.GetCooldownTextFromTimeLeft(seconds, shortened: true)));
    }

    [Fact]
    public void Days_without_advertisements_add_up()
    {
        using var game = new PlainGame("2026-03-10");
        GameApp.Current.Single<RewardKinds>().Register(new NoAdsReward());
        Utilities.AddRegular(Utilities.ParseRegular("7 no_ads"));
        Utilities.AddRegular(Utilities.ParseRegular("1 no_ads"));
        Assert.Equal(PlainGame.Date("2026-03-18"), SaveManager.playerData.privateData.temporaryNoAdsEndDate);
        game.Pass(TimeSpan.FromDays(30));
        Utilities.AddRegular(Utilities.ParseRegular("1 no_ads"));
        // The old end, 18 March, has passed by 9 April, so the new day counts from now and not
        // from that end.
        Assert.Equal(PlainGame.Date("2026-04-10"), SaveManager.playerData.privateData.temporaryNoAdsEndDate);
    }
}

/*
 * Checks when the game, put aside, calls its player back and with which words. Most tests enter
 * the decor room through InRoom, which dates the last change of lives to Start, and then either
 * let time pass with PutAside, which returns the texts that rang, or pause the app and read the
 * planned list. Reminders are worked out at the moment of pausing, so lives, time zone and added
 * reminders have to be set before it.
 */
using System.Globalization;
using Parlour.Game.Economy;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public sealed class ReminderTests
{
    static readonly DateTime Start = new(2026, 3, 14, 10, 0, 0);

    /// <summary>
    /// Leaves the endless-life fields alone when endlessMinutes is zero. The lives count from
    /// Start, not from entering the room, so the seconds spent here already belong to the wait for
    /// the next life.
    /// </summary>
    static TestGame InRoom(int lives, int endlessMinutes = 0)
    {
        var game = TestGame.Start(new()
        {
            Save = Players.Ada(a =>
            {
                (a.privateData.lives, a.privateData.lastTimeLivesChanged) = (lives, Start);
                if (endlessMinutes > 0) (a.privateData.infiniteLifeStart, a.privateData.infiniteLife) = (Start.AddMinutes(1), Start.AddMinutes(1 + endlessMinutes));
            }),
        });
        game.Click("play");
        // The title has a "play" button too, so the scene is checked along with it.
        game.Until(() => game.Scene == "decor" && game.CanClick("play"));
        game.Seconds(3);
        return game;
    }

    [Fact]
    public void The_minimised_game_rings_when_all_lives_are_there_and_whoever_comes_then_sees_them()
    {
        using var game = InRoom(lives: 4);
        Assert.Empty(game.PutAside(TimeSpan.FromMinutes(20)));
        // Coming back withdraws what was planned for the absence.
        Assert.Empty(game.App.Platform.Reminders.Planned);
        game.Seconds(2);
        Assert.True(game.CanClick("play"), "Coming back earlier opens nothing");

        // Ten minutes on top of the first twenty make the half hour that the one missing life
        // needs.
        Assert.Equal(["Your lives are full"], game.PutAside(TimeSpan.FromMinutes(10)));
        game.Until(() => game.CanClick("close"), 3);
        Assert.Equal("5", game.Text("number"));
        game.Click("close");
        game.Seconds(3);
        Assert.True(game.CanClick("play"), "They are shown once");
    }

    /// <summary>
    /// A life takes 30 minutes: three lives lack two, hence 60, while four lack one, and the 60
    /// endless minutes on top make 90. The test looks one minute before that and one minute after.
    /// </summary>
    [Theory]
    // The time of endless lives doesn't count for those that come back.
    [InlineData(4, 60, 90)]
    [InlineData(3, 0, 60)]
    public void It_rings_no_earlier_than_the_lives_are_there(int lives, int endless, int minutes)
    {
        using var game = InRoom(lives, endless);
        Assert.Empty(game.PutAside(TimeSpan.FromMinutes(minutes - 1)));
        Assert.Single(game.PutAside(TimeSpan.FromMinutes(2)));
        Assert.True(LifeManager.Instance.IsFull);
    }

    [Fact]
    public void Reminders_of_one_kind_stand_beside_each_other_and_what_is_past_or_fails_costs_no_other()
    {
        using var game = InRoom(lives: 5);
        // Of these three times the first is past and drops out, so 4 and 9 head the expected
        // hours.
        Reminders.Instance.Add(new(LocalNotificationID.Tournament6HrLeft, "notif_tournament6hrleft", () => [TimeSpan.FromHours(-1), TimeSpan.FromHours(4), TimeSpan.FromHours(9)]));
        Reminders.Instance.Add(new(LocalNotificationID.AskLives, "notif_lifereq", new Func<TimeSpan?>(() => throw new InvalidOperationException("no team"))));
        // The times are asked for on pausing, so the thrown error surfaces here.
        game.ExpectError("no team", () => game.App.SetPaused(true));
        var planned = game.App.Platform.Reminders.Planned;
        Assert.Equal([4, 9, 22, 72, 168, 336, 720], planned.Select(p => (int)Math.Round((p.Due - Start).TotalHours)));
        Assert.Equal(planned.Count, planned.Select(p => p.Id).Distinct().Count());
    }

    [Fact]
    public void The_card_of_the_day_rings_by_the_clock_beside_the_player()
    {
        using var game = TestGame.Start(new() { Save = Players.Ada(a => a.publicData.currentLevelPlayed = 40) });
        game.Clock.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("far", TimeSpan.FromHours(9), null, null));
        game.App.SetPaused(true);
        var cards = game.App.Platform.Reminders.Planned.Where(p => p.Id is (int)LocalNotificationID.Day1 or (int)LocalNotificationID.Day1Plus);
        // Due is in UTC, so nine hours are added to read it on the far clock. There it is already
        // 19:00, which puts both midnight and 18:00 on the next day. The extra second keeps a time
        // just short of the minute from being cut down to the one before.
        Assert.Equal(["15 00:00", "15 18:00"], cards.Select(p => p.Due.AddHours(9).AddSeconds(1).ToString("dd HH:mm", CultureInfo.InvariantCulture)));
    }

    [Fact]
    public void Who_wants_no_reminders_gets_none()
    {
        using var game = InRoom(lives: 1);
        LocalNotificationManager.Instance.DisableNotification();
        Assert.Empty(game.PutAside(TimeSpan.FromDays(4)));
        LocalNotificationManager.Instance.EnableNotification();
        // The missing lives returned during the first four days, so no text about them rings now.
        Assert.Equal(["Good to see you!", "Three days!"], game.PutAside(TimeSpan.FromDays(4)));
    }
}

/*
 * Checks a timed event from the calendar down to its button in the hub, with a small event of its
 * own that is open on Fridays. Enter starts a game at a given moment, adds the event and its
 * button, and walks from the title into the room. Pass then moves the clock, and the tests compare
 * the event's state with what the player can click and read.
 */
using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Schedule;

public class CalendarTests
{
    /// <summary>Each Friday, for players who have won ten levels.</summary>
    sealed class Fridays : TimedEvent
    {
        /// <summary>
        /// A field behind the property, because Collect has to pass it by ref.
        /// </summary>
        int collected;
        public int Collected { get => collected; set => collected = value; }
        public override string Name => "fridays";
        protected override string Switch => "MC";
        public override int FromLevel => 10;
        protected override Period? PeriodAt(DateTime now) => now.DayOfWeek == DayOfWeek.Friday ? Period.Days(now) : null;
        protected override void Collect(PeriodFields fields) => fields.Add(ref collected, 0);
    }

    /// <summary>
    /// Event and button are added before the click on play, so the room is built with both. The
    /// wait ends when the room has finished checking for popups, which could otherwise cover the
    /// button.
    /// </summary>
    static (TestGame, Fridays) Enter(DateTimeOffset now, int level = 12)
    {
        var game = TestGame.Start(new() { Now = now, Save = Players.Ada(a => a.publicData.currentLevelPlayed = level) });
        var fridays = Calendar.Instance.Add(new Fridays());
        Hub.Instance.Buttons.Add(HubButton.For(fridays, HubSide.Right, 4, "purple", "icon_collector", "AllScene/WCredits"));
        game.Click("play");
        game.Until(() => DecorSceneController.Current is { HasCompleteCheckPopup: true });
        return (game, fridays);
    }

    /// <summary>
    /// The clock jumps at once, but the event and its button need frames to notice it, hence the
    /// 1.5 seconds of play.
    /// </summary>
    static void Pass(TestGame game, TimeSpan time)
    {
        game.Clock.Advance(time);
        game.Seconds(1.5);
    }

    /// <summary>
    /// One minute before a Friday begins; adding two hours gives Friday, 01:59.
    /// </summary>
    static readonly DateTimeOffset Thursday = new(2026, 3, 12, 23, 59, 0, TimeSpan.Zero);

    [Fact]
    public void An_event_begins_and_ends_at_midnight_while_the_player_sits_in_the_room()
    {
        var (game, fridays) = Enter(Thursday);
        using var _ = game;
        Assert.False(game.CanClick("fridays") || fridays.IsOpen);
        Pass(game, TimeSpan.FromMinutes(1));
        Assert.True(game.CanClick("fridays") && fridays.IsOpen);
        Assert.Equal("23h 59m", game.Text("fridays"));
        Pass(game, TimeSpan.FromDays(1));
        Assert.False(game.CanClick("fridays") || fridays.IsOpen);
    }

    /// <summary>
    /// 364 days are 52 whole weeks, so the jump lands on another Friday and the 3 collected become
    /// 0. Set back to 02:59 on the first Friday, the event has its 3 again, and a week later a new
    /// period starts from 0.
    /// </summary>
    [Fact]
    public void A_period_begins_once_whatever_happens_to_the_clock()
    {
        var (game, fridays) = Enter(Thursday.AddHours(2));
        using var _ = game;
        fridays.Collected = 3;
        Pass(game, TimeSpan.FromDays(364));
        Assert.Equal((true, 0), (fridays.IsOpen, fridays.Collected));
        game.Clock.Set(Thursday.AddHours(3));
        game.Seconds(1.5);
        Assert.Equal((true, 3), (fridays.IsOpen, fridays.Collected));
        Pass(game, TimeSpan.FromDays(7));
        Assert.Equal((true, 0), (fridays.IsOpen, fridays.Collected));
    }

    /// <summary>
    /// Level 9 is one short of FromLevel. With ten levels won the next one is 11, which is the
    /// number the tooltip names.
    /// </summary>
    [Fact]
    public void Who_has_not_come_far_enough_learns_when_it_opens()
    {
        var (game, fridays) = Enter(Thursday.AddHours(2), level: 9);
        using var _ = game;
        Assert.False(fridays.IsOpen);
        game.Click("fridays");
        game.Seconds(.3);
        Assert.Null(Core.windowManager.currentActiveWindow);
        Assert.Equal("Unlocks at level 11", game.Text("Tooltip"));
    }

    [Fact]
    public void Buttons_without_room_stand_behind_one_that_shows_them()
    {
        var (game, _) = Enter(Thursday);
        using var _2 = game;
        Hub.Instance.Buttons.RemoveAll(b => b.Side == HubSide.Right && b.Name != "shop");
        for (var i = 0; i < 9; i++)
        {
            // A copy for each turn of the loop; lambdas that captured i would all see 9.
            var name = $"new {i}";
            Hub.Instance.Buttons.Add(new(name, HubSide.Right, 20 + i, "teal", "icon_shop") { Caption = () => name, Locked = () => name == "new 1" ? "later" : "" });
        }
        game.Seconds(1.1);
        // The locked "new 1" gives up its place although "new 4" comes later in the order. "new 5"
        // is open but finds no room.
        Assert.True(game.CanClick("new 0") && game.CanClick("new 4") && !game.CanClick("new 1") && !game.CanClick("new 5"));
        game.Click("more_right");
        game.Until(() => game.CanClick("new 8"));
        Assert.True(game.CanClick("new 1"));
    }
}

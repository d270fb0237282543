/*
 * Goes the way from the title to the room: pressing "play", resizing the window, the change of day
 * and a room whose content is missing. The tests press buttons by name and wait until the scene
 * has changed and loading is over. What the room does to the player is read from
 * SaveManager.playerData.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public class TitleTests
{
    [Fact]
    public void Play_leads_into_the_room_however_often_it_is_pressed()
    {
        using var game = TestGame.Start();
        Assert.Equal("Hello, Ada!", game.Text("hello"));
        var started = 0;
        // This manager never answers, so it shows both that the way to the room stays open and how
        // often the start was set off.
        Core.Instance.NetworkManagers.Add(new("silent", 0, _ => started++));
        game.Click("play");
        // Another tap straight after the first, while the title is still there, must not begin the
        // change again.
        game.ClickAt(500, 800);
        Assert.False(game.CanClick("settings"));
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene, limit: 4);
        Assert.False(Core.blockInput);
        // "settings" may answer a little later than the block ends, as the room can hold its
        // buttons for a moment.
        game.Until(() => game.CanClick("settings"), limit: 1);
        Assert.Equal(1, started);
    }

    /// <summary>In a maximised window, for one, there is nothing of the picture beyond the sides, or by rounding even less.</summary>
    [Theory]
    [InlineData(1920, 1040), InlineData(1536, 816), InlineData(1000, 562)]
    public void The_picture_fits_a_window_of_any_size(int width, int height)
    {
        using var game = TestGame.Start();
        // A tall, narrow window first, so that the picture has to recover from a quite different
        // fit.
        game.App.Screen.Resize(500, 900);
        game.Frames(1);
        game.App.Screen.Resize(width, height);
        game.Frames(1);
        Assert.True(game.App.Root.FindDeep("House")!.ScreenPoint.X > width / 2f);
    }

    [Fact]
    public void A_new_day_begins_in_the_room_also_without_a_network()
    {
        var yesterday = new TestOptions().Now.UtcDateTime.Date.AddDays(-1);
        using var game = TestGame.Start(new TestOptions { Save = Players.Ada(a => (a.publicData.lastTimePlayed, a.todayTotalSession, a.privateData.limitAdsBonusCounter) = (yesterday, 7, [20, 20, 20])) });
        // Starting adds a session to yesterday's seven but doesn't begin the new day.
        Assert.Equal((yesterday, 8), (SaveManager.playerData.publicData.lastTimePlayed, SaveManager.playerData.todayTotalSession));
        game.Click("play");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Frames(2);
        // The room begins it: the date moves on, the sessions start again at 1, and the counters
        // below drop from 20 to 0.
        Assert.Equal((yesterday.AddDays(1), 1), (SaveManager.playerData.publicData.lastTimePlayed, SaveManager.playerData.todayTotalSession));
        Assert.All(SaveManager.playerData.privateData.limitAdsBonusCounter, count => Assert.Equal(0, count));
    }

    [Fact]
    public void A_room_whose_content_is_missing_leaves_the_way_to_the_first_one()
    {
        using var game = TestGame.Start(new TestOptions { Save = Players.Ada(a => (a.privateData.isFreeDecorRoom, a.publicData.currentRoom) = (true, 2)) });
        // Content is missing just as long as the free room is chosen, so turning to the first room
        // makes the way free.
        Core.Instance.IsRoomReady = () => !SaveManager.playerData.privateData.isFreeDecorRoom;
        game.Click("play");
        // Here "pos" leaves the player at the title with the choice unchanged, so the question
        // comes again at the next "play".
        game.Click("pos");
        game.Until(() => game.Scene == "title" && !Core.isLoadingScene);
        game.Click("play");
        // "neg" goes to the first room instead. The restart below shows that this choice was
        // saved.
        game.Click("neg");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Restart();
        Assert.Equal((0, false), (SaveManager.playerData.publicData.currentRoom, SaveManager.playerData.privateData.isFreeDecorRoom));
    }
}

using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Dialogue;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Decor;

public class RoomShowTests
{
    static TestGame InRoom(int room)
    {
        var game = TestGame.Start(new() { Save = Players.Ada(a => (a.publicData.currentRoom, a.publicData.roomUnlocked) = (room, [true, true, true])) });
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => DecorSceneController.Current != null && !Core.isLoadingScene);
        game.Seconds(1.5);
        for (var i = 0; i < 10 && (Core.windowManager.currentActiveWindow != null || !DecorSceneController.Current!.HasCompleteCheckPopup); i++)
        {
            if (game.CanClick("claim")) game.Click("claim");
            game.Seconds(1);
        }
        return game;
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Four_presses_lead_through_the_show_to_the_next_room(bool withEscape)
    {
        using var game = InRoom(0);
        StoryShows.Instance["show_transformation"](DecorSceneController.Current!);
        // A second wish changes nothing.
        RoomShow.Begin(DecorSceneController.Current!);
        var presses = 0;
        while (!Core.windowManager.IsWindowCurrentlyActive("WChangeRoom"))
        {
            Assert.True(presses <= 4 && game.BlockedFor < 60);
            var isPhoto = Core.windowManager.IsWindowCurrentlyActive("WScreenshotSaved");
            if (isPhoto || game.App.Root.FindDeep("Show")?.GetAllBelow<Label>(inactive: false).Any(l => l.PlainText.StartsWith("Press anywhere")) == true)
            {
                presses++;
                if (withEscape) game.Press(Key.Escape);
                else if (isPhoto) game.Click("close");
                else game.ClickAt(960, 540);
            }
            game.Seconds(.5);
        }
        Assert.Equal(4, presses);
        game.Seconds(4);
        Assert.False(Core.blockInput || RoomShow.IsRunning);
        game.Press(Key.Escape);
        game.Until(() => game.CanClick("play"));
    }

    [Fact]
    public void Leaving_in_the_middle_of_the_show_leaves_nothing_behind()
    {
        using var game = InRoom(1);
        RoomShow.Begin(DecorSceneController.Current!);
        game.Seconds(4);
        game.ClickAt(960, 540);
        game.Seconds(.5);
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.CanClick("play"));
        Assert.True(game.App.Root.FindDeep("Show") == null && !RoomShow.IsRunning && !Core.blockInput);
    }

    [Fact]
    public void The_last_picture_is_left_in_peace_and_a_tap_leads_on()
    {
        using var game = InRoom(2);
        StoryShows.Instance["special_ending"](DecorSceneController.Current!);
        game.Seconds(6);
        Assert.False(game.CanClick("play"));
        // Whatever would show by itself waits for the end.
        LocalNotificationManager.Instance.clickedNotificationID = (int)LocalNotificationID.LifeFull;
        game.Seconds(3);
        Assert.Null(Core.windowManager.currentActiveWindow);
        game.ClickAt(960, 540);
        game.Until(() => Core.windowManager.IsWindowCurrentlyActive("WMoreLives"), limit: 6);
        game.Seconds(.5);
        game.Press(Key.Escape);
        game.Until(() => game.CanClick("play"), limit: 6);
    }
}

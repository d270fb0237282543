/*
 * Plays the show that presents a finished room, through its photo to the list of rooms, in a
 * simulated game. InRoom starts a game with three rooms unlocked and brings it to a quiet decor
 * scene, where a test begins the show by its story name or through RoomShow. The test about the
 * prize sets up its own game, as it has to reach the show by a real purchase and the story after
 * it. Results are read from windows, scene objects and the shared state of Core, RoomShow and
 * SaveManager.
 */
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Dialogue;
using Parlour.Game.Player;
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
        // Windows that come up by themselves would cover the show, so each round claims what it
        // can and waits a second, until no window is open and the check for them is complete.
        // After ten rounds it goes on without failing.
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
        // A press is made only when the show asks for one or the photo is open, so presses counts
        // those needed, not those tried. A fifth press or a BlockedFor of 60 fails the test
        // instead of looping on.
        while (!Core.windowManager.IsWindowCurrentlyActive("WChangeRoom"))
        {
            Assert.True(presses <= 4 && game.BlockedFor < 60);
            var isPhoto = Core.windowManager.IsWindowCurrentlyActive("WScreenshotSaved");
            // Without a Show object the chain gives null, which the comparison with true turns
            // into false.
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
        // One too many doesn't keep the list from its way.
        if (withEscape) game.Press(Key.Escape);
        else game.ClickAt(500, 540);
        game.Seconds(4);
        Assert.Equal(960, game.App.Root.FindDeep("Client Item 1")!.ScreenPoint.X, 1f);
        Assert.False(Core.blockInput || RoomShow.IsRunning);
        game.Press(Key.Escape);
        game.Until(() => game.CanClick("play"));
    }

    [Theory]
    [InlineData(0, DialogueID.LivingRoom_Ending, true)]
    [InlineData(2, DialogueID.Room3Ending, false)]
    public void The_prize_of_a_finished_room_waits_for_the_story_and_comes_before_the_next_room(int room, DialogueID ending, bool goesOn)
    {
        const int last = 5;
        using var game = TestGame.Start(new()
        {
            Save = Players.Ada(a =>
            {
                (a.publicData.currentRoom, a.publicData.roomUnlocked, a.privateData.totalCoins) = (room, [true, true, true], 1000);
                a.privateData.dialogueShowed[(int)ending] = false;
            }),
        });
        var decor = DecorManager.Instance;
        // Only kind 5 is left open, so that its purchase below finishes the room.
        for (var kind = 0; kind < decor.GetTotalCategoryInRoom(room); kind++) if (kind != last) decor.Build(kind, 1);
        Hub.Instance.PopUps.Clear();
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.CanClick("play"));
        game.Seconds(1);
        DecorSceneController.Current!.decorShopManager!.OnDecorShopItemClick(last);
        game.Click("confirm");
        game.Until(() => DialogueManager.Instance.IsDialogueShowing(ending));
        // Presses anywhere and Escape lead through all of it, the photo too, behind which the story waits.
        for (var i = 0; !Core.windowManager.IsWindowCurrentlyActive("WChangeRoom"); i++)
        {
            // The list of rooms has to come first: a WPrestige window before it fails the test, as
            // do 60 rounds without the list.
            Assert.True(i < 60 && !Core.windowManager.IsWindowCurrentlyActive("WPrestige"));
            if (i % 2 == 0) game.ClickAt(200, 540);
            else game.Press(Key.Escape);
            game.Seconds(1);
        }
        game.Until(() => !Core.blockInput);
        game.Seconds(1);
        // In room 0 a click in the list goes on to room 1, in room 2 Escape closes it and the
        // player stays. The prize has to come either way.
        if (goesOn) game.ClickAt(960, 832);
        else game.Press(Key.Escape);
        game.Until(() => Core.windowManager.IsWindowCurrentlyActive("WPrestige"), limit: 2);
        game.Click("Reward 4");
        // The save counts rewards from zero, so Reward 4 is index 3, and it belongs to the
        // finished room even if the player goes on.
        Assert.True(SaveManager.playerData.privateData.prestigeRewardClaimed[room][3]);
        game.Seconds(.5);
        game.Press(Key.Escape);
        game.Until(() => game.CanClick("play"));
        Assert.Equal(goesOn ? room + 1 : room, DecorManager.CurrentRoom);
    }

    [Fact]
    public void Leaving_in_the_middle_of_the_show_leaves_nothing_behind()
    {
        using var game = InRoom(1);
        RoomShow.Begin(DecorSceneController.Current!);
        game.Seconds(4);
        game.ClickAt(960, 540);
        game.Seconds(.5);
        // The scene is loaded over the running show, so the load has to clear away the Show
        // object, the running state and the block on input.
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.CanClick("play"));
        Assert.True(game.App.Root.FindDeep("Show") == null && !RoomShow.IsRunning && !Core.blockInput);
    }

    [Fact]
    public void The_last_picture_is_left_in_peace_and_a_tap_leads_on()
    {
        using var game = InRoom(2);
        StoryShows.Instance["special_ending"](DecorSceneController.Current!);
        game.Seconds(2);
        // Nobody has seen it yet.
        game.ClickAt(960, 540);
        game.Seconds(4);
        // Had the early press counted, the play button would be back by now.
        Assert.False(game.CanClick("play"));
        // Whatever would show by itself waits for the end.
        LocalNotificationManager.Instance.clickedNotificationID = (int)LocalNotificationID.LifeFull;
        // Three seconds without a window show that the notification is held back; WMoreLives after
        // the tap shows that it isn't lost.
        game.Seconds(3);
        Assert.Null(Core.windowManager.currentActiveWindow);
        game.ClickAt(960, 540);
        game.Until(() => Core.windowManager.IsWindowCurrentlyActive("WMoreLives"), limit: 6);
        game.Seconds(.5);
        game.Press(Key.Escape);
        game.Until(() => game.CanClick("play"), limit: 6);
    }
}

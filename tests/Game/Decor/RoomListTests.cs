/*
 * Checks the list of rooms: which ones are open, what their cards say, and how the player moves
 * from one to another. InRoom starts in a given room, furnishes it completely if asked to, and
 * loads the scene; tests then open the list with changeroom and drag it sideways to bring the next
 * card to the middle. Some ask RoomAccess directly as well, so that the rule and the card are seen
 * to agree. Record holds the current room, which also has to survive a restart.
 */
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Dialogue;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Decor;

public class RoomListTests
{
    static PublicData Record => SaveManager.playerData.publicData;

    [Fact]
    public void A_finished_room_leads_to_the_next_and_hands_over_prizes_that_lay_there_when_the_program_started()
    {
        using var game = InRoom(finished: true);
        game.Click("changeroom");
        game.Seconds(1);
        Assert.Equal([true, true, false], Record.roomUnlocked.Take(3));
        Assert.Contains("nobody can get a word in", game.Text("Client Item 0"));
        // A drag to the left by 500 moves the list on by one card.
        game.Drag(1500, 900, 1000, 900);
        game.Seconds(1);
        Assert.Contains("Complete: 0/12", game.Text("Client Item 1"));
        // Presses the button on the card in the middle. Prizes are still unclaimed in the old
        // room, so their window comes first, and the change of rooms waits until it is closed.
        game.ClickAt(960, 832);
        game.Until(() => Core.windowManager.IsWindowCurrentlyActive("WPrestige"), limit: 2);
        game.Click("Reward 4");
        // The buttons count from 1 and the record from 0, so Reward 4 is entry 3.
        Assert.True(SaveManager.playerData.privateData.prestigeRewardClaimed[0][3]);
        game.Seconds(.5);
        game.Press(Key.Escape);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene && Record.currentRoom == 1);
        game.Seconds(1);
        Assert.NotNull(game.App.Root.FindDeep("bed"));
        Assert.Equal("0 / 3", game.Text("prestige"));

        game.Restart();
        Assert.Equal(1, Record.currentRoom);
    }

    [Fact]
    public void Other_rooms_stay_locked_and_say_why()
    {
        using var game = InRoom(finished: false);
        game.Click("changeroom");
        game.Seconds(1);
        Assert.Contains("So far it only echoes", game.Text("Client Item 0"));
        Assert.Contains("Locked", game.Text("Client Item 1"));
        // The rule itself must refuse, too, and not only the card.
        Assert.False(RoomAccess.Enter(ClientRoomData.Instance.Find(1)!));
        game.Click("Client Item 1");
        Assert.Contains("Living Room", game.Text("Tooltip"));
        // The card glides into the middle, and the note with it.
        for (var i = 0; i < 4; i++)
        {
            var padlock = game.App.Root.FindDeep("Client Item 1")!.GetAllBelow<Image>().Find(p => p.SpriteName == "lock")!.Object;
            // Checked four times at intervals of .2 s, because a note placed just once would be
            // left behind by the moving card.
            Assert.Equal(padlock.ScreenPoint.X, game.App.Root.FindDeep("Tooltip")!.ScreenPoint.X, 1f);
            game.Seconds(.2);
        }

        game.Click("close");
        game.Until(() => game.CanClick("play"));
        Assert.Equal(0, Record.currentRoom);
    }

    [Fact]
    public void Whoever_resizes_the_window_goes_on_looking_at_the_same_room()
    {
        using var game = InRoom(finished: false);
        game.Click("changeroom");
        game.Seconds(1);
        game.Drag(1500, 900, 1000, 900);
        game.Seconds(1);
        foreach (var (width, height) in (ReadOnlySpan<(int, int)>)[(1920, 1080), (800, 1200), (1600, 600)])
        {
            game.App.Screen.Resize(width, height);
            game.Frames(2);
            // The card has to be in the middle for each width, at 960, 400 and 800, so the list
            // must keep the chosen room and not its scroll distance.
            Assert.Equal(width / 2f, game.App.Root.FindDeep("Client Item 1")!.ScreenPoint.X, 2f);
        }
    }

    [Fact]
    public void A_room_whose_download_is_gone_gives_way_to_the_first()
    {
        // The save names room 7, for which no bundle is set up here; loading must put the current
        // room back to 0 in the record as well.
        using var game = TestGame.Start(new() { Save = Players.Ada(ada => ada.publicData.currentRoom = 7) });
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        Assert.Equal(0, Record.currentRoom);
        Assert.NotNull(game.App.Root.FindDeep("sofa"));
    }

    [Theory]
    [InlineData("{\"room_3\": true}", true)]
    [InlineData("{}", false)]
    public void A_later_room_waits_for_its_story(string stories, bool isOpen)
    {
        using var game = InRoom(finished: true, room: 2, stories);
        // Room 2 is fully furnished in both cases, so only the entry for room_3 decides whether
        // there is news.
        Assert.Equal(isOpen, RoomAccess.HasNews);
        // What has to be fetched first says so.
        Assert.Equal(RoomState.ToDownload, RoomAccess.StateOf(new() { RoomIdx = 20 }));
        game.Click("changeroom");
        game.Seconds(1);
        game.Drag(1500, 900, 1000, 900);
        game.Seconds(1);
        Assert.Contains(isOpen ? "Winter Garden" : "Coming soon", game.Text("Client Item 3"));
        Assert.Equal(isOpen, game.Text("Client Item 3").Contains("Enter"));
        Assert.Equal(isOpen, RoomAccess.Enter(ClientRoomData.Instance.Find(3)!));
    }

    [Fact]
    public void The_story_hears_of_the_plan_and_of_the_list_and_can_hold_that_still()
    {
        using var game = InRoom(finished: false);
        var heard = new List<string>();
        DialogueEvent.Heard.Add(heard.Add);
        game.Click("sketch");
        Assert.Contains("sketch_button_clicked", heard);
        game.Until(() => game.CanClick("changeroom"));
        game.Click("changeroom");
        game.Seconds(1);
        // Opening the list moves cards, too, but only a drag by the player may be reported as
        // scrolling.
        Assert.DoesNotContain("change_room_scrolled", heard);
        game.Drag(1500, 900, 1000, 900);
        game.Seconds(1);
        Assert.Contains("change_room_scrolled", heard);
        DialogueManager.Instance.DialogueActionEvent.Raise("disable_wchangeroom_scrollview");
        game.Drag(1000, 900, 1500, 900);
        game.Seconds(1);
        // The drag back to the right would have brought card 0 to the middle; with the list held
        // still, card 1 stays at 960.
        Assert.Equal(960, game.App.Root.FindDeep("Client Item 1")!.ScreenPoint.X, 1f);
    }

    static TestGame InRoom(bool finished, int room = 0, string? stories = null)
    {
        var game = TestGame.Start(new() { Save = Players.Ada(ada => ada.publicData.currentRoom = room) });
        if (stories != null) DialogueEventData.Instance.ReadRooms(stories);
        // Without finished the loop ends before its first round. The number of kinds is asked of
        // the manager, so rooms of different size are completed alike.
        for (var kind = 0; finished && kind < DecorManager.Instance.GetTotalCategoryInRoom(room); kind++) DecorManager.Instance.Build(kind, 1);
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(1.5);
        return game;
    }
}

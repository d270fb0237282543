/*
 * Plays whole games through TestGame by clicks, keys and waiting, and checks what the player meets
 * in the decor room. One test leaves the first level unwon in three ways and expects a room that
 * sells nothing yet. The other buys whatever a room offers and compares the dialogues that ended
 * with those the event table ties to that room.
 */
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Dialogue;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Game.Events;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game;

/// <summary>What a new player may do other than the story expects.</summary>
public class FirstHourTests
{
    static DecorSceneController Room => DecorSceneController.Current!;

    [Theory]
    [InlineData("close"), InlineData("restart"), InlineData("give up")]
    public void Who_does_not_win_the_first_level_stands_in_the_room_with_nothing_to_buy_yet(string deed)
    {
        using var game = TestGame.Start(new() { FirstStart = true });
        game.Click("play");
        game.Click("name");
        game.Type("Ada");
        game.Click("ok");
        game.Until(() => game.Scene == "decor" && DialogueManager.Instance.IsShowing);
        game.HearOut();
        game.Until(() => game.Shows("WHeadStartBooster"));
        game.Seconds(.5);
        // "restart" starts the game anew before the level is played, "close" leaves the booster
        // window by Escape, and the remaining case plays and gives up on the board.
        if (deed == "restart")
        {
            game.Restart();
            game.Click("play");
        }
        else if (deed == "close") game.Press(Key.Escape);
        else
        {
            game.Click("play");
            game.AwaitBoard();
            game.HearOut();
            game.Seconds(1.5);
            SessionController.main!.GiveUp();
        }
        game.ComeHome();
        game.Seconds(1);
        Assert.Null(game.App.Root.GetBelow<TitlePicture>());
        Assert.Empty(game.App.Root.GetAllBelow<DecorShopItemController>(inactive: false));
        game.ClickAt(960, 300);
        // Called directly, past any button, so the shop itself has to stay closed.
        Room.decorShopManager!.OnDecorShopItemClick(0);
        Assert.False(Room.decorShopManager.IsOpen);
        game.Click("play");
        game.Until(() => game.Shows("WHeadStartBooster"));
    }

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void Who_furnishes_a_room_in_one_go_hears_all_that_is_told_there_and_never_more_than_two_in_a_row(int room)
    {
        using var game = TestGame.Start(new() { Save = Players.Ada(a => (a.privateData.totalCoins, a.publicData.currentRoom, a.publicData.roomUnlocked) = (99999, room, [true, true, true, true])) });
        var place = "currentroom:" + ClientRoomData.Instance.Find(room)!.Room;
        var story = DialogueEventData.Instance.AllRows.Where(e => e.Requirement.Contains(place)).Select(e => e.Id).ToList();
        // Marks the room's dialogues as not yet shown, or a record that has them as shown would
        // keep them from being told.
        foreach (var id in story) SaveManager.playerData.privateData.dialogueShowed[id] = false;
        var told = new List<int>();
        DialogueManager.Instance.DialogueEnded.Add(told.Add);
        game.Click("play");
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        ListenOn();
        while (Next() is { } bubble)
        {
            var before = told.Count;
            game.Click(bubble);
            game.Click("confirm");
            game.Until(() => DialogueManager.Instance.IsShowing);
            ListenOn();
            Assert.InRange(told.Count - before, 1, 2);
        }
        // Both sides are sorted: each dialogue must end exactly once, in whatever order.
        Assert.Equal(story.Order(), told.Order());

        void ListenOn()
        {
            // Returns after a run of quiet half seconds. A busy round sets the count to 0 and the
            // loop raises it to 1, so five quiet rounds must still follow.
            for (var quiet = 0; quiet < 6; quiet++)
            {
                if (DialogueManager.Instance.IsShowing || Core.windowManager.currentActiveWindow != null) quiet = 0;
                game.HearOut();
                if (Core.windowManager.currentActiveWindow != null) game.Press(Key.Escape);
                game.Seconds(.5);
            }
        }

        // Null once no active shop item can be clicked, which ends the buying loop.
        string? Next() => game.App.Root.GetAllBelow<DecorShopItemController>(inactive: false).Select(b => b.Object.Name).FirstOrDefault(game.CanClick);
    }
}

/*
 * Lists conversations, tutorials and level hints, each with a save that makes the wanted one due
 * and a script that plays up to it. Player and AllRooms prepare saves, while Enter, Begin and
 * InLevel load a scene and leave it to GoTo to wait for the conversation and jump to a row. The
 * flags in dialogueShowed tell which conversations are over, so they are set before the scene
 * loads.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Decor;
using Parlour.Game.Dialogue;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Dialogue;

/// <summary>Conversations and tutorials where the player meets them.</summary>
static class StoryExhibits
{
    /// <summary>
    /// In the pairs for tutorials the first number is the level and the second the row, counted
    /// from 0, while names count from 1: (2, 1) becomes tutorial-2-2 and jumps one row ahead.
    /// </summary>
    public static readonly IReadOnlyList<Exhibit> All =
    [
        Room("story-opening", DialogueID.Game_Opening, 1),
        new("story-begins", game =>
        {
            // Goes in by the play button instead of loading a scene. Twenty pictures, 0.15 s
            // apart, start 0.4 s after the click.
            game.Seconds(2);
            game.Click("play");
            game.Seconds(.4);
        }) { Start = Player(0, DialogueID.Game_Opening), Times = Exhibit.Every(9, 20) },
        Room("story-play", DialogueID.Game_Opening, 7),
        Room("story-answers", DialogueID.Decor_Tutorial_1, 2),
        Room("story-bubbles", DialogueID.Decor_Tutorial_1, 6),
        new("story-shop", game =>
        {
            Enter(game, 7);
            game.Seconds(1);
            game.Click("Window Marker");
        }) { Start = Player(1, DialogueID.Decor_Tutorial_1), Times = [1.5] },
        new("story-first-choice", game =>
        {
            Enter(game, 7);
            game.Seconds(1);
            game.Click("Window Marker");
            game.Seconds(1.5);
            // Finds the button in the scene tree and clicks it directly, inside App.Enter. The
            // pause before it lets the shop appear, since Variant 1 must exist by then.
            using (game.App.Enter()) game.App.Root.FindDeep("Variant 1")!.GetBelow<Button>()!.Click();
        }) { Start = Player(1, DialogueID.Decor_Tutorial_1), Times = [1] },
        Room("story-star-box", DialogueID.Star_Box_Tutorial, 2),
        new("story-head-start", game =>
        {
            Core.LoadScene(SceneID.DecorScene);
            // Play is clicked only when the room is free. The conversation is awaited after that
            // click, so GoTo comes last.
            game.Until(() => DecorSceneController.Current is { IsFree: true });
            game.Click("play");
            GoTo(game, 1);
        }) { Start = Player(15, DialogueID.DoubleDrill_Tutorial), Times = [1.5] },
        Hints(10), Hints(21), Hints(27), Hints(29), Hints(50), Hints(71), Hints(110), Hints(161),
        new("help-offer", game =>
        {
            Core.windowManager.ShowWindow("Game/WHelper", new WHelperData("crate_1", PieceHints.Of("Crate")));
            game.Seconds(1);
        }),
        new("power-cut", game => Begin(game, "LivingRoom1_Wall_Lamp", 0, 10)) { Start = AllRooms, Times = [1.5] },
        Chat("chat", "BR_Market", 1, 8), Chat("chat-tram", "DR_Tram", 2, 5), Chat("chat-hat", "WG_Hat", 3, 6),
        .. from at in new[] { (1, 0), (1, 1), (1, 3), (1, 4), (2, 1), (3, 1), (4, 1), (5, 0), (5, 1), (6, 0), (6, 2), (7, 0), (8, 0), (8, 2), (10, 0), (12, 0), (15, 0) }
           select InLevel($"tutorial-{at.Item1}-{at.Item2 + 1}", at.Item1, at.Item2),
    ];

    static TestOptions Player(int level, DialogueID next) => new()
    {
        Save = Players.Ada(ada =>
        {
            ada.publicData.currentLevelPlayed = level;
            // One flag for each DialogueID, true for those already shown, which leaves next as the
            // only one still to come.
            ada.privateData.dialogueShowed = [.. Enum.GetValues<DialogueID>().Select(id => id != next)];
        }),
    };

    /// <summary>
    /// The saved level follows the conversation: 0 for the opening, 3 for the star box and 1 for
    /// the others.
    /// </summary>
    static Exhibit Room(string name, DialogueID id, int row, IReadOnlyList<double>? times = null) => new(name, game => Enter(game, row)) { Start = Player(id == DialogueID.Game_Opening ? 0 : id == DialogueID.Star_Box_Tutorial ? 3 : 1, id), Times = times ?? [1.5] };

    static void Enter(TestGame game, int row)
    {
        Core.LoadScene(SceneID.DecorScene);
        GoTo(game, row);
    }

    /// <summary>A conversation by telephone to its last message, in a room with so many kinds of things.</summary>
    static Exhibit Chat(string name, string events, int room, int kinds) => new(name, game =>
    {
        var info = Begin(game, events, room, kinds);
        // Clicks once for each step from start to end, so a conversation from 40 to 43 takes three
        // clicks and stays on its last message.
        for (var message = info.DialogueStart; message < info.DialogueEnd; message++)
        {
            game.Seconds(1);
            game.ClickAt(960, 900);
        }
        game.Seconds(1);
    }) { Start = AllRooms };

    static TestOptions AllRooms => new() { Save = Players.Ada(ada => ada.publicData.roomUnlocked = [true, true, true, true]) };

    /// <summary>
    /// Changes the save first and loads the scene afterwards, so that the room opens with its
    /// things and the conversation due. Kinds 0 to kinds - 1 get variant 1. An events name that no
    /// row has fails where its flag is cleared. The row is returned so that Chat can count the
    /// messages.
    /// </summary>
    static DialogueEventDataRow Begin(TestGame game, string events, int room, int kinds)
    {
        var record = SaveManager.playerData;
        record.publicData.currentRoom = room;
        for (var kind = 0; kind < kinds; kind++)
        {
            DecorManager.Instance.Build(kind, 1);
            DecorManager.Instance.Use(kind, 1);
        }
        var info = DialogueEventData.Instance.AllRows.Find(r => r.Events == events)!;
        record.privateData.dialogueShowed[info.Id] = false;
        Core.LoadScene(SceneID.DecorScene);
        GoTo(game, 0);
        return info;
    }

    /// <summary>
    /// The Save given here replaces the one from Player: no flags at all, and level - 1 as the
    /// level played, so tutorial-1-1 starts from 0.
    /// </summary>
    static Exhibit InLevel(string name, int level, int row) => new(name, game =>
    {
        Core.LoadScene(SceneID.Match3Scene);
        GoTo(game, row);
    }) { Start = Player(level - 1, (DialogueID)(-1)) with { Save = Players.Ada(ada => (ada.publicData.currentLevelPlayed, ada.privateData.dialogueShowed) = (level - 1, [])) }, Times = [1.5] };

    static Exhibit Hints(int level) => new($"hints-{level}", game =>
    {
        Core.LoadScene(SceneID.Match3Scene);
        // Without a level the comparison is false, so this waits through loading, too, until the
        // level expects a move.
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait);
        game.Seconds(.5);
        game.Click("help");
        game.Seconds(1);
    }) { Start = new() { Save = Players.Ada(ada => ada.publicData.currentLevelPlayed = level - 1) } };

    static void GoTo(TestGame game, int row)
    {
        var story = DialogueManager.Instance;
        // The jump is relative to the conversation on show, so one must be showing first. Row 0
        // stays at its beginning.
        game.Until(() => story.IsShowing);
        if (row > 0) story.GoToDialogue(row, relative: true);
    }
}

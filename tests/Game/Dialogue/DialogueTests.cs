/*
 * Checks how conversations run: which row shows, what brings the next, which input gets through
 * meanwhile and what is saved at the end. Tell starts a game with made-up stories, numbered from
 * First, whose rows are made by Talk and Hint. Other tests use the game's own stories and make one
 * due by clearing its dialogueShowed entry. Taps, clicks and DialogueEvent then drive the story,
 * and its state is read from Manager and from the screen.
 */
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Dialogue;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Game.Events;
using Parlour.Tests.Support;
using static Parlour.Tests.Game.Dialogue.Story;

namespace Parlour.Tests.Game.Dialogue;

public class DialogueTests
{
    [Fact]
    public void Taps_lead_through_a_conversation_with_the_players_name_and_its_end_saves_what_was_earned_meanwhile()
    {
        using var game = Tell([Talk("Hi [PLAYER]"), Talk("Hello", "grandma"), Talk("Hm.", "martin"), Talk("Bye", "martin")]);
        Assert.Contains("Hi Ada", game.Read());
        SaveManager.playerData.privateData.totalGems = 77;
        // Saving is put off while a conversation runs. The file mustn't hold 77 yet and gets it
        // together with the mark of the shown story at the end.
        SaveManager.SaveGame();
        game.Seconds(1);
        Assert.NotEqual(77, SaveManager.LoadGame()!.privateData.totalGems);
        game.Tap();
        Assert.True(game.CanSee("clara_smile_pose") && game.CanSee("grandma_smile_pose"));
        game.Tap();
        // A third one takes the place of who didn't speak last.
        Assert.True(!game.CanSee("clara_smile_pose") && game.CanSee("grandma_smile_pose") && game.CanSee("martin_smile_pose"));
        game.Tap();
        Assert.Contains("Bye", game.Read());
        game.Tap();
        // Input stays blocked while the conversation closes, and is free only once Manager has
        // stopped showing it.
        game.ClickAt(960, 400);
        Assert.True(game.App.Input.IsBlocked);
        game.Until(() => !Manager.IsShowing, limit: 1);
        Assert.False(game.App.Input.IsBlocked);
        var saved = SaveManager.LoadGame()!.privateData;
        Assert.Equal((77, true), (saved.totalGems, saved.dialogueShowed[First]));
    }

    [Fact]
    public void A_press_in_the_middle_of_a_sentence_brings_the_rest_of_it_and_not_the_next()
    {
        using var game = Tell([Talk("A long story about forty years of other people's buttons", "grandma"), Hint("And what came of it in the end, dear")]);
        // Each sentence takes two presses, in Talk as in Hint: the first completes the words, the
        // second goes on.
        foreach (var words in (string[])["forty years", "came of it"])
        {
            Assert.True(game.IsSpeaking());
            game.ClickAt(960, 400);
            Assert.False(game.IsSpeaking());
            Assert.Contains(words, game.Read());
            game.ClickAt(960, 400);
        }
        game.Until(() => !Manager.IsShowing, limit: 1);
    }

    [Fact]
    public void Who_clicks_twice_for_each_sentence_reads_all_of_them_however_short()
    {
        using var game = Tell([Talk("Hm."), Talk("Oh?"), Hint("Ah!"), Talk("So?@<<"), Talk("So.@<<")]);
        // Two clicks a quarter of a second apart have to move on by exactly one row, even if a
        // sentence as short as "Hm." was complete before the first. If both counted, the second
        // round would find row 2 instead of 1.
        for (var row = 0; row < 5; row++)
        {
            game.Seconds(1);
            Assert.Equal(row, Manager.currentDialogueCounter);
            game.ClickAt(960, 400);
            game.Seconds(.25);
            game.ClickAt(960, 400);
        }
        game.Until(() => !Manager.IsShowing, limit: 1);
    }

    [Fact]
    public void A_trigger_that_is_meant_for_the_next_story_leaves_the_last_row_of_this_one_alone()
    {
        using var game = Tell([Hint("one"), Hint("two")], [Hint("other", appear: "rain")]);
        game.Tap();
        // This event belongs to the first row of the second story, so the first story has to stay
        // at its last row, which is counter 1.
        DialogueEvent.Raise("rain");
        Assert.Equal((First, 1), (Manager.currentDialogueId, Manager.currentDialogueCounter));
        game.Tap();
        game.Until(() => !game.App.Input.IsBlocked, limit: 1);
    }

    [Fact]
    public void What_brings_the_next_row_and_ends_the_present_one_leaves_the_next_one_standing()
    {
        using var game = Tell([Hint("one", hide: "rain", press: "play"), Hint("two", appear: "rain")]);
        // One event ends the first row and brings the second. The second must not be ended by it
        // too, which is why a tap is still needed afterwards.
        DialogueEvent.Raise("rain");
        game.Frames(2);
        Assert.Contains("two", game.Read());
        game.Tap();
        game.Until(() => !game.App.Input.IsBlocked, limit: 1);
    }

    [Fact]
    public void While_the_next_row_is_awaited_taps_do_nothing_and_a_show_is_asked_for_once()
    {
        using var game = Tell([Talk("Look!", hide: "fireworks"), Talk("Ah", appear: "fireworks_over")]);
        var asked = new List<string>();
        Manager.DialogueActionEvent.Add(asked.Add);
        // The first tap ends the row and asks for the fireworks. The other three find the next row
        // waiting for fireworks_over and have no effect.
        for (var i = 0; i < 4; i++) game.Tap();
        Assert.Equal(["fireworks"], asked);
        Assert.False(game.CanSee("clara_smile_pose"));
        DialogueEvent.Raise("fireworks_over");
        game.Frames(2);
        Assert.Contains("Ah", game.Read());
    }

    [Fact]
    public void The_story_goes_on_when_the_room_has_been_shown()
    {
        // The end of the first row starts the show of the room, and the second row waits for the
        // event that tells of the show's end.
        using var game = Tell([Talk("Before", hide: "show_transformation"), Talk("After", appear: "show_transformation_complete")]);
        game.Tap();
        for (var i = 0; i < 60 && !game.Read().Contains("After"); i++)
        {
            game.Seconds(.5);
            if (game.CanClick("close")) game.Click("close");
            else game.ClickAt(960, 540);
        }
        Assert.Contains("After", game.Read());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_change_of_scenes_leaves_nobody_without_input(bool whileClosing)
    {
        using var game = Tell([Talk("Look!", hide: "fireworks"), Talk("Ah", appear: "fireworks_over")]);
        game.Tap();
        // The scene changes either in the middle of the story, which is then heard out in the new
        // scene, or while it closes. Both ways input has to be free and the story saved as shown.
        if (whileClosing) Manager.EndDialogue();
        Core.LoadScene(SceneID.TitleScene);
        game.Until(() => game.Scene == "title" && !Core.isLoadingScene);
        if (!whileClosing) game.HearOut();
        Assert.False(game.App.Input.IsBlocked || Manager.IsShowing);
        Assert.True(SaveManager.LoadGame()!.privateData.dialogueShowed[First]);
    }

    [Fact]
    public void A_tutorial_lets_the_player_press_only_what_it_shows()
    {
        using var game = Tell([Hint("There", hide: "window_opened", press: "settings", light: "settings")]);
        game.Seconds(.5);
        // Only the button named by press gets through: star_box can't be clicked, and a tap or
        // Escape leaves the row standing. The click on settings then opens the window that ends
        // it.
        Assert.False(game.CanClick("star_box"));
        game.Tap();
        game.Press(Key.Escape);
        game.Seconds(3);
        Assert.Contains("There", game.Read());
        game.Click("settings");
        game.Until(() => !Manager.IsShowing, limit: 2);
        Assert.True(game.CanClick("close"));
    }

    [Fact]
    public void What_does_not_exist_is_left_out_and_a_tap_goes_on_instead()
    {
        using var game = Tell([Hint("One", light: "nothing"), Hint("Two", press: "nothing", light: "play"), Hint("Three", appear: "never")]);
        game.Seconds(2);
        Assert.Contains("can't find 'nothing'", game.LastLogged());
        // Two taps at once get no further than the second row, whose button is missing. Two
        // seconds later a tap passes it and brings the third, although the event that row names
        // was never raised.
        game.Tap();
        game.Tap();
        Assert.Contains("Two", game.Read());
        game.Seconds(2);
        game.Tap();
        Assert.Contains("Three", game.Read());
    }

    [Theory]
    [InlineData("play"), InlineData("star_box"), InlineData("Window Marker")]
    public void Whoever_presses_something_at_once_after_a_level_hears_first_what_is_due_and_nothing_more_in_this_visit(string what)
    {
        using var game = TestGame.Start();
        game.Click("play");
        game.ComeHome();
        DecorSceneController.Current!.PlayM3();
        game.AwaitBoard();
        var seen = SaveManager.playerData.privateData.dialogueShowed;
        // Two stories are due on the way home, but only the first may be told in this visit.
        // Clearing the marks while still at the board makes them due before the return.
        seen[(int)DialogueID.Decor_Tutorial_1] = seen[(int)DialogueID.Star_Box_Tutorial] = false;
        game.Win();
        game.Until(() => game.CanClick("play") && game.CanClick(what));
        game.Click(what);
        game.Frames(2);
        Assert.True(Manager.IsDialogueShowing(DialogueID.Decor_Tutorial_1));
        game.HearOut();
        game.Press(Key.Escape);
        game.Until(() => DecorSceneController.Current!.HasCompleteCheckPopup);
        Assert.False(Manager.IsShowing || Core.windowManager.currentActiveWindow != null);
    }

    [Fact]
    public void A_present_over_what_should_be_pressed_is_taken_first()
    {
        using var game = Tell([Hint("Press it", press: "play", hide: "play_button_clicked")]);
        // It fills the screen over the play button, so the tap below goes to the present, which
        // destroys itself, and the row stays. Only then can play be clicked.
        var present = new SceneObject("Present") { Rect = UiRect.Fill(), Layer = "Unblockable" };
        present.Add<HitArea>();
        present.Add<Button>().Clicked.Add(present.Destroy);
        Core.overlayCanvas.AddChild(present);
        game.Seconds(4);
        game.Tap();
        Assert.Contains("Press it", game.Read());
        game.Click("play");
        game.Until(() => !Manager.IsShowing, limit: 1);
    }

    [Fact]
    public void Chat_messages_pile_up_and_a_tap_brings_the_next()
    {
        using var game = Tell([Talk("First@<<", "boy"), Talk("Second@<<", "grandma")]);
        game.Tap();
        // Each message adds two labels, its words and the time, and earlier ones stay, so two
        // messages make four.
        Assert.Equal(["First", "10:00", "Second", "10:00"], game.App.Root.FindDeep("Messages")!.GetAllBelow<Label>().Select(l => l.PlainText));
        game.Tap();
        game.Until(() => !game.App.Input.IsBlocked, limit: 1);
    }

    [Fact]
    public void A_message_is_as_wide_as_its_lines()
    {
        using var game = Tell([Talk("One moment, dear. I’ll look in your shoes.@<<", "grandma")]);
        var words = game.App.Root.FindDeep("Messages")!.GetBelow<Label>()!;
        Assert.Equal(2, words.LineCount);
        // The box must hold the longest line and may be at most 12 wider, even though the words
        // were broken into two lines.
        Assert.InRange(words.Object.Rect!.Width - words.PreferredSize.X, 0, 12);
    }

    [Theory]
    [InlineData(4, -1)]
    [InlineData(5, (int)DialogueID.LivingRoom1_Bookshelf)]
    [InlineData(12, (int)DialogueID.LivingRoom_Ending)]
    public void After_a_word_about_a_purchase_follows_only_what_was_due_before_it_or_the_end_of_the_room(int kinds, int next)
    {
        using var game = TestGame.Start();
        foreach (var id in new[] { DialogueID.LivingRoom1_Rug, DialogueID.LivingRoom1_Bookshelf, DialogueID.LivingRoom_Ending }) SaveManager.playerData.privateData.dialogueShowed[(int)id] = false;
        var rug = DecorData.Instance[0].First(r => r.Category == "Rug").CategoryIdx;
        // False sorts before true, so the rug comes first and the others keep their order: 4 kinds
        // are the rug and the three lowest others.
        foreach (var kind in Enumerable.Range(0, 12).OrderBy(k => k != rug).Take(kinds)) DecorManager.Instance.Build(kind, 1);
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => Manager.IsDialogueShowing(DialogueID.LivingRoom1_Rug));
        Manager.EndDialogue();
        game.Until(() => !Manager.IsDialogueShowing(DialogueID.LivingRoom1_Rug));
        // No story running is -1. With 4 kinds nothing follows, although two stories are unheard;
        // 5 bring the bookshelf, and all 12 bring the ending instead of it.
        Assert.Equal(next, Manager.currentDialogueId);
    }

    [Theory]
    [InlineData("Bedroom", 8, "BR_Market")]
    [InlineData("Kitchen", 5, "DR_Tram")]
    [InlineData("Winter_Garden", 6, "WG_Hat")]
    public void Somebody_writes_when_so_many_kinds_of_things_are_in_a_room(string room, int kinds, string name)
    {
        using var game = TestGame.Start(new() { Save = Players.Ada(a => (a.privateData.totalCoins, a.publicData.roomUnlocked) = (9999, [true, true, true, true])) });
        var chat = DialogueEventData.Instance.AllRows.Single(e => e.Events == name);
        SaveManager.playerData.privateData.dialogueShowed[chat.Id] = false;
        RoomAccess.MoveTo(ClientRoomData.Instance.Find(room)!.RoomIdx);
        // Starting at 1 builds one kind fewer than needed, 7 for the 8 of the bedroom. The
        // purchase below makes up the number and brings the chat.
        for (var kind = 1; kind < kinds; kind++) DecorManager.Instance.Build(kind, 1);
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => DecorSceneController.Current is { HasCompleteCheckPopup: true });
        game.Seconds(2);
        Assert.False(Manager.IsShowing);
        game.Click(game.App.Root.GetAllBelow<DecorShopItemController>(inactive: false).First(b => game.CanClick(b.Object.Name)).Object.Name);
        game.Click("confirm");
        game.Until(() => Manager.IsShowing);
        Assert.Equal(chat.Id, Manager.currentDialogueId);
        // The first row shows without a tap, and DialogueEnd is itself the last row. Rows 10 to 12
        // would take two taps and leave three messages; one more tap closes the chat.
        for (var row = chat.DialogueStart; row < chat.DialogueEnd; row++) game.Tap();
        Assert.Equal(chat.DialogueEnd - chat.DialogueStart + 1, game.App.Root.FindDeep("Messages")!.Children.Count);
        game.Tap();
        game.Until(() => !Manager.IsShowing, limit: 1);
        Assert.True(Manager.IsDialogueShown(chat.Id));
        game.Until(() => game.CanClick("play"), limit: 3);
    }

    [Fact]
    public void Skipping_leaves_out_talk_but_no_action_and_nothing_that_has_to_be_done()
    {
        using var game = Tell([Talk("One", hide: "bang"), Talk("Two"), Talk("Three"), Hint("Now look"), Hint("Now press", press: "play")]);
        var asked = new List<string>();
        Manager.DialogueActionEvent.Add(asked.Add);
        // This passes over the three rows of Talk, still raises the action of the first, and stops
        // at the first Hint.
        game.Click("skip");
        // Pressed too often, it leaves out nothing more.
        game.TapOn(1690, 120, .8);
        Assert.Contains("Now look", game.Read());
        Assert.Equal(["bang"], asked);
    }

    [Fact]
    public void Skip_pressed_too_often_presses_nothing_behind_it()
    {
        using var game = Tell([Talk("One"), Talk("Two")]);
        game.Click("skip");
        // Something that opens a window lies where the skip button was. Presses right after
        // skipping mustn't reach it, but after a pause the same place has to work again.
        game.TapOn(1690, 120, .8);
        Assert.Null(Core.windowManager.currentActiveWindow);
        game.Seconds(.7);
        game.ClickAt(1690, 120);
        game.Until(() => Core.windowManager.currentActiveWindow != null, limit: 1);
    }

    [Fact]
    public void The_room_is_dark_from_the_power_cut_until_somebody_finds_the_fuse_box()
    {
        using var game = Tell([Talk("One", hide: "lights_out"), Talk("Two", hide: "lights_on"), Talk("Three")]);
        game.Tap();
        // A missing object gives null, which isn't 1, so this also checks that the dark is there
        // at all.
        Assert.Equal(1, game.App.Root.FindDeep("Dark room")?.Opacity);
        game.Tap();
        game.Seconds(.3);
        Assert.Null(game.App.Root.FindDeep("Dark room"));
    }

    [Fact]
    public void Only_code_starts_what_waits_for_it_and_a_broken_one_is_no_obstacle()
    {
        using var game = Tell([Hint("One")], [Hint("Two")]);
        game.Tap();
        game.Until(() => !Manager.IsShowing, limit: 1);
        // The second story is still untold, but the search for available ones leaves it out. It
        // starts when asked for by its number, and asking again after it was heard does nothing.
        Assert.False(Manager.CheckForAvailableTutorial());
        Manager.ShowDialogueIfMetRequirement(First + 1);
        Assert.Equal(First + 1, Manager.currentDialogueId);
        game.HearOut();
        Manager.ShowDialogueIfMetRequirement(First + 1);
        Manager.ShowDialogueIfMetRequirement(999);
        Assert.False(Manager.IsShowing);
        // With two dollar signs only double braces are filled in, and single ones stay part of the
        // JSON. The added story points to rows that don't exist, which has to end in a logged
        // error and not in a player shut out by blocked input.
        DialogueEventData.Instance.ReadExtension($$"""[{"_Id": {{First + 2}}, "_DialogueStart": 9000, "_DialogueEnd": 9001}]""");
        game.ExpectError("rows that don't exist", () => Manager.ShowDialogueIfMetRequirement(First + 2));
        Assert.False(Manager.IsShowing || game.App.Input.IsBlocked);
    }
}

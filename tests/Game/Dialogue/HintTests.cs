/*
 * Plays levels in a test game to check the help page, the tutorial that speaks at the start of
 * some levels and the window that offers help for an advertisement. The help page tests go through
 * Enter, which returns once the board waits for a move. The tutorial tests load the level
 * themselves and wait for the dialogue instead, with a save in which no dialogue has been heard. A
 * level is chosen by saving the one before it as the last played.
 */
using Parlour.Game.Board;
using Parlour.Game.Dialogue;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Dialogue;

public class HintTests
{
    [Fact]
    public void A_level_explains_its_pieces_and_goes_on()
    {
        using var game = Enter(level: 6);
        game.Click("help");
        game.Seconds(.5);
        Assert.Equal("Tap tiles next to a gift box to collect it", game.Text("Hints"));
        // The game's time stands still while the page is open, so the board can't go on behind it.
        Assert.Equal(0, game.App.Time.Scale);
        game.Click("resume");
        // Closing takes a moment: time has to run again and a slot has to take clicks, both within
        // three seconds.
        game.Until(() => game.App.Time.Scale == 1 && game.CanClick("Slot_2x2"), limit: 3);
    }

    [Fact]
    public void In_a_high_screen_the_page_is_as_large_as_a_window()
    {
        using var game = Enter(level: 6);
        game.Click("help");
        game.Seconds(.5);
        // Gives 0 when the page has no box on the canvas, because the pattern doesn't match null.
        float Width() => game.App.Root.FindDeep("Hints")!.BoxOn(Core.overlayCanvas) is var (min, max) ? max.X - min.X : 0;
        var usual = Width();
        game.App.Screen.Resize(700, 1200);
        game.Frames(2);
        // The ratio is compared, not the width itself, so the usual size of the page may change
        // without breaking this.
        Assert.InRange(Width() / usual, 1.3f, 1.7f);
    }

    [Theory]
    [InlineData(110, "gift box", "light bulb", "stone")]    // wanted, and none there at first
    [InlineData(179, "stone")]                              // only in the way
    [InlineData(376, "third star")]                         // no piece at all
    public void What_isnt_on_the_board_at_first_is_explained_too(int level, params string[] pieces)
    {
        using var game = Enter(level);
        game.Click("help");
        game.Seconds(.5);
        Assert.All(pieces, piece => Assert.Contains(piece, game.Text("Hints"), StringComparison.OrdinalIgnoreCase));
    }

    [Fact]
    public void A_level_of_plain_chips_has_nothing_to_explain()
    {
        using var game = Enter(level: 1);
        Assert.False(game.CanClick("help"));
    }

    [Fact]
    public void A_press_too_many_on_what_is_told_about_a_new_piece_is_no_move()
    {
        // With 16 as the last level played, level 17 is the one that starts.
        using var game = TestGame.Start(new TestOptions { Save = Players.Ada(ada => (ada.publicData.currentLevelPlayed, ada.privateData.dialogueShowed) = (16, [])) });
        Core.LoadScene(SceneID.Match3Scene);
        game.Until(() => DialogueManager.Instance.IsShowing);
        game.Seconds(1);
        // Counted before the tapping, so that a move made by a stray press would show.
        var moves = Level.Current!.Session.GetMovesCount();
        game.TapOn(960, 480, .8);
        // Both halves are needed: presses that hit nothing would leave the moves alone too, but
        // the dialogue would still be there.
        Assert.Equal((false, moves), (DialogueManager.Instance.IsShowing, Level.Current.Session.GetMovesCount()));
    }

    [Fact]
    public void A_press_too_many_on_a_sentence_is_not_yet_the_match_that_the_next_one_asks_for()
    {
        using var game = TestGame.Start(new TestOptions { Save = Players.Ada(ada => (ada.publicData.currentLevelPlayed, ada.privateData.dialogueShowed) = (5, [])) });
        Core.LoadScene(SceneID.Match3Scene);
        game.Until(() => DialogueManager.Instance.IsShowing);
        // A match counts as possible if the first slot on the way of some legal move can be
        // clicked.
        bool CanMatch() => Level.Current!.Rule.FindMoves().Any(m => game.CanClick(m.Way[0].View!.Name));
        // Clicks through the sentences that ask for no particular object and stops at the first
        // row that does, or when there is no row left.
        for (; DialogueManager.Instance.CurrentRow is { ForceClickObject.Count: 0 }; game.Seconds(.25)) game.ClickAt(960, 540);
        Assert.False(CanMatch());
        // The slots open a little after the row appears. Without that delay, the click that ended
        // the last sentence could be followed by one that already plays.
        game.Seconds(.6);
        Assert.True(CanMatch());
    }

    [Theory]
    [InlineData(36), InlineData(41)]
    public void Who_is_to_make_a_move_may_tap_a_bomb_that_lies_there(int level)
    {
        using var game = TestGame.Start(new TestOptions { Save = Players.Ada(ada => (ada.publicData.currentLevelPlayed, ada.privateData.dialogueShowed) = (level - 1, [])) });
        Core.LoadScene(SceneID.Match3Scene);
        game.Until(() => DialogueManager.Instance.IsShowing);
        // The name is taken from the board before the talking starts, as the first bomb found
        // among the chips.
        var bomb = Level.Current!.Contents.GetAll<IChip>(c => c is IBomb)[0].slot!.View!.Name;
        for (; DialogueManager.Instance.CurrentRow is { ForceClickObject.Count: 0 }; game.Seconds(.25)) game.ClickAt(960, 540);
        game.Until(() => game.CanClick(bomb), limit: 2);
        game.Click(bomb);
        game.Until(() => !DialogueManager.Instance.IsShowing && game.CanClick("pause"), limit: 4);
    }

    [Theory]
    [InlineData("close", "declined")]
    [InlineData("watch", "accepted")]
    public void Help_is_paid_for_with_an_advertisement_or_declined(string button, string answer)
    {
        using var game = TestGame.Start();
        var answers = new List<string>();
        Core.windowManager.ShowWindow("Game/WHelper", new WHelperData("crate_1", "Break it!") { acceptedAction = () => answers.Add("accepted"), declinedAction = () => answers.Add("declined") });
        game.Seconds(.5);
        game.Click(button);
        if (button == "watch")
        {
            // Six seconds let the advertisement run out, so closing it then counts as having
            // watched it.
            game.Seconds(6);
            game.Click("close");
        }
        game.Until(() => answers.Count > 0, limit: 5);
        // One more second gives a second answer the time to arrive, and the list must hold exactly
        // one.
        game.Seconds(1);
        Assert.Equal([answer], answers);
    }

    static TestGame Enter(int level)
    {
        var game = TestGame.Start(new TestOptions { Save = Players.Ada(ada => ada.publicData.currentLevelPlayed = level - 1) });
        Core.LoadScene(SceneID.Match3Scene);
        // Level.Current may still be null while the scene loads, which simply counts as not ready.
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait);
        game.Seconds(.5);
        return game;
    }
}

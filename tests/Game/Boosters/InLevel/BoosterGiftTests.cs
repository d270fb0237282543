/*
 * Plays the tutorials that hand out the first boosters and lead the player to press their buttons.
 * Play marks one dialogue as not yet shown, opens the level it belongs to and waits until the
 * dialogue is on screen; Tap then moves it on. The tests compare the saved stock with the number
 * on the button, because the two change at different moments.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Dialogue;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Boosters;

/// <summary>The tutorials that bring the first boosters.</summary>
public sealed class BoosterGiftTests
{
    static DialogueManager Story => DialogueManager.Instance;
    static List<int> Owned => SaveManager.playerData.privateData.ownedBoosters;

    /// <summary>
    /// Returns one second after the dialogue appears, so the first tap of a test meets one that is
    /// already open.
    /// </summary>
    static TestGame Play(int level, DialogueID next)
    {
        var game = TestGame.Start(new TestOptions
        {
            Save = Players.Ada(a => (a.publicData.currentLevelPlayed, a.privateData.dialogueShowed[(int)next]) = (level, false)),
        });
        Open(game);
        game.Until(() => Story.IsShowing);
        game.Seconds(1);
        return game;
    }

    static void Open(TestGame game)
    {
        Core.LoadScene(SceneID.Match3Scene);
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait && !Core.isLoadingScene);
    }

    static void Tap(TestGame game, double then = 1.2)
    {
        game.ClickAt(960, 540);
        game.Seconds(then);
    }

    /// <summary>
    /// The third tap raises the saved stock from 4 to 7 at once, while the button stays without a
    /// number until the hammers have reached it, less than a second later.
    /// </summary>
    [Fact]
    public void Hammers_wait_until_they_are_taken_and_count_when_they_arrive()
    {
        using var game = Play(7, DialogueID.Game_Hammer_Tutorial);
        Tap(game);
        Tap(game);
        game.Seconds(5);
        Assert.Equal((4, ""), (Owned[0], game.Text("Hammer")));
        Tap(game, then: .2);
        Assert.Equal((7, ""), (Owned[0], game.Text("Hammer")));
        game.Seconds(.7);
        Assert.Equal("7", game.Text("Hammer"));

        // Whoever is taught to press it can't put it back by pressing twice.
        game.Until(() => Story.CurrentRow is { ForceClickObject.Count: > 0 });
        game.Seconds(.8);
        // Two presses on the same spot and Escape would put a hammer back in ordinary play. Here
        // booster mode must hold, and the hit that follows lowers the stock to 6.
        game.ClickAt(1684, 355);
        game.ClickAt(1684, 355);
        game.Press(Key.Escape);
        game.Seconds(1);
        Assert.Equal((PlayingMode.Booster, false), (Level.Current!.Rule.GetMode(), Story.IsShowing));
        game.Click("Slot_4x5");
        game.Until(() => Owned[0] == 6);
    }

    [Fact]
    public void Who_leaves_after_taking_them_gets_no_more()
    {
        using var game = Play(7, DialogueID.Game_Hammer_Tutorial);
        // The same three taps as above take the hammers. After a restart the stock must be 7, not
        // 10, and the dialogue must not show again, so both have to be saved when the hammers are
        // taken.
        for (var i = 0; i < 3; i++) Tap(game);
        game.Restart();
        Open(game);
        game.Seconds(1);
        Assert.Equal((7, false), (Owned[0], Story.IsShowing));
    }

    /// <summary>
    /// The last number of each row is the booster's place in ownedBoosters. Once the dialogue is
    /// heard out, its booster is already chosen and waits for a cell.
    /// </summary>
    [Theory, InlineData(13, DialogueID.Game_Saw_Tutorial, 1), InlineData(17, DialogueID.Game_Scraper_Tutorial, 2), InlineData(18, DialogueID.Game_Shuffle_Tutorial, 3)]
    public void The_others_bring_one(int level, DialogueID tutorial, int booster)
    {
        using var game = Play(level, tutorial);
        game.HearOut();
        Assert.Equal(5, Owned[booster]);
        Assert.Equal(PlayingMode.Booster, Level.Current!.Rule.GetMode());
    }
}

/*
 * Checks that windows ignore taps which were meant for something else, and that they answer again
 * once the player rests. Calm.DropStrayTaps holds a window for a short while, and further taps
 * during that time prolong the hold. The tests open windows from the room, tap or press Escape at
 * measured intervals, and look at whether buttons answer, what was paid and which window is left.
 * The intervals lie close to the limits of the hold, so changing its length means going through
 * them again.
 */
using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Levels;
using Parlour.Game.Shell;
using Parlour.Game.Shop;
using Parlour.Tests.Game.Events;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell.Screen;

public class CalmTests
{
    /// <summary>Somebody taps once too often where a window comes, or comes in the place of the one before.</summary>
    [Theory]
    [InlineData("Decor/WCoreLoop", "play", 960, 785, "WHeadStartBooster")]
    [InlineData("Decor/WMondayQuest", "play", 960, 805, "WHeadStartBooster")]
    [InlineData("Decor/WMoreLives", null, 960, 760, "WMoreLives")]
    [InlineData("AllScene/WTestPurchase", null, 1098, 738, "WTestPurchase")]
    public void Taps_that_go_on_begin_no_level_and_pay_for_nothing(string window, string? button, float x, float y, string stays)
    {
        var paid = 0;
        using var game = Week.InRoom(1, a => (a.privateData.totalGems, a.privateData.lives) = (10, 2));
        // The purchase window gets a purchase whose first callback counts payments. The others are
        // opened without data.
        Core.windowManager.ShowWindow(window, window.EndsWith("Purchase", StringComparison.Ordinal) ? new TestPurchase(ShopData.Instance.Find("m_gems_2")!, () => paid++, () => { }) : null);
        // With a button, the taps fall on the window that the click opens. Without one, they fall
        // on the window just shown.
        if (button != null)
        {
            // The window itself answers by now, whatever held it as it came.
            game.Seconds(1.5);
            game.Click(button);
        }
        game.TapOn(x, y, .8);
        game.Seconds(.5);
        // The gems are still the 10 from the save, so the taps bought nothing there either.
        Assert.Equal((stays, 10.0, 0), (Core.windowManager.currentActiveWindow?.Name, GemsManager.Instance.GetTotalValue(), paid));
    }

    [Theory]
    [InlineData("lives")]
    [InlineData("shop", "Point", "redeem_pack_1")]
    [InlineData("shop", "GemsPack", "m_gems_2", "pay", "claim")]
    public void Who_never_rests_can_leave_where_things_are_for_sale(params string[] buttons)
    {
        using var game = Week.InRoom(1, a => (a.privateData.totalGems, a.privateData.totalPoints, a.privateData.hasReceivedDefaultValuePoints, a.privateData.lives) = (10, 450, true, 2));
        foreach (var button in buttons)
        {
            game.Seconds(1);
            game.Click(button);
        }
        // Four tries of .3 seconds each must be enough to get out, though a tap follows whenever
        // "close" doesn't answer yet.
        for (var i = 0; i < 4 && Core.windowManager.currentActiveWindow != null; i++)
        {
            game.Seconds(.3);
            if (game.CanClick("close")) game.Click("close");
            else game.TapAgain();
        }
        // The two lives from the save show that the tapping bought none on the way out.
        Assert.Equal((null, 2), (Core.windowManager.currentActiveWindow?.Name, LifeManager.Instance.CurrentLives));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void Who_has_rested_is_answered_sooner(double rest, bool isAnswered)
    {
        using var game = Week.InRoom(1);
        game.Click("settings");
        // The hold from opening the window has to be over, or it would mix with the one measured
        // below.
        game.Seconds(1);
        game.ClickAt(20, 20);
        game.Seconds(rest);
        // The new hold depends on how long ago the last tap was: a second of rest lets "close"
        // answer within .35 seconds, a tap just before doesn't.
        Core.windowManager.StartTask(Calm.DropStrayTaps());
        game.Seconds(.35);
        Assert.Equal(isAnswered, game.CanClick("close"));
    }

    [Fact]
    public void What_is_held_twice_answers_only_when_both_have_let_go()
    {
        using var game = Week.InRoom(1);
        game.Click("settings");
        var window = Core.windowManager.currentActiveWindow!;
        Core.windowManager.StartTask(Calm.DropStrayTaps(window));
        game.Seconds(.4);
        // The second hold starts .4 seconds after the first. At .9 seconds it is only .5 old and
        // still keeps the window shut; at .8 of its own it has let go.
        Core.windowManager.StartTask(Calm.DropStrayTaps(window));
        game.Seconds(.5);
        Assert.False(game.CanClick("close"));
        game.Seconds(.3);
        Assert.True(game.CanClick("close"));
    }

    [Fact]
    public void Who_taps_on_at_a_price_sees_why_it_doesnt_answer_and_who_clicks_twice_sees_nothing_of_it()
    {
        using var game = Week.InRoom(1);
        Core.windowManager.ShowWindow("AllScene/WTestPurchase", new TestPurchase(ShopData.Instance.Find("m_gems_2")!, () => { }, () => { }));
        bool IsGrey() => game.App.Root.FindDeep("pay")!.Get<Button>()!.Grey;
        // One tap too many is dropped without a sign, since a double click does that as well.
        game.ClickAt(1098, 738);
        Assert.False(IsGrey());
        // Escape counts as a tap here: it is the second one during the hold, so the price turns
        // grey and the window stays.
        game.Press(Key.Escape);
        Assert.True(IsGrey());
        game.Seconds(.4);
        game.Press(Key.Escape);
        game.Seconds(.4);
        // It is .8 seconds since the first Escape but .4 since the last, which began the wait
        // anew. After .6 quiet seconds the grey is gone.
        Assert.True(IsGrey());
        game.Seconds(.2);
        Assert.False(IsGrey());
        // The same key that was dropped before now closes the window.
        game.Press(Key.Escape);
        game.Until(() => Core.windowManager.currentActiveWindow == null, limit: 1);
    }
}

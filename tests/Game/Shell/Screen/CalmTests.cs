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
        Core.windowManager.ShowWindow(window, window.EndsWith("Purchase", StringComparison.Ordinal) ? new TestPurchase(ShopData.Instance.Find("m_gems_2")!, () => paid++, () => { }) : null);
        if (button != null) game.Click(button);
        game.TapOn(x, y, .8);
        game.Seconds(.5);
        Assert.Equal((stays, 10.0, 0), (Core.windowManager.currentActiveWindow?.Name, GemsManager.Instance.GetTotalValue(), paid));
    }

    [Fact]
    public void What_is_held_twice_answers_only_when_both_have_let_go()
    {
        using var game = Week.InRoom(1);
        game.Click("settings");
        var window = Core.windowManager.currentActiveWindow!;
        Core.windowManager.StartTask(Calm.DropStrayTaps(window));
        game.Seconds(.4);
        Core.windowManager.StartTask(Calm.DropStrayTaps(window));
        game.Seconds(.5);
        Assert.False(game.CanClick("close"));
        game.Seconds(.3);
        Assert.True(game.CanClick("close"));
    }

    [Fact]
    public void Who_taps_on_at_a_price_sees_why_it_doesnt_answer_and_who_clicks_twice_sees_nothing_of_it()
    {
        using var game = Week.InRoom(1, a => (a.privateData.totalGems, a.privateData.lives) = (10, 2));
        Core.windowManager.ShowWindow("Decor/WMoreLives");
        bool IsGrey() => game.App.Root.FindDeep("refill")!.Get<Button>()!.Grey;
        game.ClickAt(960, 760);
        Assert.False(IsGrey());
        game.Press(Key.Escape);
        Assert.True(IsGrey());
        game.Seconds(.4);
        game.Press(Key.Escape);
        game.Seconds(.4);
        Assert.True(IsGrey());
        game.Seconds(.2);
        Assert.False(IsGrey());
        game.Press(Key.Escape);
        game.Until(() => Core.windowManager.currentActiveWindow == null, limit: 1);
    }
}

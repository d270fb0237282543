/*
 * Checks how gains and expenses reach the save, the flying icons and the counters on screen. Each
 * test gets its own game with 300 coins, since xUnit makes a new instance of the class per test
 * and disposes of it afterwards. The total changes at once while the counters follow later, so the
 * tests let time pass before they read a label. Windows with and without a counter of their own
 * decide which counter serves.
 */
using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public sealed class CurrencyTests : IDisposable
{
    readonly TestGame game = TestGame.Start(new TestOptions { Save = Players.Ada(a => a.privateData.totalCoins = 300) });
    /// <summary>
    /// Initializers run from top to bottom, so the game has started by the time its manager is
    /// fetched.
    /// </summary>
    readonly CoinsManager coins = CoinsManager.Instance;

    public void Dispose() => game.Dispose();

    SceneObject Scene => game.App.Scenes.Root.Find("Canvas")!;
    int Flying => Core.topLayerCanvas.Children.Count(c => c.Name == "Flying money");

    /// <summary>
    /// Two frames after the gain 12 icons are in the air and the label still reads 300; it reaches
    /// 550 when they have landed. The restart proves that the sum was saved and not only shown.
    /// </summary>
    [Fact]
    public void What_is_gained_flies_to_the_counter_and_is_kept()
    {
        new Ui(Scene).Counter(GlobalPanelType.Money, 610);
        coins.Add(250, useAnimation: true);
        game.Frames(2);
        Assert.Equal((12, "[money]\u00A0+250", "300"), (Flying, game.Text("Got Something Text"), game.Text("coins")));
        game.Seconds(2.1);
        Assert.Equal((0, "550"), (Flying, game.Text("coins")));
        game.Restart();
        Assert.Equal(550, SaveManager.playerData.privateData.totalCoins);
    }

    /// <summary>
    /// TrySubtract refuses 301 of 300 and leaves the total alone, whereas Subtract takes 500 and
    /// stops at 0. The scene has no counter here, so one comes in for the occasion.
    /// </summary>
    [Fact]
    public void Spending_more_than_there_is_leaves_nothing_but_a_price_is_paid_in_full_or_not_at_all()
    {
        Assert.False(coins.TrySubtract(301));
        Assert.Equal(300, coins.GetTotalValue());
        coins.Subtract(500, useAnimation: true);
        game.Seconds(.4);
        Assert.Equal(("[money]\u00A0-500", "300"), (game.Text("Got Something Text"), game.Text("coins")));
        game.Seconds(1.3);
        Assert.Equal("0", game.Text("coins"));
        // The counter came in for this only.
        game.Until(() => game.App.Root.FindDeep("coins") == null, limit: 3);
    }

    /// <summary>
    /// An amount of .0005 is dropped, and .5 is booked without an icon. 2.5 sends three icons and
    /// makes 302.5, of which the label shows 302.
    /// </summary>
    [Theory]
    [InlineData(.0005, 0, 300, "300")]
    [InlineData(.5, 0, 300.5, "300")]
    [InlineData(2, 2, 302, "302")]
    [InlineData(2.5, 3, 302.5, "302")]
    public void Small_amounts_count_too(double amount, int icons, double total, string shown)
    {
        new Ui(Scene).Counter(GlobalPanelType.Money, 610);
        coins.Add(amount, useAnimation: true);
        Assert.Equal((icons, total), (Flying, coins.GetTotalValue()));
        game.Seconds(2);
        Assert.Equal(shown, game.Text("coins"));
    }

    /// <summary>
    /// With the shop open, the counter outside counts along and has moved within half a second.
    /// Once the shop is closed the next coins fly to it, so it still reads 320 after the same time
    /// and 330 only when they have landed.
    /// </summary>
    [Fact]
    public void A_window_with_its_own_counter_gets_the_coins_and_gives_them_back_when_it_closes()
    {
        var outside = new Ui(Scene).Counter(GlobalPanelType.Money, 610);
        WindowBase.Register<Shop>(game.App, "Test/Shop", (_, ui) => ui.Counter(GlobalPanelType.Money, 960, y: 500));
        Core.windowManager.ShowWindow("Test/Shop", useAnim: false);
        coins.Add(20, useAnimation: true);
        game.Seconds(.5);
        Assert.InRange(outside.valueDisplayed, 301, 320);
        Core.windowManager.CloseActiveWindow();
        game.Seconds(2);
        coins.Add(10, useAnimation: true);
        game.Seconds(.5);
        Assert.Equal(320, outside.valueDisplayed);
        game.Seconds(2);
        Assert.Equal((330, 0), (outside.valueDisplayed, Flying));
        Assert.Single(game.App.Root.GetAllBelow<GlobalPanelController>());
    }

    /// <summary>
    /// The question has no counter, so a second one joins the shop's while it is open. It has to go
    /// with the question, and the shop's counter must still arrive at 300 - 20 = 280.
    /// </summary>
    [Fact]
    public void What_was_spent_in_a_question_over_a_window_is_counted_by_the_windows_own_counter_alone()
    {
        WindowBase.Register<Shop>(game.App, "Test/Shop", (_, ui) => ui.Counter(GlobalPanelType.Money, 960, y: 500));
        Core.windowManager.ShowWindow("Test/Shop", useAnim: false);
        Core.windowManager.ShowInfo(new("More places", "For 20 coins?"));
        coins.TrySubtract(20, useAnimation: true);
        game.Seconds(.2);
        Assert.Equal(2, game.App.Root.GetAllBelow<GlobalPanelController>().Count);
        Core.windowManager.CloseActiveWindow();
        game.Seconds(.1);
        var own = Assert.Single(game.App.Root.GetAllBelow<GlobalPanelController>());
        game.Seconds(2);
        Assert.Equal(280, own.valueDisplayed);
    }

    /// <summary>
    /// Empty, because the builder passed to Register fills the window; the tests only need a type
    /// to register.
    /// </summary>
    sealed class Shop : WindowBase;

    /// <summary>
    /// Coins and gems each bring in a counter, which makes three boxes with the ribbon. Two boxes
    /// are clear of each other when their positions lie at least half their summed widths apart:
    /// 660 and 200 wide, that is 430. Widths are scaled first, as the screen's shape may change the
    /// scale.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1600, 560)]
    public void What_comes_in_over_a_window_leaves_its_title_to_be_read(int width, int height)
    {
        game.App.Screen.Resize(width, height);
        WindowBase.Register<Shop>(game.App, "Test/Titled", (_, ui) => ui.Box("Sign", 630, 24, 660, 100).Ribbon("Fortune Wheel", width: 660));
        Core.windowManager.ShowWindow("Test/Titled", useAnim: false);
        coins.Add(20, useAnimation: true);
        GemsManager.Instance.Add(2, useAnimation: true);
        game.Seconds(1);
        var boxes = game.App.Root.GetAllBelow<GlobalPanelController>().Select(c => c.Object).Append(game.App.Root.FindDeep("Ribbon")!).ToList();
        Assert.Equal(3, boxes.Count);
        foreach (var a in boxes)
            foreach (var b in boxes.Where(b => b != a))
                Assert.True(Math.Abs(a.Position.X - b.Position.X) >= (a.Rect!.Width * a.WorldScale.X + b.Rect!.Width * b.WorldScale.X) / 2, $"{a.Name} lies on {b.Name}");
    }

    /// <summary>
    /// The counter sits in the top layer and not in the scene, so it outlives the load, finishes at
    /// 550 and then removes itself.
    /// </summary>
    [Fact]
    public void Over_a_window_without_a_counter_one_comes_in_and_survives_a_change_of_scenes()
    {
        new Ui(Scene).Counter(GlobalPanelType.Money, 610);
        Core.windowManager.ShowInfo(new("Reward", "Take it"));
        coins.Add(250, useAnimation: true);
        var counter = Core.topLayerCanvas.GetBelow<GlobalPanelController>()!;
        Core.LoadScene(SceneID.TitleScene);
        game.Until(() => counter.valueDisplayed == 550, limit: 4);
        game.Until(() => !counter.IsAlive, limit: 4);
    }

    /// <summary>
    /// Gems stay a whole number although 2.9 came in. Points refuse the 100,000 they can't cover
    /// and keep the 7, where Subtract on coins would go down to 0.
    /// </summary>
    [Fact]
    public void Whole_currencies_take_whole_amounts_and_points_come_over_the_event_bus()
    {
        GemsManager.Instance.Add(2.9);
        Assert.Equal(5, GemsManager.Instance.GetTotalValue());
        var points = PointsManager.Instance.GetTotalValue();
        EventBus.Instance.TriggerEvent("add_currency_points", new EventBusData.PointsManagerAddData(7, false));
        EventBus.Instance.TriggerEvent("sub_currency_points", new EventBusData.PointsManagerSubtractData(100_000, false));
        Assert.Equal(points + 7, PointsManager.Instance.GetTotalValue());
    }
}

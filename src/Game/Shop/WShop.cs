/*
 * Shows what ShopShelf sells in a strip of cards, with a row of section buttons beneath it.
 * Refresh compares the ids on sale with those in shown and rebuilds the strip only if they differ;
 * a timer, deliveries and changes of coins or points all lead to it. The strip's Changed signal
 * redraws the section buttons. Taps arrive in OnButton by name and lead to a section, a payment
 * with money through IAPManager, or Redeem, which takes coins or points and grants the goods
 * itself.
 */
using Parlour.Game.Economy;
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>
/// The shop. The opener may pass the section that the player wants to see. What is sold changes with the clock and with what the player buys;
/// the strip follows when nobody is holding it.
/// </summary>
public sealed class WShop : WindowBase
{
    public const string Path = "Decor/WShop";

    const float Height = 990, MostHigher = 760;

    /// <summary>
    /// Ids of the products in the strip, in order, as of the last rebuild. Empty means that the
    /// next Refresh must rebuild, unless nothing is sold.
    /// </summary>
    readonly List<string> shown = [];
    Ui panel;
    ShopStrip strip = null!;
    SceneObject? sections;

    public static void Register(GameApp app) => Register<WShop>(app, Path, (w, ui) =>
    {
        w.panel = ui.Panel("Panel", 30, 70, 1860, Height, "window_large");
        var top = w.panel.At(.5f, 1);
        top.Ribbon(Phrases.Of("ui_shop", "Shop"), Theme.Coral, 540, 56);
        w.strip = ShopStrip.Create(w.panel);
        top.CloseButton(88);
        GlobalPanelType[] currencies = [GlobalPanelType.Money, GlobalPanelType.Gem, GlobalPanelType.Point];
        for (var i = 0; i < currencies.Length; i++)
        {
            var counter = top.Counter(currencies[i], 168 + i * 204, plus: false, y: 118, width: 190);
            if (currencies[i] == GlobalPanelType.Point) counter.Object.Add<Button>(b => b.Argument = "points");
        }
    }, "shop");

    /// <summary>Opens it over whatever shows.</summary>
    public static void Open(ShopCategories category) => Core.windowManager.ShowWindow(Path, category);

    protected override void Created()
    {
        // Listeners go on before Fit, because Fit fills the strip for the first time and a change
        // raised then has to reach ShowSections.
        strip.Changed.Add(ShowSections);
        App.Screen.Resized.Add(Fit);
        Fit();
        App.Delays.Every(this, "products", 1, 1, Refresh);
        WrapperClass.LogEvent("Show Window Shop");
    }

    /// <summary>
    /// The screen's signal isn't part of this window, so what Created added must come off, or a
    /// later resize would run Fit on a destroyed window.
    /// </summary>
    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    // Where there is room above and below, the cards are larger.
    void Fit()
    {
        // Read before the strip is rebuilt, so that the player can be put back in the same section
        // afterwards.
        var section = strip.Current;
        // Only height beyond the base counts: 300 units more give 1290, and the panel stays
        // between 990 and 1750.
        panel.Object.Rect!.Height = Height + Math.Clamp(App.Screen.CanvasSize.Y - ScreenSpace.BaseHeight, 0, MostHigher);
        // With shown empty, Refresh rebuilds the cards for the new height even if the same
        // products are sold and a finger is down.
        shown.Clear();
        Refresh();
        strip.JumpTo(section, atOnce: true);
    }

    public void JumpTo(ShopCategories category) => strip.JumpTo(category);

    public override void InitWithData(object data) => strip.JumpTo((ShopCategories)data, atOnce: true);

    // What costs coins and points isn't asked about, and lies behind the thanks for a purchase.
    public override void OnWindowReactivated() => StartTask(Calm.GuardDecision(strip.Object));

    protected override void Enabled()
    {
        IAPManager.Instance.Delivered.Add(Refresh);
        CoinsManager.Instance.OnValueUpdated.Add(Refresh);
        PointsManager.Instance.OnValueUpdated.Add(Refresh);
    }

    protected override void Disabled()
    {
        IAPManager.Instance.Delivered.Remove(Refresh);
        CoinsManager.Instance.OnValueUpdated.Remove(Refresh);
        PointsManager.Instance.OnValueUpdated.Remove(Refresh);
    }

    /// <summary>
    /// Delivered passes the product along; which one it was doesn't matter here.
    /// </summary>
    void Refresh(ShopDataRow row) => Refresh();

    void Refresh()
    {
        var sold = ShopShelf.Instance.Sections;
        var ids = sold.SelectMany(s => s).Select(r => r._Id).ToList();
        // The same ids in the same order need only fresh contents. If the ids differ while
        // something is pressed, the rebuild waits, and the timer tries again within about a
        // second. An empty strip is filled regardless of a press.
        if (ids.SequenceEqual(shown) || App.Input.Press != null && shown.Count > 0)
        {
            strip.UpdateView();
            return;
        }
        shown.Clear();
        shown.AddRange(ids);
        strip.Show(sold);
    }

    void ShowSections()
    {
        const float width = 290, gap = 20, room = 1780, sizeWhenHigh = 1.3f;
        sections?.Destroy();
        var row = panel.At(.5f, 0).Box("Sections", 60, 914, 1800, 110);
        sections = row.Object;
        var all = strip.Categories.ToList();
        // On a high screen the buttons grow by up to 1.3, but no wider than the room: four take
        // 1240 units and get the full 1.3, five take 1550 and get about 1.15.
        if (App.Screen.IsHigh) sections.LocalScale = new(Math.Min(sizeWhenHigh, room / (all.Count * (width + gap))));
        // Spreads the buttons evenly about the middle, 960: three of them stand at 650, 960 and
        // 1270.
        for (var i = 0; i < all.Count; i++)
            row.Button(all[i].ToString(), ShopStrip.NameOf(all[i]), 960 + (i - (all.Count - 1) / 2f) * (width + gap), 970, width, all[i] == strip.Current ? Theme.Yellow : Theme.Teal);
    }

    protected override void OnButton(string name)
    {
        // A name is tried as a section first, and TryParse takes numbers too, so a product id must
        // be neither a section's name nor a number. An unknown name does nothing.
        if (Enum.TryParse<ShopCategories>(name, out var category)) strip.JumpTo(category);
        else if (name == "points") Explain();
        else if (ShopData.Instance.Find(name) is { IsForMoney: true } row) IAPManager.Instance.BuyIAP(row._Id, row._Type == ShopTypes.Unique ? this : null);
        else if (ShopData.Instance.Find(name) is { } goods) Redeem(goods);
    }

    void Explain()
    {
        if (App.Input.Press?.Object is { } pressed)
            TooltipManager.Instance.ShowTooltip(pressed, "", Phrases.Of("reward_point_info", "Collect reward points from every purchase and exchange them for surprise rewards!"), width: 500);
    }

    void Redeem(ShopDataRow row)
    {
        // The price is taken before anything is granted. If there isn't enough, the card shakes
        // and the shop stays as it was.
        if (!(row.IsForCoins ? CoinsManager.Instance.TrySubtract(row._Price, useAnimation: true, "buy_shop") : PointsManager.Instance.TrySubtract(row._Price, useAnimation: true, "redeem_point")))
        {
            Object.FindDeep(row._Id)!.PunchPosition(new(6, 0), .18f, 4);
            return;
        }
        WrapperClass.LogEvent((row.IsForCoins ? "Shop_Money_" : "Redeem Point ") + row._Id);
        StartTask(Calm.GuardDecision(strip.Object));
        // The first reward decides, so the row needs at least one. Daily goods are started before
        // the shop closes and opened only after it has gone; other goods are granted on the spot.
        if (row.Rewards[0].type == RegularType.DailyReward)
        {
            DailyGoods.Start("purchase_daily_reward_item", row);
            WrapperClass.LogEvent("redeem " + row._Id);
            Close(() => DailyGoods.Open(row));
            return;
        }
        Delivery.GrantItems(row, [Object.FindDeep(row._Id + " picture")!]);
        App.Audio.Play("win_prize");
    }
}

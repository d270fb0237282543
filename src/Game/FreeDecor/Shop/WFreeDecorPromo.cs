/*
 * Runs an offer in two steps: covered, then uncovered. InitWithData shows the piece as a dark
 * shape and hides name, prices and buy button; the advertisement's callback, AdsGranted, turns
 * this round and sets alreadyWatchAds. That flag decides what a press on the main button means, an
 * advertisement before and a purchase after. Leaving goes through a question, while a purchase
 * closes the window and opens the one that hands the piece over.
 */
using System.Globalization;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Game.Shop;

namespace Parlour.Game.FreeDecor;

/// <summary>A piece under cover at a lower price. An advertisement uncovers it; then it can be bought, or the offer is gone.</summary>
public sealed class WFreeDecorPromo : WindowBase
{
    const int DISCOUNT_VALUE = 30, Sparkles = 6;
    const float TWEEN_DURATION = 1;

    FreeDecorDataRow row = null!;
    Ui panel;
    Image picture = null!;
    Label name = null!, question = null!, description = null!, price = null!, fullPrice = null!;
    Button watch = null!, buy = null!;
    SceneObject tag = null!;
    bool alreadyWatchAds;

    /// <summary>
    /// Worked out anew at each use from the current row, so InitWithData must have run. Fractions
    /// are cut off in the player's favour: 99 gives 99 * 70 / 100 = 69.3 and costs 69.
    /// </summary>
    Price Discounted => new(MathF.Truncate(row.BuyPrice * (100 - DISCOUNT_VALUE) / 100), row.Currency);

    public static void Register(GameApp app) => Register<WFreeDecorPromo>(app, "Decor/WFreeDecorShop/WFreeDecorPromo", (w, ui) =>
    {
        var panel = w.panel = ui.Panel("Panel", 610, 170, 700, 760, "window_gold");
        panel.Ribbon(Phrases.Of("mystery_sale", "Mystery Sale"), Theme.Yellow, 540);
        panel.CloseButton();
        panel.Rays(960, 430, 480);
        panel.Picture("glow_soft", 960, 430, 480);
        w.picture = panel.Picture("1-1_preview", 960, 430);
        w.question = panel.Text("?", 960, 430, Theme.OnColor(170, Theme.Yellow.Lip), width: 200);
        w.name = panel.Text("", 960, 598, Theme.Heading, width: 560);
        w.name.MinSize = 18;
        var seal = panel.BoxAround("Tag", 1190, 330, 160, 160);
        seal.Picture("burst_sale", 1190, 330, 160);
        seal.TextBox(Format("percent_off", "{0}%\nOFF"), 1140, 285, 100, 90, Theme.OnColor(34, Theme.Coral.Lip));
        w.tag = seal.Object;
        w.description = panel.TextBox("", 670, 632, 580, 110, Theme.Body);
        // This button and the next share the name "buy" and the same spot in the panel. Only one
        // is active at a time, and OnButton tells them apart by alreadyWatchAds.
        w.watch = panel.AdButton("buy", Phrases.Of("mystery_sale_button", "Get Mystery Sale"), 960, 820, 430);
        w.buy = panel.Button("buy", "", 1050, 820, 260, size: 40, height: 104);
        w.fullPrice = panel.Text("", 800, 812, new(34, Theme.Caramel), width: 200);
        panel.On(w.fullPrice.Object).Stretched("white", 740, 810, 120, 4).Color = Theme.Warning;
        w.price = w.buy.Caption!;
    }, "free_shop");

    static string Format(string key, string fallback) => string.Format(CultureInfo.InvariantCulture, Phrases.Of(key, fallback), DISCOUNT_VALUE);

    /// <summary>
    /// The pause counts from the moment the window is made, whether or not the player watches or
    /// buys, so leaving doesn't bring the next offer any sooner.
    /// </summary>
    protected override void Created() => MysterySale.SetShown();

    public override void InitWithData(object data)
    {
        row = (FreeDecorDataRow)data;
        picture.SpriteName = row.PreviewName;
        picture.UseNativeSize();
        var size = picture.Object.Rect!.Size;
        picture.Object.Rect.Size = size * MathF.Min(400 / size.X, 260 / size.Y);
        // Nearly opaque black leaves only the outline to guess from; AdsGranted fades the tint to
        // white, which shows the true colours.
        picture.Color = Color.Black.WithAlpha(.8f);
        (name.Text, fullPrice.Text, price.Text) = (row.Name, row.Price.ToString(), Discounted.ToString());
        description.Text = Advertisements.NoAdsStatus ? Format("ui_mystery_sale_at_once", "What could it be? It’s yours for {0}% less.")
            : Format("mystery_sale_desc", "Watch a short video to buy this furniture at {0} % discounted price!");
        name.Object.Active = fullPrice.Object.Active = buy.Object.Active = false;
    }

    public override void OnWindowOpen() => tag.PunchScale(.2f, .5f).InRealTime();

    protected override bool ClosesByItself => false;

    /// <summary>
    /// Takes the same way as the close button, so that going back can't drop the offer without the
    /// question.
    /// </summary>
    public override bool OnBackPressed()
    {
        AskToClose();
        return true;
    }

    protected override void OnButton(string button)
    {
        // Every button but "close" lands in the two lower branches, so one that is added to this
        // window needs a branch of its own before them.
        if (button == "close") AskToClose();
        else if (!alreadyWatchAds) Advertisements.Instance.ShowAd(AdsTarget.FreeDecorPromo, AdsGranted);
        else Buy();
    }

    void AskToClose() => Core.windowManager.ShowWindow("AllScene/WConfirmation",
        new WConfirmationData(Phrases.Of("mystery_sale", "Mystery Sale"), Phrases.Of("ui_mystery_leave", "Leave this offer? It’s gone then."), () => Close(), plate: Plate.Sell));

    void AdsGranted()
    {
        // The answer comes later through a callback: the window may be gone by then, or the piece
        // already uncovered. A second run would start the animations and sparks again.
        if (!IsAlive || alreadyWatchAds) return;
        alreadyWatchAds = true;
        picture.ColorTo(Color.White, TWEEN_DURATION).InRealTime();
        question.Object.FadeTo(0, TWEEN_DURATION).InRealTime();
        name.Object.Active = true;
        name.Object.Opacity = 0;
        name.Object.FadeTo(1, TWEEN_DURATION).InRealTime();
        description.Text = Phrases.Of("mystery_sale_desc_2", "This offer is gone when you close this window");
        watch.Object.Active = false;
        fullPrice.Object.Active = buy.Object.Active = true;
        StartTask(Calm.GuardDecision(buy.Object));
        // Starts almost at nothing, so that the button grows to its full size and, with this
        // easing, swings a little beyond it first.
        buy.Object.LocalScale = new(.01f);
        buy.Object.ScaleTo(1, .5f).WithEase(Ease.OutBack).InRealTime();
        for (var i = 0; i < Sparkles; i++) Sparkle(i);
    }

    void Sparkle(int number)
    {
        // Spreads the sparks evenly over an ellipse around the picture's centre at 960, 430. With
        // six of them, number 0 stands at 1190, 430 and number 3 opposite at 730, 430.
        var (sin, cos) = MathF.SinCos(number * MathF.Tau / Sparkles);
        var spark = panel.Picture("fx_spark", 960 + 230 * cos, 430 + 140 * sin, 70).Object;
        spark.Opacity = 0;
        // Each starts .15 seconds after the one before, the last at .75. It fades in and out again
        // and then removes itself, so nothing is left on the panel.
        spark.FadeTo(1, .4f).After(number * .15f).Loop(2, backAndForth: true).InRealTime().OnDone(spark.Destroy);
        spark.RotateBy(180, 1.2f).InRealTime();
    }

    void Buy()
    {
        // With too few gems the gem shop opens on top and this window stays, so the uncovered
        // offer can still be taken afterwards.
        if (!Discounted.CanBePaid)
        {
            Core.windowManager.ShowWindow("Decor/WShop", ShopCategories.GemsPack);
            return;
        }
        // The result of TryTake isn't looked at, so the check above must stay ahead of these
        // steps. Saving follows both, which puts the new piece and the payment into the same save.
        FreeDecorInventory.CreateNewDecor(row);
        Discounted.TryTake("buy_free_decor");
        SaveManager.SaveGame();
        Close(() => Core.windowManager.ShowWindow("AllScene/WClaimFreeDecor", new WClaimFreeDecorData(Phrases.Of("congratulations", "Congratulations"), [(1, row)])));
    }
}

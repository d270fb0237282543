/*
 * Sells the monthly pass in a window whose contents move when it opens. Build lays out everything
 * in its final place, Start lowers the mountain and shrinks the signs to nothing, and OnWindowOpen
 * brings them back while gems fall. The time and the pay button come from OfferWindow, which keeps
 * them up to date.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>The monthly pass: gems rain, and become the mountain that it pays in a month.</summary>
public sealed class WMonthlyPassOffer : OfferWindow
{
    const int Drops = 12;

    readonly List<SceneObject> signs = [];
    SceneObject mountain = null!;
    Ui sky;

    /// <summary>
    /// Asked of the offer rather than of window data, since Build already needs it.
    /// </summary>
    protected override ShopDataRow Row => MonthlyPassOffer.Instance.Offer.Row;
    protected override string TimeText(string left) => Phrases.Pair(Phrases.Of("time_left", "Time Left"), left);

    public static void Register(GameApp app) => Register<WMonthlyPassOffer>(app, "Decor/WMonthlyPassOffer", (w, ui) => w.Build(ui), "shop");

    void Build(Ui ui)
    {
        // Comes before Price, which at once writes to the label made here.
        Time(ui, 960, 940);
        var panel = ui.Panel("Panel", 560, 110, 800, 830, "window_gold");
        // Gems come out from behind the white card.
        sky = panel.Box("Sky", 586, 134, 748, 526);
        sky.Object.Add<ClipArea>();
        sky.Rays(960, 410, 1000, 40);
        sky.Picture(Row.Picture, 960, 410, 380);
        mountain = sky.Picture("gem_mountain", 960, 618, 684).Object;
        panel.Ribbon(Phrases.Of("monthly_pass", "Monthly Pass"), Theme.Purple, 640, 52);
        panel.CloseButton(84);
        panel.Picture("burst_extra", 696, 316, 196);
        panel.TextBox(Phrases.Of("total_gems", "Total {0} Gems!").Replace("{0}", MonthlyPassOffer.Total.amountString), 634, 256, 124, 116, Theme.OnColor(32, Theme.Green.Lip));
        var card = panel.Card("Contents", 610, 646, 700, 124);
        card.Stretched("white", 958, 666, 4, 74).Color = "#EAD3B2";
        Sign(card, "gem", MonthlyPassOffer.DailyText, 674);
        Sign(card, "no_ads", Phrases.Of("noads_30days", "No ads for 30 days"), 1030);
        Price(panel, 960, 848);
    }

    void Sign(Ui card, string picture, string text, float x)
    {
        signs.Add(card.Picture(picture, x, 704, 88).Object);
        card.TextBox(text, x + 50, 660, 210, 88, Theme.Strong with { Size = 27 });
    }

    protected override void Start()
    {
        base.Start();
        // OnWindowOpen raises it by the same 320; change both together, or it won't end where
        // Build put it.
        mountain.MoveBy(new(0, -320), 0);
        foreach (var sign in signs) sign.LocalScale = default;
    }

    public override void OnWindowOpen()
    {
        // The last gem starts at 1.1 and is down at 1.7, just when the mountain, begun at .5, has
        // risen.
        for (var i = 0; i < Drops; i++) Drop(i * .1f);
        mountain.MoveBy(new(0, 320), 1.2f).After(.5f).WithEase(Ease.OutSine);
        for (var i = 0; i < signs.Count; i++) signs[i].ScaleTo(1, .75f).After(1.2f + i * .35f).WithEase(Ease.OutElastic);
    }

    void Drop(float after)
    {
        // Starts between 660 and 1260 across, above the sky's upper edge at 134, and falls to 780,
        // past the lower edge at 660, before it is destroyed.
        var gem = sky.Picture("gem", 960 + (App.Random.NextSingle() - .5f) * 600, 80, 80).Object;
        gem.MoveBy(new(0, -700), .6f).After(after).WithEase(Ease.InQuad).OnDone(gem.Destroy);
    }
}

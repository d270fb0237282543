/*
 * Lays out one offer of BoosterShop as a card and sells it. Created reads the offer's row once and
 * builds pictures, amounts and button from it, so other packs need new cards. Buy leaves the
 * decision to the shop, and UpdateView then reads the state back.
 */
using Parlour.Game.Economy;
using Parlour.Game.Shell;
using Parlour.Game.Shop;

namespace Parlour.Game.Boosters;

/// <summary>A pack with what is in it and its price. Whoever has too few gems is led to the shop.</summary>
sealed class BoosterPackCard : Component
{
    const float Width = 404, Height = 436, Middle = 162;

    readonly List<SceneObject> pictures = [];
    Ui ui;
    int offer;
    Button buy = null!;
    BoosterShopDataRow row = null!;

    public static BoosterPackCard Create(Ui strip, float left, float top, int offer)
    {
        var card = strip.Card("Pack", left, top, Width, Height);
        // Created needs ui and offer, so they are set in this callback and not after Add.
        return card.Object.Add<BoosterPackCard>(c => (c.ui, c.offer) = (card.Local(), offer));
    }

    protected override void Created()
    {
        row = BoosterShop.Instance.Offers[offer];
        ui.Rays(Width / 2, Middle, 400, 40).SpriteName = "light-star";
        var rewards = Utilities.ParseRegular(row.Items);
        var (across, size) = rewards.Count switch { 1 => (1, 220f), <= 4 => (2, 150f), <= 6 => (3, 118f), _ => (3, 100f) };
        var lines = (rewards.Count + across - 1) / across;
        float apart = Math.Min(size + 14, 376f / across), down = Math.Min(size, 300f / lines);
        for (var i = 0; i < rewards.Count; i++)
        {
            // A short last line is centered by its own count. Five rewards make lines of 3 and 2;
            // the second has offsets of -0.5 and 0.5 times apart.
            var inLine = Math.Min(across, rewards.Count - i / across * across);
            Add(rewards[i], Width / 2 + (i % across - (inLine - 1) / 2f) * apart, Middle + (i / across - (lines - 1) / 2f) * down, size);
        }
        buy = ui.Button("buy " + (offer + 1), "", Width / 2, 366, 250, size: 42, height: 88);
        buy.Argument = null;
        buy.SetHandler(Buy);
        UpdateView();
    }

    void Add(RegularData reward, float x, float y, float size)
    {
        var picture = ui.Picture(reward.texture, x, y, size, size);
        picture.KeepAspect = true;
        pictures.Add(picture.Object);
        ui.Text(reward.HowMuch, x + size * .37f, y + size * .33f, Theme.OnButton(Math.Max(26, size * .24f), new("", Theme.Cocoa)), width: size);
    }

    public void UpdateView()
    {
        var canBuy = BoosterShop.Instance.CanBuy(offer);
        buy.Usable = canBuy;
        // Coral marks a pack that is still there but too dear. Its button stays usable, because
        // the press leads to the gems.
        buy.Dress(canBuy && !GemsManager.Instance.HasAmount(row.Price) ? Theme.Coral : Theme.Green);
        buy.Caption!.Text = canBuy ? Utilities.WithIcon("gem", row.Price) : Phrases.Of("bought", "Bought");
    }

    void Buy()
    {
        if (BoosterShop.Instance.Buy(offer, pictures)) App.Audio.Play("win_prize");
        else if (BoosterShop.Instance.CanBuy(offer)) WShop.Open(ShopCategories.GemsPack);
        UpdateView();
    }
}

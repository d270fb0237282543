using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>A product on the shop's strip. The button with its price is named like the product.</summary>
public abstract class ShopCard : Component
{
    public const float Width = 330, Height = 505, SmallHeight = 248, Gap = 26;

    /// <summary>A card's colour, and the tone of the outlines on it.</summary>
    protected sealed record Tone(string Background, Color Lip);

    static readonly Tone Yellow = new("yellow", "#A8600C"), Blue = new("blue", "#244FAE"), Purple = new("purple", "#5C2A9C"), Orange = new("orange", "#A8440C");

    Button price = null!;
    Label? time;

    public ShopDataRow Row { get; private set; } = null!;

    protected Tone Look { get; private set; } = Blue;

    /// <summary>Makes one at a place of the strip.</summary>
    public static ShopCard Create<T>(Ui strip, ShopDataRow row, float left, float top) where T : ShopCard, new()
        => strip.Box(row._Id + " card", left, top, Width, Height).Object.Add<T>(c => c.Row = row);

    protected override void Created()
    {
        Look = Row.IsForCoins ? Yellow : Row._Category switch
        {
            ShopCategories.Seasonal => Orange,
            ShopCategories.Special => Yellow,
            ShopCategories.Point => Purple,
            _ => Blue,
        };
        Build(new Ui(Object, default, Object.Rect!.Size));
        UpdateView();
    }

    /// <summary>Places count from the card's upper left.</summary>
    protected abstract void Build(Ui ui);

    /// <summary>Brings up to date what changes by itself: the time that is left, and whether the player can pay.</summary>
    public virtual void UpdateView()
    {
        if (time != null && ShopShelf.TimeLeft(Row) is { } left) time.Text = CooldownManager.GetCooldownTextFromTimeLeft(left, shortened: true);
        if (Row.IsForMoney) return;
        price.Dress(!ShopShelf.CanPay(Row) ? Theme.Coral : Row.IsForCoins ? Theme.Yellow : Theme.Purple);
    }

    protected void Picture(Ui ui, float x, float y, float width, float height)
    {
        var image = ui.Picture(Row.Picture, x, y, width, height);
        image.KeepAspect = true;
        image.Object.Name = Row._Id + " picture";
    }

    /// <summary>The button that sells it.</summary>
    protected Button Price(Ui ui, float x, float y, float width, float size, float height)
        => price = ui.Button(Row._Id, Row.IsForMoney ? IAPManager.Instance.GetProductLocalizedPrice(Row._Id) : Utilities.WithIcon(Row.IsForCoins ? "money" : "point", Row._Price), x, y, width, size: size, height: height);

    /// <summary>The reward points of a purchase, on a seal that explains them.</summary>
    protected void Points(Ui ui, float x, float y, float size)
    {
        if (!Row.IsForMoney) return;
        var seal = ui.FaceButton("points", "burst_points", x, y, size, size);
        seal.ShowsState = false;
        var points = IAPManager.Instance.GetPoints(Row, Core.IsPremiumUser || Row._Id == MonthlyPassOffer.Id);
        Words(ui.Inside(seal), $"+{Utilities.AddCommas(points)}\n{Utilities.GetIcon("point")}", x, y, size, "#5C2A9C");
    }

    /// <summary>The coin that comes back: another purchase has opened it.</summary>
    protected void Cashback(Ui ui, float x, float y, float size)
    {
        if (Row._CashbackFrom.Length > 0) ui.Picture("icon_cashback", x, y, size);
    }

    protected void Seal(Ui ui, string sprite, string text, float x, float y, float size, Color lip)
    {
        ui.Picture(sprite, x, y, size);
        Words(ui, text, x, y, size, lip);
    }

    static void Words(Ui ui, string text, float x, float y, float size, Color lip)
        => ui.TextBox(text, x - size * .38f, y - size * .36f, size * .76f, size * .7f, Theme.OnColor(size * .28f, lip) with { OutlineWidth = 2, LineSpacing = 1 });

    /// <summary>What the table has to say about it, on a red and a violet tag that begin at the card's edge.</summary>
    protected void Tags(Ui ui, float top, float width, float height)
    {
        if (Row.Tag("sticker") is { } sticker) Tag("sticker", sticker, Theme.Coral.Lip, top);
        if (Row.Tag("purpletag") is { } tag) Tag("purple_tag", tag, Theme.Purple.Lip, top + (Row.Tag("sticker") == null ? 0 : height));

        void Tag(string sprite, string key, Color lip, float at)
        {
            ui.Stretched(sprite, -2, at, width, height);
            ui.Text(Phrases.Of(key, Utilities.ToTitleCaseWithSpaces(key)), width / 2 - 8, at + height * .44f, Theme.OnColor(height * .43f, lip), width: width - 44).MinSize = 10;
        }
    }

    protected void TimeLeft(Ui ui)
    {
        if (ShopShelf.TimeLeft(Row) != null) time = ui.Pill(Theme.TimePill, "", 81, 470, 168);
    }

    /// <summary>What it costs at other times, struck through.</summary>
    protected void OldPrice(Ui ui, float x, float y)
    {
        if (Row._Value <= 0) return;
        ui.OldPrice(IAPManager.Instance.GetProductLocalizedPrice(Row._ValueReference), x, y);
    }
}

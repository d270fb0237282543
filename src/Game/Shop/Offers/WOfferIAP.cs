/*
 * Sells whichever special offer it is given. Register only keeps the Ui in over; InitWithData
 * stores the row and builds the window from it, since picture, rewards and price all depend on it.
 * OfferWindow then runs the time and the purchase through Row.
 */
using System.Globalization;
using Parlour.Game.Economy;
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>One special offer: what is in it, how much less it costs, and for how long.</summary>
public sealed class WOfferIAP : OfferWindow
{
    Ui over;
    ShopDataRow row = null!;

    protected override ShopDataRow Row => row;
    protected override string TimeText(string left) => $"{Phrases.Of("offer_ends", "Ends in")} {left}";

    public static void Register(GameApp app) => Register<WOfferIAP>(app, "Decor/WOfferIAP", (w, ui) => w.over = ui);

    public override void InitWithData(object data)
    {
        const float step = 130;
        // Set before Price, which reads Row for the product and the time left.
        row = (ShopDataRow)data;
        Time(over, 960, 940);
        var panel = over.Panel("Panel", 560, 120, 800, 820, "window_gold");
        panel.Rays(960, 370, 560);
        panel.Ribbon(row.Title, Theme.Coral, 640, 52);
        panel.CloseButton(84);
        panel.Picture(row.Picture, 960, 350, 380, 290).KeepAspect = true;
        if (row._Sale > 0)
        {
            panel.Picture("burst_sale", 700, 300, 170);
            panel.TextBox(string.Format(CultureInfo.InvariantCulture, Phrases.Of("percent_off", "{0}%\nOFF"), row._Sale), 640, 250, 120, 96, Theme.OnColor(40, Theme.Coral.Lip));
        }
        var rewards = row.Rewards;
        panel.Text(rewards[0].Words, 960, 536, Theme.OnColor(64, Theme.Yellow.Lip), width: 500);
        var card = panel.Card("Contents", 610, 590, 700, 146);
        // The first reward is written large above, so the rest start at 1 and are centred: of
        // four, three stand at 830, 960 and 1090.
        for (var i = 1; i < rewards.Count; i++) card.Reward(rewards[i], 960 + (i - rewards.Count / 2f) * step, 664, step, card: "", light: false);
        Price(panel, 960, 834);
    }
}

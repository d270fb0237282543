/*
 * Lays out a product on a half-height card at fixed places, with the contents as text beside the
 * picture, and leaves out the seal and the no-ads sign where the row has no use for them.
 */
using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>A card of half the height, of which two stand one above the other.</summary>
public sealed class SmallCard : ShopCard
{
    protected override void Build(Ui ui)
    {
        ui.Picture($"sparkling_bg_{Look.Background}_small", Width / 2, SmallHeight / 2, Width);
        Picture(ui, 112, 88, 196, 164);
        ui.TextBox(Contents, 200, 14, 112, 62, Theme.OnColor(31, Look.Lip));
        if (Row._ExtraValue > 0) Seal(ui, "burst_extra", string.Format(CultureInfo.InvariantCulture, Phrases.Of("percent_extra", "{0}%\nextra"), Row._ExtraValue), 274, 116, 88, "#1E6A1E");
        Price(ui, Width / 2, 200, 196, 31, 76);
        Points(ui, 36, 196, 66);
        if (Row._NoAds) ui.Picture("no_ads", 294, 198, 50);
        Tags(ui, 122, 140, 44);
    }

    /// <summary>
    /// One line per reward. A daily reward is replaced by the rewards listed in its additionalData,
    /// which it must have: with two entries there, it yields two lines.
    /// </summary>
    string Contents => string.Join('\n', Row.Rewards.SelectMany(r => r.type == RegularType.DailyReward ? Utilities.ParseRegular(r.additionalData!.Split(',')) : [r])
        .Select(r => r.Words));
}

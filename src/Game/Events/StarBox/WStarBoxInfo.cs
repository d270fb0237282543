/*
 * Shows the star box with its progress bar, the extras that PrizeExtras lists for it and the stars
 * still to come, all read once while the builder runs; nothing here refreshes them afterwards.
 */
using System.Globalization;
using Parlour.Game.Economy;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>Says how many stars the box still takes.</summary>
public sealed class WStarBoxInfo : WindowBase
{
    public static void Register(GameApp app) => Register<WStarBoxInfo>(app, "Decor/WStarBoxInfo", (_, ui) =>
    {
        var stars = LevelStar.Instance;
        var panel = ui.Panel("Panel", 640, 230, 640, 620, "window_gold");
        panel.Ribbon(Phrases.Of("star_box", "Star Box"), Theme.Yellow);
        panel.CloseButton();
        panel.Rays(960, 446, 440, 20);
        panel.Picture("star_box", 960, 446, 250);
        foreach (var extra in PrizeExtras.Of("star_box"))
        {
            panel.Picture(extra.texture, 1100, 500, 120);
            panel.Text(extra.HowMuch, 1126, 546, Theme.OnColor(40, Theme.Cocoa), width: 120);
        }
        // The cast makes the fill a fraction: 30 of 40 stars give .75, where whole numbers would
        // give 0.
        panel.Bar(720, 590, 480, "gold", $"{stars.BoxProgress} / {stars.BoxTarget}").Value = stars.BoxProgress / (float)stars.BoxTarget;
        // The count goes in through Replace, so a translated phrase has to keep its "{0}".
        var left = (stars.BoxTarget - stars.BoxProgress).ToString(CultureInfo.InvariantCulture);
        panel.TextBox(Phrases.Of("starbox_info", "{0} more stars and the box opens.").Replace("{0}", left), 690, 680, 540, 110, Theme.Strong with { Size = 32 })
            .Object.Name = "description";
    });
}

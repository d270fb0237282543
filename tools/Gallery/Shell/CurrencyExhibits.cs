/*
 * Shows coins flying to their counters or being spent with no counter there, and tooltips beside a
 * button. Room builds the scene, a canvas with a background, before an exhibit is played; Canvas
 * then finds it again by name to put things on it.
 */
using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Shell;

/// <summary>Counters, what flies to them, and tooltips.</summary>
static class CurrencyExhibits
{
    /// <summary>
    /// The name has to match the one given in Room, or nothing is found and the exhibit fails.
    /// </summary>
    static Ui Canvas(TestGame game) => new Ui(game.App.Root.FindDeep("Canvas")!).At(.5f, 1);

    public static readonly IReadOnlyList<Exhibit> All =
    [
        new("coins-gained", game =>
        {
            // The counters have to be there before coins are added, as these need somewhere to
            // fly.
            Canvas(game).Counter(GlobalPanelType.Money, 610);
            Canvas(game).Counter(GlobalPanelType.Gem, 890);
            CoinsManager.Instance.Add(250, true);
        }) { Start = new() { Scene = Room }, Times = Exhibit.Every(6, 12) },
        new("coins-spent-without-counter", _ => CoinsManager.Instance.Subtract(500, true)) { Start = new() { Scene = Room }, Times = Exhibit.Every(15, 12) },
        Tooltip("tooltip-below", 1860, 60, "", "Collect Reward Points from every purchase and exchange them for surprise rewards!", 420, TooltipTheme.White),
        Tooltip("tooltip-above", 960, 600, "Star box", "4 stars to go", 300, TooltipTheme.Black),
    ];

    static Exhibit Tooltip(string name, float x, float y, string title, string text, float width, TooltipTheme theme) => new(name, game =>
    {
        var button = Canvas(game).RoundButton("button", "teal", "icon_gear", x, y, 80);
        TooltipManager.Instance.ShowTooltip(button.Object, title, text, width: width, theme: theme);
        // This half second passes inside Play and so before time 0 of the pictures, which gives
        // the tooltip time to appear.
        game.Seconds(.5);
    }) { Start = new() { Scene = Room } };

    static void Room(SceneObject scene)
    {
        var canvas = scene.AddChild("Canvas");
        canvas.Add<Canvas>(c => c.SortingLayer = "UI Canvas");
        new Ui(canvas).Stretched("client_bg_0", 0, 0, 1920, 1080).Object.Add<CoverScreen>();
    }
}

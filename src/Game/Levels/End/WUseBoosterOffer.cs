/*
 * Shows the picture of one booster row in a window and, once that has closed, hands the same row
 * on to the retry window. InitWithData has to run before the closing, as it keeps the row.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>After several losses: reminds of a booster that the player owns, and leads to the next attempt with it.</summary>
public sealed class WUseBoosterOffer : WindowBase
{
    Image icon = null!;
    object booster = null!;

    public static void Register(GameApp app) => Register<WUseBoosterOffer>(app, "Game/WUseBoosterOffer", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 640, 240, 640, 610, "window_gold");
        panel.Ribbon(Phrases.Of("ui_booster_offer_title", "Need a hand?"), Theme.Yellow, 520, 48);
        panel.Rays(960, 468, 440, 20);
        w.icon = panel.Picture("double_bomb", 960, 468, 230, 230);
        w.icon.KeepAspect = true;
        panel.TextBox(Phrases.Of("ui_booster_offer", "This one’s yours already. Take it along!"), 700, 596, 520, 96, Theme.Strong with { Size = 32 });
        panel.Button("ok", Phrases.Of("ok", "OK"), 960, 762, 300, size: 40, height: 104);
    });

    public override void InitWithData(object data)
    {
        // Anything but a BoosterDataRow fails at this cast, before the row is kept or the event
        // logged.
        var row = (BoosterDataRow)data;
        (booster, icon.SpriteName) = (row, row._Sprite);
        WrapperClass.LogEvent("Offer Boosters", ("Boosters", row._Name));
    }

    protected override void OnButton(string name) => Close();

    public override void OnWindowClosed()
    {
        // OnButton only closes; the next window opens from here, and not while the game quits or a
        // scene loads.
        if (!App.IsQuitting && !Core.isLoadingScene) Core.windowManager.ShowWindow("Game/WRetryLevel", booster);
    }
}

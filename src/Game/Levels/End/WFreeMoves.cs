/*
 * Shows the offer and only notes the answer in isWatched. LevelLost opens the window, waits until
 * it is gone, then reads the flag and adds the moves itself. Giving up just closes the window with
 * the flag still false.
 */
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>A last chance for a lost level: some moves for an advertisement.</summary>
public sealed class WFreeMoves : WindowBase
{
    /// <summary>The moves are granted.</summary>
    public bool isWatched { get; private set; }

    public static void Register(GameApp app) => Register<WFreeMoves>(app, "Game/WFreeMoves", (_, ui) =>
    {
        var panel = ui.Panel("Panel", 590, 250, 740, 590, "window_gold");
        panel.Ribbon(Phrases.Of("ui_free_moves_title", "Two moves, on the house"), Theme.Yellow, 700, 42);
        panel.Picture("badge_moves", 960, 456, 190);
        // This number and the title are fixed words; the moves really granted come from FreeMoves
        // in LevelLost, so they have to change together.
        panel.Text("+2", 960, 452, Theme.OnButton(88, Theme.Teal), width: 150);
        panel.TextBox(Description, 650, 566, 620, 80, Theme.Strong with { Size = 32 });
        panel.Button("quit", Phrases.Of("ui_give_up", "Give up"), 790, 742, 250, Theme.Coral);
        panel.AdButton("watch", AdButtons.Watch, 1108, 742);
    });

    static string Description => Advertisements.NoAdsStatus ? Phrases.Of("ui_free_moves_at_once", "Take them and play on.") : Phrases.Of("ui_free_moves", "Watch a short ad and play on.");

    public override void OnWindowActivated() => StartTask(Calm.GuardDecision());

    // An advertisement that was closed early leaves the offer as it is.
    protected override void OnButton(string name)
    {
        if (name != "watch") Close();
        else Advertisements.Instance.ShowAd(AdsTarget.LevelFailed, () =>
        {
            // Set before closing, because LevelLost looks at it as soon as the window is gone.
            isWatched = true;
            Close();
        });
    }
}

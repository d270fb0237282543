using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>What stands below the way at the left.</summary>
sealed class WeekendDeal : Component
{
    public static WeekendDeal Create(Ui panel)
    {
        var ui = panel.Panel("Deal", 186, 512, 830, 500, "window_gold");
        return ui.Object.Add<WeekendDeal>(d => d.Build(ui));
    }

    void Build(Ui ui)
    {
        ui.Rays(601, 690, 420);
        ui.Picture("large_chest_open", 601, 680, 290);
        ui.TextBox(Phrases.Of("ui_weekend_info", "Win levels, open chests. The way begins anew each Friday."), 261, 846, 680, 110, Theme.Strong with { Size = 32 });
    }
}

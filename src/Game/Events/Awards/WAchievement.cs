/*
 * Shows the awards in a scrolling list of cells and fades the rows in one after another. The order
 * is fixed when the window is created; later claims change the cells, not their places.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>All awards with their stars. Those with a prize to take stand first.</summary>
public sealed class WAchievement : WindowBase
{
    const float RowHeight = 156, Step = 161, ComesAfter = .04f;

    CellList<AchievementItemController, AchievementsRow> list = null!;

    public static void Register(GameApp app) => Register<WAchievement>(app, "Decor/WAchievement", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 250, 74, 1420, 962, "window_large");
        panel.Ribbon(Phrases.Of("ui_awards", "Awards"), Theme.Yellow, 600, 54);
        panel.CloseButton(88);
        var well = panel.Well("Well", 294, 166, 1332, 826);
        // The height fits five rows and the four gaps between them: 5 * 156 + 4 * 5 = 800.
        w.list = well.Cells<AchievementItemController, AchievementsRow>("Awards", 316, 182, 1288, Step * 5 - 5, RowHeight, bar: false);
        w.list.List.Spacing = Step - RowHeight;
    });

    protected override void Created()
    {
        var awards = Achievements.Instance;
        // The sort is stable, so within both groups the awards keep the order of the table.
        list.Show([.. awards.Rows.OrderByDescending(awards.CanClaim)]);
    }

    public override void OnWindowActivated()
    {
        var rows = list.List.Object.GetAllBelow<AchievementItemController>(inactive: false);
        for (var i = 0; i < rows.Count; i++)
        {
            var row = rows[i].Object;
            row.Opacity = 0;
            // The first row waits .08 seconds, the second .12, and so on.
            row.FadeTo(1, .2f).After(ComesAfter * (i + 2)).InRealTime();
        }
    }
}

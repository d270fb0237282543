/*
 * Shows the badges in a grid and passes the pressed one to a callback given by whoever opened the
 * window. Each button bears its badge's name, so OnButton can hand that name on directly.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>All badges; the one that is pressed is handed back when the window is gone.</summary>
public sealed class WSelectBadge : WindowBase
{
    const int InRow = 6;
    const float Step = 150;

    Action<string> OnBadgeSelected = _ => { };

    public static void Register(GameApp app) => Register<WSelectBadge>(app, "Decor/WSelectBadge", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 450, 160, 1020, 780, "window_large");
        panel.Ribbon(Phrases.Of("ui_choose_badge", "Choose a badge"), Theme.Teal, 560);
        panel.CloseButton();
        var well = panel.Well("Well", 500, 256, 920, 630);
        // Columns are centred on 960 and rows go down from 346. Badge 7 is in column 1 of row 1:
        // 960 - 1.5 * 150 = 735 across, 346 + 150 = 496 down.
        for (var i = 0; i < Badges.All.Count; i++)
            well.PictureButton(Badges.All[i], Badges.All[i], 960 + (i % InRow - (InRow - 1) / 2f) * Step, 346 + i / InRow * Step, 128);
    });

    public override void InitWithData(object data) => OnBadgeSelected = (Action<string>)data;

    protected override void OnButton(string name) => Close(() => OnBadgeSelected(name));
}

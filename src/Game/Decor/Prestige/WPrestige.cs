/*
 * Shows the current room's prestige as a bar with a marker at each reward's share of the total,
 * the card for buying every variant, and a tournament bonus if the room has one. Register
 * describes how the window is built, and OnWindowActivated then fills the bar. The markers and the
 * card handle their own claims. On closing, the action given through InitWithData runs, if there
 * was one.
 */
using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>What the current room's prestige pays: a row of rewards along a bar, and one more for every variant there is.</summary>
public sealed class WPrestige : WindowBase
{
    const float BarLeft = 390, BarWidth = 1000, BarTop = 486;

    ProgressBar bar = null!;
    /// <summary>
    /// Does nothing by default, so that closing works for a window opened without data.
    /// </summary>
    Action closed = () => { };

    static int Room => DecorManager.CurrentRoom;

    public static void Register(GameApp app) => Register<WPrestige>(app, "Decor/WPrestige", (window, ui) =>
    {
        var panel = ui.Panel("Panel", 270, 160, 1380, 740, "window_large");
        panel.Ribbon(Phrases.Of("ui_prestige", "Prestige"), Theme.Coral, 520, 50);
        panel.CloseButton(84);
        panel.Text(ClientRoomData.Instance.Find(Room)?.Name ?? "", 960, 284, Theme.Heading, width: 700);
        window.bar = panel.Bar(BarLeft, BarTop, BarWidth, "gold");
        panel.Picture("prestige", BarLeft - 4, BarTop + 30, 96);
        var all = DecorManager.Instance.GetTotalCategoryInRoom(Room);
        // Bar and markers share one scale, the number of kinds in the room: with 20 kinds, a
        // reward at 5 stands at 390 + 1000 * 5 / 20 = 640. BarWidth is a float, so the division
        // keeps its fraction.
        foreach (var reward in PrestigeRewardData.Instance[Room]) PrestigeMarker.Create(panel, reward, BarLeft + BarWidth * reward.Prestige / all, BarTop);
        AllDecorPrestige.Create(panel, 460, 632);
        if (ClientRoomData.Instance.Find(Room) is { } room && Hub.Instance.BonusOf(room) is > 0 and var bonus) AddBonus(panel, bonus);
    });

    // In colour once it counts.
    static void AddBonus(Ui panel, int percent)
    {
        var badge = panel.Box("Bonus", 1450, 458, 140, 150);
        badge.Object.Add<HitArea>();
        badge.Object.Add<Button>().Clicked.Add(() => TooltipManager.Instance.ShowTooltip(badge.Object, "",
            string.Format(CultureInfo.InvariantCulture, Phrases.Of("prestige_bonus", "Once it’s furnished, this room brings {0}% more points in tournaments"), percent)));
        badge.Picture("gold_trophy", 1520, 510, 104);
        badge.Pill(Theme.GreenPill, $"+{Phrases.Percent(percent)}", 1460, 556, 120);
        // Must come after the picture and the pill are added, since it greys the images found
        // below the badge at this moment.
        foreach (var part in badge.Object.GetAllBelow<Image>()) part.Grey = !DecorManager.Instance.IsAllDecorCategoryBought(Room);
    }

    public override void OnWindowActivated()
    {
        var share = PrestigeManager.Instance.GetValue(Room) / (float)Math.Max(1, DecorManager.Instance.GetTotalCategoryInRoom(Room));
        // A fuller bar takes longer to fill: a share of .5 runs for .65, a full one for 1 and an
        // empty one for .3.
        bar.MoveTo(share, .3f + .7f * share);
    }

    /// <summary>An action as data runs when the player closes the window.</summary>
    public override void InitWithData(object data) => closed = (Action)data;

    public override void OnWindowClosed()
    {
        TooltipManager.Instance.HideTooltipImmediately();
        // The action may open or start something else, which makes no sense while the game quits
        // or a scene is being loaded.
        if (!App.IsQuitting && !Core.isLoadingScene) closed();
    }
}

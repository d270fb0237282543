/*
 * Shows the name, picture and instructions of the booster in progress, and hides the other panels
 * meanwhile. SetPanels and Follow must both have run before the controller raises Changed, because
 * Show uses what they set without checking it. Show reads the current booster anew each time; the
 * aim is the one thing it keeps between calls.
 */
using Parlour.Game.Board;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Boosters;

/// <summary>Says what the chosen booster wants. The board shows meanwhile where the blow would fall.</summary>
public sealed class BoosterUI : Component
{
    Image icon = null!;
    Label titleText = null!, text = null!;
    CPanel banner = null!;
    CPanel[] others = [];
    Level level = null!;
    BoosterController controller = null!;
    SceneObject? aim;

    public static BoosterUI Create(Ui ui)
    {
        var (left, top) = (ui.Corner.X, ui.Corner.Y);
        var panel = ui.Panel("Panel", left, top, ui.Size.X, ui.Size.Y, "window_small");
        var made = panel.Object.Add<BoosterUI>();
        made.titleText = panel.SmallRibbon("green", left + 175, top + 24, 36, Theme.Green);
        made.icon = panel.Picture("hammer", left + 78, top + 136, 108);
        made.text = panel.TextBox("", left + 138, top + 72, 186, 130, Theme.Strong with { Size = 29 });
        return made;
    }

    /// <summary>The panel that this stands on, and those that give way to it.</summary>
    internal void SetPanels(CPanel own, params CPanel[] giveWay) => (banner, others) = (own, giveWay);

    public void Follow(Level played, BoosterController runner)
    {
        (level, controller) = (played, runner);
        controller.Changed.Add(Show);
    }

    void Show()
    {
        var logic = controller.currentLogic;
        if (logic != null) SetMessage(logic);
        banner.SetVisible(logic != null);
        foreach (var panel in others) panel.SetVisible(logic == null);
        // The old aim goes first, so there is at most one on the stage.
        aim?.Destroy();
        // No booster, a single-use one and one that is already acting all stop here, as none of
        // them waits for a cell.
        if (logic is not IMultipleUseBooster { isActing: false } tap) return;
        aim = level.Stage!.AddChild("Aim");
        aim.Add(new BoosterAim(level, tap));
    }

    void SetMessage(IBooster logic)
    {
        var inventory = App.Single<BoosterInventory>();
        titleText.Text = inventory.GetName(logic.itemID);
        // A shuffle at work gets its own text; otherwise the usage text stays.
        text.Text = logic is TornadoBooster { isActing: true } ? Phrases.Of("booster/item/Shuffle/mixing", "Shuffling...") : inventory.GetUsageInfo(logic.itemID);
        // The row is picked by the number behind the booster's ID, so Rows must keep the order of
        // that enum.
        icon.SpriteName = BoosterData.Instance.Rows[(int)logic.itemID]._Sprite;
    }
}

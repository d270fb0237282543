using System.Globalization;
using Parlour.Game.Board;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Boosters;

/// <summary>
/// Chooses a booster, and puts it back as long as it waits; leads to more of them when there is none. It shows what the inventory and the
/// controller say.
/// </summary>
public sealed class BoosterButton : Component
{
    ContentTemplate template = null!;
    Button button = null!;
    Image icon = null!;
    Label counter = null!;
    SceneObject plus = null!, padlock = null!, cross = null!;
    Level level = null!;
    BoosterController controller = null!;
    int awaited;
    bool isIntroduced = true;

    public BoosterID ID => ((IBooster)template.Sample).itemID;
    BoosterDataRow Row => BoosterData.Instance.Rows[(int)ID];
    BoosterInventory Inventory => App.Single<BoosterInventory>();

    /// <summary>Where things fly to that the player gets.</summary>
    public SceneObject Icon => icon.Object;

    internal static BoosterButton Create(Ui panel, ContentTemplate template)
    {
        float x = panel.Corner.X + panel.Size.X / 2, y = panel.Corner.Y + panel.Size.Y / 2;
        var made = new BoosterButton { template = template };
        made.button = panel.FaceButton(made.ID.ToString(), "card", x, y, 138, 142, 4);
        (made.button.Argument, made.button.IsSwitch) = (null, true);
        var face = panel.Inside(made.button);
        made.icon = face.Picture(made.Row._Sprite, x, y - 8, 104);
        made.counter = face.Pill(Theme.RedPill, "", x + 14, y + 22, 60);
        made.counter.Object.Name = "Counter";
        made.plus = face.Picture("btn_plus", x + 48, y + 46, 56).Object;
        made.padlock = face.Picture("lock", x + 44, y + 44, 54).Object;
        made.cross = face.Picture("btn_close", x + 48, y + 46, 60).Object;
        made.button.Clicked.Add(() => { if (!made.Switch()) made.button.Forget(); });
        return made.button.Object.Add(made);
    }

    public void Follow(Level played, BoosterController runner)
    {
        (level, controller) = (played, runner);
        controller.Changed.Add(Refresh);
        Refresh();
    }

    protected override void Enabled()
    {
        Inventory.Changed.Add(Refresh);
        Refresh();
    }

    protected override void Disabled() => Inventory.Changed.Remove(Refresh);

    void Refresh()
    {
        var owned = Inventory.GetCurrentBoosterOwned(ID) - awaited;
        var chosen = controller?.currentLogic?.original;
        bool isOpen = Row.IsUnlocked(), isChosen = chosen == template;
        button.Look = !isOpen ? "card_locked" : isChosen ? "card_gold" : "card";
        icon.Grey = !isOpen;
        padlock.Active = !isOpen;
        cross.Active = isChosen && controller!.CanCancel;
        plus.Active = isOpen && chosen == null && owned == 0;
        counter.Object.Parent!.Active = isOpen && isIntroduced && !cross.Active && owned > 0;
        counter.Text = owned.ToString(CultureInfo.InvariantCulture);
        Object.Opacity = chosen == null || isChosen ? 1 : .45f;
    }

    /// <summary>False if it is neither chosen nor put back, but perhaps says why.</summary>
    bool Switch()
    {
        if (controller.currentLogic is { } logic)
        {
            if (logic.original != template) return false;
            controller.Cancel();
            return true;
        }
        // While anything moves or comes, nothing can be hit.
        if (level.Rule.GetMode() != PlayingMode.Wait || level.Input.currentMode != ControlMode.Regular || level.Host.IsAnimating) return false;
        if (Row.IsUnlocked() && Inventory.GetCurrentBoosterOwned(ID) > 0)
        {
            controller.Select(level, template);
            return true;
        }
        if (!Row.IsUnlocked()) Row.ExplainLock(Object);
        else Core.windowManager.ShowWindow("Decor/WBuyBoosters", new BuyBoosterData(Row));
        return false;
    }

    /// <summary>Whether the player has got the first ones. A number before that would look as if they had them already.</summary>
    internal void Introduce(bool done)
    {
        isIntroduced = done;
        Refresh();
    }

    /// <summary>So many more are about to arrive, and don't count before.</summary>
    internal void Awaits(int count) => awaited = count;

    /// <summary>They are here.</summary>
    internal Tween CountIn()
    {
        App.Audio.Play("booster_generate");
        icon.Object.PunchScale(.28f, .25f);
        Introduce(true);
        return Object.Count(awaited, 0, .3f, left =>
        {
            awaited = left;
            Refresh();
        });
    }

    internal void Remind(float after)
    {
        if (Inventory.GetCurrentBoosterOwned(ID) == 0 || !Row.IsUnlocked()) return;
        icon.Object.PunchScale(.1f, .35f).After(after).Loop(2, backAndForth: true);
        icon.Object.PunchRotation(8, .8f, vibrato: 5).After(after).Loop(3, backAndForth: true);
    }
}

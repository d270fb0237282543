/*
 * Shows a row of switch buttons, one for each booster in HeadStarts.Rows, and keeps which of them
 * the player has chosen. Create lays out the row, and Add ties each button to Click. Click and
 * Select change selectedBoosters, and UpdateView then redraws all items from that list, the unlock
 * state and the inventory. Nothing is paid here: Queue hands the list to LevelData, and HeadStarts
 * takes the boosters when the level begins.
 */
using System.Globalization;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Boosters;

/// <summary>The boosters for the start of a level, to choose from: each once, if it is owned and unlocked.</summary>
public sealed class HeadStartPicker : Component
{
    const float Apart = 182, Size = 146;

    sealed record Item(BoosterDataRow Row, Button Button, Image Icon, Image Badge, Label Count, SceneObject Lock);

    readonly List<Item> items = [];

    /// <summary>The chosen ones, in the order in which they were chosen.</summary>
    public List<BoosterDataRow> selectedBoosters { get; } = [];

    static BoosterInventory Inventory => GameApp.Current.Single<BoosterInventory>();

    public static HeadStartPicker Create(Ui ui, float x, float y)
    {
        var rows = HeadStarts.Rows;
        var box = ui.BoxAround("Head starts", x, y, Apart * rows.Length, Size + 30);
        var picker = box.Object.Add<HeadStartPicker>();
        // Centres the row on x: three boosters stand at -182, 0 and 182 from it, two would stand
        // at -91 and 91.
        for (var i = 0; i < rows.Length; i++) picker.Add(box, rows[i], x + (i - (rows.Length - 1) / 2f) * Apart, y);
        picker.UpdateView();
        return picker;
    }

    void Add(Ui box, BoosterDataRow row, float x, float y)
    {
        var button = box.FaceButton("Booster " + row._Name.Replace('_', ' '), "blue_round_btn_on", x, y, Size, Size);
        var face = box.Inside(button);
        var icon = face.Picture(row._Sprite, x, y - 2, 112, 112);
        icon.KeepAspect = true;
        var badge = face.Picture("red_round_btn_on", x + 50, y + 48, 58);
        var count = face.Text("", x + 50, y + 46, Theme.Count with { Size = 28 }, width: 46);
        count.MinSize = 14;
        var item = new Item(row, button, icon, badge, count, face.Picture("lock", x + 50, y + 46, 46).Object);
        items.Add(item);
        button.SetHandler(() => Click(item));
        (button.Argument, button.IsSwitch) = (null, true);
    }

    /// <summary>
    /// Counts can change while the picker shows, for example after a purchase. Disabled takes the
    /// handler off again, so that the inventory doesn't go on calling a picker that is gone.
    /// </summary>
    protected override void Enabled() => Inventory.Changed.Add(UpdateView);
    protected override void Disabled() => Inventory.Changed.Remove(UpdateView);

    static int Owned(BoosterDataRow row) => Inventory.GetCurrentBoosterOwned((BoosterID)row._Idx);

    /// <summary>Chooses one that the player owns and may use; any other stays as it is.</summary>
    public void Select(BoosterDataRow row)
    {
        // The list holds no booster twice, so the single Remove in Click is enough to put one
        // back.
        if (row.IsUnlocked() && Owned(row) > 0 && !selectedBoosters.Contains(row)) selectedBoosters.Add(row);
        UpdateView();
    }

    public void UpdateView()
    {
        foreach (var item in items)
        {
            bool isOpen = item.Row.IsUnlocked(), isChosen = selectedBoosters.Contains(item.Row);
            var owned = Owned(item.Row);
            item.Button.Look = isOpen ? "blue_round_btn_on" : "icon_bg";
            // The first case that fits wins: locked, then chosen, then none owned. An open booster
            // with 3 owned shows a red badge with "3"; once chosen, it shows the confirm picture
            // and no number.
            item.Badge.SpriteName = !isOpen ? "icon_bg" : isChosen ? "confirm_button_on" : owned == 0 ? "green_add_button" : "red_round_btn_on";
            item.Count.Text = isOpen && !isChosen && owned > 0 ? owned.ToString(CultureInfo.InvariantCulture) : "";
            item.Lock.Active = !isOpen;
            item.Icon.Grey = !isOpen;
        }
    }

    void Click(Item item)
    {
        var row = item.Row;
        if (!row.IsUnlocked())
        {
            row.ExplainLock(item.Button.Object);
            item.Button.Forget();
            return;
        }
        // Raised for each click on an unlocked booster, even one that puts it back or leads to the
        // shop.
        DialogueEvent.Raise("headstart_booster_selected");
        // Remove is test and action in one: it answers true if the booster was chosen, and has
        // then put it back.
        if (!selectedBoosters.Remove(row))
        {
            if (Owned(row) == 0) Core.windowManager.ShowWindow("Decor/WBuyBoosters", new BuyBoosterData(row));
            else selectedBoosters.Add(row);
        }
        UpdateView();
        if (selectedBoosters.Contains(row)) item.Icon.Object.PunchScale(.2f, .25f);
    }

    /// <summary>Lets the chosen ones wait for the next level, which takes them from the player when it starts.</summary>
    public void Queue() => LevelData.Instance.Choose(selectedBoosters);
}

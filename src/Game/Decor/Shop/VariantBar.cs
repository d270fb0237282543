/*
 * Lays out the variants of one kind beside a confirm button and keeps both inside the window. Open
 * fills the cells and places the bar, Select then marks a cell and sets the button's state, and
 * Close switches the bar off. Cells are pooled: their number only grows, and spare ones are
 * hidden. The bar decides nothing about buying; presses on cells go to the callback given to Open.
 */
using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>The bar with the variants of one kind, and the button that takes the chosen one.</summary>
sealed class VariantBar : Component
{
    const float Margin = 28, Gap = 12, ConfirmSize = 174, Beat = 1.15f;

    readonly List<DecorSelectionItemController> cells = [];
    Ui cellsUi;
    SceneObject panel = null!;
    Button confirm = null!;
    Label title = null!;
    Tween? pulse;
    FirstChoice? guide;
    Vector2 place;

    IEnumerable<DecorSelectionItemController> Shown => cells.Where(c => c.Object.Active);

    public static VariantBar Create(Ui ui)
    {
        // The cells' 186 and a margin of 28 above and below make 242.
        const float height = DecorSelectionItemController.Height + 2 * Margin;
        var root = ui.BoxAround("Decor shop panel", 960, 540, 800, height);
        root.Object.Active = false;
        var panel = root.Panel("Variants", 560, 540 - height / 2, 800, height, "window_small");
        var row = panel.Box("Cells", 560 + Margin, 540 - height / 2 + Margin, 800 - 2 * Margin, DecorSelectionItemController.Height);
        row.Object.Add<Row>(r => (r.Spacing, r.Along) = (Gap, Align.Start));
        var tag = panel.At(.5f, 1).Backed("Kind", "tag", 860, 540 - height / 2 - 24, 200, 52);
        var title = tag.Text("", 960, 540 - height / 2 - 1, new(27, Theme.Cocoa), width: 176);
        title.MinSize = 14;
        var confirm = root.PictureButton("confirm", "confirm_button_on", 1460, 540, ConfirmSize);
        return root.Object.Add<VariantBar>(b => (b.panel, b.cellsUi, b.title, b.confirm) = (panel.Object, row, title, confirm));
    }

    /// <summary>Shows variants, and calls with the one that is pressed.</summary>
    public void Open(List<DecorDataRow> variants, Action<int, int> pressed)
    {
        // The list must not be empty: the first row supplies the title and the place in the room.
        var first = variants[0];
        while (cells.Count < variants.Count) cells.Add(DecorSelectionItemController.Create(cellsUi, cells.Count));
        for (var i = 0; i < cells.Count; i++)
        {
            // The others belong to a kind that has more variants.
            cells[i].Object.Active = i < variants.Count;
            if (i >= variants.Count) continue;
            var row = variants[i];
            cells[i].UpdateView(row);
            cells[i].button.SetHandler(() => pressed(row.CategoryIdx, row.VariantIdx));
        }
        // The guide needs two cells to point at, and runs only while nothing counts as bought in
        // room 0.
        guide = variants.Count > 1 && DecorManager.Instance.GetCategoryDecorBoughtCount(0) == 0 ? new(cells[0].Object, cells[1].Object, confirm.Object) : null;
        title.Text = Phrases.Of(first.Category, Utilities.ToTitleCaseWithSpaces(first.Category));
        // Three variants take 3 * 168 - 12 + 56 = 548. The panel's middle then stands at -93 and
        // the button's at 280, so together they reach from -367 to 367 with a gap of 12 between
        // them.
        var width = variants.Count * (DecorSelectionItemController.Width + Gap) - Gap + 2 * Margin;
        panel.Rect!.Width = width;
        cellsUi.Object.Rect!.Width = width - 2 * Margin;
        // Panel and button stand in the middle together.
        panel.Rect.AnchoredPosition = new(-(ConfirmSize + Gap) / 2, 0);
        confirm.Object.Rect!.AnchoredPosition = new((width + Gap) / 2, 0);
        place = first.ShopPanelPosition * ScreenSpace.UnitsPerWorldUnit;
        Object.Active = true;
        Fit();
        // Fit has just set the full scale, so this starts the growth at 80 percent. Fit runs again
        // at the end, because a resize in between may have changed the Size that the tween aims
        // for.
        Object.LocalScale *= .8f;
        Object.Opacity = 0;
        Object.ScaleTo(Size, .24f).WithEase(Ease.OutBack).OnDone(Fit);
        Object.FadeTo(1, .12f);
    }

    protected override void Created() => App.Screen.Resized.Add(Fit);
    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    float Size => App.Screen.IsHigh ? 1.4f : 1;

    // Where the room is small, the bar is larger and keeps to the window.
    void Fit()
    {
        // Half of the width left over, less the margin. Max keeps it from going negative, which
        // would make Clamp throw; a bar too wide for the window is centred.
        var most = Math.Max(0, (ScreenSpace.BaseWidth - (panel.Rect!.Width + Gap + ConfirmSize) * Size) / 2 - Margin);
        Object.Rect!.AnchoredPosition = place with { X = Math.Clamp(place.X, -most, most) };
        Object.LocalScale = new(Size);
    }

    public void Close()
    {
        // The arrow hangs on the overlay canvas, so switching off the bar alone would leave it on
        // the screen.
        guide?.End();
        guide = null;
        Object.Active = false;
    }

    /// <summary>Marks a variant. The button is grey if it can't be had.</summary>
    public void Select(DecorDataRow row, bool canConfirm)
    {
        foreach (var cell in Shown) cell.IsSelected = cell.decorData == row;
        pulse?.Stop();
        pulse = null;
        // A stopped pulse may leave the button at any size up to 1.15.
        confirm.Object.LocalScale = Vector2.One;
        confirm.Face!.Grey = !canConfirm;
        confirm.ShowsState = canConfirm;
        // Hidden cells can keep an old mark, but they come after the shown ones, so a marked cell
        // on show is found first.
        guide?.Selected(cells.FindIndex(c => c.IsSelected), canConfirm);
        // The arrow that leads to another variant stands where the kind is named.
        title.Object.Parent!.Active = guide is not { IsTrying: true };
        if (canConfirm && guide is not { IsTrying: true }) pulse = confirm.Object.ScaleTo(Beat, .55f).WithEase(Ease.InOutSine).Loop(-1, backAndForth: true);
    }

    public void RefusePrices()
    {
        foreach (var cell in Shown) cell.PlayInsufficientMoneyAnim();
    }
}

/*
 * Lists pieces in two tabs that share one filter object, one view over the other. Build lays out
 * the views, then Created gathers what is for sale, listens to both filter bars and shows the
 * first tab. ShowTab is the full refresh: it resets the kind, rebuilds the choice of kinds and
 * ends in FilterDecorItem, which alone fills the lists. Call ShowTab when the tab, the kinds or
 * the capacity may have changed, and FilterDecorItem when only the selection has.
 */
using System.Globalization;
using Parlour.Game.Shell;
using Parlour.Game.Shop;

namespace Parlour.Game.FreeDecor;

/// <summary>The shop of the free room: what can be bought, and what the player owns, in the room or stored.</summary>
public sealed partial class WFreeDecorShop : WindowBase
{
    const string Catalog = "catalog", Inventory = "inventory";

    /// <summary>
    /// The filter bar holds this same object and changes it, and the lists read it. It must not be
    /// replaced, or the two would drift apart.
    /// </summary>
    readonly PieceFilter filter = new();
    CellList<FreeDecorCatalogItem, FreeDecorDataRow> catalog = null!;
    CellList<FreeDecorInventoryItem, InventoryPlace> inventory = null!;
    SceneObject catalogView = null!, inventoryView = null!, capacityView = null!;
    FilterBar filters = null!;
    KindBar kinds = null!;
    TabBar tabs = null!;
    Label capacity = null!, nothing = null!;

    /// <summary>What is sold: what is open comes first.</summary>
    IReadOnlyList<FreeDecorDataRow> rows = [];

    static FreeDecorSceneController? Room => FreeDecorSceneController.Current;

    bool IsInventory => tabs.Selected == Inventory;

    public static void Register(GameApp app) => Register<WFreeDecorShop>(app, "Decor/WFreeDecorShop/WFreeDecorShop", (window, ui) => window.Build(ui), "free_shop");

    void Build(Ui ui)
    {
        ui.Counter(GlobalPanelType.Money, 1250, y: 56);
        ui.Counter(GlobalPanelType.Gem, 1560, y: 56);
        (var panel, tabs) = ui.TabbedPanel("Panel", 40, 136, 1840, 852, 280, (Catalog, Phrases.Of("ui_catalogue", "Catalogue")), (Inventory, Phrases.Of("ui_inventory", "Inventory")));
        panel.CloseButton(92);
        // Both boxes cover the same area; ShowTab makes sure that just one of them is active.
        var first = panel.Box("Catalogue", 40, 136, 1840, 852);
        catalog = first.Cells<FreeDecorCatalogItem, FreeDecorDataRow>("Things", 86, 252, 1744, 694, 346, lanes: 4);
        var second = panel.Box("Owned", 40, 136, 1840, 852);
        inventory = second.Cells<FreeDecorInventoryItem, InventoryPlace>("Places", 86, 252, 1744, 694, 346, lanes: 4);
        (catalogView, inventoryView) = (first.Object, second.Object);
        nothing = panel.Text(Phrases.Of("ui_no_furniture_found", "Nothing like that here"), 960, 590, Theme.Note with { Size = 34 }, width: 1200);
        var places = panel.Box("Capacity", 1400, 176, 380, 72);
        capacity = places.Text("", 1710, 212, new(29, Theme.Cocoa), Align.End, 300);
        capacity.MinSize = 14;
        places.PictureButton("add_slot", "btn_plus", 1750, 212, 56);
        capacityView = places.Object;
        kinds = KindBar.Create(ui);
        filters = FilterBar.Create(panel, ui, filter);
    }

    protected override void Created()
    {
        // False sorts before true, so negating puts open pieces first. The sort is stable and
        // keeps the data's own order within both groups. It is done once for each window: a
        // requirement met while the shop is open doesn't move a piece.
        rows = [.. FreeDecorData.Instance.verifiedData.Values.Where(r => r.IsForSale).OrderBy(r => !r.MeetsRequirements)];
        filters.Changed.Add(FilterDecorItem);
        kinds.Chosen.Add(kind =>
        {
            filter.Category = kind;
            FilterDecorItem();
        });
        ShowTab();
    }

    public override void OnWindowOpen() => DialogueEvent.Raise("catalogue_showed");

    // With coins or gems from a window above, more can be paid for.
    public override void OnWindowReactivated() => catalog.Update();

    public override bool OnBackPressed() => filters.Close();

    /// <summary>Lists the chosen tab from its beginning, with all kinds. The other filters stay.</summary>
    void ShowTab()
    {
        // The two tabs offer different kinds. One chosen in the catalogue might have no button in
        // the inventory, and the list would be narrowed by something the player can't see.
        filter.Category = PieceFilter.All;
        (catalogView.Active, inventoryView.Active, capacityView.Active) = (!IsInventory, IsInventory, IsInventory);
        // Owned items whose row isn't found give null, and OfType drops them, so they add no kind.
        var shown = IsInventory ? FreeDecorInventory.Items.Select(FreeDecorInventory.RowOf).OfType<FreeDecorDataRow>() : rows;
        // Distinct compares key and name together: five owned chairs and two lamps give two kinds.
        // They are sorted by the name shown, without regard to case.
        var names = shown.Select(r => (r.Category, r.CategoryName)).Distinct().OrderBy(k => k.CategoryName, StringComparer.Create(CultureInfo.InvariantCulture, true));
        kinds.Fill([(PieceFilter.All, Phrases.Of("all", "All")), .. names]);
        UpdateAvailableText();
        FilterDecorItem();
    }

    /// <summary>
    /// Needed beside the other overload, because a method with a parameter can't be handed over as
    /// a listener that takes none.
    /// </summary>
    void FilterDecorItem() => FilterDecorItem(false);

    /// <summary>Lists what passes the filters, from the beginning unless the player is busy further down.</summary>
    void FilterDecorItem(bool stays)
    {
        var places = Places();
        var things = rows.Where(filter.Passes).ToList();
        if (IsInventory) inventory.Choose(places, stays);
        else catalog.Choose(things);
        // The inventory counts its free places as well, so without a filter the note appears only
        // if there is neither a piece nor a place nor an expansion to show.
        nothing.Object.Active = (IsInventory ? places.Count : things.Count) == 0;
    }

    /// <summary>What is owned; without a filter the free places, too, and the way to more.</summary>
    List<InventoryPlace> Places()
    {
        // An item without a row is left out here, though it still counts towards the capacity
        // below.
        var owned = FreeDecorInventory.Items.Where(i => FreeDecorInventory.RowOf(i) is { } row && filter.Passes(row)).Select(i => new InventoryPlace(i)).ToList();
        if (!filter.IsEmpty) return owned;
        // With 17 items and a capacity of 20, three empty places follow. If more is owned than
        // fits, the difference is negative and none are added.
        for (var free = FreeDecorInventory.Capacity - FreeDecorInventory.Items.Count; free > 0; free--) owned.Add(new(null));
        // The pattern matches only if there is a next expansion; its place carries the price in
        // gems, which sets it apart from a free one.
        if (FreeDecorInventory.NextExpansion is var (_, gems)) owned.Add(new(null, gems));
        return owned;
    }

    void UpdateAvailableText()
    {
        capacity.Text = string.Create(CultureInfo.InvariantCulture, $"{Phrases.Of("capacity", "Capacity")} {FreeDecorInventory.Items.Count}/{FreeDecorInventory.Capacity}");
        // Exactly full still has the normal colour; the warning starts one item above the
        // capacity.
        capacity.Color = FreeDecorInventory.Items.Count > FreeDecorInventory.Capacity ? Theme.Warning : Theme.Cocoa;
        // The search has to include inactive objects, or a button hidden once could not be found
        // to be shown again.
        capacityView.FindDeep("add_slot", inactive: true)!.Active = FreeDecorInventory.NextExpansion != null;
    }

    protected override void OnButton(string name)
    {
        // The tabs report their keys as button names. Which one to list is read from the tab bar,
        // not from the name.
        if (name is Catalog or Inventory) ShowTab();
        else if (name == "add_slot") ExpandSlot();
        else if (name == "money") Core.windowManager.ShowWindow(WShop.Path);
        else if (name == "gem") WShop.Open(ShopCategories.GemsPack);
    }

    /// <summary>Offers more places for gems.</summary>
    public void ExpandSlot()
    {
        if (FreeDecorInventory.NextExpansion is not var (more, gems)) return;
        Core.windowManager.ShowInfo(new("", string.Format(CultureInfo.InvariantCulture, Phrases.Of("expand_inventory_confirmation", "Do you want to expand your inventory to {0} slot?"), more), Plate.Full)
        {
            posButtonText = new Price(gems, "gem").ToString(),
            negButtonText = Phrases.Of("cancel", "Cancel"),
            hasCloseButton = false,
            posAction = () =>
            {
                // Whether the gems suffice is settled only after the yes: if the expansion fails,
                // the gem shop opens. On success the whole tab is rebuilt, since the places, the
                // count and the next offer have changed.
                if (FreeDecorInventory.TryExpand()) ShowTab();
                else WShop.Open(ShopCategories.GemsPack);
            },
        });
    }
}

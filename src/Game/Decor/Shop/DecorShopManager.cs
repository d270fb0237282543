using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>
/// The shop in the room. Bubbles show where something new can be bought; a press on one, or on a thing that stands there, opens a bar with
/// all variants of it, which can be tried out, bought and changed.
/// </summary>
public sealed partial class DecorShopManager : Component, IButtonListener
{
    DecorSceneController hub = null!;
    DecorController room = null!;
    Ui ui;
    VariantBar bar = null!;
    ShopCorner corner = null!;
    double openedAt;

    /// <summary>The bar is open: a variant is chosen and shows in the room.</summary>
    public bool IsOpen => selectedCategory >= 0;

    /// <summary>-1 while the bar is closed.</summary>
    public int selectedCategory { get; private set; } = -1;
    public int selectedVariant { get; private set; } = -1;

    static int Room => DecorManager.CurrentRoom;
    static DecorManager Decor => DecorManager.Instance;

    /// <summary>The first thing is chosen after the first level, when the story has led into the room.</summary>
    static bool HasBegun => SaveManager.playerData.publicData.currentLevelPlayed > 0;

    /// <summary>After its season a room sells nothing any more, but can still be rearranged.</summary>
    static bool IsSelling => !ClientRoomData.Instance.isSeasonalRoom || ClientRoomData.Instance.Find(Room)!.MeetsRequirements;

    /// <summary>What there is to choose from, in its order.</summary>
    static List<DecorDataRow> Variants(int category) => [.. DecorData.Instance[Room]
        .Where(r => r.CategoryIdx == category && r.VariantIdx != 0 && (IsSelling || Decor.IsOwned(Room, category, r.VariantIdx))).OrderBy(r => r.VariantIdx)];

    public static DecorShopManager Create(SceneObject scene, DecorSceneController hub, DecorController room)
    {
        // Moves and grows with the room, so bubbles and bar stay where the table puts them.
        var canvas = new SceneObject("Room canvas");
        canvas.Add<Canvas>(c => (c.SortingLayer, c.Camera) = ("UI", GameApp.Current.Camera));
        scene.AddChild(canvas);
        return canvas.Add<DecorShopManager>(s => (s.hub, s.room) = (hub, room));
    }

    protected override void Created()
    {
        ui = new(Object);
        bar = VariantBar.Create(ui);
        corner = new(hub.Around, () => HideDecorSelection());
        room.Touched.Add(OnDecorShopItemClick);
        ShowDecorBubbleAndLine();
    }

    /// <summary>A bubble or a thing in the room was pressed: opens the bar for its kind, or closes the one that is open.</summary>
    public void OnDecorShopItemClick(int category)
    {
        if (hub.isUIAnimatingIn || hub.blockClick || Core.isLoadingScene || Core.windowManager.currentActiveWindow != null) return;
        // The second press of a double click isn't meant to close it.
        if (IsOpen && App.Time.RealNow < openedAt + Button.DoubleClick) return;
        if (IsOpen) HideDecorSelection();
        else if (HasBegun && Decor.IsCategoryUnlocked(Room, category) && !hub.Teach()) ShowDecorShopSelection(category);
    }

    /// <summary>Opens the bar with the variant in use, or with the first that can be bought.</summary>
    public void ShowDecorShopSelection(int category)
    {
        var variants = Variants(category);
        if (!IsSelling && variants.Count < 2) return;
        hub.TweenOutAllPanel();
        HideDecorBubbleAndLine(true);
        corner.Show(IsSelling);
        var inUse = Decor.GetVariantInUse(category);
        // Walls and floors fill pages of their own; loaded only when they are tried out, each would hold up a frame.
        App.Platform.Prepare([.. variants.SelectMany(v => v.Sprites).Select(name => App.Sprites.Get(name).Page).Distinct()]);
        bar.Open(variants, SelectDecor);
        openedAt = App.Time.RealNow;
        SelectDecor(category, inUse > 0 ? inUse : variants[0].VariantIdx);
        DialogueEvent.Raise("decor_shop_selection_showed");
    }

    /// <summary>Tries a variant out.</summary>
    public void SelectDecor(int category, int variant)
    {
        if (DecorData.Instance.Find(Room, category, variant) is not { } row) return;
        (selectedCategory, selectedVariant) = (category, variant);
        bar.Select(row, CanConfirm(row));
        room.ChangeDecor(category, variant, withAnim: true);
    }

    static bool CanConfirm(DecorDataRow row)
        => Decor.IsOwned(Room, row.CategoryIdx, row.VariantIdx) || Decor.IsUnlocked(Room, row.CategoryIdx, row.VariantIdx) && RoomPurse.Current.Has(row.Price);

    /// <summary>Closes the bar. What was only tried out goes again, and what stands around the room comes back unless something else wants the screen.</summary>
    public void HideDecorSelection(bool andShowHub = true)
    {
        if (IsOpen) room.ChangeDecor(selectedCategory, Decor.GetVariantInUse(selectedCategory), withAnim: false);
        (selectedCategory, selectedVariant) = (-1, -1);
        bar.Close();
        corner.Hide();
        if (!andShowHub) return;
        ShowDecorBubbleAndLine();
        hub.TweenInAllPanel();
    }

    void IButtonListener.ButtonPressed(string name) => OnButtonClick(name);

    public void OnButtonClick(string name)
    {
        if (!IsOpen || Core.isLoadingScene) return;
        if (name == "back") HideDecorSelection();
        else if (name == "confirm" && DecorData.Instance.Find(Room, selectedCategory, selectedVariant) is { } row) Confirm(row);
    }
}

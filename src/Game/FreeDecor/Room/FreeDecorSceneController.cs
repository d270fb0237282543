using System.Numerics;
using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>
/// The free room: the pieces that stand in it, and the one that the player has chosen. Changes count once they are confirmed, which letting go
/// of a piece does, too; until then they can be dropped.
/// </summary>
public sealed partial class FreeDecorSceneController : Component
{
    public const int MAX_FREE_DECOR_ITEM = 30;

    const int Behind = -10;
    const float Everywhere = 200, Rises = .3f;
    const string FirstBackground = "bg_0";

    readonly List<FreeDecorItemsController> items = [];
    DecorSceneController hub = null!;
    EditPanel panel = null!;
    double chosenAt;

    /// <summary>The one that shows, or null.</summary>
    public static FreeDecorSceneController? Current => DecorSceneController.Current?.freeDecorSceneController;

    /// <summary>The player is in the free room, not in one that is furnished by plan.</summary>
    public static bool IsHere => SaveManager.playerData.privateData.isFreeDecorRoom;

    static int RoomIdx => SaveManager.playerData.publicData.currentRoomFreeDecor;

    /// <summary>Further rooms have theirs from the content server.</summary>
    static string BackgroundName => RoomIdx <= 0 ? FirstBackground : FormattableString.Invariant($"0-{RoomIdx}_image");

    /// <summary>The pieces that stand there, in the order in which they were placed.</summary>
    public IReadOnlyList<FreeDecorItemsController> decorItemList => items;

    public FreeDecorItemsController? DecorItemSelected { get; private set; }

    /// <summary>Pieces answer to presses.</summary>
    public bool IsUsable => !Core.isLoadingScene && !hub.isLoadingM3 && !hub.blockClick && !hub.isVisitFreeDecor && Core.windowManager.currentActiveWindow == null;

    /// <summary>Records that stand here, whatever else the player owns.</summary>
    static IEnumerable<FreeDecorSaveData> Placed => PlacedIn(RoomIdx);

    static IEnumerable<FreeDecorSaveData> PlacedIn(int room) => FreeDecorInventory.Items.Where(i => i.hasPlaced && i.freeDecorRoom == room);

    /// <summary>How many stand in a free room for good.</summary>
    public static int CountIn(int room) => PlacedIn(room).Count();

    public static int SavedCount => CountIn(RoomIdx);

    /// <summary>Each piece has room for the lights behind and before it.</summary>
    public static int DrawOrder(int sortingOrder) => 3 * sortingOrder + 1;

    /// <summary>Sprites that the room shows at first.</summary>
    public static IEnumerable<string> FirstSprites()
        => Placed.Select(FreeDecorInventory.RowOf).OfType<FreeDecorDataRow>().Select(row => row.ImageName).Append(BackgroundName).Append("free_pick");

    public static FreeDecorSceneController Create(SceneObject scene, DecorSceneController hub)
    {
        var o = new SceneObject("Free room");
        var room = o.Add<FreeDecorSceneController>(r => r.hub = hub);
        scene.AddChild(o);
        return room;
    }

    protected override void Created()
    {
        AddBackground();
        panel = EditPanel.Create(hub.Around, this);
        foreach (var item in Placed.ToList()) PlaceDecor(item);
        // What is new comes meanwhile, and stands in the shop when it is there.
        FreeDecorDownloads.Instance.DownloadFreeDecorDataAsset(FreeDecorDownloads.FreeDecorAssetCanDownload(RoomIdx), RoomIdx);
        App.Screen.Resized.Add(Follow);
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Follow);

    void Follow()
    {
        if (DecorItemSelected != null) Rise();
    }

    void AddBackground()
    {
        var sprite = App.Sprites.Find(BackgroundName) ?? App.Sprites.Get(FirstBackground);
        var ground = Object.AddChild("Background");
        ground.Add<SpriteRenderer>(s => (s.Sprite, s.Order) = (sprite, Behind));
        ground.Add<HitArea>(a => (a.Size, a.Order) = (new(Everywhere), Behind));
        ground.Add<LayerEdges>(e => (e.Sprite, e.Order, e.IsLast) = (sprite, Behind, true));
        ground.Add<Ground>(g => g.Room = this);
    }

    /// <summary>Puts a piece of the player's into the room as its record says; null, and logged, if nobody knows what it is.</summary>
    public FreeDecorItemsController? PlaceDecor(FreeDecorSaveData item)
    {
        if (FreeDecorInventory.RowOf(item) is not { } row)
        {
            App.Log.Warn($"Nothing is known of {item.uniqueId}");
            return null;
        }
        var isInFront = !item.hasPlaced || item.freeDecorRoom != RoomIdx || items.Exists(i => i.SortingOrder == item.sortingOrder);
        var order = isInFront ? items.Select(i => i.SortingOrder + 1).DefaultIfEmpty(0).Max() : item.sortingOrder;
        var piece = FreeDecorItemsController.Create(this, item, row, order);
        items.Add(piece);
        return piece;
    }

    /// <summary>Puts a stored piece into the room and chooses it. One that stands there already is only chosen.</summary>
    public bool PlaceAndSelectDecor(FreeDecorSaveData item)
    {
        var piece = items.Find(i => i.Record == item);
        if (piece == null && items.Count >= MAX_FREE_DECOR_ITEM) return false;
        piece ??= PlaceDecor(item);
        if (piece == null) return false;
        if (!item.hasPlaced) piece.ConstrainColliders();
        SelectItem(piece);
        Rise();
        return true;
    }

    public void SelectItem(FreeDecorItemsController piece)
    {
        if (DecorItemSelected == piece) return;
        Choose(piece);
    }

    /// <summary>True once the player presses a chosen piece only to move it, and no longer to choose it with a second click.</summary>
    public bool IsHeld(FreeDecorItemsController piece) => DecorItemSelected == piece && App.Time.RealNow > chosenAt + Button.DoubleClick;

    public void DeselectItem() => Choose(null);

    void Choose(FreeDecorItemsController? piece)
    {
        var before = DecorItemSelected;
        if (before == piece) return;
        DecorItemSelected = piece;
        if (before is { IsAlive: true })
        {
            before.Light(false);
            // Made larger, it may stick out of its place.
            before.ConstrainColliders();
        }
        piece?.Light(true);
        if (piece == null)
        {
            panel.Hide();
            Rise();
            hub.TweenInAllPanel();
            return;
        }
        if (before == null) hub.TweenOutAllPanel();
        panel.Show();
        chosenAt = App.Time.RealNow;
    }

    /// <summary>The whole room glides up while the chosen piece would stand behind the tools.</summary>
    public void Rise()
    {
        var by = DecorItemSelected is { } piece ? panel.RiseFor(piece) : 0;
        var eye = App.Camera.Object;
        App.Tweens.Stop(eye);
        eye.MoveLocalTo(new(0, -by), Rises).WithEase(Ease.OutQuad);
    }

    /// <summary>A piece was taken up, or put down.</summary>
    public void Carry(bool on) => panel.LetThrough(on);

    /// <summary>Whoever closes the program with a piece in hand finds everything where it was put.</summary>
    protected override void Quitting()
    {
        if (DecorItemSelected is not { } piece) return;
        piece.ConstrainColliders();
        SaveDecor();
    }

    /// <summary>A little dust to both sides of a foot that touches the floor.</summary>
    public void Dust(Vector2 foot, float width)
    {
        foreach (var side in new[] { -1, 1 })
        {
            var dust = Object.AddChild("Dust");
            var picture = dust.Add<SpriteRenderer>(s => (s.SpriteName, s.Order) = ("fx_dust_2", 10_000));
            dust.LocalPosition = foot + new Vector2(side * width * .4f, .08f);
            dust.LocalScale = new(.5f);
            dust.MoveBy(new(side * .3f, .12f), .4f);
            picture.FadeTo(0, .4f).OnDone(dust.Destroy);
        }
    }

    /// <summary>The room beside the pieces; a press on it lets go of the chosen one.</summary>
    sealed class Ground : Component, IPressable
    {
        public FreeDecorSceneController Room { get; set; } = null!;

        void IPressable.Pressed(PointerPress press) { }

        void IPressable.Released(PointerPress press, bool click)
        {
            if (click && Room.IsUsable && Room.DecorItemSelected != null) Room.Confirm();
        }
    }
}

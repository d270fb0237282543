/*
 * Lists pictures of the free room: finished designs, the editor, dragging a piece, the shop with
 * its filters, help, visits, downloads and sales. Every exhibit goes through Room, which prepares
 * the save, builds the rooms, loads the decor scene and only then runs the exhibit's own action.
 * Choose, Drop and OpenShop are the shared beginnings of those actions and rely on the scene Room
 * has loaded. They drive the game by clicks and pointer moves where they can, and open some
 * windows directly.
 */
using System.Numerics;
using Parlour.Game.Decor;
using Parlour.Game.Foundation;
using Parlour.Game.FreeDecor;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Decor;

/// <summary>The free room: sample designs, a piece being arranged, and its shop.</summary>
static class FreeRoomExhibits
{
    /// <summary>
    /// Designs are numbered from 1, because 0 tells Room to load none.
    /// </summary>
    public static readonly IReadOnlyList<Exhibit> All =
    [
        .. Enumerable.Range(1, Designs.Count).Select(design => Room($"free-room-{design}", game => { DecorSceneController.Current!.TweenOutAllUI(); game.Seconds(1); }, design)),
        Room("free-room-screen", _ => { }),
        Room("free-room-empty", _ => { }, design: 0),
        Room("free-editor", Choose),
        Room("free-editor-size", game => { Choose(game); game.Click("scale"); game.Seconds(1); }),
        Room("free-editor-layer", game => { Choose(game); game.Click("bring_to"); game.Seconds(1); }),
        Room("free-editor-high", game => { Choose(game); game.Click("scale"); game.Seconds(1); }) with { Aspect = .64f },
        Room("free-editor-flat", game => { Choose(game); game.Click("scale"); game.Seconds(1); }) with { Aspect = 2.67f },
        Room("free-drop", game => Drop(game, "3-1", new(1, 2.5f))) with { Times = Exhibit.Every(2, 12) },
        Room("free-drop-low", game => Drop(game, "10-3", new(0, -4.4f))) with { Times = Exhibit.Every(5, 6) },
        Room("free-shop", OpenShop),
        Room("free-shop-choice", game => { OpenShop(game); game.Click("kind Storage"); }) with { Times = Exhibit.Every(4, 6) },
        Room("free-shop-filters", game =>
        {
            // The clicks must keep this order: the filter list opens first, then a group such as
            // Style, then a choice within it. The pause after each lets the next button appear.
            OpenShop(game);
            foreach (var button in new[] { "filter", "Style", "Cottage", "Material", "Wood" }) { game.Click(button); game.Seconds(.3); }
        }),
        Room("free-shop-filtered", game =>
        {
            OpenShop(game);
            foreach (var button in new[] { "filter", "Style", "Cottage", "Material", "Wood" }) { game.Click(button); game.Seconds(.3); }
            // The same choices as in "free-shop-filters"; Escape then leaves the filter list so
            // that the shop itself is seen.
            game.Press(Parlour.Engine.Key.Escape);
            game.Seconds(.5);
        }),
        Room("free-inventory-filters", game =>
        {
            OpenShop(game);
            foreach (var button in new[] { "inventory", "filter", "Material", "Fabric", "Wicker", "Wood", "Velvet", "Metal", "Wool", "China", "Leather", "Glass" }) { game.Click(button); game.Seconds(.3); }
        }),
        Room("free-inventory", game => { OpenShop(game); game.Click("inventory"); game.Seconds(.5); }),
        Room("free-buy", game => { OpenShop(game); game.Click("buy"); game.Seconds(1); }),
        .. Enumerable.Range(0, 5).Select(page => Room($"free-help-{page + 1}", game =>
        {
            Core.windowManager.ShowWindow("Decor/WFreeDecorHelp");
            game.Seconds(1);
            // Page 0 clicks nothing and page 4 clicks next four times, giving "free-help-1" to
            // "free-help-5".
            for (var i = 0; i < page; i++) { game.Click("next"); game.Seconds(.9); }
        })),
        Room("free-claim", game => { FreeDecorInventory.AddFreeDecorItem(["free_decor:1 4-1", "free_decor:3 9-1"], true); game.Seconds(1); }),
        Room("free-visit", game =>
        {
            // The buttons are moved away and given a second to leave before the capture, so that
            // they aren't part of the visited room's picture.
            DecorSceneController.Current!.TweenOutAllUI();
            game.Seconds(1);
            // If the platform returns no picture, no visit is opened and the exhibit shows the
            // bare room.
            if (game.App.Platform.Capture(1280, anew: true) is { } picture) FreeDecorVisit.Show(DecorSceneController.Current, picture, "Rosalind", game.App.Sprites.Get("image_placeholder_2"));
        }) with { Times = [.2, .8, 1.2, 1.6, 2.2, 4] },
        Room("free-download", game =>
        {
            // The callbacks do nothing, so the window can be shown without anything being started
            // by them.
            Core.windowManager.ShowWindow("AllScene/WDownloadDecor").Get<WDownloadDecor>()!.Init(ClientRoomData.Instance.FreeRows[0], () => { }, () => { });
            game.Seconds(1);
        }),
        Room("free-download-comes", game =>
        {
            var window = Core.windowManager.ShowWindow("AllScene/WDownloadDecor").Get<WDownloadDecor>()!;
            window.Init(ClientRoomData.Instance.FreeRows[0], () => { }, () => { });
            game.Seconds(1);
            game.Click("download");
            // Reports progress by hand, as a download would, so that the bar stands at .45 in the
            // picture. It comes after the click that puts the window into its downloading state.
            window.OnDecorDataBundleDownload(0, .45f);
            game.Seconds(.5);
        }),
        Room("free-sale", game => { Core.windowManager.ShowWindow("Decor/WFreeDecorShop/WFreeDecorPromo", FreeDecorData.Instance.allData["9-5"]); game.Seconds(1.5); }),
        Room("free-sale-open", game =>
        {
            // Set before the window is opened, so that it is built with this status.
            SaveManager.playerData.privateData.noAdsStatus = true;
            Core.windowManager.ShowWindow("Decor/WFreeDecorShop/WFreeDecorPromo", FreeDecorData.Instance.allData["9-5"]);
            game.Seconds(1);
            game.Click("buy");
            game.Seconds(1.5);
        }),
        Room("room-list-free", game => { game.Click("changeroom"); game.Seconds(1); }),
    ];

    static void Choose(TestGame game)
    {
        var room = FreeDecorSceneController.Current!;
        // Needs a design that contains the piece "1-1"; First throws if there is none, so the
        // exhibits that use Choose keep the default design.
        room.SelectItem(room.decorItemList.First(i => i.decorData.Key == "1-1"));
        game.Seconds(1);
    }

    /// <summary>
    /// Drags a piece from its present place to a point given in room coordinates, which the camera
    /// turns into screen positions. The action ends as the pointer is let go, so the pictures show
    /// the piece landing.
    /// </summary>
    static void Drop(TestGame game, string key, Vector2 to)
    {
        var camera = game.App.Camera;
        game.App.Input.PointerDown(camera.WorldToScreen(FreeDecorSceneController.Current!.decorItemList.First(i => i.decorData.Key == key).Place));
        // Frames must pass between pressing, moving and letting go, so that the game sees three
        // separate steps and not a tap.
        game.Frames(2);
        game.App.Input.PointerMoved(camera.WorldToScreen(to));
        game.Frames(8);
        game.App.Input.PointerUp(camera.WorldToScreen(to));
    }

    /// <summary>
    /// Waits for the shop to open fully, because the callers click its buttons at once.
    /// </summary>
    static void OpenShop(TestGame game)
    {
        game.Click("shop_inventory");
        game.Seconds(1.5);
    }

    /// <summary>
    /// The order matters: the save is written and the rooms are built before the scene loads, and
    /// the action runs when the scene has settled.
    /// </summary>
    static Exhibit Room(string name, Action<TestGame> then, int design = 1) => new(name, game =>
    {
        var record = SaveManager.playerData;
        (record.privateData.totalCoins, record.privateData.totalGems, record.privateData.isFreeDecorRoom) = (250, 85, true);
        // No covered offer lies over the picture.
        record.privateData.timeToShowFreeDecorPromo = TimeManager.Now + TimeSpan.FromMinutes(20);
        // With design 0 the saved pieces are left untouched, which is how "free-room-empty" is
        // made.
        if (design > 0) record.privateData.freeDecorSaveDatas = Designs.Read(design);
        // Each of the twelve kinds, 0 to 11, is built with choice 1 before the scene is loaded.
        for (var kind = 0; kind < 12; kind++) DecorManager.Instance.Build(kind, 1);
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(1.5);
        then(game);
    });
}

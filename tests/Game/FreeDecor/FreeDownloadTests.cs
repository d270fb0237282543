/*
 * Plays the download of new furniture from a local server through to buying, placing and
 * restarting. The constructor fills content with packed files and sets up the server's answers; a
 * test may change latest or content before it calls Start. Start begins a game with the free room
 * open and 100 coins, and Arrive waits until the decor scene is ready. From there the tests press
 * buttons as a player would and read the result from the saved record, the scene and the sprites.
 */
using System.IO.Compression;
using System.Text;
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Foundation;
using Parlour.Game.FreeDecor;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.FreeDecor;

public sealed class FreeDownloadTests : IDisposable
{
    /// <summary>
    /// It costs 20 coins, which is why 80 of 100 are left after the purchase.
    /// </summary>
    const string Row = """{"_CategoryIdx": 1, "_VariantIdx": 7, "_Category": "Seat", "_DecorName": "Hammock", "_Class": "Shop", "_BuyPrice": 20, "_SellPrice": 10, "_Currency": "money", "_Colliders": ["floor"], "_ColliderDirection": ["top:out,bottom:in"]}""";

    readonly TestServer server = new();
    readonly Dictionary<string, byte[]> content = [];
    /// <summary>
    /// Besides the three bundles of 1-7, the list names one that is damaged and one whose path
    /// leads out of its folder.
    /// </summary>
    string latest = """{"latestData": ["1-7_data", "1-7_preview", "1-7_image", "9-9_data", "../../x_data"], "uTime": 1773000000000}""";

    public FreeDownloadTests()
    {
        content["1-7_data"] = Pack("row.json", Encoding.UTF8.GetBytes(Row));
        content["1-7_preview"] = Pack("1-7_preview.png", Png(200, 100));
        content["1-7_image"] = Pack("1-7_image.png", Png(240, 120));
        // These bytes are no zip archive, so the download succeeds but unpacking cannot.
        content["9-9_data"] = "no archive"u8.ToArray();
        // The lambda reads latest and content at each request, so changes made after the
        // constructor still count. Bundles are looked up by the last part of the path, and one
        // that isn't in content gets a 404.
        server.Answer = request => request.Path switch
        {
            "/user/latest_production_android" => new($$"""{"success": true, "message": "", "data": {{latest}}}"""),
            var path when path.StartsWith("/production/huawei/", StringComparison.Ordinal) && content.TryGetValue(path.Split('/')[^1], out var bundle) => new(bundle),
            _ => new("{}", 404),
        };
    }

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_new_piece_arrives_is_bought_and_placed_and_is_there_offline_after_a_restart()
    {
        using var game = Start();
        game.Click("play");
        game.Until(() => game.CanClick("download"));
        game.Seconds(.6);
        game.Click("download");
        Arrive(game);
        var row = FreeDecorData.Instance.allData["1-7"];
        // The damaged one waits for another time, and a name that leads elsewhere was never taken in.
        Assert.Equal(["1-7_image", "9-9_data"], SaveManager.playerData.freeDecorLatestDownloadId.Order());
        // The picture is not loaded with the data and preview; it comes only when the piece is
        // bought.
        Assert.False(game.App.Sprites.Has(row.ImageName));

        game.Click("shop_inventory");
        game.Seconds(1);
        Core.windowManager.GetWindowController<WFreeDecorShop>()!.AskToBuy(row);
        game.Seconds(.6);
        game.Click("pos");
        // Buying has to fetch the picture first, so this waits for the piece to be in hand instead
        // of for a fixed time.
        game.Until(() => FreeDecorSceneController.Current!.DecorItemSelected != null);
        game.Seconds(1);
        game.Click("confirm_customize_decor");
        game.Seconds(1);
        Assert.Equal(80, SaveManager.playerData.privateData.totalCoins);

        // From here on the server fails every request, so the row, the picture and the placed
        // piece must come from what the device has stored.
        server.Answer = _ => new("{}", 500);
        game.Restart();
        game.Click("play");
        Arrive(game);
        Assert.Equal("1-7", Assert.Single(FreeDecorSceneController.Current!.decorItemList).decorData.Key);
        // 240 is the width of the packed picture; the preview is 200 wide, so it can't be taken
        // for it.
        Assert.Equal(240, game.App.Sprites.Get(row.ImageName).Size.X);

        // A tester who begins anew doesn't lose it.
        game.App.Single<MakerTools>().Buttons.Find(b => b.Name == "reset_game").Press();
        game.Click("yes");
        game.Until(() => game.Scene == "title" && !Core.isLoadingScene);
        game.Restart();
        // The reset clears what the player owned, while the downloaded piece stays in the
        // catalogue.
        Assert.Empty(FreeDecorInventory.Items);
        Assert.True(FreeDecorData.Instance.allData.ContainsKey("1-7"));
    }

    [Fact]
    public void A_further_room_shows_its_own_background_once_that_has_come()
    {
        latest = """{"latestData": ["0-1_image"], "uTime": 1773000000000}""";
        content["0-1_image"] = Pack("0-1_image.png", Png(192, 108));
        using var game = Start(a => a.publicData.currentRoomFreeDecor = 1);
        game.Click("play");
        Arrive(game);
        // The room may open before its picture has come, so the test waits until the download is
        // recorded and then loads the scene again to see it.
        game.Until(() => SaveManager.playerData.freeDecorDownloadedId.Contains("0-1_image"));
        Core.LoadScene(SceneID.DecorScene);
        Arrive(game);
        Assert.Equal("0-1_image", FreeDecorSceneController.Current!.Object.Find("Background")!.Get<SpriteRenderer>()!.Sprite!.Name);
    }

    [Fact]
    public void A_picture_that_doesn_t_come_costs_nothing()
    {
        // The server now answers 404 for the picture, while the data and preview still arrive.
        content.Remove("1-7_image");
        using var game = Start();
        game.Click("play");
        game.Until(() => game.CanClick("download"));
        game.Seconds(.6);
        game.Click("download");
        Arrive(game);
        game.Click("shop_inventory");
        game.Seconds(1);
        Core.windowManager.GetWindowController<WFreeDecorShop>()!.AskToBuy(FreeDecorData.Instance.allData["1-7"]);
        game.Seconds(.6);
        game.Click("pos");
        game.Seconds(2);
        // Neither the 20 coins are taken nor a piece added, as the purchase depends on the
        // picture.
        Assert.Equal((100, 0), ((int)SaveManager.playerData.privateData.totalCoins, FreeDecorInventory.Items.Count));
    }

    [Fact]
    public void A_server_that_refuses_keeps_nobody_from_the_room()
    {
        server.Answer = _ => new("{}", 500);
        using var game = Start();
        game.Click("play");
        Arrive(game);
        Assert.NotNull(FreeDecorSceneController.Current);
    }

    [Fact]
    public void Who_cancels_the_download_goes_to_the_living_room()
    {
        using var game = Start();
        game.Click("play");
        game.Until(() => game.CanClick("cancel"));
        game.Seconds(.6);
        // Escape leaves the player at the title, whereas the cancel button further down goes on to
        // the decor scene, with room 0 in place of the free room.
        game.Press(Key.Escape);
        game.Seconds(1);
        Assert.Equal("title", game.Scene);
        game.Click("play");
        game.Until(() => game.CanClick("cancel"));
        game.Seconds(.6);
        game.Click("cancel");
        Arrive(game);
        Assert.Null(FreeDecorSceneController.Current);
        Assert.Equal(0, DecorManager.CurrentRoom);
    }

    /// <summary>
    /// The change runs after the defaults are set, so a test can override them.
    /// </summary>
    TestGame Start(Action<PlayerData>? change = null)
    {
        var game = TestGame.Start(new()
        {
            Save = Players.Ada(a =>
            {
                (a.privateData.isFreeDecorRoom, a.privateData.totalCoins, a.privateData.hasBoughtFreeDecorFirstItem) = (true, 100, true);
                change?.Invoke(a);
            }),
            Platform = () => new LoopbackPlatform(),
            Addresses = new() { Content = server.Address },
        });
        // Hands out a fixed token, so that no request has to get one by signing in.
        WebRequestManager.Instance.GetToken = () => Reply<string>.Of("Ada");
        return game;
    }

    /// <summary>
    /// The scene's name alone is not enough, because loading may still be going on; the extra time
    /// lets the room settle before anything is pressed.
    /// </summary>
    static void Arrive(TestGame game)
    {
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Seconds(1.5);
    }

    static byte[] Pack(string file, byte[] bytes)
    {
        var all = new MemoryStream();
        using (var zip = new ZipArchive(all, ZipArchiveMode.Create))
        using (var entry = zip.CreateEntry(file).Open()) entry.Write(bytes);
        // Read only after both using blocks have ended, since ZipArchive writes its directory when
        // disposed. MemoryStream still gives its bytes after it is closed.
        return all.ToArray();
    }

    // Without a screen only the size counts.
    static byte[] Png(byte width, byte height) => [0x89, .. "PNG\r\n\u001a\n"u8, 0, 0, 0, 13, .. "IHDR"u8, 0, 0, 0, width, 0, 0, 0, height];
}

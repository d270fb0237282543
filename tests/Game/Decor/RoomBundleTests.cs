/*
 * Checks that a room can be entered when its data and pictures come in bundles, and that a damaged
 * bundle leads back to room 0 with a message. The damaged case writes its files to a temporary
 * folder and enters their paths in the preferences, as if they had been downloaded. Enter then
 * loads the room, and the test looks at where the player ended up.
 */
using System.IO.Compression;
using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Decor;

public sealed class RoomBundleTests : IDisposable
{
    const string Version = "11111111111111111111111111111111";

    /// <summary>
    /// Made anew for each test, as xUnit creates an instance per test. The game is disposed at the
    /// end of the test method, before Dispose deletes the folder.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("parlour-room").FullName;
    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void A_room_that_ships_in_a_bundle_is_there_and_is_entered_with_all_its_pictures()
    {
        using var game = TestGame.Start();
        Assert.Equal((true, false), (RoomBundle.IsThere(3), RoomBundle.IsOld(3)));
        Enter(game, 3);
        game.Until(() => game.CanClick("play"));
        Assert.Equal(3, DecorManager.CurrentRoom);
        Assert.All(DecorData.Instance[3].SelectMany(r => r.Sprites), s => Assert.True(game.App.Sprites.Has(s), s));
    }

    [Fact]
    public void A_room_whose_download_is_damaged_gives_way_to_the_first()
    {
        using var game = TestGame.Start();
        // This bundle is sound, so the room's data can be read and only the pictures in the next
        // one fail.
        Pack("decor_data_7", "decor_data_7.json", """[{"_RoomIdx": 7, "_CategoryIdx": 0, "_VariantIdx": 0, "_Category": "Bench", "_Price": 0, "_Position": ["1,2"], "_SortingOrder": [4]}]"""u8.ToArray());
        File.WriteAllText(Path.Combine(folder, "decor_7"), "no archive");
        foreach (var name in new[] { "decor", "decor_data" })
        {
            game.App.Preferences.SetText($"{name}_7", Path.Combine(folder, $"{name}_7"));
            game.App.Preferences.SetText($"{name}_hash_7", Version);
        }
        // The room counts as there although one bundle is no archive; the damage comes to light on
        // entering.
        Assert.True(RoomBundle.IsThere(7));
        Enter(game, 7);
        Assert.Equal(0, DecorManager.CurrentRoom);
        game.Until(() => game.CanClick("close"));
        Assert.Contains("The room couldn’t be opened", game.Text("WInfo"));
        game.Click("close");
        game.Until(() => game.CanClick("play"));
        Enter(game, 0);
        game.Until(() => game.CanClick("play"));
        game.Seconds(3);
        // The message belongs to the failed visit and must not appear again on the next one.
        Assert.Null(game.App.Root.FindDeep("WInfo"));
    }

    static void Enter(TestGame game, int room)
    {
        SaveManager.playerData.publicData.currentRoom = room;
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
    }

    void Pack(string bundle, string file, byte[] bytes)
    {
        // Create refuses a file that exists, so a name can be packed once per folder. The entry is
        // disposed before the archive, in reverse order of declaration, which completes it in
        // time.
        using var zip = ZipFile.Open(Path.Combine(folder, bundle), ZipArchiveMode.Create);
        using var entry = zip.CreateEntry(file).Open();
        entry.Write(bytes);
    }
}

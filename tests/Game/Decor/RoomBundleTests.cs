using System.IO.Compression;
using Parlour.Engine;
using Parlour.Game.Decor;
using Parlour.Game.Player;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Decor;

public sealed class RoomBundleTests : IDisposable
{
    const int Room = 3;
    const string Version = "11111111111111111111111111111111";
    static readonly byte[] Png = [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10, 0, 0, 0, 13, 73, 72, 68, 82, 0, 0, 0, 8, 0, 0, 0, 4];

    readonly string folder = Directory.CreateTempSubdirectory("parlour-room").FullName;
    public void Dispose() => Directory.Delete(folder, true);

    [Theory]
    [InlineData(false, Room)]
    [InlineData(true, 0)]
    public void A_downloaded_room_is_entered_or_gives_way_to_the_first_if_it_is_damaged(bool isDamaged, int entered)
    {
        Pack("decor_data_3", "decor_data_3.json", """[{"_RoomIdx": 3, "_CategoryIdx": 0, "_VariantIdx": 0, "_Category": "Bench", "_Price": 0, "_Position": ["1,2"], "_SortingOrder": [4]}]"""u8.ToArray());
        Pack("decor_3", "decor_3-bench_0.png", Png);
        if (isDamaged) File.WriteAllText(Path.Combine(folder, "decor_3"), "no archive");
        using var game = TestGame.Start();
        foreach (var name in new[] { "decor", "decor_data" })
        {
            game.App.Preferences.SetText($"{name}_3", Path.Combine(folder, $"{name}_3"));
            game.App.Preferences.SetText($"{name}_hash_3", Version);
        }
        SaveManager.playerData.publicData.currentRoom = Room;
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => game.Scene == "decor" && !Core.isLoadingScene);
        game.Until(() => game.CanClick("play"));

        Assert.Equal(entered, SaveManager.playerData.publicData.currentRoom);
        Assert.Equal(isDamaged ? "decor_0-sofa_0" : "decor_3-bench_0", game.App.Root.FindDeep(isDamaged ? "sofa_0" : "bench_0")!.Get<SpriteRenderer>()!.SpriteName);
    }

    void Pack(string bundle, string file, byte[] bytes)
    {
        using var zip = ZipFile.Open(Path.Combine(folder, bundle), ZipArchiveMode.Create);
        using var entry = zip.CreateEntry(file).Open();
        entry.Write(bytes);
    }
}

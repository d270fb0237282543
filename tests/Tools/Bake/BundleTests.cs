/*
 * Follows bundles from their sources through a real bake into a running GameApp. Each test fills
 * the folder, bakes, and only then calls Start, because that is where the manifest is read. Loads
 * answer through a callback, and the tests step the app once before they look at the result. The
 * files in kept outlive a single app, so one started later in the same test meets the preferences
 * of the one before.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;

namespace Parlour.Tests.Tools.Bake;

public sealed class BundleTests : IDisposable
{
    readonly BakeFolder folder = new();
    readonly MemoryFiles kept = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void A_folder_becomes_a_bundle_that_is_loaded_anew_after_a_change()
    {
        folder.Draw("lamp", 8, 8, "<rect width=\"8\" height=\"8\"/>");
        var (before, hash) = Load("cake = 3");
        // The source is written and baked again with the same text, and the hash must not change
        // by that.
        Assert.Equal(("cake = 3", hash), (before, Load("cake = 3").Hash));
        var after = Load("cake = 4");
        Assert.Equal("cake = 4", after.Text);
        Assert.NotEqual(hash, after.Hash);

        (string? Text, string Hash) Load(string text)
        {
            folder.Write("bundles/fair/prices.txt", text);
            Assert.Equal("", folder.Bake());
            // Each round needs a new app, which reads the manifest just baked.
            using var app = Start();
            var fair = new KnownBundle("fair", "fair", "fair_hash");
            Bundle? bundle = null;
            fair.Load((_, b) => bundle = b);
            app.Step(.01f);
            // Once loaded, the bundle is there and counts as up to date, whichever version an
            // earlier round left in the preferences.
            Assert.Equal((true, false), (fair.IsThere, fair.IsOld));
            return (bundle?.Text("prices"), app.Preferences.GetText("fair_hash"));
        }
    }

    [Fact]
    public void A_sound_bundle_counts_though_a_damaged_one_of_the_same_version_was_known()
    {
        folder.Draw("lamp", 8, 8, "<rect width=\"8\" height=\"8\"/>");
        folder.Write("bundles/fair/prices.txt", "cake = 3");
        Assert.Equal("", folder.Bake());
        using var app = Start();
        File.WriteAllText(folder.Content("fair"), "no archive");
        app.Preferences.SetText("fair", folder.Content("fair"));
        // The remembered hash is the manifest's own, so the version alone gives no reason to load
        // again; only opening the file shows that it is no archive.
        app.Preferences.SetText("fair_hash", AssetBundleManager.Instance.Manifest!.Hash("fair")!);
        Bundle? bundle = null;
        new KnownBundle("fair", "fair", "fair_hash").Load((_, b) => bundle = b);
        app.Step(.01f);
        Assert.Equal("cake = 3", bundle?.Text("prices"));
    }

    [Fact]
    public void A_later_room_brings_its_table_and_its_sprites_as_they_were_drawn()
    {
        // The bench fits both lines and must go to room_5, away from the sprites that are there
        // from the start.
        folder.Write("art/groups.tsv", "sprites\tgroup\tscale\tpages\nui/bench\troom_5\t2\n*\tui\t1\n");
        folder.Write("art/touch.tsv", "sprites\twhat\nui/bench\tfurniture\n");
        folder.Draw("bench", 40, 20, "<rect x=\"30\" width=\"10\" height=\"20\"/>", "10, 20");
        folder.Draw("lamp", 8, 8, "<rect width=\"8\" height=\"8\"/>");
        folder.Write("rooms/decor_data_5.json", "[5]");
        folder.Write("rooms/decor_data_0.json", "[0]");
        Assert.Equal("", folder.Bake());
        // The table of room 5 must not lie loose in the content, as it comes in a bundle; that of
        // room 0 does.
        Assert.False(File.Exists(folder.Content("rooms/decor_data_5.json")));
        Assert.True(File.Exists(folder.Content("rooms/decor_data_0.json")));

        using var app = Start();
        Assert.Equal((true, false), (app.Sprites.Has("lamp"), app.Sprites.Has("bench")));
        string? table = null;
        Load("decor_data_5", b => table = b.Text("decor_data_5"));
        Load("decor_5", b => b.LoadSprites());
        app.Step(.01f);
        Assert.Equal("[5]", table);
        var bench = app.Sprites.Get("bench");
        // The size is that of the drawing, neither doubled by scale 2 nor reduced to the painted
        // strip of 10 x 20.
        Assert.Equal(new(40, 20), bench.Size);
        Assert.Equal((.25f, 0f), (bench.Pivot.X, bench.Pivot.Y));
        // The touch shape is not simply the whole sprite: it leaves out the empty left side.
        Assert.Equal((false, true), (bench.Touch!.Covers(3, 10), bench.Touch.Covers(20, 10)));
        Assert.Same(bench.Page, Assert.Single(app.Sprites.PagesOf(["room_5"])));

        // Asks for the version that the manifest names. A failed download would pass null on, and
        // the test would then break inside the callback.
        void Load(string name, Action<Bundle> then)
            => AssetBundleManager.Instance.DownloadBundle(AssetBundleManager.GetBundleLocalPath(name), AssetBundleManager.Instance.Manifest!.Hash(name)!, (_, bundle) => then(bundle!));
    }

    GameApp Start()
    {
        var app = new GameApp(new() { ContentFolder = folder.Content(""), Files = kept });
        AssetBundleManager.Instance.Init(AssetBundleManager.GetBundleLocalPath("manifest.json"));
        return app;
    }
}

using System.IO.Compression;
using System.Text;
using HttpStatusCode = System.Net.HttpStatusCode;
using Parlour.Engine;

namespace Parlour.Tests.Engine;

public sealed class BundleStoreTests : IDisposable
{
    const string One = "11111111111111111111111111111111", Two = "22222222222222222222222222222222";
    static readonly byte[] Png = [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10, 0, 0, 0, 13, 73, 72, 68, 82, 0, 0, 0, 8, 0, 0, 0, 4];

    readonly string folder = Directory.CreateTempSubdirectory("parlour-bundles").FullName;
    public void Dispose() => Directory.Delete(folder, true);

    static byte[] Archive() => Archive(("data/decor_data_5.json", "[5]"u8.ToArray()), ("sofa.png", Png), ("../../outside.txt", "no"u8.ToArray()));

    static byte[] Archive(params (string Name, byte[] Bytes)[] files)
    {
        using var to = new MemoryStream();
        using (var zip = new ZipArchive(to, ZipArchiveMode.Create, true))
            foreach (var (name, bytes) in files)
                using (var file = zip.CreateEntry(name).Open()) file.Write(bytes);
        return to.ToArray();
    }

    static (Bundle? Bundle, List<float> Progress) Load(GameApp app, string place, string version)
    {
        Bundle? bundle = null;
        var reports = new List<float>();
        app.Bundles.Load(place, version, (progress, b) => { reports.Add(progress); bundle = b; });
        for (var i = 0; i < 10; i++) app.Step(.01f);
        return (bundle, reports);
    }

    [Fact]
    public void A_bundle_of_a_folder_gives_texts_and_pictures_that_can_outlive_it()
    {
        using var app = new GameApp();
        File.WriteAllBytes(Path.Combine(folder, "decor_5"), Archive());
        var (bundle, progress) = Load(app, BundlePlace.Of(folder, "decor_5"), One);
        Assert.Equal(1, Assert.Single(progress));
        Assert.Equal(("decor_5", "[5]", null), (bundle!.Name, bundle.Text("decor_data_5"), bundle.Text("sofa.txt")));
        bundle.LoadSprites();
        bundle.Unload(keepLoaded: true);
        Assert.Equal(8, app.Sprites.Get("sofa").Size.X);

        bundle = Load(app, BundlePlace.Of(folder, "decor_5"), One).Bundle!;
        bundle.LoadSprites();
        bundle.Unload(keepLoaded: false);
        Assert.False(app.Sprites.Has("sofa"));
    }

    [Theory]
    [InlineData("chair\tkit\t0\t0\t8\t8\t8\t8\t0\t0\t1\t0\t0\t0\t0\t0\t0", "chair\t99999999999\tAA==")]
    [InlineData("chair\tnone", "")]
    public void Tables_of_a_strange_bundle_do_no_harm(string sprites, string touch)
    {
        using var app = new GameApp();
        File.WriteAllBytes(Path.Combine(folder, "0-1_image"), Archive(
            ("sprites.tsv", Encoding.UTF8.GetBytes("name\n" + sprites)), ("touch.tsv", Encoding.UTF8.GetBytes("name\n" + touch)), ("kit.page", new byte[20]), ("sofa.png", Png)));
        IReadOnlyList<Sprite> loaded = [];
        Load(app, BundlePlace.Of(folder, "0-1_image"), One).Bundle!.LoadSprites(all => loaded = all);
        app.Step(.01f);
        Assert.Contains(loaded, s => s.Name == "sofa");
        Assert.Empty(app.Sprites.PagesOf(["kit", "title"]));
    }

    [Fact]
    public void A_download_is_kept_by_version_and_a_broken_one_is_not()
    {
        var cache = new MemoryFiles();
        var bytes = Archive();
        var asked = 0;
        using var app = new GameApp(new()
        {
            Cache = cache,
            Platform = new WebClientTests.FakeNet((_, _) => { asked++; return new(HttpStatusCode.OK) { Content = new ByteArrayContent(bytes) }; }),
        });
        const string place = "http://parlour.test/sets/week";
        var (version, whole) = (BundleManifest.HashOf(bytes), bytes);
        Assert.NotNull(Load(app, place, version).Bundle);
        Assert.NotNull(Load(app, place, version).Bundle);
        Assert.Equal(1, asked);
        // Another archive than the one that was promised is refused, though it opens.
        Assert.Null(Load(app, place, Two).Bundle);
        bytes = bytes[..^40];
        var (broken, progress) = Load(app, place, BundleManifest.HashOf(bytes));
        Assert.Equal((null, 1), (broken, progress[^1]));
        Assert.Equal((true, false), (app.Bundles.Has(place, version), app.Bundles.Has(place, Two)));
        // So is one that changed on the disk, and it is fetched anew.
        bytes = whole;
        cache.Write(cache.List()[0], [.. bytes, 0]);
        Assert.NotNull(Load(app, place, version).Bundle);
        Assert.Equal(4, asked);
        app.Bundles.DropOtherVersions(place, Two);
        Assert.Empty(cache.List());
    }

    [Fact]
    public void Names_that_lead_out_of_the_folder_are_refused()
    {
        Assert.Equal("", BundlePlace.Of(folder, "../secret"));
        Assert.Throws<FormatException>(() => BundleManifest.Parse(Encoding.UTF8.GetBytes($$"""{"../secret": "{{One}}"}""")));
        using var app = new GameApp();
        Assert.Equal([1f], Load(app, "", One).Progress);
        Assert.Equal([1f], Load(app, Path.Combine(folder, "none"), One).Progress);
    }
}

namespace Parlour.Game.Foundation;

/// <summary>Content that comes on top of the program's own, in bundles. A feature that comes back to its bundle keeps a <see cref="KnownBundle"/>.</summary>
public sealed class AssetBundleManager
{
    const string MANIFEST = "manifest";

    readonly GameApp app = GameApp.Current;

    public static AssetBundleManager Instance => GameApp.Current.Single<AssetBundleManager>();

    /// <summary>All bundles with the hash of their newest version; null until <see cref="Init"/> has read it.</summary>
    public BundleManifest? Manifest { get; private set; }
    public bool isInitialized => Manifest != null;

    /// <summary>Where a bundle of this name ships; "" for a name that leads elsewhere.</summary>
    public static string GetBundleLocalPath(string bundle) => BundlePlace.Of(Path.Combine(GameApp.Current.Options.ContentFolder, "bundles"), bundle);

    /// <summary>Reads the list of bundles; <paramref name="onComplete"/> hears whether that worked.</summary>
    public FrameTask Init(string manifestUri, Action<bool>? onComplete = null) => app.Bundles.ReadManifest(manifestUri, read =>
    {
        if (read != null)
        {
            Manifest = read;
            app.Preferences.SetText(MANIFEST, manifestUri);
        }
        onComplete?.Invoke(read != null);
    });

    /// <summary>
    /// Fetches a version of a bundle, from the network only once. <paramref name="onComplete"/> hears the progress each frame and in any case,
    /// at last, 1: with the bundle, or without one if it can't be had.
    /// </summary>
    public FrameTask DownloadBundle(string uri, string hash, Action<float, Bundle?> onComplete, bool isPromised = true) => app.Bundles.Load(uri, hash, onComplete, isPromised);
}

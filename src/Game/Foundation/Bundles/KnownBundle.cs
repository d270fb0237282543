using System.Collections;

namespace Parlour.Game.Foundation;

/// <summary>
/// A bundle that a feature comes back to. Two preferences remember the place and the version that it had last, so that it is there without
/// the network, too.
/// </summary>
public sealed record KnownBundle(string Name, string PlaceKey, string HashKey)
{
    readonly record struct Version(string Place, string Hash)
    {
        public bool IsThere => GameApp.Current.Bundles.Has(Place, Hash);
    }

    static Preferences Kept => GameApp.Current.Preferences;

    Version Last => new(Kept.GetText(PlaceKey), Kept.GetText(HashKey));

    Version? Newest => AssetBundleManager.Instance.Manifest?.Hash(Name) is { } hash ? new(AssetBundleManager.GetBundleLocalPath(Name), hash) : null;

    /// <summary>The version that was loaded last; "" for none.</summary>
    public string LastHash => Last.Hash;

    /// <summary>It exists, here or where it can be fetched from.</summary>
    public bool IsListed => Newest != null;

    /// <summary>It can be loaded without the network. What ships with the program always can, so nobody looks for the last place then: it may be a server.</summary>
    public bool IsThere => Newest is { IsThere: true } || Last.IsThere;

    /// <summary>There is a newer version than the one that was loaded last, and it has to be fetched.</summary>
    public bool IsOld => Newest is { IsThere: false } newest && newest.Hash != Last.Hash;

    /// <summary>Loads the newest version, or the last one if that can't be had. Answers like <see cref="AssetBundleManager.DownloadBundle"/>.</summary>
    public FrameTask Load(Action<float, Bundle?> report)
    {
        return GameApp.Current.Tasks.Run(Steps());

        IEnumerator Steps()
        {
            Bundle? bundle = null;
            foreach (var version in Versions())
            {
                yield return AssetBundleManager.Instance.DownloadBundle(version.Place, version.Hash, (progress, loaded) =>
                {
                    bundle = loaded;
                    if (progress < 1) report(progress, null);
                });
                if (bundle == null) continue;
                Remember(version);
                break;
            }
            report(1, bundle);
        }
    }

    IEnumerable<Version> Versions()
    {
        var (newest, last) = (Newest, Last);
        if (newest != null) yield return newest.Value;
        if (last.Place.Length > 0 && last != newest) yield return last;
    }

    void Remember(Version version)
    {
        if (version == Last) return;
        Kept.SetText(PlaceKey, version.Place);
        Kept.SetText(HashKey, version.Hash);
        Kept.Flush();
        GameApp.Current.Bundles.DropOtherVersions(version.Place, version.Hash);
    }
}

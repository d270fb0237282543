using System.Collections;

namespace Parlour.Engine;

/// <summary>
/// Loads bundles by place and version. What comes from an address is kept, each version under its hash, so that it is fetched once and
/// works offline afterwards; what lies in a folder is read where it is.
/// </summary>
public sealed class BundleStore
{
    const long LargestDownload = 100_000_000;

    readonly GameApp app;

    internal BundleStore(GameApp app) => this.app = app;

    IFiles Cache => app.Options.Cache;

    /// <summary>Reads a manifest from a file or an address; null if there is none or it can't be read.</summary>
    public FrameTask ReadManifest(string place, Action<BundleManifest?> done)
    {
        return app.Tasks.Run(Steps());

        IEnumerator Steps()
        {
            byte[]? bytes = null;
            foreach (var step in Fetch(place, _ => { }, b => bytes = b)) yield return step;
            BundleManifest? manifest = null;
            try { if (bytes != null) manifest = BundleManifest.Parse(bytes); }
            catch (Exception e) { app.Log.Error($"Manifest {place}", e); }
            done(manifest);
        }
    }

    /// <summary>Whether this version can be loaded without the network.</summary>
    public bool Has(string place, string version)
        => place.Length > 0 && (BundlePlace.IsAddress(place) ? IsKept(KeptName(place, version)) : File.Exists(place));

    /// <summary>Deletes the versions kept of this bundle, except one.</summary>
    public void DropOtherVersions(string place, string version)
    {
        var start = BundlePlace.NameOf(place) + "@";
        try
        {
            foreach (var file in Cache.List()) if (file.StartsWith(start, StringComparison.Ordinal) && file != start + version) Cache.Delete(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { app.Log.Warn($"Old versions of {place} stay: {e.Message}"); }
    }

    /// <summary>
    /// Loads a bundle. <paramref name="report"/> hears the progress once a frame, and at last 1, with the bundle or without one.
    /// </summary>
    /// <param name="isPromised">The version is the hash of the content, as in a manifest, and what comes is checked against it.</param>
    public FrameTask Load(string place, string version, Action<float, Bundle?> report, bool isPromised = true)
    {
        return app.Tasks.Run(Steps());

        IEnumerator Steps()
        {
            Bundle? bundle = null;
            var kept = BundlePlace.IsAddress(place) ? KeptName(place, version) : null;
            if (IsKept(kept))
            {
                var opening = app.Work(() => OpenKept(Cache.Read(kept!)));
                while (!opening.IsCompleted) { report(0, null); yield return null; }
                bundle = Result(place, opening);
            }
            if (bundle == null && place.Length > 0)
            {
                byte[]? bytes = null;
                foreach (var step in Fetch(place, p => report(p, null), b => bytes = b)) yield return step;
                if (bytes != null)
                {
                    var opening = app.Work(() => kept == null ? Open(place, bytes) : Keep(kept, bytes, OpenKept(bytes)));
                    while (!opening.IsCompleted) { report(.99f, null); yield return null; }
                    bundle = Result(place, opening);
                }
            }
            report(1, bundle);
        }

        Bundle OpenKept(byte[] archive) => isPromised ? OpenPromised(place, version, archive) : Open(place, archive);
    }

    IEnumerable<object?> Fetch(string place, Action<float> progress, Action<byte[]?> done)
    {
        if (BundlePlace.IsAddress(place))
        {
            var request = app.Web.Send(new(place) { TimeLimit = 600, SizeLimit = LargestDownload });
            while (request.Answer == null) { progress(request.Progress * .99f); yield return null; }
            if (!request.Answer.IsOk) app.Log.Warn($"{place}: {request.Answer.Failure ?? $"status {request.Answer.Status}"}");
            done(request.Answer.IsOk ? request.Answer.Bytes : null);
            yield break;
        }
        var reading = app.Work(() => File.Exists(place) ? File.ReadAllBytes(place) : null);
        while (!reading.IsCompleted) { progress(0); yield return null; }
        done(Result(place, reading));
    }

    Bundle Open(string place, byte[] archive) => Bundle.Open(app, BundlePlace.NameOf(place), archive);

    // What comes over the network must be what the manifest promised.
    Bundle OpenPromised(string place, string version, byte[] archive) => BundleManifest.HashOf(archive).Equals(version, StringComparison.OrdinalIgnoreCase)
        ? Open(place, archive)
        : throw new InvalidDataException($"it is not version {version}");

    // Only an archive that opens is kept, so a broken download is fetched anew.
    Bundle Keep(string name, byte[] bytes, Bundle bundle)
    {
        try
        {
            // Should the power fail in between, it is fetched anew.
            Cache.Write(name + ".part", name, bytes);
            Cache.Flush(name);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { app.Log.Warn($"{name} can't be kept: {e.Message}"); }
        return bundle;
    }

    T? Result<T>(string place, Task<T> work) where T : class?
    {
        if (work.IsCompletedSuccessfully) return work.Result;
        app.Log.Warn($"{place} can't be read: {work.Exception?.InnerException?.Message}");
        return null;
    }

    bool IsKept(string? name)
    {
        try { return name != null && Cache.Exists(name); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return false; }
    }

    static string? KeptName(string place, string version)
    {
        var name = BundlePlace.NameOf(place);
        return BundlePlace.IsPlain(name) && BundleManifest.IsHash(version) ? name + "@" + version : null;
    }
}

using System.Collections;
using System.Text;
using System.Text.Json;
using Parlour.Game.Online;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>
/// New things for the free room, from the content server. It names them by ids: "4-7_data" is a row of the catalogue, "4-7_image" the large
/// picture of that piece, "0-1_image" the background of a room. Each comes in a bundle of its own, is kept, and works offline from then on.
/// </summary>
public sealed class FreeDecorDownloads
{
    const string HASH_KEY = "free_decor_hash_";
    const int MAX_FREE_DECOR_QUEUE = 5;
    const float LongestStart = 10;

    readonly GameApp app = GameApp.Current;

    public static FreeDecorDownloads Instance => GameApp.Current.Single<FreeDecorDownloads>();

    static PlayerData Record => SaveManager.playerData;

    /// <summary>After each bundle of a run, loaded or not: the room, and which share of them is done.</summary>
    public Signal<int, float> FreeDecorBundleDownload { get; } = new();

    public bool isDownloadFreeDecorAsset { get; private set; }

    /// <summary>Asks which things are new. The action hears, in any case, whether the server has answered.</summary>
    public void InitDownloadId(Action<bool> onComplete)
    {
        if (!Settings.enableFreeDecor)
        {
            onComplete(false);
            return;
        }
        var since = Record.freeDecorLatestUpdateTimeStamp;
        WebRequestManager.Instance.FreeDecorDataLatestVersion(since < Utilities.TimeStampMinValue ? Utilities.TimeStampMinValue : since).Then(answer =>
        {
            if (answer is { Error: null, Value.data: { } latest }) Take(latest);
            else app.Log.Info($"No news of the free room: {answer.Error?.message ?? answer.Value?.message}");
            onComplete(answer.Error == null);
        });
    }

    void Take(LatestData latest)
    {
        var ids = (latest.latestData ?? []).Where(id => id != null && WebRequestManager.Instance.GetFreeDecorUri(id) != "").ToList();
        if (ids.Count == 0) return;
        Record.freeDecorLatestDownloadId = [.. Record.freeDecorLatestDownloadId.Union(ids)];
        Record.freeDecorLatestUpdateTimeStamp = Utilities.TimeStampMinValue.AddMilliseconds(Math.Clamp(latest.uTime, 0, 4_000_000_000_000));
        SaveManager.SaveGame();
    }

    /// <summary>What a room needs of the things that wait: no picture of a piece that the player has never had.</summary>
    public static List<string> FreeDecorAssetCanDownload(int room)
    {
        var placed = Record.privateData.freeDecorSaveDatas.Where(i => i.hasPlaced && i.freeDecorRoom == room).Select(i => FreeDecorDataRow.KeyOf(i.categoryIdx, i.variantIdx) + "_image");
        var wanted = placed.Concat(Record.freeDecorDownloadedId).Append(FormattableString.Invariant($"0-{room}_image")).ToHashSet();
        return Record.freeDecorLatestDownloadId.FindAll(id => !id.Contains("image") || wanted.Contains(id));
    }

    /// <summary>Fetches some things, a few at a time. Exactly one of the actions runs at the end; the second if any is missing, or another run is under way.</summary>
    public void DownloadFreeDecorDataAsset(IReadOnlyList<string> downloadList, int roomIdx, Action? onComplete = null, Action? onFail = null)
    {
        if (isDownloadFreeDecorAsset) onFail?.Invoke();
        else app.Tasks.Run(Run(downloadList, roomIdx, onComplete, onFail));
    }

    IEnumerator Run(IReadOnlyList<string> ids, int room, Action? onComplete, Action? onFail)
    {
        isDownloadFreeDecorAsset = true;
        int begun = 0, done = 0, failed = 0;
        while (done < ids.Count)
        {
            while (begun < ids.Count && begun - done < MAX_FREE_DECOR_QUEUE) Fetch(ids[begun++], isThere =>
            {
                done++;
                if (!isThere) failed++;
                FreeDecorBundleDownload.Raise(room, done / (float)ids.Count);
            });
            yield return null;
        }
        isDownloadFreeDecorAsset = false;
        (failed == 0 ? onComplete : onFail)?.Invoke();
    }

    /// <summary>Fetches one thing; the action hears whether the game has it now.</summary>
    public void Fetch(string id, Action<bool> done)
    {
        var version = VersionOf(id);
        Load(id, version, isThere =>
        {
            if (isThere) Keep(id, version);
            done(isThere);
        });
    }

    // A newer time of the server's makes everything download anew.
    static string VersionOf(string id) => BundleManifest.HashOf(Encoding.UTF8.GetBytes(FormattableString.Invariant($"{id}{Utilities.ToUnixTimeStamp(Record.freeDecorLatestUpdateTimeStamp)}")));

    void Keep(string id, string version)
    {
        Record.freeDecorLatestDownloadId.Remove(id);
        if (!Record.freeDecorDownloadedId.Contains(id)) Record.freeDecorDownloadedId.Add(id);
        app.Preferences.SetText(HASH_KEY + id, version);
        app.Preferences.Flush();
        app.Bundles.DropOtherVersions(WebRequestManager.Instance.GetFreeDecorUri(id), version);
        SaveManager.SaveGame();
    }

    /// <summary>What was downloaded, and under which version the device keeps it.</summary>
    internal IReadOnlyList<(string Id, string Version)> Versions
    {
        get => [.. Record.freeDecorDownloadedId.Select(id => (id, app.Preferences.GetText(HASH_KEY + id)))];
        set
        {
            foreach (var (id, version) in value) app.Preferences.SetText(HASH_KEY + id, version);
            app.Preferences.Flush();
        }
    }

    void Load(string id, string version, Action<bool> done) => AssetBundleManager.Instance.DownloadBundle(WebRequestManager.Instance.GetFreeDecorUri(id), version, (progress, bundle) =>
    {
        if (progress < 1) return;
        if (bundle == null) done(false);
        else if (id.EndsWith("_data", StringComparison.Ordinal)) done(Read(id, bundle));
        else bundle.LoadSprites(sprites =>
        {
            bundle.Unload();
            done(sprites.Count > 0);
        });
    }, isPromised: false);

    bool Read(string id, Bundle bundle)
    {
        try
        {
            var text = bundle.Files.Select(bundle.Text).FirstOrDefault() ?? "";
            bundle.Unload();
            if (JsonSerializer.Deserialize(text, FreeDecorJson.Default.FreeDecorDataRow) is not { } row || row.Key + "_data" != id) return false;
            FreeDecorData.Instance.Add(row);
            return true;
        }
        catch (JsonException e)
        {
            app.Log.Warn($"{id} can't be read: {e.Message}");
            return false;
        }
    }

    /// <summary>At the start: brings back what was downloaded before. What isn't kept any more is fetched again later.</summary>
    public IEnumerator LoadDownloadedAsset()
    {
        var left = 0;
        foreach (var id in Record.freeDecorDownloadedId.ToList())
        {
            var version = app.Preferences.GetText(HASH_KEY + id, "");
            if (app.Bundles.Has(WebRequestManager.Instance.GetFreeDecorUri(id), version))
            {
                left++;
                Load(id, version, _ => left--);
            }
            else if (!Record.freeDecorLatestDownloadId.Contains(id)) Record.freeDecorLatestDownloadId.Add(id);
        }
        var end = app.Time.RealNow + LongestStart;
        yield return Wait.Until(() => left == 0 || app.Time.RealNow > end);
    }
}

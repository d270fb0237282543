using System.Collections;

namespace Parlour.Game.Shell;

/// <summary>The game's tables, and the content bundles that extend them. Whoever owns a table names it here when the game is put together.</summary>
public sealed class DataResources
{
    /// <summary>How each table is loaded, in order: one may rely on those before it.</summary>
    public List<Func<IEnumerator>> Tables { get; } = [];

    /// <summary>What takes in the texts of data bundles, by their kind; see <see cref="BundleText"/>.</summary>
    public Dictionary<string, Action<string, string>> Readers { get; } = [];

    public static DataResources Instance => GameApp.Current.Single<DataResources>();

    public IEnumerator Load()
    {
        var app = GameApp.Current;
        var bundled = new List<Action>();
        var reading = app.Tasks.Run(ReadBundles(bundled));
        foreach (var table in Tables) yield return app.Tasks.Run(table());
        // Bundles are read meanwhile, and taken in last: what they bring is newer than the program's own tables.
        yield return reading;
        foreach (var take in bundled) take();
    }

    IEnumerator ReadBundles(List<Action> bundled)
    {
        var bundles = AssetBundleManager.Instance;
        yield return bundles.Init(AssetBundleManager.GetBundleLocalPath("manifest.json"));
        var loads = (bundles.Manifest?.Names ?? []).Where(n => n.Contains("data")).Select(name =>
        {
            var (place, hash) = (AssetBundleManager.GetBundleLocalPath(name), bundles.Manifest!.Hash(name)!);
            return bundles.DownloadBundle(place, hash, (_, bundle) => { if (bundle != null) bundled.Add(() => LoadBundleData(place, hash, bundle)); });
        }).ToList();
        foreach (var load in loads) yield return load;
    }

    /// <summary>Takes in the texts of a data bundle, and remembers from where they came.</summary>
    public void LoadBundleData(string place, string hash, Bundle bundle)
    {
        var app = GameApp.Current;
        foreach (var file in bundle.Files)
        {
            var name = Bundle.ShortName(file);
            if (BundleText.Of(name) is not { } kind || bundle.Text(file) is not { Length: > 0 } text) continue;
            try { Readers.GetValueOrDefault(kind.Name)?.Invoke(name, text); }
            catch (Exception e)
            {
                app.Log.Error($"{name} of bundle {bundle.Name}", e);
                continue;
            }
            if (kind.Keys(name) is not var (placeKey, hashKey)) continue;
            app.Preferences.SetText(placeKey, place);
            app.Preferences.SetText(hashKey, hash);
        }
        bundle.Unload();
        app.Preferences.Flush();
        Player.SaveManager.ModifyLoadedVariables(Player.SaveManager.playerData);
        Player.SaveManager.SaveGame();
    }
}

using System.Collections;

namespace Parlour.Game.FreeDecor;

/// <summary>The catalogue of the free room: all pieces that the game knows, and where they may rest.</summary>
public sealed class FreeDecorData
{
    /// <summary>The first variant of these kinds is free, once.</summary>
    public static readonly IReadOnlyList<int> freeItemCategoryList = [1, 4, 5];

    const float LongestWait = 30;

    readonly Dictionary<string, FreeDecorDataRow> all = [], verified = [];

    public static FreeDecorData Instance => GameApp.Current.Single<FreeDecorData>();

    /// <summary>By their keys, such as "4-1".</summary>
    public IReadOnlyDictionary<string, FreeDecorDataRow> allData => all;

    /// <summary>Those that this version of the game may sell.</summary>
    public IReadOnlyDictionary<string, FreeDecorDataRow> verifiedData => verified;

    public IReadOnlyDictionary<string, RestingArea> Areas { get; }

    // Read when somebody first asks, since most starts of the program don't need it.
    public FreeDecorData()
    {
        FreeDecorJson.ReadFile("free_decor_data", FreeDecorJson.Default.FreeDecorDataRow).ForEach(Add);
        var areas = new Dictionary<string, RestingArea>();
        foreach (var area in FreeDecorJson.ReadFile("free_decor_colliders", FreeDecorJson.Default.RestingArea)) areas[area.Name] = area;
        Areas = areas;
    }

    /// <summary>Takes in a piece, in place of an older one with its key.</summary>
    public void Add(FreeDecorDataRow row)
    {
        all[row.Key] = row;
        if (row.Requirements.FirstOrDefault(r => r.Contains("min_game_version")) is { } version && !Utilities.CheckRequirements(1, version)) verified.Remove(row.Key);
        else verified[row.Key] = row;
    }

    public FreeDecorDataRow? Find(int category, int variant) => all.GetValueOrDefault(FreeDecorDataRow.KeyOf(category, variant));

    /// <summary>Brings the large picture of a piece into memory. The answer is an error if there is none.</summary>
    public Reply<Sprite> LoadImage(FreeDecorDataRow row)
    {
        var app = GameApp.Current;
        if (app.Sprites.Find(row.ImageName) is { } known && app.Platform.Prepare([known.Page])) return Reply<Sprite>.Of(known);
        var reply = new Reply<Sprite>(LongestWait);
        if (app.Sprites.Has(row.ImageName)) app.Tasks.Run(Prepare(reply, row));
        else FreeDecorDownloads.Instance.Fetch(row.ImageName, _ => app.Tasks.Run(Prepare(reply, row)));
        return reply;
    }

    static IEnumerator Prepare(Reply<Sprite> reply, FreeDecorDataRow row)
    {
        var app = GameApp.Current;
        if (app.Sprites.Find(row.ImageName) is not { } sprite)
        {
            reply.Fail(new($"No picture of {row.Key}"));
            yield break;
        }
        yield return Wait.Until(() => reply.IsThere || app.Platform.Prepare([sprite.Page]));
        reply.Answer(sprite);
    }
}

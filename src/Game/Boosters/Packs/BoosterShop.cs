using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Boosters;

/// <summary>A pack that the player may be offered for gems. Of a pair, a small and a large pack of the same, one is offered at a time.</summary>
public sealed record BoosterShopDataRow(string Id, int Pair, bool IsSeasonal, IReadOnlyList<string> Items, int Price);

/// <summary>Three packs that chance chooses, for half a day. Each can be bought once.</summary>
public sealed class BoosterShop
{
    public const int OFFER_COUNT = 3;

    const int MIN_SEASON_COUNT = 1, MAX_SEASON_COUNT = 2;

    /// <summary>How long the packs stay.</summary>
    public static readonly TimeSpan COOLDOWN = TimeSpan.FromHours(12);

    public static BoosterShop Instance => GameApp.Current.Single<BoosterShop>();

    public IReadOnlyList<BoosterShopDataRow> Rows { get; } = DataTable<BoosterShopDataRow>.Load("shop/packs.tsv", r => new(r["id"], r.Int("pair"), r["kind"] == "season", r.Texts("items"), r.Int("price"))).Rows;

    static BoosterShopProgress Record => SaveManager.playerData.privateData.boosterShopProgress;
    static DateTime Now => TimeManager.Now;
    static Period? Season => Calendar.Instance.OpenPeriod("season");

    /// <summary>It opens together with the last booster.</summary>
    public bool EnoughLevel => BoosterData.Instance.Rows[^1].IsUnlocked();

    /// <summary>What is on offer, after <see cref="Update"/>.</summary>
    public IReadOnlyList<BoosterShopDataRow> Offers => [.. Record.IdList.Select(id => Find(id)!)];

    public TimeSpan TimeLeft => Record.resetDate > Now ? Record.resetDate - Now : TimeSpan.Zero;

    public bool CanBuy(int offer) => Record.canBuy[offer];

    BoosterShopDataRow? Find(string id) => Rows.FirstOrDefault(r => r.Id == id);

    /// <summary>Chooses new packs when it is time. True if there are others now.</summary>
    public bool Update()
    {
        // The clock was set back meanwhile.
        if (Record.resetDate > Now + COOLDOWN) Record.resetDate = Now + COOLDOWN;
        if (Record.resetDate <= Now || Record.IdList.Count != OFFER_COUNT || Record.canBuy.Count != OFFER_COUNT || Record.IdList.Exists(id => Find(id) == null)) Draw();
        else if (!ReplaceSeasonal()) return false;
        SaveManager.SaveGame();
        return true;
    }

    void Draw()
    {
        var drawn = new List<BoosterShopDataRow>();
        if (Season != null) Draw(drawn, seasonal: true, GameApp.Current.Random.Next(MIN_SEASON_COUNT, MAX_SEASON_COUNT + 1));
        Draw(drawn, seasonal: false, OFFER_COUNT);
        (Record.IdList, Record.canBuy) = ([.. drawn.Select(r => r.Id)], [.. drawn.Select(_ => true)]);
        // They change at the same hours again, however long the player was away.
        var missed = Record.resetDate > Utilities.TimeStampMinValue && Record.resetDate <= Now ? Math.Floor((Now - Record.resetDate) / COOLDOWN) + 1 : 0;
        Record.resetDate = missed > 0 ? Record.resetDate + missed * COOLDOWN : Now + COOLDOWN;
        if (Season is { } season && season.End > Now && season.End < Record.resetDate) Record.resetDate = season.End;
    }

    void Draw(List<BoosterShopDataRow> drawn, bool seasonal, int upTo)
    {
        var left = Rows.Where(r => r.IsSeasonal == seasonal && !drawn.Exists(d => d.Pair == r.Pair)).ToList();
        while (drawn.Count < upTo && left.Count > 0)
        {
            var row = left[GameApp.Current.Random.Next(left.Count)];
            left.RemoveAll(r => r.Pair == row.Pair);
            drawn.Add(row);
        }
    }

    // Nobody needs coupons of a season that is over.
    bool ReplaceSeasonal()
    {
        if (Season != null || !Offers.Any(r => r.IsSeasonal)) return false;
        var kept = Offers.Where(r => !r.IsSeasonal).ToList();
        var all = kept.ToList();
        Draw(all, seasonal: false, OFFER_COUNT);
        var others = new Queue<BoosterShopDataRow>(all.Skip(kept.Count));
        for (var i = 0; i < OFFER_COUNT; i++) if (Find(Record.IdList[i])!.IsSeasonal) Record.IdList[i] = others.Dequeue().Id;
        return true;
    }

    /// <summary>Sells a pack, whose boosters fly from their pictures. False, and nothing changed, when it is gone or too dear.</summary>
    public bool Buy(int offer, IReadOnlyList<SceneObject> pictures)
    {
        var row = Offers[offer];
        if (!CanBuy(offer) || !GemsManager.Instance.TrySubtract(row.Price, GemSpending.BoosterShop, useAnimation: true, "trade")) return false;
        Record.canBuy[offer] = false;
        Utilities.AddRegular(Utilities.ParseRegular(row.Items), pictures);
        SaveManager.SaveGame();
        WrapperClass.LogEvent("shop_" + row.Id);
        return true;
    }
}

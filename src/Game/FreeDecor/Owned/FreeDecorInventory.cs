using System.Globalization;
using System.Numerics;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>The pieces that the player owns, in the room or stored, and how many have room.</summary>
public static class FreeDecorInventory
{
    /// <summary>One reward text gives no more than this.</summary>
    const int MostAtOnce = 100;

    /// <summary>What more places cost, in gems.</summary>
    static readonly (int Capacity, int Gems)[] Expansions = [(40, 20), (45, 40), (50, 60), (55, 80), (60, 100), (65, 100), (70, 100), (75, 100), (80, 100)];

    static PrivateData Record => SaveManager.playerData.privateData;

    public static List<FreeDecorSaveData> Items => Record.freeDecorSaveDatas;
    public static int Capacity => Record.totalAvailableFreeDecorInventory;
    public static bool IsFull => Items.Count >= Capacity;

    /// <summary>The next step, or null at the end. Who has a number of places that isn't in the list is offered the first larger one.</summary>
    public static (int Capacity, int Gems)? NextExpansion => Expansions.Cast<(int Capacity, int)?>().FirstOrDefault(e => e!.Value.Capacity > Capacity);

    public static FreeDecorSaveData? Find(string id) => Items.Find(i => i.uniqueId == id);

    public static FreeDecorDataRow? RowOf(FreeDecorSaveData item) => FreeDecorData.Instance.Find(item.categoryIdx, item.variantIdx);

    /// <summary>Adds a stored piece, whether there is room or not. Whoever calls saves, together with what was paid.</summary>
    public static FreeDecorSaveData CreateNewDecor(FreeDecorDataRow row)
    {
        var number = Items.Count(i => (i.categoryIdx, i.variantIdx) == (row.CategoryIdx, row.VariantIdx));
        while (Find(Id(row, number)) != null) number++;
        var item = new FreeDecorSaveData
        {
            uniqueId = Id(row, number),
            categoryIdx = row.CategoryIdx,
            variantIdx = row.VariantIdx,
            position = "0,0",
            scale = "1,1",
            dateBought = TimeManager.Now,
        };
        Items.Add(item);
        return item;
    }

    static string Id(FreeDecorDataRow row, int number) => FormattableString.Invariant($"{row.Key}_{number}");

    /// <summary>Gives what texts such as "free_decor:1 4-1" name; one that can't be read gives nothing.</summary>
    public static void AddFreeDecorItem(IReadOnlyList<string> rewards, bool useRewardWindow)
    {
        var read = rewards.Select(Read).OfType<(int Count, FreeDecorDataRow Row)>().ToList();
        if (read.Count == 0) return;
        foreach (var (count, row) in read) for (var i = 0; i < count; i++) CreateNewDecor(row);
        SaveManager.SaveGame();
        if (useRewardWindow) Core.windowManager.ShowWindow("AllScene/WClaimFreeDecor", new WClaimFreeDecorData(Phrases.Of("congratulations", "Congratulations"), read));
    }

    public static (int Count, FreeDecorDataRow Row)? Read(string reward)
    {
        if (reward.Split(':') is ["free_decor", var rest] && rest.Split(' ') is [var number, var key] && int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var count)
            && count is > 0 and <= MostAtOnce && FreeDecorData.Instance.allData.TryGetValue(key, out var row)) return (count, row);
        GameApp.Current.Log.Warn($"'{reward}' is no piece for the free room");
        return null;
    }

    /// <summary>Takes the piece out of the room's records.</summary>
    public static void Store(FreeDecorSaveData item)
    {
        item.hasPlaced = false;
        SaveManager.SaveGame();
    }

    /// <summary>Gives its price back; false if the player hasn't got it any more.</summary>
    public static bool Sell(FreeDecorSaveData item, string why)
    {
        if (RowOf(item) is not { } row || !Items.Remove(item)) return false;
        EventBus.Instance.TriggerEvent("sell_free_decor", new EventBusData.FreeDecorSoldData(row.Key));
        row.Refund.Give(why);
        SaveManager.SaveGame();
        WrapperClass.LogEvent("Sell Free Decor");
        return true;
    }

    /// <summary>Places are added for gems; false if there are too few.</summary>
    public static bool TryExpand()
    {
        if (NextExpansion is not var (capacity, gems) || !new Price(gems, "gem").CanBePaid) return false;
        Record.totalAvailableFreeDecorInventory = capacity;
        new Price(gems, "gem").TryTake("expand_free_decor");
        WrapperClass.LogEvent("Expand Free Decor");
        return true;
    }

    /// <summary>The first variant of some kinds costs nothing until it was taken.</summary>
    public static bool IsFree(FreeDecorDataRow row) => row.VariantIdx == 1 && Record.hasBoughtFreeDecorFreeItem.TryGetValue(Kind(row), out var isTaken) && !isTaken;

    public static Price PriceOf(FreeDecorDataRow row) => IsFree(row) ? new(0, row.Currency) : row.Price;

    /// <summary>The player's new piece, or null if it can't be paid or has no room. Piece and price go into the same save.</summary>
    public static FreeDecorSaveData? Buy(FreeDecorDataRow row)
    {
        var price = PriceOf(row);
        if (IsFull || !row.MeetsRequirements || !price.TryTake("buy_free_decor")) return null;
        if (IsFree(row)) Record.hasBoughtFreeDecorFreeItem[Kind(row)] = true;
        var item = CreateNewDecor(row);
        SaveManager.SaveGame();
        WrapperClass.LogEvent("Buy Free Decor");
        return item;
    }

    static string Kind(FreeDecorDataRow row) => row.CategoryIdx.ToString(CultureInfo.InvariantCulture);

    /// <summary>"1.2,-0.735": places and sizes as records keep them.</summary>
    public static string Text(Vector2 v) => string.Create(CultureInfo.InvariantCulture, $"{v.X:G7},{v.Y:G7}");
}

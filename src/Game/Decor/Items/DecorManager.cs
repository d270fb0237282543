using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>What the player owns and uses of the furniture. Changes are saved at the end of the running action, together with all else that it changes.</summary>
public sealed class DecorManager
{
    public static DecorManager Instance => GameApp.Current.Single<DecorManager>();

    static PrivateData Record => SaveManager.playerData.privateData;
    static DecorData Table => DecorData.Instance;

    /// <summary>The room that the player is in.</summary>
    public static int CurrentRoom => SaveManager.playerData.publicData.currentRoom;

    /// <summary>Something stands there from the start. The player owns it, but it never counts as bought.</summary>
    public bool IsDecorHasDefault(int room, int category) => Table.Find(room, category, 0) != null;

    public bool IsOwned(int room, int category, int variant) => Utilities.TestBinaryIntValue(Record.decorItemBought[room][category], variant);

    /// <summary>At least one variant of the kind was bought.</summary>
    public bool IsOwned(int room, int category) => GetBoughtDecorCount(room, category) > 0;

    /// <summary>The kind can be bought. Once it could, it stays so.</summary>
    public bool IsCategoryUnlocked(int room, int category)
    {
        if (Settings.unlockAllFeatures) return true;
        var unlocked = Record.decorCategoryUnlocked[room];
        if (!unlocked[category] && Table.FirstBuyable(room, category) is { } first && Utilities.CheckRequirements(room, first.Requirements)) unlocked[category] = true;
        return unlocked[category];
    }

    /// <summary>The variant can be bought. Once it could, it stays so.</summary>
    public bool IsUnlocked(int room, int category, int variant)
    {
        if (Settings.unlockAllFeatures || Utilities.TestBinaryIntValue(Record.decorItemUnlocked[room][category], variant)) return true;
        if (!Utilities.CheckRequirements(room, Table.Find(room, category, variant)?.Requirements)) return false;
        UnlockDecor(room, category, variant);
        return true;
    }

    public void UnlockDecor(int room, int category, int variant) => Set(Record.decorItemUnlocked[room], category, variant);

    public int GetBoughtDecorCount(int room, int category)
        => Utilities.BitCount(Record.decorItemBought[room][category]) - (IsDecorHasDefault(room, category) ? 1 : 0);

    /// <summary>Variants of a room that have a price, and how many of them were bought.</summary>
    public (int Bought, int All) CountVariants(int room)
    {
        var priced = Table[room].Where(r => r.Price > 0).ToList();
        return (priced.Count(r => IsOwned(room, r.CategoryIdx, r.VariantIdx)), priced.Count);
    }

    /// <summary>Kinds of which a variant was bought: the room's prestige.</summary>
    public int GetCategoryDecorBoughtCount(int room)
        => room >= 0 && room < Record.decorItemBought.Count ? Enumerable.Range(0, GetTotalCategoryInRoom(room)).Count(category => IsOwned(room, category)) : 0;

    public int GetTotalCategoryInRoom(int room) => Table.Categories(room);

    public bool IsAllDecorCategoryBought(int room) => Table.Has(room) && GetCategoryDecorBoughtCount(room) >= GetTotalCategoryInRoom(room);

    /// <summary>The variant that stands in the current room; -1 for none.</summary>
    public int GetVariantInUse(int category) => Record.decorItemLevel[CurrentRoom][category];

    /// <summary>Puts an owned variant into the current room.</summary>
    public void Use(int category, int variant)
    {
        Record.decorItemLevel[CurrentRoom][category] = variant;
        SaveManager.SaveGame();
    }

    /// <summary>Gives the player a variant for the current room. True if it is the first one of its kind.</summary>
    public bool Build(int category, int variant)
    {
        var room = CurrentRoom;
        var isFirst = !IsOwned(room, category);
        Set(Record.decorItemBought[room], category, variant);
        if (isFirst) AddToOrder(Record.decorBoughtOrder[room], category);
        SaveManager.SaveGame();
        return isFirst;
    }

    // A new room's list holds a single -1, which the first one replaces.
    static void AddToOrder(List<int> order, int category)
    {
        order.RemoveAll(c => c < 0);
        order.Add(category);
    }

    static void Set(List<int> masks, int category, int variant) => masks[category] = Utilities.SetBinaryIntValue(masks[category], variant);
}

using System.Collections;
using System.Globalization;

namespace Parlour.Game.Decor;

/// <summary>What can be bought for each room.</summary>
public sealed class DecorData
{
    /// <summary>Rooms that ship with the program; later ones come in bundles.</summary>
    public const int DEFAULT_DECOR_ROOM_COUNT = 3;

    const string TableName = "decor_data_";

    readonly Dictionary<int, IReadOnlyList<DecorDataRow>> data = [];

    public static DecorData Instance => GameApp.Current.Single<DecorData>();

    /// <summary>The variants of a room, kind after kind; none for a room that isn't known.</summary>
    public IReadOnlyList<DecorDataRow> this[int room] => data.GetValueOrDefault(room, []);

    public bool Has(int room) => this[room].Count > 0;

    /// <summary>A variant, or null.</summary>
    public DecorDataRow? Find(int room, int category, int variant) => this[room].FirstOrDefault(r => r.CategoryIdx == category && r.VariantIdx == variant);

    /// <summary>The first variant of a kind that can be bought; what is true of the kind as a whole stands there.</summary>
    public DecorDataRow? FirstBuyable(int room, int category) => this[room].FirstOrDefault(r => r.CategoryIdx == category && r.VariantIdx != 0);

    public int Categories(int room) => Has(room) ? this[room][^1].CategoryIdx + 1 : 0;

    public IEnumerator Load()
    {
        for (var room = 0; room < DEFAULT_DECOR_ROOM_COUNT; room++)
        {
            data[room] = DecorJson.ReadFile(TableName + room.ToString(CultureInfo.InvariantCulture), DecorJson.Default.ListDecorDataRow);
            yield return null;
        }
    }

    /// <summary>Takes in the table of a later room, named like "decor_data_5".</summary>
    public void Read(string name, string text)
    {
        var room = int.Parse(name.AsSpan(TableName.Length), NumberStyles.None, CultureInfo.InvariantCulture);
        data[room] = DecorJson.Read(text, DecorJson.Default.ListDecorDataRow);
    }

    /// <summary>For each kind, whether something stands there from the start; null for a room that isn't known.</summary>
    public IReadOnlyList<bool>? HasFirstVariant(int room)
        => Has(room) ? [.. Enumerable.Range(0, Categories(room)).Select(category => Find(room, category, 0) != null)] : null;
}

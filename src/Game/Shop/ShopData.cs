using Parlour.Game.Economy;

namespace Parlour.Game.Shop;

/// <summary>All that the economy sells, in the order in which the shop shows it.</summary>
public sealed class ShopData
{
    public const string File = "shop/products.tsv";

    readonly DataTable<ShopDataRow> table = DataTable<ShopDataRow>.Load(File, r => new(r));

    public static ShopData Instance => GameApp.Current.Single<ShopData>();

    public IReadOnlyList<ShopDataRow> Rows => table.Rows;

    /// <summary>The product of that id, or null.</summary>
    public ShopDataRow? Find(string? id) => Rows.FirstOrDefault(r => r._Id == id);
}

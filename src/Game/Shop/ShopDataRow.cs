using Parlour.Game.Economy;

namespace Parlour.Game.Shop;

/// <summary>Sections of the shop, in their order.</summary>
public enum ShopCategories : byte { Seasonal, Special, Bundles, GemsPack, Point }

/// <summary>Which card shows a product.</summary>
public enum ShopTypes : byte { None, Small, Normal, Large, Unique }

/// <summary>What a product waits for before the shop shows it.</summary>
public enum ShopVariety : byte { Ordinary, SpecialOffer, CashbackPromo }

/// <summary>A product, as its table says.</summary>
public sealed class ShopDataRow(DataRow row)
{
    const string Real = "real", Coins = "money", Points = "point";

    public string _Id { get; } = row["Id"];
    public string _Name { get; } = row["Name"];

    /// <summary>Money, coins or reward points, as <see cref="_Currency"/> says.</summary>
    public float _Price { get; } = row.Float("Price");
    public string _Currency { get; } = row["Currency"];
    public IReadOnlyList<string> _Items { get; } = row.Texts("Items");

    /// <summary>Minutes until an offer that has ended may come back; it never does with 0.</summary>
    public int _RestockCooldown { get; } = row.Int("RestockCooldown");

    /// <summary>Minutes that an offer lasts.</summary>
    public int _Duration { get; } = row.Int("Duration");
    public IReadOnlyList<string> _Requirement { get; } = row.Texts("Requirement");
    public bool _ShowInShop { get; } = row.Bool("ShowInShop");

    /// <summary>Whoever buys it is spared advertisements.</summary>
    public bool _NoAds { get; } = row.Bool("NoAds");

    /// <summary>Percent off, and percent more than in the smallest pack.</summary>
    public int _Sale { get; } = row.Int("Sale");
    public int _ExtraValue { get; } = row.Int("ExtraValue");

    /// <summary>What it costs at other times, or 0.</summary>
    public float _Value { get; } = row.Float("Value");

    /// <summary>How often one player may buy it; without a limit below 1.</summary>
    public int _PurchasedLimit { get; } = row.Int("PurchasedLimit");
    public ShopCategories _Category { get; } = Enum.Parse<ShopCategories>(row["Category"]);
    public ShopTypes _Type { get; } = Enum.Parse<ShopTypes>(row["Type"]);

    /// <summary>The product whose purchase opens this one.</summary>
    public string _CashbackFrom { get; } = row["CashbackFrom"];

    /// <summary>The product whose price is shown as the one at other times.</summary>
    public string _ValueReference { get; } = row["ValueReference"];

    /// <summary>Name of the card that shows this product alone.</summary>
    public string _SpecialPrefab { get; } = row["SpecialPrefab"];
    public string _DescriptionText { get; } = row["DescriptionText"];

    /// <summary>Texts such as "sticker_ribbon_text_popular".</summary>
    public IReadOnlyList<string> _AdditionalInfo { get; } = row.Texts("AdditionalInfo");

    /// <summary>Name of its picture.</summary>
    public string Picture { get; } = row["ReferenceSprite"] is { Length: > 0 } sprite ? sprite : row["Id"];

    public ShopVariety Variety => Tag("variety") is { } variety ? Enum.Parse<ShopVariety>(variety) : ShopVariety.Ordinary;

    public bool IsForMoney => _Currency == Real;
    public bool IsForCoins => _Currency == Coins;
    public bool IsForPoints => _Currency == Points;

    /// <summary>What the player gets.</summary>
    public List<RegularData> Rewards => Utilities.ParseRegular(_Items);

    /// <summary>The rest of the first tag that begins with a word, or null.</summary>
    public string? Tag(string prefix) => _AdditionalInfo.FirstOrDefault(t => t.StartsWith(prefix + "_", StringComparison.Ordinal))?[(prefix.Length + 1)..];

    /// <summary>Its name in the player's language; empty for products that their picture describes.</summary>
    public string Name => Phrases.Of("shop_bundle_" + Utilities.TitleCaseToSnakeCase(_Name), "");

    /// <summary>Its name, or what is in it.</summary>
    public string Title => Name.Length > 0 ? Name : Contents;

    /// <summary>The same within a sentence. A pack and its cheaper offer share a picture, and so a name.</summary>
    public string NameInText => Phrases.Of(Picture + "_name", Title);

    string Contents => string.Join(", ", Rewards.Select(r => r.Words));

    public override string ToString() => row.ToString();
}

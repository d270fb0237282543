using System.Text.Json.Serialization;

namespace Parlour.Game.FreeDecor;

/// <summary>A piece for the free room: what it is, what it costs, and where it may rest.</summary>
public sealed record FreeDecorDataRow
{
    [JsonPropertyName("_CategoryIdx")] public int CategoryIdx { get; set; }
    [JsonPropertyName("_VariantIdx")] public int VariantIdx { get; set; }

    /// <summary>The kind, which is also the key of its phrase.</summary>
    [JsonPropertyName("_Category")] public string Category { get; set; } = "";
    [JsonPropertyName("_DecorName")] public string DecorName { get; set; } = "";
    [JsonPropertyName("_Class")] public string Class { get; set; } = "";
    [JsonPropertyName("_BuyPrice")] public float BuyPrice { get; set; }
    [JsonPropertyName("_SellPrice")] public float SellPrice { get; set; }
    [JsonPropertyName("_Currency")] public string Currency { get; set; } = "";
    [JsonPropertyName("_Requirements")] public IReadOnlyList<string> Requirements { get; set; } = [];

    /// <summary>Names of the areas that hold it, and what each side of them means: "top:out,bottom:in".</summary>
    [JsonPropertyName("_Colliders")] public IReadOnlyList<string> Colliders { get; set; } = [];
    [JsonPropertyName("_ColliderDirection")] public IReadOnlyList<string> ColliderDirection { get; set; } = [];

    /// <summary>Properties such as "sprite_alpha:0.5".</summary>
    [JsonPropertyName("_Additional")] public IReadOnlyList<string> Additional { get; set; } = [];

    /// <summary>What the shop filters by: "Colour:Brown,White".</summary>
    [JsonPropertyName("_Attribute")] public IReadOnlyList<string> Attribute { get; set; } = [];

    /// <summary>"4-1", which its pictures and the player's own pieces are named after.</summary>
    [JsonIgnore] public string Key => KeyOf(CategoryIdx, VariantIdx);
    [JsonIgnore] public string ImageName => Key + "_image";
    [JsonIgnore] public string PreviewName => Key + "_preview";

    /// <summary>Its own, or "Seat 3" where the phrases name none.</summary>
    [JsonIgnore] public string Name => Phrases.Of("free_decor_" + Key, FormattableString.Invariant($"{CategoryName} {VariantIdx}"));
    [JsonIgnore] public string CategoryName => Phrases.Of(Category, Utilities.ToTitleCase(Category.Replace('_', ' ')));

    [JsonIgnore] public bool IsForSale => Class == "Shop";
    [JsonIgnore] public bool MeetsRequirements => Utilities.CheckRequirements(1, Requirements);
    [JsonIgnore] public Price Price => new(BuyPrice, Currency);
    [JsonIgnore] public Price Refund => new(SellPrice, Currency);

    public static string KeyOf(int category, int variant) => FormattableString.Invariant($"{category}-{variant}");
}

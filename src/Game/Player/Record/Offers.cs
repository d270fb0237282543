using System.Text.Json.Serialization;

namespace Parlour.Game.Player;

public sealed class IAPPurchaseData
{
    [JsonPropertyName("a")] public string? id;
    [JsonPropertyName("b")] public DateTime purchaseDate;

    /// <summary>The store's, by which a payment that it tells of twice is known.</summary>
    [JsonPropertyName("c")] public string? receipt;
}

public sealed class SpecialOffer
{
    [JsonPropertyName("a")] public string? offerID;
    [JsonPropertyName("b")] public DateTime lastShown;
    [JsonPropertyName("c")] public int boughtCount;

    /// <summary>The showing, by its start, that has greeted the player.</summary>
    [JsonPropertyName("d")] public DateTime greeted;
}

public sealed class TreasureChestOffer
{
    [JsonPropertyName("a")] public string? offerID;
    [JsonPropertyName("b")] public DateTime purchaseDate;
    [JsonPropertyName("c")] public int itemCollected;
}

public sealed class CashbackPromoData
{
    [JsonPropertyName("a")] public string? id;
    [JsonPropertyName("b")] public DateTime startDate;
}

public sealed class BoosterShopProgress
{
    [JsonPropertyName("a")] public List<string> IdList = [];
    [JsonPropertyName("b")] public List<bool> canBuy = [];
    [JsonPropertyName("c")] public DateTime resetDate;
}

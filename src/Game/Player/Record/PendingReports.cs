/*
 * Shapes the reports that PlayerData keeps in one pending list per type and saves with the rest of
 * the record, so that they outlast a restart. No field has a JSON name of its own, so renaming one
 * in C# changes what is written. The types are structs: reading one from its list gives a copy,
 * and a change to it counts only once it is put back.
 */
using System.Text.Json.Serialization;

namespace Parlour.Game.Player;

// Analytics reports that wait for the network. The server knows the fields by these names.

public struct LoginCustomData
{
    public string? user_id;
    [JsonConverter(typeof(IsoDateConverter))] public DateTime login_date;
    [JsonConverter(typeof(IsoDateConverter))] public DateTime installation_date;
    public string? installation_platform;
    public string? installation_source;
    public string? installation_country;
}

public struct PaymentCustomData
{
    public string? user_id;
    [JsonConverter(typeof(IsoDateConverter))] public DateTime payment_date;
    public string? installation_platform;
    public double amount_USD;
}

public struct FreeCurrencyCustomData
{
    public string? collection_type;
    public string? user_id;
    [JsonConverter(typeof(IsoDateConverter))] public DateTime collection_date;
    public int collection_amount;
    public int level;
    public string? currency_type;
    public double balance;
}

public struct GameActionCustomData
{
    public string? action_type;
    public string? user_id;
    [JsonConverter(typeof(IsoDateConverter))] public DateTime action_date;
    public string? currency_type;
    public int level;
    public double balance;
    public double currency_spent;
    public int currency_earn;
    public double amount_USD;
}

namespace Parlour.Game.Shell;

/// <summary>A kind of text in a data bundle, and the preferences that remember its place and version.</summary>
/// <param name="Name">The text's whole name, or a part of it.</param>
public sealed record BundleText(string Name, bool IsPart = false, string Key = "")
{
    // The first that fits counts.
    static readonly BundleText[] Kinds =
    [
        new("dialogue_detail_data"),
        new("localization_data", IsPart: true),
        new("dialogue_data", Key: "dialogue"),
        new("dialogue_event_data", Key: "dialogue"),
        new("client_data", Key: "client_data"),
        new("seasonal_client_data", Key: "seasonal_client_data"),
        new("free_decor_client_data", Key: "free_decor_client_data"),
        new("decor_data", IsPart: true, Key: "decor_data"),
        new("prestige_reward_data", Key: "prestige_reward_data"),
    ];

    public static BundleText? Of(string name) => Array.Find(Kinds, k => k.IsPart ? name.Contains(k.Name) : name == k.Name);

    /// <summary>The keys; "decor_data_5" and "decor_data_hash_5" for a text with a number.</summary>
    public (string Place, string Hash)? Keys(string name)
    {
        if (Key.Length == 0) return null;
        var number = IsPart ? name[(name.IndexOf(Key, StringComparison.Ordinal) + Key.Length)..] : "";
        return (Key + number, Key + "_hash" + number);
    }
}

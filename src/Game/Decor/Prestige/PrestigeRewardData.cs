using System.Collections;
using System.Text.Json.Serialization;

namespace Parlour.Game.Decor;

/// <summary>What the player gets for so many kinds of furniture in a room.</summary>
public sealed class PrestigeRewardDataRow
{
    [JsonPropertyName("_Room")] public int Room { get; set; }

    /// <summary>Counts from 1 within the room.</summary>
    [JsonPropertyName("_No")] public int No { get; set; }
    [JsonPropertyName("_Prestige")] public int Prestige { get; set; }

    /// <summary>Texts such as "5 gem".</summary>
    [JsonPropertyName("_Reward")] public IReadOnlyList<string> Reward { get; set; } = [];

    /// <summary>For every variant that can be bought; read from a room's first row.</summary>
    [JsonPropertyName("_RewardAllDecorVariant")] public IReadOnlyList<string> RewardAllDecorVariant { get; set; } = [];
}

/// <summary>The rewards of all rooms.</summary>
public sealed class PrestigeRewardData
{
    public static PrestigeRewardData Instance => GameApp.Current.Single<PrestigeRewardData>();

    public IReadOnlyList<PrestigeRewardDataRow> Rows { get; private set; } = [];

    public IReadOnlyList<PrestigeRewardDataRow> this[int room] => [.. Rows.Where(r => r.Room == room)];

    public IEnumerator Load()
    {
        Rows = DecorJson.ReadFile("prestige_reward_data", DecorJson.Default.ListPrestigeRewardDataRow);
        yield break;
    }
}

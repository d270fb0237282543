using System.Globalization;
using System.Text.Json.Serialization;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

public static class RoomType
{
    public const string REGULAR = "Regular", SEASONAL = "Seasonal", FREE_DECOR = "FreeDecor";
}

/// <summary>A room, for whom it is furnished, and what must be done before it can be entered.</summary>
public sealed class ClientRoomDataRow
{
    /// <summary>-1 stands for a room that is still to come.</summary>
    [JsonPropertyName("_RoomIdx")] public int RoomIdx { get; set; }

    /// <summary>The name that requirements know it by; in lower case the key of its phrase.</summary>
    [JsonPropertyName("_Room")] public string Room { get; set; } = "";
    [JsonPropertyName("_RoomType")] public string Type { get; set; } = RoomType.REGULAR;
    [JsonPropertyName("_ClientName")] public string ClientName { get; set; } = "";
    [JsonPropertyName("_ClientSprite")] public string ClientSprite { get; set; } = "";

    [JsonPropertyName("_Music")] public string Music { get; set; } = "living_room";

    /// <summary>Said of the room where the language has no phrase for it.</summary>
    [JsonPropertyName("_Desc")] public string Desc { get; set; } = "";

    /// <summary>Asked for <see cref="RequirementRoom"/>.</summary>
    [JsonPropertyName("_Requirement")] public IReadOnlyList<string> Requirement { get; set; } = [];
    [JsonPropertyName("_RequirementRoom")] public int RequirementRoom { get; set; }

    /// <summary>The oldest program that may load the room's pictures, by the store it comes from; empty for any.</summary>
    [JsonPropertyName("_RequirementVersion")] public string RequirementVersion { get; set; } = "";
    [JsonPropertyName("_RequirementVersionHuawei")] public string RequirementVersionOther { get; set; } = "";

    [JsonIgnore] public string NeededVersion => Settings.targetPlatform == TargetPlatform.GooglePlay ? RequirementVersion : RequirementVersionOther;

    /// <summary>The player furnishes it without a plan.</summary>
    [JsonIgnore] public bool IsFree => Type == RoomType.FREE_DECOR;

    [JsonIgnore] public string Name => Phrases.Of(Room.ToLowerInvariant(), Utilities.ToSentenceCase(Room.Replace('_', ' ')));

    [JsonIgnore] public bool MeetsRequirements => Utilities.CheckRequirements(RequirementRoom, Requirement);

    /// <summary>The level that the player has to reach first, if nothing else is missing; null otherwise.</summary>
    [JsonIgnore]
    public int? MissingLevel
    {
        get
        {
            const string keyword = "game_level:>= ";
            var missing = Requirement.Where(r => !Utilities.CheckRequirements(RequirementRoom, [r])).ToList();
            return missing is [var only] && only.StartsWith(keyword, StringComparison.Ordinal) ? int.Parse(only.AsSpan(keyword.Length), CultureInfo.InvariantCulture) : null;
        }
    }

    /// <summary>While the room's pictures are loaded: the room, and how far it is. The last report is 1, whatever came of it.</summary>
    [JsonIgnore] public Signal<int, float> DecorDataBundleDownload { get; } = new();

    [JsonIgnore] public bool IsDownloadingDecorAsset { get; private set; }

    /// <summary>Fetches the pictures into the cache, from which the room takes them when it is entered. One download at a time.</summary>
    public void DownloadExtensionAsset(int room)
    {
        if (IsDownloadingDecorAsset || !RoomBundle.Pictures(RoomIdx).IsListed) return;
        IsDownloadingDecorAsset = true;
        RoomBundle.Pictures(RoomIdx).Load((progress, bundle) =>
        {
            if (progress >= 1) IsDownloadingDecorAsset = false;
            bundle?.Unload(keepLoaded: false);
            DecorDataBundleDownload.Raise(room, progress);
        });
    }
}

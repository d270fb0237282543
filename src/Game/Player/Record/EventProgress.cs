/*
 * Holds what PrivateData saves about the fortune wheel, the weekend event, announcements, seasons
 * and daily rewards. Other code changes these plain holders in place; only the wheel computes
 * anything, turning its stored number into a date and back. The short JSON keys are the saved
 * format, so a field can be renamed freely but its key can't, or older saves lose the value.
 */
using System.Text.Json.Serialization;

namespace Parlour.Game.Player;

public sealed class FortuneWheelData
{
    [JsonPropertyName("a")] public int claimCount;
    [JsonPropertyName("b")] public long lastSpin;
    [JsonPropertyName("c")] public List<string> todayRewards = [];
    [JsonPropertyName("d")] public bool hasWatchedAds;

    /// <summary>
    /// Kept out of the JSON, where key b already holds the time. RecordTimes.Starts can't pass a
    /// property by reference, so it copies this into a local, has that corrected and assigns it
    /// back.
    /// </summary>
    [JsonIgnore]
    public DateTime LastSpin
    {
        get => MicrosecondEpochConverter.ToDate(lastSpin);
        set => lastSpin = Utilities.ToUnixTimeStamp(value);
    }
}

public sealed class WeeklyEventProgress
{
    [JsonPropertyName("a")] public int currentLevel;
    [JsonPropertyName("b")] public bool hasUnclaimedReward;
    [JsonPropertyName("c")] public int eventID;
    [JsonPropertyName("d")] public int currentBypass;
    /// <summary>
    /// Corrected by RecordTimes.Starts when the clock was wrong, unlike resetDate below.
    /// </summary>
    [JsonPropertyName("e")] public DateTime lastTimeCharged;
    [JsonPropertyName("f")] public List<bool>? rewardClaimed;
    [JsonPropertyName("g")] public bool lastByPassOnHold;
    [JsonPropertyName("h")] public int iapPurchaseCount;
    [JsonPropertyName("i")] public DateTime resetDate;
    [JsonPropertyName("j")] public List<int> unopened = []; // chests that were reached, by their places
}

public sealed class AnnouncementProgress
{
    [JsonPropertyName("a")] public int lastCheckId;
    [JsonPropertyName("b")] public bool alreadyShow;
    [JsonPropertyName("c")] public DateTime lastShow;
    [JsonPropertyName("d")] public bool hasClaimed; // its present
}

public sealed class SeasonalProgress
{
    // Written as they were read: the periods of the quests remember what was paid.
    [JsonPropertyName("a")] public DateTime mondayQuestSeasonalResetDate;
    [JsonPropertyName("b")] public DateTime wednesdayQuestSeasonalResetDate;
    [JsonPropertyName("f")] public bool mondayQuestSeasonalClaimed;
    [JsonPropertyName("g")] public bool wednesdayQuestSeasonalClaimed;

    [JsonPropertyName("h")] public DateTime announced; // first day of the season that the player was told of
    [JsonPropertyName("i")] public DateTime start; // of the season that the coupons belong to
}

/// <summary>
/// A class, so that RecordTimes.Starts can correct lastClaim in place while it walks the
/// dictionary's values.
/// </summary>
public sealed class DailyRewardItem
{
    [JsonPropertyName("lc")] public DateTime lastClaim;
    [JsonPropertyName("id")] public string? id;
    [JsonPropertyName("co")] public int count;
    [JsonPropertyName("max")] public int max;
    [JsonPropertyName("re")] public List<string>? reward;
}

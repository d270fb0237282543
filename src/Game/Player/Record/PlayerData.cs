using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Parlour.Game.Player;

#pragma warning disable CS8618 // Completion fills what has no question mark before anybody reads the record.

/// <summary>
/// Everything the game remembers of its player, written in this order. Features change it in place and then ask
/// <see cref="SaveManager"/> to save.
/// </summary>
public sealed class PlayerData
{
    public bool muteSound;
    public bool muteMusic;
    public bool isWindowed;
    public bool disableCustomCursor;
    public bool nameChangeOffered;
    public bool noAdsOffered;
    public int consecutiveFailCount; // levels failed in a row
    public Dictionary<string, string> pendingRawDataToSave = [];
    public Dictionary<string, JsonNode?> pendingDataToSave = [];
    public List<LoginCustomData> pendingLoginCustomDatas = [];
    public List<PaymentCustomData> pendingPaymentCustomDatas = [];
    public List<FreeCurrencyCustomData> pendingFreeCurrencyCustomDatas = [];
    public List<GameActionCustomData> pendingGameActionCustomDatas = [];
    public string? lastFirebaseId;
    [JsonConverter(typeof(IsoDateConverter))] public DateTime lastShowInterstitial;
    public int needToShowLoginInfo;
    public List<int>? weeklyEventFailCount; // per weekend-event level
    public int todayTotalSession;
    public string? currentLanguage;
    public long addedTime; // hours by which the game clock was put forward
    public List<string> freeDecorDownloadedId;
    public List<string> freeDecorLatestDownloadId;
    [JsonConverter(typeof(IsoDateConverter))] public DateTime freeDecorLatestUpdateTimeStamp;
    [JsonConverter(typeof(IsoDateConverter))] public DateTime freeDecorVisitUploadTime;
    public Dictionary<string, EventPeriods> eventPeriods = []; // by the events' names
    public bool isClockKnown; // a server had told the time that the record's times go by
    public List<ClockJump> clockJumps = []; // since a server told it, the last one last
    public List<TournamentEdition> tournaments = []; // the latest last
    public string? seenLeaderboardID; // the last month whose result the player has looked at
    public string? takenOnlineCopy; // hash of the last one that came into the record, until the server has heard of it
    [JsonPropertyName("private")] public PrivateData privateData;
    [JsonPropertyName("public")] public PublicData publicData;
    [JsonPropertyName("social")] public SocialData socialData;
}

/*
 * Holds the largest part of the record, which features read and change in place through
 * PlayerData.privateData. The short keys are the saved format: a key must stay with its field, and
 * a new field needs one that isn't taken, since System.Text.Json refuses a type with two equal
 * names. Lists and objects without a question mark are null until completion has run, and
 * RecordTimes walks several of them without a check, so it must come after. PeriodFields keeps
 * values under C# field names, so renaming a field that an event hands to it loses what was kept.
 */
using System.Text.Json.Serialization;

namespace Parlour.Game.Player;

#pragma warning disable CS8618 // Completion fills what has no question mark before anybody reads the record.

/// <summary>What only the player's own game reads: money, progress, decoration, events and offers. Written in this order.</summary>
public sealed class PrivateData
{
    [JsonPropertyName("a")] public bool alreadyShowReviewAppWindow;
    [JsonPropertyName("b")] public float moneySpent; // real money
    [JsonPropertyName("c")] public int adsViewed;
    [JsonPropertyName("d")] public string? gameVersion;
    [JsonPropertyName("e")] public double totalCoins;
    [JsonPropertyName("f")] public int totalGems;
    [JsonPropertyName("g")] public int totalStars;
    [JsonPropertyName("h")] public int starBoxProgress;
    [JsonPropertyName("i")] public int boxTargetLevel; // tier of the star box
    [JsonPropertyName("k")] public List<int> tournamentWinningCounts;
    /// <summary>
    /// RecordTimes.Starts corrects each purchaseDate in here when the clock was wrong.
    /// </summary>
    [JsonPropertyName("o")] public List<IAPPurchaseData> purchasedIAPs;
    /// <summary>
    /// The place in the list is the number of the AdsTarget: SpinWheel is at 1, since None takes 0.
    /// </summary>
    [JsonPropertyName("p")] public List<int> limitAdsBonusCounter; // per AdsTarget: watched today
    [JsonPropertyName("q")] public List<int> prestigePoint; // per room, like all lists up to "w"
    [JsonPropertyName("r")] public List<List<bool>> prestigeRewardClaimed;
    /// <summary>
    /// Read as [room][category]. Variant 0 is a real one, hence -1 for none.
    /// </summary>
    [JsonPropertyName("s")] public List<List<int>> decorItemLevel; // per category: the variant shown, -1 for none
    /// <summary>
    /// With variants 0 and 2 owned the number is 1 + 4 = 5. An int has room for variants 0 to 31; a
    /// shift by 32 would wrap round to variant 0.
    /// </summary>
    [JsonPropertyName("t")] public List<List<int>> decorItemBought; // per category: bit v is set when variant v is owned
    /// <summary>
    /// After category 3 and then category 0 were first bought, a room's list is -1, 3, 0. Code that
    /// reads it has to pass over the leading -1.
    /// </summary>
    [JsonPropertyName("u")] public List<List<int>> decorBoughtOrder; // categories in the order of their first purchase, after a -1
    [JsonPropertyName("v")] public List<List<int>> decorItemUnlocked; // per category: bits as above
    [JsonPropertyName("w")] public List<List<bool>> decorCategoryUnlocked;
    [JsonPropertyName("x")] public List<bool> dialogueShowed; // per dialogue event
    [JsonPropertyName("y")] public List<int> ownedBoosters; // per BoosterID
    [JsonPropertyName("z")] public List<int>? achievementCounter;
    [JsonPropertyName("aa")] public List<int>? achievementState;
    [JsonPropertyName("ab")] public List<CooldownData> cooldowns;
    [JsonPropertyName("ac")] public DateTime lastClosedApp;
    [JsonPropertyName("ad")] public DateTime firstDayPlayed;
    [JsonPropertyName("ae")] public int totalActiveDaysPlayed;
    [JsonPropertyName("af")] public DateTime lastTimeLivesChanged;
    [JsonPropertyName("ag")] public int lives;
    [JsonPropertyName("ai")] public DateTime lastSavedDate;
    /// <summary>
    /// Must not be null when RecordTimes.Starts runs, which reads and writes its LastSpin
    /// unchecked.
    /// </summary>
    [JsonPropertyName("aj")] public FortuneWheelData fortuneWheelData;
    /// <summary>
    /// The first time that RecordTimes.Ends visits. When it moves, infiniteLifeStart moves by the
    /// same amount: if the end goes from 12:00 to 14:00, a start at 10:00 becomes 12:00, and the
    /// span stays two hours.
    /// </summary>
    [JsonPropertyName("ak")] public DateTime infiniteLife; // its end
    [JsonPropertyName("al")] public DateTime lastDailyBonusShowed;
    [JsonPropertyName("am")] public bool appReviewed;
    [JsonPropertyName("an")] public bool noAdsStatus;
    /// <summary>
    /// Moved only together with infiniteLife, and only if it is set. It isn't among the visited
    /// times itself, so ClockJump.left has no entry for it.
    /// </summary>
    [JsonPropertyName("ao")] public DateTime infiniteLifeStart;
    [JsonPropertyName("ap")] public int currentChallengingLevel;
    /// <summary>
    /// RecordTimes.Starts goes through these and monthlyPassOffers as one sequence, correcting
    /// lastShown and greeted in both.
    /// </summary>
    [JsonPropertyName("aq")] public List<SpecialOffer> specialOffers;
    [JsonPropertyName("ar")] public int energyDepletedCount;
    [JsonPropertyName("as")] public int backupIndexToSave;
    [JsonPropertyName("at")] public DateTime appLastInactive;
    [JsonPropertyName("au")] public bool hasLikedPage;
    [JsonPropertyName("av")] public int lastMaxLevelReached;
    [JsonPropertyName("aw")] public bool friendsGemReward;
    /// <summary>
    /// May be null; RecordTimes.Starts then passes over it.
    /// </summary>
    [JsonPropertyName("ax")] public WeeklyEventProgress? weeklyEventProgress;
    [JsonPropertyName("ay")] public int totalLoginDays;
    [JsonPropertyName("az")] public int lastDayLoginBonusClaimed;
    [JsonPropertyName("ba")] public int lastIndexLoginBonusClaimed;
    [JsonPropertyName("bb")] public List<TreasureChestOffer> treasureChestOffer;
    [JsonPropertyName("bc")] public DateTime lastLoginBonusIncrease;
    [JsonPropertyName("bd")] public List<int> completedEventID;
    [JsonPropertyName("be")] public bool dontShowMaxLevelNotif;
    /// <summary>
    /// Corrected apart from cashbackPromoOffer. Either may be null, which RecordTimes.Starts takes
    /// as nothing to correct.
    /// </summary>
    [JsonPropertyName("bf")] public CashbackPromoData? activeCashbackPromo;
    [JsonPropertyName("bg")] public int mondayQuestStep;
    [JsonPropertyName("bh")] public int wednesdayQuestStep;
    /// <summary>
    /// RecordTimes visits neither this date nor the Wednesday one, so they stay put when the game
    /// clock is corrected.
    /// </summary>
    [JsonPropertyName("bi")] public DateTime mondayQuestResetDate;
    [JsonPropertyName("bj")] public DateTime wednesdayQuestResetDate;
    [JsonPropertyName("bk")] public int questStatus; // 2 while a level runs that counts for a quest, else 0
    [JsonPropertyName("bl")] public int levelofthedayLoseCounter;
    [JsonPropertyName("bm")] public int levelofthedayID;
    [JsonPropertyName("bn")] public List<CashbackPromoData>? cashbackPromoOffer;
    [JsonPropertyName("bo")] public bool levelofthedayHasPlayedGame;
    [JsonPropertyName("bp")] public bool levelofthedayComplete;
    [JsonPropertyName("bq")] public int currentQuestId;
    [JsonPropertyName("br")] public int levelofthedayTierRewards;
    [JsonPropertyName("bs")] public DateTime levelofthedayStartEventDate;
    [JsonPropertyName("bt")] public int movesCollectorCurrentMovesCount;
    [JsonPropertyName("bu")] public int movesCollectorID;
    [JsonPropertyName("bv")] public bool movesCollectorClaim;
    [JsonPropertyName("bw")] public DateTime movesCollectorResetDate;
    [JsonPropertyName("by")] public AnnouncementProgress? announcementProgress;
    [JsonPropertyName("bz")] public List<string> unconsumedIAP;
    [JsonPropertyName("ca")] public bool completeSurvey;
    [JsonPropertyName("cb")] public int levelOfTheDayConsecutiveWin;
    [JsonPropertyName("cc")] public bool forceLoadFromFirebase;
    [JsonPropertyName("cd")] public int totalSeasonalCurrency;
    [JsonPropertyName("ce")] public Dictionary<SeasonalType, SeasonalProgress> seasonalProgress;
    /// <summary>
    /// Starts at -1 because 0 would name a room. A save without this key leaves the -1 standing.
    /// </summary>
    [JsonPropertyName("cf")] public int lastEnterSeasonDecorRoom = -1; // -1 for none
    [JsonPropertyName("cg")] public bool hasBuySeasonalFirstPack;
    [JsonPropertyName("ch")] public bool oneShotFailed;
    [JsonPropertyName("ci")] public int oneShotCount;
    [JsonPropertyName("cj")] public string currentLeague;
    /// <summary>
    /// Stays true when a save lacks the key, so the default is to show it.
    /// </summary>
    [JsonPropertyName("ck")] public bool showTournamentPopUp = true;
    [JsonPropertyName("da")] public List<bool> allDecorPrestigeClaimed;
    [JsonPropertyName("db")] public List<FreeDecorSaveData> freeDecorSaveDatas;
    [JsonPropertyName("dc")] public int totalAvailableFreeDecorInventory;
    [JsonPropertyName("dd")] public bool isFreeDecorRoom;
    [JsonPropertyName("mc")] public Dictionary<string, DailyRewardItem> dailyRewards;
    /// <summary>
    /// Its resetDate is the third time in RecordTimes.Ends, visited without a null check.
    /// </summary>
    [JsonPropertyName("ea")] public BoosterShopProgress boosterShopProgress;
    [JsonPropertyName("ec")] public bool canShowSeasonalEndedAnnouncement;
    [JsonPropertyName("ed")] public int totalPoints;
    [JsonPropertyName("ee")] public DateTime lastTimeClaimCalendarEvent;
    [JsonPropertyName("ef")] public List<bool> calendarEventRewardClaimed;
    [JsonPropertyName("eg")] public bool hasReceivedDefaultValuePoints;
    [JsonPropertyName("eh")] public int pendingBypass; // tokens owed at the next refill
    [JsonPropertyName("ei")] public string miniTournamentJoined;
    [JsonPropertyName("ej")] public List<string> claimedLeaderboardID;
    [JsonPropertyName("ek")] public bool hasSeenFreeDecorTutorial;
    [JsonPropertyName("el")] public bool hasBoughtFreeDecorFirstItem;
    [JsonPropertyName("em"), JsonConverter(typeof(JSONArrayToDictionaryConverter))] public Dictionary<string, bool> hasBoughtFreeDecorFreeItem; // per category id
    /// <summary>
    /// The fourth and last time in RecordTimes.Ends. ClockJump.left matches its seconds to these
    /// times by place alone, so a change in their order would give saved seconds to the wrong one.
    /// </summary>
    [JsonPropertyName("en")] public DateTime timeToShowFreeDecorPromo;
    [JsonPropertyName("za")] public bool hasShowSurveyOffer;
    [JsonPropertyName("zb")] public int daysPlayedFirstPurchase;
    [JsonPropertyName("zc")] public List<SpecialOffer> monthlyPassOffers;
    /// <summary>
    /// The place is the number of the LevelSpendingType: Gem at 0, HeadstartBoosterAds at 15.
    /// </summary>
    [JsonPropertyName("zd")] public List<int> currentNormalLvlSpending; // per LevelSpendingType
    /// <summary>
    /// Second in RecordTimes.Ends. It is visited even when unset, which keeps the number of visited
    /// times the same for every record.
    /// </summary>
    [JsonPropertyName("ze")] public DateTime temporaryNoAdsEndDate;
    [JsonPropertyName("zf")] public bool shouldReportCustomAnalytics;
    [JsonPropertyName("zg")] public bool hasSentFirstSpendAnalytics;
}

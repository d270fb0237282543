/*
 * Replaces missing parts, lists and values of a record with defaults and pulls numbers back into
 * range, so that later code can use them without null checks. SavedGame.Init runs it on loaded and
 * new records alike, before RecordUpgrade, which pads these lists and would fail on a null one.
 * The three parts of the record are made first, because the helpers then fill what lies inside
 * them. Everything is changed in place, and a list that exists keeps its entries except for nulls.
 */
namespace Parlour.Game.Player;

/// <summary>Gives a record everything that it lacks, whether it is new or comes from an old version. Twice does no more than once.</summary>
public static class RecordCompletion
{
    const int FreeDecorInventory = 25;
    const int LongestAddedTime = 1_000_000; // more than a century; the calendar ends some time later
    const int LongestName = 2000; // characters, more than its field takes; a letter with a million accents takes minutes to draw

    public static void Complete(PlayerData record)
    {
        record.privateData ??= new();
        record.publicData ??= new();
        record.socialData ??= new();
        // Out of range goes to the nearer end: -5 becomes 0, and 2,000,000 becomes 1,000,000.
        record.addedTime = Math.Clamp(record.addedTime, 0, LongestAddedTime);
        record.freeDecorDownloadedId ??= [];
        record.freeDecorLatestDownloadId ??= [];
        record.eventPeriods = WithoutGaps(record.eventPeriods);
        record.clockJumps = WithoutGaps(record.clockJumps);
        record.tournaments = WithoutGaps(record.tournaments);
        record.pendingRawDataToSave ??= [];
        record.pendingDataToSave ??= [];
        record.pendingLoginCustomDatas ??= [];
        record.pendingPaymentCustomDatas ??= [];
        record.pendingFreeCurrencyCustomDatas ??= [];
        record.pendingGameActionCustomDatas ??= [];
        Complete(record.publicData);
        Complete(record.socialData);
        CompleteLists(record.privateData);
        CompleteValues(record.privateData);
    }

    static void Complete(PublicData data)
    {
        // A name of exactly 2000 characters stays; a longer one is dropped whole, not cut. A null
        // name fails the comparison and stays null.
        if (data.playerName?.Length > LongestName) data.playerName = null;
        data.currentRoom = Math.Max(0, data.currentRoom);
        // Room 0 starts open. RecordUpgrade adds false for the others, so three rooms give true,
        // false, false.
        data.roomUnlocked ??= [true];
        data.tournamentParticipated ??= [];
    }

    static void Complete(SocialData data)
    {
        data.friends = WithoutGaps(data.friends);
        data.userMails = WithoutGaps(data.userMails);
        data.invitedFriends ??= [];
        data.adminMails = WithoutGaps(data.adminMails);
        data.receivedAdminMails ??= [];
    }

    /// <summary>
    /// Lists whose index has a meaning, such as those that RecordUpgrade pads, only get a default
    /// when null. WithoutGaps would move their later entries to other indexes.
    /// </summary>
    static void CompleteLists(PrivateData data)
    {
        data.dialogueShowed ??= [];
        data.cooldowns = WithoutGaps(data.cooldowns);
        // Only a missing list gets this starting stock; an empty one stays empty here, and
        // RecordUpgrade pads it with zeros.
        data.ownedBoosters ??= [4, 4, 4, 4, 3, 3, 3];
        data.decorItemLevel ??= [];
        data.decorItemBought ??= [];
        data.decorBoughtOrder ??= [];
        data.decorItemUnlocked ??= [];
        data.decorCategoryUnlocked ??= [];
        data.limitAdsBonusCounter ??= [];
        data.prestigePoint ??= [];
        data.specialOffers = WithoutGaps(data.specialOffers);
        data.treasureChestOffer = WithoutGaps(data.treasureChestOffer);
        data.prestigeRewardClaimed ??= [];
        data.allDecorPrestigeClaimed ??= [];
        // Null is kept here, unlike for the lists around it, so a record without this offer still
        // has none afterwards.
        if (data.cashbackPromoOffer != null) data.cashbackPromoOffer = WithoutGaps(data.cashbackPromoOffer);
        data.purchasedIAPs = WithoutGaps(data.purchasedIAPs);
        data.completedEventID ??= [];
        data.tournamentWinningCounts ??= [0, 0, 0];
        data.unconsumedIAP ??= [];
        data.monthlyPassOffers = WithoutGaps(data.monthlyPassOffers);
        data.currentNormalLvlSpending ??= [];
        data.seasonalProgress = WithoutGaps(data.seasonalProgress);
        data.dailyRewards = WithoutGaps(data.dailyRewards);
        // An entry without an id takes its key. This must follow WithoutGaps, since a null entry
        // would throw at item.id.
        foreach (var (id, item) in data.dailyRewards) if (string.IsNullOrEmpty(item.id)) item.id = id;
        data.calendarEventRewardClaimed ??= [];
        data.claimedLeaderboardID ??= [];
        data.freeDecorSaveDatas = WithoutGaps(data.freeDecorSaveDatas);
        data.hasBoughtFreeDecorFreeItem ??= [];
    }

    static void CompleteValues(PrivateData data)
    {
        data.fortuneWheelData ??= new();
        data.boosterShopProgress ??= new();
        data.totalLoginDays = Math.Max(0, data.totalLoginDays);
        data.lastDayLoginBonusClaimed = Math.Max(0, data.lastDayLoginBonusClaimed);
        data.lastIndexLoginBonusClaimed = Math.Max(0, data.lastIndexLoginBonusClaimed);
        data.questStatus = Math.Max(0, data.questStatus);
        data.mondayQuestStep = Math.Max(0, data.mondayQuestStep);
        data.wednesdayQuestStep = Math.Max(0, data.wednesdayQuestStep);
        data.movesCollectorCurrentMovesCount = Math.Max(0, data.movesCollectorCurrentMovesCount);
        data.levelofthedayTierRewards = Math.Max(0, data.levelofthedayTierRewards);
        // Zero counts as missing, so a stored 0 also becomes 25.
        if (data.totalAvailableFreeDecorInventory <= 0) data.totalAvailableFreeDecorInventory = FreeDecorInventory;
        if (string.IsNullOrEmpty(data.currentLeague)) data.currentLeague = "Wooden";
        data.miniTournamentJoined ??= "";
    }

    // A database that keeps lists by their numbers sends what was deleted as null.
    static List<T> WithoutGaps<T>(List<T>? list) where T : class
    {
        list ??= [];
        // Later entries move up: a, null, b becomes a, b, with b now at index 1.
        list.RemoveAll(item => item is null);
        return list;
    }

    static Dictionary<TKey, T> WithoutGaps<TKey, T>(Dictionary<TKey, T>? items) where TKey : notnull where T : class
    {
        items ??= [];
        // Removing during the loop is allowed for a Dictionary in modern .NET; adding would break
        // the enumeration.
        foreach (var (key, item) in items) if (item is null) items.Remove(key);
        return items;
    }
}

/*
 * Names the kinds by which the record counts and sorts. Lists kept per AdsTarget or
 * LevelSpendingType go by position, so a new member belongs at the end, or saved counts would pass
 * to other members.
 */
namespace Parlour.Game.Player;

/// <summary>Places that offer a rewarded advertisement.</summary>
public enum AdsTarget
{
    None, SpinWheel, LoginBonus, LevelFailed, HammerBooster, StarBox, DailyBonus, LevelOfTheDay, WeeklyEvent,
    CalendarBonus, LevelCompleteBonus, BoosterAdsHelper, FreeDecorPromo,
}

/// <summary>What a level can use up.</summary>
public enum LevelSpendingType
{
    Gem, HeadStartBooster, Booster, AddMoveAds, HammerAds, InterstitialAds, HeadStartDrill, HeadStartBomb,
    HeadStartBattery, BonusDrill, BonusBomb, BonusBattery, GenerateDrill, GenerateBomb, GenerateBattery,
    HeadstartBoosterAds,
}

/// <summary>
/// Keys PrivateData.seasonalProgress; System.Text.Json by default writes such keys by name, so a
/// renamed member no longer matches its saved entry.
/// </summary>
public enum SeasonalType { Christmas, Halloween, Thanksgiving, Valentine }

public enum MailLocation { ADMIN, USER }

public enum MailType { MESSAGE, ASK_LIVES, SEND_LIVES, GIFT }

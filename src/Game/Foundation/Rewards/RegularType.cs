namespace Parlour.Game.Foundation;

/// <summary>What a reward, price or prize consists of. The numbers are stored.</summary>
public enum RegularType
{
    None,
    Money,
    Gem,
    Energy,
    MaxEnergy,
    Experience,
    SocialEnergy,
    MaxSocialEnergy,
    Ticket,
    Influence,
    Material,
    Item,
    ItemCollection,
    EventItem,
    Booster,
    Chest,
    Storage,
    PetItem,
    Package,
    Blueprint,
    Decor,
    Lives,
    InfiniteLife,
    SeasonalCurrency,
    DailyReward,
    /// <summary>Tokens of the weekend event.</summary>
    EventBypass,
    NoAds,
}

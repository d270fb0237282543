using Parlour.Game.Player;

namespace Parlour.Game.Social;

/// <summary>The player's friends, as they stand in the record, and what they bring.</summary>
public sealed partial class FriendsManager : Singleton<FriendsManager>
{
    /// <summary>Gems for a friend who has come far enough, and once for ten friends.</summary>
    public const int GEM_REWARD = 30;

    const int ForGems = 10, EnoughClaims = 30;

    /// <summary>Level from which a friend counts as one who stayed, counted from 0.</summary>
    const int Stayed = 49;

    static Dictionary<string, Friend> Saved => SaveManager.playerData.socialData.friends;
    static PrivateData Record => SaveManager.playerData.privateData;

    /// <summary>The oldest friendship first.</summary>
    public IReadOnlyList<Friend> Friends { get; private set; } = [];

    public Signal FriendListChanged { get; } = new();

    public int Count => Friends.Count;

    public bool HasFriend(string? id) => id != null && Saved.GetValueOrDefault(id) != null;

    protected override void Created() => UpdateFriendList();

    public void UpdateFriendList()
    {
        foreach (var (id, friend) in Saved) if (friend != null) friend.id = id;
        Friends = [.. Saved.Values.Where(f => f != null).OrderBy(f => f.friendSince)];
        FriendListChanged.Raise();
    }

    /// <summary>The player or the friend was invited, so there is a reward in it.</summary>
    public static bool HasReward(Friend friend) => friend.isInvited || friend.isInviter;

    /// <summary>An invited friend has to come far; who was invited, must do so alone.</summary>
    public static bool HasEarnedReward(Friend friend) => friend.isInvited
        ? NumberOf(friend.level) >= Stayed || NumberOf(friend.challengeLevel) >= 1
        : friend.isInviter && SaveManager.playerData.publicData.currentLevelPlayed >= Stayed;

    internal static int NumberOf(string? text) => int.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>Gives the gems for a friend, once; they fly from the picture.</summary>
    public bool Claim(Friend friend, SceneObject picture)
    {
        if (friend.hasClaimedReferralReward || !HasEarnedReward(friend)) return false;
        friend.hasClaimedReferralReward = true;
        Record.friendsGemReward |= Friends.Count(f => f.hasClaimedReferralReward) >= EnoughClaims;
        Pay(picture);
        return true;
    }

    /// <summary>Gives the gems for ten friends, once. False if there are fewer.</summary>
    public bool ClaimForTen(SceneObject picture)
    {
        if (Record.friendsGemReward || Count < ForGems) return false;
        Record.friendsGemReward = true;
        Pay(picture);
        return true;
    }

    static void Pay(SceneObject picture)
    {
        Utilities.AddRegular(Utilities.ParseRegular(FormattableString.Invariant($"{GEM_REWARD} gem")), [picture]);
        SaveManager.SaveGame();
        Instance.FriendListChanged.Raise();
    }
}

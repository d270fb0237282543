using Parlour.Game.Player;

namespace Parlour.Game.Online;

/// <summary>What is known of another player: at first only the id.</summary>
public sealed class UserData(string id)
{
    public string Id => id;

    /// <summary>It may be empty; see <see cref="AlreadyFetchedData"/>.</summary>
    public PublicData PlayerPublicData { get; private set; } = new() { currentLevelPlayed = -1 };

    public bool AlreadyFetchedData => PlayerPublicData.currentLevelPlayed > 0;

    /// <summary>There is more to show.</summary>
    public Signal<UserData> DataChanged { get; } = new();

    /// <summary>Asks the server for the player's public record. Without a server it answers at once, and the record stays as it is.</summary>
    public Reply<WebRequestResponse<PublicData>> FetchData()
    {
        // An id is one step of the path. None has a slash, which would lead elsewhere.
        var key = $"users/{id.Replace("/", "%2F")}/public";
        return WebRequestManager.Instance.FetchFromDatabase(key, OnlineJson.Default.PublicData).Then(reply =>
        {
            if (reply.Value?.data is { } data) Take(data);
        });
    }

    /// <summary>What another answer told of the player.</summary>
    public void Take(PublicData data)
    {
        PlayerPublicData = data;
        DataChanged.Raise(this);
    }
}

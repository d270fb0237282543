using Parlour.Game.Player;

namespace Parlour.Game.Online;

/// <summary>Tells whoever shows something of other players when the line to the server comes or goes.</summary>
public sealed class ConnectionManager : Singleton<ConnectionManager>
{
    public static bool IsConnected => FirebaseManager.IsOnline;

    /// <summary>With whether there is a connection now.</summary>
    public Signal<bool> FirebaseConnectionChanged { get; } = new();

    bool connected;

    protected override void Update()
    {
        if (IsConnected == connected) return;
        connected = IsConnected;
        FirebaseConnectionChanged.Raise(connected);
    }
}

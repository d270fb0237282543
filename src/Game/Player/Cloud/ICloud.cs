namespace Parlour.Game.Player;

/// <summary>The online copy of the player's record and of what others send; see <see cref="FirebaseManager"/> for what can be asked.</summary>
public interface ICloud
{
    bool IsOnline { get; }

    /// <summary>Whether it is online isn't known yet.</summary>
    bool IsChecking => false;

    /// <summary>Answers a question by the name of the method that asks it. A failure carries <paramref name="otherwise"/>.</summary>
    Reply<T> Ask<T>(string what, IReadOnlyList<object> with, T? otherwise);
}

/// <summary>There is no server: every question is answered within the call, with an error that says so.</summary>
public sealed class NoCloud : ICloud
{
    public bool IsOnline => false;

    public Reply<T> Ask<T>(string what, IReadOnlyList<object> with, T? otherwise) => Reply<T>.Failed(new("Firebase not initialized"), otherwise);
}

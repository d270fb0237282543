using Parlour.Game.Foundation;
using Parlour.Game.Player;

namespace Parlour.Tests.Support;

/// <summary>
/// An online copy in memory; hand it to <see cref="FirebaseManager.Cloud"/>. It answers by the names of the methods that ask, with a value or
/// a <see cref="WebRequestError"/>. A question without an entry stays unanswered.
/// </summary>
public sealed class MemoryCloud : ICloud
{
    public bool IsOnline { get; set; } = true;
    public bool IsChecking { get; set; }

    public Dictionary<string, Func<IReadOnlyList<object>, object?>> Answers { get; } = [];

    /// <summary>What the game has sent of the record, by names such as "private/e".</summary>
    public Dictionary<string, string> Record { get; } = [];

    public Reply<T> Ask<T>(string what, IReadOnlyList<object> with, T? otherwise)
    {
        if (what == nameof(FirebaseManager.UpdatePlayerData) && !Answers.ContainsKey(what))
        {
            foreach (var (name, value) in (IReadOnlyDictionary<string, string>)with[0]) Record[name] = value;
            return Reply<T>.Of((T)(object)true);
        }
        if (!Answers.TryGetValue(what, out var answer)) return new Reply<T>();
        var said = answer(with);
        return said is WebRequestError error ? Reply<T>.Failed(error, otherwise) : Reply<T>.Of((T)said!);
    }
}

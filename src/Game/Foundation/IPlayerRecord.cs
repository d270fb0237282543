using Parlour.Engine;
using Parlour.Game.Player;

namespace Parlour.Game.Foundation;

/// <summary>The player's record, as the clock, the timers and the rewards use it. The running game has one, set with <c>GameApp.SetSingle</c>.</summary>
public interface IPlayerRecord
{
    static IPlayerRecord Current => GameApp.Current.SingleOrNone<IPlayerRecord>()
        ?? throw new InvalidOperationException("The player's record is not loaded yet");

    PlayerData Data { get; }

    /// <summary>Writes the record at once. The changed parts, such as "private/ab", also go to the player's online copy.</summary>
    void Save(params string[] changed);
}

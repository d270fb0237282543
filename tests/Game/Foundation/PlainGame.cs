using Parlour.Engine;
using Parlour.Game;
using Parlour.Game.Foundation;
using Parlour.Game.Player;

namespace Parlour.Tests.Game.Foundation;

/// <summary>A running game with nothing but a clock and a player's record.</summary>
internal sealed class PlainGame : IPlayerRecord, IDisposable
{
    public readonly GameApp App = new();
    public readonly ManualClock Clock;
    public readonly List<string> Saved = [];
    public readonly List<LogEntry> Log = [];

    public PlainGame(string now, GameOptions? options = null)
    {
        Clock = new ManualClock(Date(now));
        App.SetSingle((options ?? new GameOptions { ContentFolder = "" }) with { Clock = Clock });
        App.SetSingle<IPlayerRecord>(this);
        App.Log.Written += Log.Add;
    }

    public PlayerData Data { get; } = new()
    {
        privateData = new PrivateData { cooldowns = [], limitAdsBonusCounter = [3, 1], ownedBoosters = [0, 2] },
        publicData = new PublicData(),
    };

    public void Save(params string[] changed) => Saved.AddRange(changed);

    public static DateTime Date(string text) =>
        DateTime.Parse(text, System.Globalization.CultureInfo.InvariantCulture, System.Globalization.DateTimeStyles.AdjustToUniversal);

    /// <summary>Time passes, and a frame sees it.</summary>
    public void Pass(TimeSpan time)
    {
        Clock.Advance(time);
        App.Step(1 / 60f);
    }

    /// <summary>Steps frames while a worker is busy.</summary>
    public void Until(Func<bool> condition)
    {
        for (var i = 0; i < 2000 && !condition(); i++)
        {
            Thread.Sleep(1);
            App.Step(0.1f);
        }
        Assert.True(condition(), string.Join('\n', Log));
    }

    public void Dispose() => App.Dispose();
}

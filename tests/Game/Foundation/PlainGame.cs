using System.Globalization;
using Parlour.Engine;
using Parlour.Game;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Foundation;

/// <summary>A running game without any scene: a clock, a new player's record and a log.</summary>
internal sealed class PlainGame : IDisposable
{
    public readonly GameApp App;
    public readonly DeviceClock Clock;
    public readonly List<LogEntry> Log = [];

    /// <param name="timeServer">Its address; by default nobody tells the time.</param>
    public PlainGame(string now, Platform? platform = null, string timeServer = "")
    {
        Clock = new DeviceClock(Date(now));
        App = new GameApp(new AppOptions { Platform = platform ?? new Platform(), Seed = 1 });
        App.SetSingle(new GameOptions { ContentFolder = "", Clock = Clock, Addresses = new() { Time = timeServer } });
        App.Log.Written += Log.Add;
    }

    /// <summary>A date in UTC.</summary>
    public static DateTime Date(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);

    /// <summary>Time passes, and a frame sees it.</summary>
    public void Pass(TimeSpan time)
    {
        Clock.Advance(time);
        App.Step(1 / 60f);
    }

    public void Dispose() => App.Dispose();
}

using System.Diagnostics;
using Parlour.Engine;
using Parlour.Game;
using Parlour.Game.Player;

namespace Parlour.Bench;

/// <summary>How long a frame takes, in milliseconds, in which the game of somebody who has played for years is saved.</summary>
static class SaveCost
{
    const int Frames = 300;

    public static double Measure()
    {
        var folder = Directory.CreateTempSubdirectory("parlour-save-");
        try
        {
            using var app = new GameApp(new AppOptions { Files = new DiskFiles(folder.FullName) });
            app.SetSingle(new GameOptions { SavePassword = "bench" });
            using (app.Enter()) SaveManager.Init(SampleRecord.Large());
            var frames = Enumerable.Range(0, Frames).Select(_ => Frame(app)).Order().ToList();
            // Whatever else the machine does only makes frames longer.
            return frames[Frames / 4];
        }
        finally { folder.Delete(recursive: true); }
    }

    static double Frame(GameApp app)
    {
        using (app.Enter())
        {
            SaveManager.playerData.privateData.totalCoins++;
            SaveManager.SaveGame();
        }
        var start = Stopwatch.GetTimestamp();
        app.Step(1 / 60f);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}

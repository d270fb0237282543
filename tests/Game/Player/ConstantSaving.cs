using System.Diagnostics;
using Parlour.Engine;
using Parlour.Game;
using Parlour.Game.Player;

namespace Parlour.Tests.Game.Player;

/// <summary>
/// A game that does nothing but change two numbers and save. It runs in a process of its own, so that it can be killed: started as a
/// program, the tests are this game.
/// </summary>
public static class ConstantSaving
{
    public static int Main(string[] args)
    {
        using var app = Open(args[0]);
        for (; ; )
        {
            var data = SaveManager.playerData.privateData;
            data.totalGems++;
            data.totalCoins = data.totalGems;
            SaveManager.SaveGame();
            app.Step(1 / 60f);
            Console.WriteLine(data.totalGems);
        }
    }

    public static GameApp Open(string folder)
    {
        var app = new GameApp(new AppOptions { Files = new DiskFiles(folder) });
        app.SetSingle(new GameOptions { ContentFolder = "", SavePassword = "a password" });
        return app;
    }

    /// <summary>Starts the game, kills it after some milliseconds of saving, and answers the last number that it knew to be saved.</summary>
    public static int RunAndKill(string folder, int milliseconds)
    {
        using var game = Process.Start(new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet")
        {
            ArgumentList = { "exec", typeof(ConstantSaving).Assembly.Location, folder },
            RedirectStandardOutput = true,
        })!;
        var said = game.StandardOutput.ReadLine() + "\n";
        Thread.Sleep(milliseconds);
        game.Kill();
        said += game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return int.Parse(said.Split('\n')[^2]);
    }
}

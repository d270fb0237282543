using System.Diagnostics;

namespace Parlour.Bench;

/// <summary>How long a player waits from <c>./play</c> to a title that answers, once everything is built, and what memory it takes then.</summary>
static class StartTime
{
    const int Starts = 5, Longest = 60, Settled = 4000;

    public static double Measure()
    {
        Build();
        return Enumerable.Range(0, Starts).Min(_ => Start(_ => { }));
    }

    /// <summary>Megabytes in use when the title has come to rest. Without a graphics card, pictures and the driver that draws them are in it.</summary>
    public static double Memory()
    {
        Build();
        double megabytes = 0;
        Start(game =>
        {
            Thread.Sleep(Settled);
            game.Refresh();
            megabytes = game.WorkingSet64 / 1048576.0;
        });
        return megabytes;
    }

    static void Build()
    {
        using var build = Process.Start(new ProcessStartInfo("./play", ["--help"]) { RedirectStandardOutput = true })!;
        build.StandardOutput.ReadToEnd();
    }

    static double Start(Action<Process> there)
    {
        var folder = Directory.CreateTempSubdirectory("parlour-start-");
        try
        {
            var log = Path.Combine(folder.FullName, "log.txt");
            var clock = Stopwatch.StartNew();
            using var game = Process.Start("./play", ["--data", folder.FullName]);
            while (!Reads(log, "Scene title"))
            {
                if (game.HasExited || clock.Elapsed.TotalSeconds > Longest) throw new InvalidOperationException("The game didn't get to its title");
                Thread.Sleep(5);
            }
            var seconds = clock.Elapsed.TotalSeconds;
            there(game);
            game.Kill(entireProcessTree: true);
            game.WaitForExit();
            return seconds;
        }
        finally { folder.Delete(recursive: true); }
    }

    static bool Reads(string file, string text)
    {
        if (!File.Exists(file)) return false;
        using var open = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
        return open.ReadToEnd().Contains(text, StringComparison.Ordinal);
    }
}

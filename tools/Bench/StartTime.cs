using System.Diagnostics;

namespace Parlour.Bench;

/// <summary>How long a player waits from <c>./play</c> to a title that answers, once everything is built.</summary>
static class StartTime
{
    const int Starts = 3, Longest = 60;

    public static double Measure()
    {
        using (var build = Process.Start(new ProcessStartInfo("./play", ["--help"]) { RedirectStandardOutput = true })!) build.StandardOutput.ReadToEnd();
        return Enumerable.Range(0, Starts).Min(_ => Start());
    }

    static double Start()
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

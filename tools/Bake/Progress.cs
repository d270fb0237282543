/*
 * Prints a counter for work that several threads share. Start sets the step and its count, each
 * Step adds one and prints only when enough time has passed, and Dispose wipes the line and closes
 * the terminal. Start takes no lock, so it must run before the threads begin to call Step.
 */
namespace Parlour.Bake;

/// <summary>Tells how far a long step is. "dotnet run" hides what a build prints, so this goes straight to the terminal where there is one.</summary>
sealed class Progress(bool mayUseTerminal) : IDisposable
{
    readonly Lock door = new();
    readonly StreamWriter? terminal = mayUseTerminal ? OpenTerminal() : null;
    string what = "";
    int done, all;
    long next;

    public void Start(string step, int count)
    {
        (what, done, all) = (step, 0, count);
        next = Environment.TickCount64 + 1000;
    }

    public void Step()
    {
        lock (door)
        {
            done++;
            // The final count is not printed, and work done within a second of Start stays silent.
            if (done == all || Environment.TickCount64 < next) return;
            next = Environment.TickCount64 + (terminal == null ? 5000 : 500);
            if (terminal == null) Console.WriteLine($"{what}: {done} of {all}");
            else terminal.Write($"\r{what}: {done} of {all}   ");
        }
    }

    public void Dispose()
    {
        terminal?.Write("\r" + new string(' ', 50) + "\r");
        terminal?.Dispose();
    }

    static StreamWriter? OpenTerminal()
    {
        try { return new(new FileStream(OperatingSystem.IsWindows() ? "CONOUT$" : "/dev/tty", FileMode.Open, FileAccess.Write, FileShare.ReadWrite, 0)) { AutoFlush = true }; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or NotSupportedException or ArgumentException) { return null; }
    }
}

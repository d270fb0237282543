using System.Runtime.InteropServices;

namespace Parlour;

/// <summary>What the program asks of the system for itself.</summary>
static partial class OwnProcess
{
    const int Parent = -1, Itself = -1;

    /// <summary>On Windows the program has no console, so that none opens beside the game. Started from one, it speaks there all the same.</summary>
    public static void SpeakToTerminal()
    {
        if (OperatingSystem.IsWindows() && Console.OpenStandardOutput() == Stream.Null) _ = AttachConsole(Parent);
    }

    /// <summary>Ends the process after a while as if all had gone well, wherever it hangs then.</summary>
    public static void EndAfter(TimeSpan time) => new Thread(() =>
    {
        Thread.Sleep(time);
        // An orderly end would wait for the same thing again.
        if (OperatingSystem.IsWindows()) _ = TerminateProcess(Itself, 0);
        else Exit(0);
    }) { IsBackground = true, Name = "End" }.Start();

    [LibraryImport("kernel32")] private static partial int AttachConsole(int process);
    [LibraryImport("kernel32")] private static partial int TerminateProcess(nint process, uint code);
    [LibraryImport("libc", EntryPoint = "_exit")] private static partial void Exit(int code);
}

/*
 * Runs the built program as a process of its own on an XScreen and judges it from outside: by its
 * pixels, its log, the sound it writes, its exit code and the files it leaves. Each test calls
 * Start, then waits with Until for one state after another, because the program works at its own
 * pace and nothing tells the test when it is ready. What a test and its program share lies in one
 * temporary folder, which Dispose deletes. The finally blocks kill a program that a failed test
 * leaves running.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Parlour.Tests.Window;

/// <summary>A test that needs a screen. It is skipped, and says so, only where none can be made.</summary>
sealed class ScreenFactAttribute : FactAttribute
{
    /// <summary>
    /// A Skip of null lets the test run, so the reason from XScreen serves as the switch too.
    /// </summary>
    public ScreenFactAttribute() => Skip = XScreen.Missing;
}

sealed class ScreenTheoryAttribute : TheoryAttribute
{
    public ScreenTheoryAttribute() => Skip = XScreen.Missing;
}

/// <summary>The program itself, in its own window.</summary>
public sealed class WindowTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance for each test case, so no two of them share this
    /// folder, its lock or its log.
    /// </summary>
    readonly string data = Directory.CreateTempSubdirectory("parlour-window-").FullName;

    [ScreenFact]
    public void The_program_shows_the_title_plays_music_answers_a_click_fills_a_resized_window_and_closes()
    {
        using var screen = new XScreen();
        using var program = Start(screen.Name);
        try
        {
            var window = (nint)0;
            Until(program, () => (window = screen.Find("Parlour")) != 0 && screen.SizeOf(window) == (1024, 600), "a window opens");

            int[] Look() => screen.Look(window, 0, 0, 1024, 600);
            Until(program, () => Log().Contains("Scene title") && IsPainted(Look()), "the title shows");
            var before = Look();
            // Compares two looks half a second apart until less than a tenth of the pixels differ.
            // The latest look stays in before and is what the click is measured against. Without
            // this wait, a title that still moves could pass for an answer to the click.
            Until(program, () =>
            {
                var last = before;
                Thread.Sleep(500);
                return Difference(last, before = Look()) < .1;
            }, "the title holds still");
            screen.Click(window, 262, 428);
            Until(program, () => Difference(before, Look()) > .6, "a click on Play changes the screen");

            screen.Resize(window, 1300, 700);
            // This corner, from 1240 to 1300 and from 640 to 700, lies wholly outside the old 1024
            // x 600, so it is painted only if the picture has grown with the window.
            Until(program, () => screen.SizeOf(window) == (1300, 700) && IsPainted(screen.Look(window, 1240, 640, 60, 60)), "the picture fills the larger window");
            screen.Resize(window, 640, 480);
            Until(program, () => screen.SizeOf(window) == (640, 480) && IsPainted(screen.Look(window, 0, 0, 640, 480)), "the picture fits a smaller one");

            screen.Close(window);
            Assert.True(program.WaitForExit(30_000), "The program didn't end when its window was closed");
            Assert.Equal(0, program.ExitCode);
            // The sound is read only after the program has ended, when nothing writes to the file
            // any more.
            Assert.True(LoudestSample() > .05f, "No music was heard");
        }
        finally
        {
            if (!program.HasExited) program.Kill();
        }
    }

    [ScreenFact]
    public void The_program_ends_even_if_the_sound_device_does_not_let_go()
    {
        // A pipe that nobody empties soon takes no more sound.
        using (var make = Process.Start("mkfifo", Heard)) make.WaitForExit();
        // Opened for both reading and writing, a pipe doesn't wait for somebody at its other end.
        // Holding it open also lets the program open it at once, though nothing is ever read from
        // it.
        using var pipe = new FileStream(Heard, FileMode.Open, FileAccess.ReadWrite);
        using var screen = new XScreen();
        using var program = Start(screen.Name);
        try
        {
            Until(program, () => Log().Contains("Scene title"), "the title shows");
            Thread.Sleep(500);
            var clock = Stopwatch.StartNew();
            screen.Close(screen.Find("Parlour"));
            Assert.True(program.WaitForExit(30_000), "The program stayed behind after its window was closed");
            Assert.Equal(0, program.ExitCode);
            // Proves that the pipe did hold the program up. A quick end would pass the checks
            // above without having tried what this test is for.
            Assert.True(clock.Elapsed.TotalSeconds > 2, "The sound device did let go, so this has shown nothing");
        }
        finally
        {
            if (!program.HasExited) program.Kill();
        }
    }

    [ScreenTheory]
    [InlineData(FileAccess.ReadWrite)]
    [InlineData(FileAccess.Read)]
    public void Who_starts_the_program_with_a_click_sees_why_there_is_no_game(FileAccess access)
    {
        var file = Path.Combine(Directory.CreateDirectory(Path.Combine(data, "Parlour")).FullName, "running.lock");
        // Nobody can write there, not even who may do everything.
        if (access == FileAccess.Read) File.CreateSymbolicLink(file, "/sys/kernel/uevent_seqnum");
        // Stands in for a first program that holds the lock. The second one must give the same
        // message and exit code whether the file can be written or only read.
        using var other = new FileStream(file, FileMode.OpenOrCreate, access, FileShare.None);
        using var screen = new XScreen();
        using var program = Start(screen.Name, isClicked: true);
        try
        {
            var window = (nint)0;
            Until(program, () => (window = screen.Topmost) != 0, "a window opens");
            screen.Close(window);
            Assert.True(program.WaitForExit(30_000), "The program stayed behind after its window was closed");
            Assert.Equal(("Parlour is running already.", 1), (program.StandardError.ReadToEnd().Trim(), program.ExitCode));
        }
        finally
        {
            if (!program.HasExited) program.Kill();
        }
    }

    [ScreenFact]
    public void A_folder_that_opens_while_the_program_waits_for_it_belongs_to_that_program_alone()
    {
        var folder = Path.Combine(data, "Parlour");
        // A file under the folder's name keeps the program from making its folder. Once the window
        // is there the file goes, and the same process must carry on and save.
        File.WriteAllText(folder, "in the place of the folder");
        using var screen = new XScreen();
        using var program = Start(screen.Name, isClicked: true);
        try
        {
            Until(program, () => screen.Find("Parlour") != 0, "a window is made");
            File.Delete(folder);
            Until(program, () => File.Exists(Path.Combine(folder, "playerData.sav")), "the game is saved");
            // The lock must be held after the late start as well; if it weren't, this second
            // opening would succeed.
            Assert.Throws<IOException>(() => new FileStream(Path.Combine(folder, "running.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        finally
        {
            if (!program.HasExited) program.Kill();
        }
    }

    // An area that the program didn't draw is black.
    static bool IsPainted(int[] pixels) => pixels.Count(p => p != 0) > pixels.Length * .9;

    /// <summary>Share of the pixels that are clearly not the same.</summary>
    static double Difference(int[] one, int[] other)
    {
        // The distances of the three colour bytes are added up, and more than 48 counts as
        // different. 0x101010 and 0x202020 are 3 x 16 = 48 apart and count as the same; 0x212020
        // makes it 49.
        static int Apart(int a, int b, int part) => Math.Abs((a >> part & 255) - (b >> part & 255));
        return one.Zip(other, (a, b) => Apart(a, b, 0) + Apart(a, b, 8) + Apart(a, b, 16) > 48 ? 1 : 0).Average();
    }

    /// <summary>
    /// Starts the program in one of two ways. Normally --data names the folder. With isClicked
    /// there are no arguments, and the program has to find its folder through XDG_DATA_HOME, which
    /// makes it data/Parlour; its error output is then kept for the test to read.
    /// </summary>
    Process Start(string display, bool isClicked = false)
    {
        // tests/bin/Debug/net10.0 has the configuration and framework in its path, as the program's own folder does.
        var build = AppContext.BaseDirectory.Split(Path.DirectorySeparatorChar, StringSplitOptions.RemoveEmptyEntries)[^2..];
        var root = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../.."));
        var start = new ProcessStartInfo(Path.Combine([root, "src", "Parlour", "bin", .. build, "Parlour"]), isClicked ? [] : ["--data", data]);
        start.Environment["DISPLAY"] = display;
        // A desktop gives programs no terminal.
        if (isClicked) (start.Environment["XDG_CURRENT_DESKTOP"], start.Environment["XDG_DATA_HOME"]) = ("Test", data);
        start.RedirectStandardInput = start.RedirectStandardError = isClicked;
        // In place of a sound device, a file.
        File.WriteAllText(Path.Combine(data, "sound.conf"), $"[general]\ndrivers = wave\n[wave]\nfile = {Heard}\n");
        // OpenAL Soft reads its settings from the file that this variable names.
        start.Environment["ALSOFT_CONF"] = Path.Combine(data, "sound.conf");
        return Process.Start(start)!;
    }

    string Heard => Path.Combine(data, "heard.wav");

    // The file has 32-bit fractions after its heading.
    float LoudestSample() => MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(Heard).AsSpan(128)[..^3]).ToArray().Where(float.IsFinite).Max(Math.Abs);

    string Log()
    {
        if (!File.Exists(Path.Combine(data, "log.txt"))) return "";
        // The program may still be writing its log, so the file is opened in a way that allows
        // other writers.
        using var file = new StreamReader(new FileStream(Path.Combine(data, "log.txt"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return file.ReadToEnd();
    }

    /// <summary>
    /// The condition is asked before anything else, so one that holds already passes even if the
    /// program has ended. After that a program that has ended fails the test at once, and one that
    /// runs on fails it after a minute.
    /// </summary>
    void Until(Process program, Func<bool> condition, string what)
    {
        for (var clock = Stopwatch.StartNew(); !condition(); Thread.Sleep(50))
        {
            Assert.False(program.HasExited, $"The program ended before this came true: {what}");
            Assert.True(clock.Elapsed.TotalSeconds < 60, $"A minute went by before this came true: {what} The log says:\n{Log()}");
        }
    }

    public void Dispose() => Directory.Delete(data, recursive: true);
}

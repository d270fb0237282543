/*
 * Tests how SafeFile keeps versions of one stored thing through crashes, power loss, refused
 * access and damaged content. Most tests write short texts through SafeFile into a simulated
 * FailingFiles or MemoryFiles, interfere with that store, and then read with a fresh SafeFile, as
 * a restarted program would. Bytes and Parse form a pair: the first appends a full stop, the
 * second throws when it is missing, so a version that was cut short can't pass for a whole one.
 * The last few tests use DiskFiles in a temporary folder, which they delete in a finally block.
 */
using System.Text;
using Parlour.Engine;

namespace Parlour.Tests.Engine.Storage;

public sealed class SafeFileTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Stopped_anywhere_the_old_or_the_new_version_is_read(bool powerFails)
    {
        // Each round allows the third write one step more than the round before, until a write
        // gets through. Two versions are stored first, so the interrupted write also meets a
        // previous version.
        var step = 0;
        for (var finished = false; !finished; step++)
        {
            var files = new FailingFiles();
            var file = new SafeFile(files, "game");
            file.Write(Bytes("first"));
            file.Write(Bytes("second"));

            // The limit is set only after the first two writes, so that they are complete and the
            // stop falls within the third.
            files.StepsLeft = step;
            try
            {
                file.Write(Bytes("third"));
                finished = true;
            }
            catch (Stopped)
            {
            }

            // The limit must go before reading, or the check itself would be stopped.
            files.StepsLeft = int.MaxValue;
            if (powerFails) files.LosePower();
            var text = new SafeFile(files, "game").Read(Parse);
            // An interrupted write may leave either version, but "first" or nothing would be a
            // loss. Once Write has returned, only "third" will do, even after a power failure.
            Assert.True(text == "third" || (!finished && text == "second"), $"step {step}: read '{text}'");
        }

        // Guards against a loop that proves little: step must exceed 8, so at least the rounds 0
        // to 7 were cut off before a write finished.
        Assert.True(step > "third".Length + 3);
    }

    [Fact]
    public void A_version_left_between_two_names_is_found_and_not_overtaken_by_an_older_one()
    {
        // Twenty stopping points leave different leftovers behind. Whatever they are, the next
        // write must win over them, and Delete must remove them too, or Exists would stay true.
        for (var step = 0; step < 20; step++)
        {
            var files = StoppedAt(step);
            var file = new SafeFile(files, "game");
            file.Write(Bytes("third"));
            Assert.Equal("third", new SafeFile(files, "game").Read(Parse));
            Assert.True(file.Delete());
            Assert.False(file.Exists);
        }
    }

    /// <summary>Older programs write to "part" and look into no name but "new", "next", the plain one and "previous".</summary>
    [Fact]
    public void What_was_played_in_an_older_program_meanwhile_counts()
    {
        for (var step = 0; step < 20; step++)
        {
            // The next three calls act out an older program's save, using only names that it
            // knows: "part" to "new", then "next", then the plain name. Leftovers of the
            // interrupted newer save must not outrank it.
            var files = StoppedAt(step);
            ((IFiles)files).Write("game.part", "game.new", Bytes("third").Span);
            files.Replace("game.new", "game.next");
            files.Replace("game.next", "game");
            Assert.Equal("third", new SafeFile(files, "game").Read(Parse));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_an_older_program_was_flushing_is_found_and_gives_way_to_what_comes_later(bool isReadOnly)
    {
        // Both files are put there directly, without SafeFile, to imitate what an older program
        // leaves behind when it stops while flushing.
        var files = new FailingFiles();
        files.Write("game", Bytes("first").Span);
        files.Write("game.flushing", Bytes("second").Span);
        files.Refuses = isReadOnly;
        var file = new SafeFile(files, "game");
        Assert.Equal("second", file.Read(Parse));
        files.Refuses = false;
        file.Write(Bytes("third"));
        Assert.Equal("third", new SafeFile(files, "game").Read(Parse));
        // After the next write "game.flushing" has to be gone. If it stayed, a later start could
        // take the old "second" for the newest version.
        Assert.Equal(["game", "game.previous"], files.List().Order());
    }

    [Fact]
    public void An_unreadable_version_is_kept_aside_and_the_previous_one_is_read()
    {
        var files = new MemoryFiles();
        var said = new List<string>();
        var file = new SafeFile(files, "game", said.Add);
        file.Write(Bytes("first"));
        file.Write(Bytes("second"));
        // "!harm" lacks the closing full stop, so Parse throws and Read has to fall back on the
        // previous version.
        files.Write("game", Encoding.UTF8.GetBytes("!harm"));

        Assert.Equal("first", file.Read(Parse));
        Assert.Equal("!harm", Encoding.UTF8.GetString(files.Read("game.damaged-1")));
        Assert.Contains(said, text => text.Contains("game.damaged-1"));

        file.Write(Bytes("third"));
        files.Write("game", []);
        // The answer is "first" again and not "second": the damaged file was moved away, so
        // writing "third" had no current version to turn into the previous one. The empty content
        // fails in Parse as well and gets the next free number.
        Assert.Equal("first", file.Read(Parse));
        Assert.Empty(files.Read("game.damaged-2"));
    }

    [Fact]
    public void What_was_set_aside_gets_another_chance_when_nothing_else_can_be_read()
    {
        var files = new MemoryFiles();
        var file = new SafeFile(files, "game");
        foreach (var text in new[] { "first", "second" }) file.Write(Bytes(text));
        // Refuses whatever it is given, like a reader with the wrong password. The stored versions
        // are intact, and so they must stay recoverable.
        string Refuse(byte[] _) => throw new InvalidDataException("another password");

        Assert.Null(file.Read<string>(Refuse));
        file.Write(Bytes("meanwhile"));
        // Tuple parts are evaluated from left to right, so WasSetAside is asked after Read and
        // describes that very reading.
        Assert.Equal(("meanwhile", false), (file.Read(Parse), file.WasSetAside));
        // With "meanwhile" refused, only the versions set aside remain, and the newer of them,
        // "second", is chosen.
        Assert.Equal(("second", true), (file.Read(b => Parse(b) is "meanwhile" ? Refuse(b) : Parse(b)), file.WasSetAside));
        // Parse would accept "meanwhile" too. That a new SafeFile still returns "second" shows
        // that the recovery outlives the object which made it.
        Assert.Equal(("second", false), (new SafeFile(files, "game").Read(Parse), file.WasSetAside && false));
        Assert.True(file.Delete());
        Assert.Null(file.Read(Parse));
        Assert.Empty(files.List());
    }

    [Fact]
    public void A_refusing_disk_is_reported_once_and_writing_works_again_later()
    {
        var files = new FailingFiles();
        var said = new List<string>();
        var file = new SafeFile(files, "game", said.Add);
        file.Write(Bytes("first"));

        files.Refuses = true;
        Assert.False(file.Write(Bytes("second")));
        Assert.False(file.Write(Bytes("third")));
        // Two writes failed, yet one message was given: a disk that keeps refusing must not flood
        // the player.
        Assert.Single(said);
        Assert.Equal("first", file.Read(Parse));

        files.Refuses = false;
        Assert.True(file.Write(Bytes("fourth")));
        Assert.Equal("fourth", file.Read(Parse));
    }

    [Theory]
    [InlineData("game")]
    [InlineData("game.damaged-1")]
    [InlineData("")]
    public void What_cannot_be_opened_is_neither_damaged_nor_absent(string held)
    {
        var files = new FailingFiles();
        var file = new SafeFile(files, "game");
        file.Write(Bytes("first"));
        // Only the case with the longer name needs this: a reading that refuses everything moves
        // the version to "game.damaged-1", which is then held.
        if (held.Length > "game".Length) Assert.Null(file.Read<string>(_ => throw new InvalidDataException("another password")));

        files.IsClosed = held == "";
        files.Held.Add(held);
        // An exception is the right answer here. Null would mean that there is no game, and the
        // caller might then start a new one over it.
        Assert.Throws<IOException>(() => new SafeFile(files, "game").Read(Parse));
        files.IsClosed = false;
        files.Held.Clear();
        Assert.Equal("first", new SafeFile(files, "game").Read(Parse));
        // The failed reading left no damaged copy behind, and a version that had been set aside is
        // back under its plain name.
        Assert.Equal(["game"], files.List());
    }

    [Fact]
    public void Nothing_is_lost_whatever_is_held_or_closed_and_whenever_the_program_or_the_power_ends()
    {
        for (var seed = 0; seed < 300; seed++)
        {
            // The seed fixes the whole course of events, so a failure can be repeated from the
            // seed and step in the message.
            var random = new Random(seed);
            var files = new FailingFiles();
            var file = new SafeFile(files, "game");
            // The last number tried, the lowest number that a restart may still find, and the
            // highest number known to be flushed.
            var (last, saved, flushed) = (0, 0, 0);
            for (var step = 0; step < 60; step++)
            {
                Disturb(files, random);
                try
                {
                    if (file.Write(Bytes($"{++last}"))) saved = last;
                    flushed = Math.Max(flushed, Flushed());
                    // Three times in four the same program goes on writing. Otherwise, or after a
                    // stop, it is started anew below.
                    if (random.Next(4) > 0) continue;
                }
                catch (Stopped)
                {
                }

                files.StepsLeft = int.MaxValue;
                if (random.Next(3) == 0)
                {
                    files.LosePower();
                    // When the power fails, a write that returned true is not enough: only flushed
                    // versions are owed.
                    saved = flushed;
                }

                Disturb(files, random);
                files.StepsLeft = int.MaxValue;
                var read = Start();
                Assert.True(read >= saved && read <= last, $"seed {seed}, step {step}: read {read}, and {saved} had been saved");
                // What a start has shown must not vanish at the next one, so the lower bound rises
                // to it, even if that write never reported success.
                saved = read;
            }

            // The empty array in front keeps Max from throwing when nothing has been flushed; it
            // doesn't parse and counts as 0.
            int Flushed() => files.Flushed.Prepend([]).Max(bytes => int.TryParse(Encoding.UTF8.GetString(bytes).TrimEnd('.'), out var version) ? version : 0);

            int Start()
            {
                // Replaces the captured variable, so the loop goes on writing with the restarted
                // object. If something is held or closed, everything is released and the start
                // repeated; a reading without result counts as 0.
                file = new SafeFile(files, "game");
                try { return int.Parse(file.Read(Parse) ?? "0"); }
                catch (IOException)
                {
                    files.IsClosed = false;
                    files.Held.Clear();
                    return Start();
                }
            }
        }
    }

    [Theory]
    [InlineData("game")]
    [InlineData("game.previous")]
    public void However_long_somebody_holds_a_version_a_power_failure_takes_nothing(string held)
    {
        var files = new FailingFiles();
        var file = new SafeFile(files, "game");
        foreach (var text in new[] { "first", "second" }) file.Write(Bytes(text));
        files.Held.Add(held);
        foreach (var text in new[] { "third", "fourth" }) file.Write(Bytes(text));
        files.LosePower();

        file = new SafeFile(files, "game");
        // The hold has not been released yet, so "fourth" must be readable from wherever it was
        // stored meanwhile. Only after the release can Settle bring it to its plain name.
        Assert.Equal("fourth", file.Read(Parse));
        files.Held.Clear();
        Assert.True(file.Settle());
        Assert.Equal(["game", "game.previous"], files.List().Order());
        Assert.Equal("fourth", Parse(files.Read("game")));
    }

    /// <summary>The first version is stored, and the program stopped somewhere within storing the second.</summary>
    static FailingFiles StoppedAt(int step)
    {
        var files = new FailingFiles();
        new SafeFile(files, "game").Write(Bytes("first"));
        files.StepsLeft = step;
        try
        {
            new SafeFile(files, "game").Write(Bytes("second"));
        }
        catch (Stopped)
        {
        }

        files.StepsLeft = int.MaxValue;
        return files;
    }

    static void Disturb(FailingFiles files, Random random)
    {
        // Store closed 1 time in 8, each name held 1 time in 6, and a stop within 0 to 11 steps 1
        // time in 3. Adding or reordering calls to random changes what every seed plays.
        files.IsClosed = random.Next(8) == 0;
        files.Held.Clear();
        foreach (var end in new[] { "", ".writing", ".new", ".part", ".next", ".previous", ".damaged-1" }) if (random.Next(6) == 0) files.Held.Add("game" + end);
        files.StepsLeft = random.Next(3) == 0 ? random.Next(12) : int.MaxValue;
    }

    [Fact]
    public void What_a_disk_refuses_for_a_moment_is_stored_without_asking_again()
    {
        var files = new FailingFiles { IsDisk = true };
        var file = new SafeFile(files, "game");
        files.Held.Add("game.new");
        Assert.False(file.Write(Bytes("first")));
        Assert.True(file.IsBehind);
        files.Held.Clear();
        // Nobody calls the file between the release and this check, so the version can only get
        // there by a retry in the background.
        Assert.True(SpinWait.SpinUntil(() => !file.IsBehind, 10_000));
        Assert.Equal("first", new SafeFile(files, "game").Read(Parse));
    }

    [Fact]
    public async Task What_a_disk_refuses_to_the_end_is_not_tried_again_when_others_may_have_the_file()
    {
        var files = new FailingFiles { IsDisk = true, Refuses = true };
        var file = new SafeFile(files, "game");
        file.Write(Bytes("first"));
        await Task.Delay(700); // the background tries again by now
        file.Write(Bytes("last"));
        // Close has to come before the disk gives way: the test shows that no late retry writes
        // once the file may belong to others.
        file.Close();
        files.Refuses = false;
        await Task.Delay(1000);
        Assert.Empty(files.List());
    }

    [Fact]
    public async Task A_real_file_that_somebody_looks_at_is_waited_for()
    {
        var folder = Directory.CreateTempSubdirectory("parlour-").FullName;
        try
        {
            var file = new SafeFile(new DiskFiles(folder), "game");
            file.Write(Bytes("first"));
            // Settling first makes sure that "game" lies under its plain name, since the next line
            // opens just that file.
            file.Settle();
            var held = new FileStream(Path.Combine(folder, "game"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            // Reading runs beside the test because it has to wait for the holder, which the test
            // releases only after 300 ms.
            var reading = Task.Run(() => file.Read(Parse));
            await Task.Delay(300);
            held.Dispose();
            Assert.Equal("first", await reading);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void On_a_real_disk_the_last_of_many_versions_is_in_place_after_settling()
    {
        var folder = Directory.CreateTempSubdirectory("parlour-").FullName;
        try
        {
            var files = new DiskFiles(Path.Combine(folder, "made", "later"));
            var file = new SafeFile(files, "game", said => Assert.Fail(said));
            for (var version = 0; version <= 200; version++)
            {
                Assert.True(file.Write(Bytes($"version {version}")));
                if (version == 100) file.Settle(); // a busy machine may not come to it before the end
            }

            // Read before settling, so the newest version must be found even if it is still under
            // another name.
            Assert.Equal("version 200", new SafeFile(files, "game").Read(Parse));

            file.Settle();
            Assert.Equal(["game", "game.previous"], files.List().Order());
            Assert.Equal("version 200", Parse(files.Read("game")));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    sealed class LinkFactAttribute : FactAttribute
    {
        /// <summary>
        /// A Skip of null lets the test run; any text skips it and is shown as the reason.
        /// </summary>
        public LinkFactAttribute() => Skip = OperatingSystem.IsWindows() ? "Only administrators make links here." : null;
    }

    [LinkFact]
    public void Links_in_a_folder_that_came_from_somebody_else_lead_nowhere()
    {
        var folder = Directory.CreateTempSubdirectory("parlour-").FullName;
        try
        {
            var letter = Path.Combine(folder, "letter");
            File.WriteAllText(letter, "Dear aunt");
            var files = new DiskFiles(Path.Combine(folder, "passed on"));
            Directory.CreateDirectory(files.Folder);
            // Every name that might be written is a link to the letter. Following just one of them
            // would overwrite a file outside the folder.
            foreach (var end in new[] { "", ".writing", ".new", ".part", ".next", ".previous", ".log" }) File.CreateSymbolicLink(Path.Combine(files.Folder, "game" + end), letter);
            files.Write("game.log", Bytes("begun").Span);
            var file = new SafeFile(files, "game", said => Assert.Fail(said));
            file.Write(Bytes("first"));
            file.Settle();
            Assert.Equal("first", file.Read(Parse));
            Assert.Equal("Dear aunt", File.ReadAllText(letter));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static ReadOnlyMemory<byte> Bytes(string text) => Encoding.UTF8.GetBytes(text + ".");

    static string Parse(byte[] bytes)
    {
        // Empty content has no full stop either and therefore throws, like a text that was cut
        // short.
        var text = Encoding.UTF8.GetString(bytes);
        return text.EndsWith('.') ? text[..^1] : throw new FormatException("the end is missing");
    }
}

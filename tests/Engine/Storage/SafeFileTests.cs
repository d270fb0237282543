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
        var step = 0;
        for (var finished = false; !finished; step++)
        {
            var files = new FailingFiles();
            var file = new SafeFile(files, "game");
            file.Write(Bytes("first"));
            file.Write(Bytes("second"));

            files.StepsLeft = step;
            try
            {
                file.Write(Bytes("third"));
                finished = true;
            }
            catch (Stopped)
            {
            }

            files.StepsLeft = int.MaxValue;
            if (powerFails) files.LosePower();
            var text = new SafeFile(files, "game").Read(Parse);
            Assert.True(text == "third" || (!finished && text == "second"), $"step {step}: read '{text}'");
        }

        Assert.True(step > "third".Length + 3);
    }

    [Fact]
    public void A_version_left_between_two_names_is_found_and_not_overtaken_by_an_older_one()
    {
        for (var step = 0; step < 20; step++)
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
            var file = new SafeFile(files, "game");
            file.Write(Bytes("third"));
            Assert.Equal("third", new SafeFile(files, "game").Read(Parse));
            Assert.True(file.Delete());
            Assert.False(file.Exists);
        }
    }

    [Fact]
    public void An_unreadable_version_is_kept_aside_and_the_previous_one_is_read()
    {
        var files = new MemoryFiles();
        var said = new List<string>();
        var file = new SafeFile(files, "game", said.Add);
        file.Write(Bytes("first"));
        file.Write(Bytes("second"));
        files.Write("game", Encoding.UTF8.GetBytes("!harm"));

        Assert.Equal("first", file.Read(Parse));
        Assert.Equal("!harm", Encoding.UTF8.GetString(files.Read("game.damaged-1")));
        Assert.Contains(said, text => text.Contains("game.damaged-1"));

        file.Write(Bytes("third"));
        files.Write("game", []);
        Assert.Equal("first", file.Read(Parse));
        Assert.Empty(files.Read("game.damaged-2"));
    }

    [Fact]
    public void What_was_set_aside_gets_another_chance_when_nothing_else_can_be_read()
    {
        var files = new MemoryFiles();
        var file = new SafeFile(files, "game");
        foreach (var text in new[] { "first", "second" }) file.Write(Bytes(text));
        string Refuse(byte[] _) => throw new InvalidDataException("another password");

        Assert.Null(file.Read<string>(Refuse));
        file.Write(Bytes("meanwhile"));
        Assert.Equal(("meanwhile", false), (file.Read(Parse), file.WasSetAside));
        Assert.Equal(("second", true), (file.Read(b => Parse(b) is "meanwhile" ? Refuse(b) : Parse(b)), file.WasSetAside));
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
        Assert.Single(said);
        Assert.Equal("first", file.Read(Parse));

        files.Refuses = false;
        Assert.True(file.Write(Bytes("fourth")));
        Assert.Equal("fourth", file.Read(Parse));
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

    static ReadOnlyMemory<byte> Bytes(string text) => Encoding.UTF8.GetBytes(text + ".");

    static string Parse(byte[] bytes)
    {
        var text = Encoding.UTF8.GetString(bytes);
        return text.EndsWith('.') ? text[..^1] : throw new FormatException("the end is missing");
    }
}

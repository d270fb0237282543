using System.Runtime.InteropServices;
using Parlour.Engine;
using Parlour.Engine.Desktop;

namespace Parlour.Tests.Engine.Desktop;

public sealed partial class AudioOutputTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("parlour-").FullName;

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetForLibraries(string name, string value, int overwrite);

    // A device that nobody hears.
    static AudioOutputTests() => _ = SetForLibraries("ALSOFT_DRIVERS", "null", 1);

    [Fact]
    public void A_track_that_could_not_be_read_plays_the_next_time()
    {
        using var app = new GameApp(new AppOptions());
        using var output = new AudioOutput(app);
        var track = Path.Combine(folder, "track.ogg");
        bool IsSilentSoon() => SpinWait.SpinUntil(() =>
        {
            output.Step();
            return !output.IsMusicPlaying(0);
        }, 2000);

        output.PlayMusic(0, track, true);
        Assert.True(IsSilentSoon());
        output.PlayMusic(0, null, false);
        File.Copy(Path.Combine(ContentFolder.Find(), "sound", "music", "title.ogg"), track);
        output.PlayMusic(0, track, true);
        Assert.False(IsSilentSoon());
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}

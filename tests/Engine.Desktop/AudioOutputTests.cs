using Parlour.Engine;
using Parlour.Engine.Desktop;

namespace Parlour.Tests.Engine.Desktop;

// A window that closes takes all sounds of the process along, so this one waits for those that do.
[Collection("Windows of this process")]
public sealed class AudioOutputTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("parlour-").FullName;

    sealed class SilentFactAttribute : FactAttribute
    {
        public SilentFactAttribute() => Skip = OperatingSystem.IsWindows() ? "The test plays on a device that nobody hears, which can't be chosen here." : null;
    }

    [SilentFact]
    public void A_track_that_could_not_be_read_plays_the_next_time()
    {
        using var app = new GameApp(new AppOptions());
        using var output = new AudioOutput(app);
        var track = Path.Combine(folder, "track.ogg");
        bool IsSilentWithin(int milliseconds) => SpinWait.SpinUntil(() =>
        {
            output.Step();
            return !output.IsMusicPlaying(0);
        }, milliseconds);

        output.PlayMusic(0, track, true);
        Assert.True(IsSilentWithin(30_000));
        output.PlayMusic(0, null, false);
        File.Copy(Path.Combine(ContentFolder.Find(), "sound", "music", "title.ogg"), track);
        output.PlayMusic(0, track, true);
        Assert.False(IsSilentWithin(2000));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}

using Parlour.Engine;

namespace Parlour.Tests.Support;

/// <summary>Hears what the game plays, by the names of the files.</summary>
public sealed class Ears : Platform, IAudioOutput
{
    /// <summary>The effects.</summary>
    public List<(string File, float Volume, float Pitch)> Heard { get; } = [];
    public IEnumerable<string> Names => Heard.Select(h => h.File);

    /// <summary>What plays in each channel: two for tracks, the last one for jingles, which a test ends with null.</summary>
    public string?[] Music { get; } = new string?[3];
    public float[] Levels { get; } = new float[3];

    public override IAudioOutput Audio => this;
    public void Play(string file, float volume, float pitch) => Heard.Add((Path.GetFileNameWithoutExtension(file), volume, pitch));
    public void PlayMusic(int channel, string? file, bool loop) => Music[channel] = file == null ? null : Path.GetFileNameWithoutExtension(file);
    public void SetMusicVolume(int channel, float volume) => Levels[channel] = volume;
    public bool IsMusicPlaying(int channel) => Music[channel] != null;
}

using NVorbis;

namespace Parlour.Engine.Desktop;

/// <summary>Reads a sound file piece by piece, as 16-bit samples for both sides: the device plays sounds with one channel softer.</summary>
sealed class SampleReader(string file, bool loop) : IDisposable
{
    readonly VorbisReader reader = new(file);
    float[] floats = [];

    public int Rate => reader.SampleRate;

    /// <summary>The next stretch; shorter at the end, empty after it. A loop goes on from the start without a gap.</summary>
    public byte[] Read(double seconds)
    {
        var sides = reader.Channels switch { 1 => 2, 2 => 1, _ => throw new InvalidDataException("more than two channels") };
        var wanted = (int)(Rate * seconds) * reader.Channels;
        if (floats.Length < wanted) floats = new float[wanted];
        var count = 0;
        for (var turns = 0; count < wanted;)
        {
            var read = reader.ReadSamples(floats, count, wanted - count);
            count += read;
            if (read > 0) turns = 0;
            else if (!loop || ++turns > 1) break;
            else reader.SeekTo(0);
        }
        var samples = new byte[count * sides * 2];
        for (var i = 0; i < count * sides; i++)
        {
            var s = (short)(Math.Clamp(floats[i / sides], -1, 1) * short.MaxValue);
            (samples[i * 2], samples[i * 2 + 1]) = ((byte)s, (byte)(s >> 8));
        }
        return samples;
    }

    /// <summary>Everything from the place that was reached.</summary>
    public byte[] ReadAll() => Read(reader.TotalSamples / (double)Rate + .01);

    public void Dispose() => reader.Dispose();
}

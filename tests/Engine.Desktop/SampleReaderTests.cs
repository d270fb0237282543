using System.Runtime.InteropServices;
using Parlour.Engine;
using Parlour.Engine.Desktop;

namespace Parlour.Tests.Engine.Desktop;

public sealed class SampleReaderTests
{
    static string Sound(string name) => Path.Combine(ContentFolder.Find(), "sound", name);

    [Fact]
    public void A_sound_with_one_channel_comes_out_on_both_sides()
    {
        using var reader = new SampleReader(Sound("effects/bomb_1.ogg"), loop: false);
        var sides = MemoryMarshal.Cast<byte, (short Left, short Right)>(reader.ReadAll()).ToArray();
        Assert.InRange(sides.Length / (double)reader.Rate, .6, .8);
        Assert.All(sides, s => Assert.Equal(s.Left, s.Right));
    }
}

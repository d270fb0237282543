namespace Parlour.Engine;

// Where letters stand, for those who write in the text.
public sealed partial class Label
{
    /// <summary>How far from the start of a single line a letter begins; the end of the text counts, too.</summary>
    public float PenAt(int index)
    {
        Set();
        var end = 0f;
        foreach (var g in layout.Glyphs)
        {
            if (g.Source >= index) return g.X * size;
            end = (g.X + g.Width) * size;
        }
        return end;
    }

    /// <summary>The gap between two letters that is nearest to a distance from the start of a single line.</summary>
    public int IndexAt(float distance)
    {
        Set();
        foreach (var g in layout.Glyphs) if ((g.X + g.Width / 2) * size > distance) return g.Source;
        return text.Length;
    }
}

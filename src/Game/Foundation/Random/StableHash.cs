namespace Parlour.Game.Foundation;

/// <summary>A text hash that stays the same from run to run, which the platform's own does not (FNV-1a).</summary>
public static class StableHash
{
    public static int Of(ReadOnlySpan<char> text)
    {
        var hash = 2_166_136_261;
        foreach (var character in text) hash = unchecked((hash ^ character) * 16_777_619);
        return unchecked((int)hash);
    }
}

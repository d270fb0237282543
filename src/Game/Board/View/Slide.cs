namespace Parlour.Game.Board;

/// <summary>How far something still is behind its place after the part in play has moved. All that slides with it keeps step.</summary>
struct Slide
{
    // The nearer, the slower, but never so slow that the player would wait for the last pixels.
    const float Rate = 10, Slowest = 1.5f;

    /// <summary>World units to add to the place.</summary>
    public float Behind { get; private set; }

    public void Add(float distance) => Behind += distance;

    /// <summary>False if it is there already.</summary>
    public bool Step(float seconds)
    {
        if (Behind == 0) return false;
        var left = MathF.Abs(Behind);
        Behind = MathF.CopySign(MathF.Max(0, MathF.Min(left * MathF.Exp(-Rate * seconds), left - Slowest * seconds)), Behind);
        return true;
    }
}

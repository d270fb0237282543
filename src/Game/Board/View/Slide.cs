namespace Parlour.Game.Board;

/// <summary>How far something still is behind its place after the part in play has moved. All that slides with it keeps step.</summary>
struct Slide
{
    // How soon it catches up: a third of a second for most of the way.
    const float Rate = 9, Near = .002f;

    /// <summary>World units to add to the place.</summary>
    public float Behind { get; private set; }

    public void Add(float distance) => Behind += distance;

    /// <summary>False if it is there already.</summary>
    public bool Step(float seconds)
    {
        if (Behind == 0) return false;
        Behind *= MathF.Exp(-Rate * seconds);
        if (MathF.Abs(Behind) < Near) Behind = 0;
        return true;
    }
}

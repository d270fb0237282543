namespace Parlour.Engine;

/// <summary>Game time can be slowed and stopped; real time runs on.</summary>
public sealed class GameTime
{
    /// <summary>Longest step a single frame may take, so that nothing jumps after a hitch.</summary>
    public const float LongestFrame = .1f;

    /// <summary>Speed of game time; 0 pauses it.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Game seconds since the last frame.</summary>
    public float Delta { get; private set; }

    /// <summary>Real seconds since the last frame.</summary>
    public float RealDelta { get; private set; }

    /// <summary>Game seconds since the start.</summary>
    public double Now { get; private set; }

    /// <summary>Real seconds since the start.</summary>
    public double RealNow { get; private set; }

    /// <summary>Number of the running frame.</summary>
    public long Frame { get; private set; }

    internal void Step(float seconds)
    {
        RealDelta = Math.Clamp(seconds, 0, LongestFrame);
        Delta = RealDelta * Scale;
        Now += Delta;
        RealNow += RealDelta;
        Frame++;
    }
}

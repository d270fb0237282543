namespace Parlour.Game.Events;

/// <summary>The seasons, in which a room of their own stands in the garden.</summary>
public static class SeasonalManager
{
    /// <summary>The season that runs; there are none yet.</summary>
    public static Period? Current => null;

    public static bool isActive => Current != null;
}

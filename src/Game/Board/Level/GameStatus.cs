namespace Parlour.Game.Board;

/// <summary>What is counted during a level.</summary>
public enum Status
{
    generate_drill, generate_bomb, generate_battery,
    destroy_tile_red, destroy_tile_green, destroy_tile_blue, destroy_tile_yellow, destroy_tile_purple, destroy_tile_cyan,
    earn_points, destroy_tile_any, generate_keys, earn_moves, take_coins,
}

/// <summary>The counts of one level.</summary>
public sealed class Tally
{
    int[] counts = new int[Enum.GetValues<Status>().Length];

    public int this[Status status] { get => counts[(int)status]; set => counts[(int)status] = value; }

    /// <summary>The counts as they are now.</summary>
    public Tally Copy() => new() { counts = [.. counts] };
}

/// <summary>The counts of the last levels of this run, the newest last. Tournaments read them.</summary>
public sealed class GameStatus
{
    public const int MAX_SESSION_SAVED = 10;

    readonly List<Tally> sessions = [];

    public int SessionCount => sessions.Count;

    /// <summary>The running level's, or the last one's.</summary>
    public Tally CurrentSessionStatus => sessions[^1];

    /// <summary>0 is the oldest.</summary>
    public Tally GetSessionStatus(int index) => sessions[index];

    public Tally NewGameSession()
    {
        var tally = new Tally();
        sessions.Add(tally);
        if (sessions.Count > MAX_SESSION_SAVED) sessions.RemoveAt(0);
        return tally;
    }
}

namespace Parlour.Game.Player;

/// <summary>Where the game clock stood, and where it went on: while the program was closed, or when somebody set the device's clock.</summary>
public sealed class ClockJump
{
    public DateTime from;
    public DateTime to;
    public bool isKnown; // a server had told the time before it
    public List<double> left = []; // seconds that whatever lasts for a while still had before it, in the order of RecordTimes.Ends
    public double shortened; // seconds by which it seemed longer until the clock went back
}

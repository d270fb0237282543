namespace Parlour.Game.Player;

/// <summary>What the player has of a tournament between two dates. It may come back under its name, with others.</summary>
public sealed class TournamentEdition
{
    public string? id;
    public DateTime start;
    public DateTime end;
    public int wayIn; // what was done to enter
    public int points; // all that were won since then; its service may have heard of fewer
    public int paidOnTheWay; // so many prizes
    public bool isPaid; // the last prize, after the end
}

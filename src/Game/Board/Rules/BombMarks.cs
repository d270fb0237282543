namespace Parlour.Game.Board;

/// <summary>Which of the groups that would leave a bomb the board marks; all, unless somebody has chosen.</summary>
public sealed class BombMarks
{
    public Predicate<BombGroup> IsShown { get; private set; } = _ => true;
    public Signal Changed { get; } = new();

    public void Choose(Predicate<BombGroup> which)
    {
        IsShown = which;
        Changed.Raise();
    }
}

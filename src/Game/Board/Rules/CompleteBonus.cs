using System.Collections;

namespace Parlour.Game.Board;

/// <summary>What a won level does with the moves left. It runs again and again, with the board falling in between, until it is complete.</summary>
public abstract class CompleteBonus : ILiveContent
{
    public abstract IEnumerator Logic();

    /// <summary>Nothing is left to do.</summary>
    public abstract bool IsComplete();
}

using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>It changes by itself at the end of each turn, also of one that cost no move.</summary>
public interface IActsEachTurn
{
    void OnTurn();
}

/// <summary>The turn of all pieces that change by themselves. Those under a cover wait until it has gone.</summary>
sealed class TurnReaction : Reaction
{
    public override int GetPriority() => 1;
    public override ReactionType GetReactionType() => ReactionType.Match;
    public override bool IsSuitable() => Level.Contents.Contains<IActsEachTurn>();

    public override IEnumerator React()
    {
        foreach (var slot in Level.Field.allActive)
            if (slot.GetCurrentContent() is IActsEachTurn piece) piece.OnTurn();
        yield return ReactionResult.Complete;
    }
}

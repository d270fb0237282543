using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Two layers, of which the first comes back unless the other goes by the end of the next turn.</summary>
public abstract class RestoringBlocker() : LayeredBlocker(2), IActsEachTurn
{
    const int TurnsToHeal = 2;

    int turnsHurt;

    public override bool Feels(ISlotContent matched) => matched is IChip and not IBomb;

    public void OnTurn()
    {
        if (layer == GetLayerCount() || ++turnsHurt < TurnsToHeal) return;
        turnsHurt = 0;
        layer = GetLayerCount();
        sound.Play("Restored");
        animator.Play("Restored");
        ShowLayer();
    }
}

public sealed class CuckooClock : RestoringBlocker, IAntiGravity;

public sealed class JewelleryBox : RestoringBlocker;

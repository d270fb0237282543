using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Shows around a battery until it has sent off everything.</summary>
sealed class GlowEffect : IEffect, IPictureEffect
{
    bool ends;

    public void End()
    {
        ends = true;
        animator.Play("OnDeath");
    }

    public override bool IsComplete() => ends && !animator.IsPlaying();
    protected override void Launch() => animator.Play("OnAwake");
}

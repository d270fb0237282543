using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>A bomb that decides itself what becomes of it and another.</summary>
public interface IMixable
{
    /// <summary>The higher one leads; of two equal ones the tapped one.</summary>
    int GetMixingLogicPriority();
    IEnumerator Mixing(IChip? secondChip);
}

/// <summary>A battery with another bomb: the battery turns every chip of its colour into that bomb.</summary>
public sealed class IMixableChipMix : IChipMix
{
    IEnumerator logic = null!;

    public override void Prepare(IChip firstChip, IChip secondChip)
    {
        var (first, second) = (firstChip as IMixable, secondChip as IMixable);
        if (first != null && (second == null || first.GetMixingLogicPriority() > second.GetMixingLogicPriority())) logic = first.Mixing(secondChip);
        else if (second != null) logic = second.Mixing(firstChip);
        else logic = Plain(firstChip, secondChip);
    }

    protected override IEnumerator Destroying() => logic;

    // The list of mixes is wrong, which mustn't cost the player the level: both go off as they would alone.
    IEnumerator Plain(IChip one, IChip two)
    {
        Level.App.Log.Warn($"{one} and {two} can't mix: one of them must be a battery");
        yield return (one as IDestroyable)?.Destroying();
        yield return (two as IDestroyable)?.Destroying();
    }
}

using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>What a burst is made of.</summary>
/// <param name="Main">What always shows.</param>
/// <param name="Shards">Half of them are left out where very much bursts at once.</param>
/// <param name="Sparks">Left out where much bursts at once.</param>
sealed record Burst(IReadOnlyList<Particles> Main, IReadOnlyList<Particles>? Shards = null, IReadOnlyList<Particles>? Sparks = null);

/// <summary>Particles that show once, in the colour of what bursts.</summary>
sealed class BurstEffect(Func<ItemColor, Burst> recipe, int order = 10) : IEffect, IPictureEffect
{
    const int Many = 14, VeryMany = 30;

    sealed class Crowd { public int Count; }

    ItemColor color = ItemColor.Unknown;
    ParticleEffect? shown;

    public BurstEffect(Burst burst, int order = 10) : this(_ => burst, order) { }

    public override void Repaint(ItemColor color) => this.color = color;
    public override bool IsComplete() => shown is not { IsPlaying: true };

    protected override void Launch()
    {
        var busy = Level.Shared<Crowd>().Count++;
        var burst = recipe(color);
        shown = View?.Add(new ParticleEffect(burst.Main), p => (p.SortingLayer, p.Order) = (Art.Above, order));
        for (var i = 0; i < burst.Shards?.Count; i++) if (i % 2 == 0 || busy < VeryMany) shown?.Add(burst.Shards[i]);
        if (busy < Many) foreach (var kind in burst.Sparks ?? []) shown?.Add(kind);
    }

    public override void OnKill()
    {
        if (isStarted) Level.Shared<Crowd>().Count--;
    }
}

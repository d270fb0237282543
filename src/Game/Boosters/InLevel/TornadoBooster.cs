using System.Collections;
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Boosters;

/// <summary>Whirls all chips up and lets them settle in a new order. The press only says when.</summary>
public sealed class TornadoBooster : IMultipleUseBooster
{
    const float Whirls = .9f, Turns = 300, Gathers = .6f;

    public override IEnumerable<Slot> TargetsOf(Slot pressed) => Level.Field.allActive;

    protected override IEnumerator Act(Slot pressed)
    {
        var places = Level.Rule.FindShuffled();
        Position = places.Aggregate(Vector2.Zero, (sum, s) => sum + s.Center) / Math.Max(1, places.Count);
        animator.Play("Work");
        sound.Play("Work");
        for (var t = 0f; t < 1; t += Level.App.Time.Delta / Whirls)
        {
            var spin = Matrix3x2.CreateRotation(-Turns * t * t * (MathF.PI / 180)) * Matrix3x2.CreateScale(1 - Gathers * t);
            foreach (var slot in places) slot.chip!.Position = Position + Vector2.TransformNormal(slot.Center - Position, spin);
            yield return null;
        }
        // Without an order that can be played the chips fly back, and nothing is paid.
        isUsed = Level.Rule.Shuffle(immediate: false);
        yield return Wait.While(() => Level.Contents.Contains<IChip>(c => c.falling));
    }
}

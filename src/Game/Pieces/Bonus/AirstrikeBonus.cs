/*
 * Spends the moves left on rockets that fall on randomly chosen active slots. Logic launches at
 * most bombsCount of them, a tenth of a second apart, and then waits until none is alive or the
 * bonus is skipped. Each rocket calls Strike when it arrives, and there the move is burnt, the
 * hits are scored and the coin event is raised.
 */
using System.Collections;
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Lets a rocket come down for each move left; each blasts its cell and the eight around it.</summary>
public sealed class AirstrikeBonus : CompleteBonus
{
    static readonly Vector2 From = new Vector2(4, 12) * Project.slot_offset;

    /// <summary>Most rockets at a time.</summary>
    public int bombsCount { get; init; } = 8;

    public required ContentTemplate rocketEffect { get; init; }

    /// <summary>Shown where one strikes.</summary>
    public ContentTemplate? blast { get; init; }

    public override bool IsComplete() => Level.Session.bonusSkipped || Level.Session.OutOfLimit();

    public override IEnumerator Logic()
    {
        var slots = Level.Field.allActive.ToArray();
        Level.Random.Shuffle(slots);
        var rockets = new List<StrikeEffect>();
        // The shuffle and Take settle which slots are hit, and the sort after them only the launch
        // order, highest x + y first. With 3 moves left and a bombsCount of 8, 3 rockets fly.
        foreach (var slot in slots.Take(Math.Min(Level.Session.GetMovesCount(), bombsCount)).OrderByDescending(s => s.x + s.y))
        {
            var rocket = Level.Emit<StrikeEffect>(rocketEffect);
            rocket.Position = slot.Center + From;
            rocket.SetTarget(slot);
            rocket.onReach += () => Strike(slot);
            rocket.Play();
            rockets.Add(rocket);
            yield return Wait.Seconds(.1f);
        }
        Level.Rule.matchDate++;
        while (!Level.Session.bonusSkipped && rockets.Exists(r => r.IsAlive)) yield return Wait.Seconds(.3f);
    }

    void Strike(Slot slot)
    {
        Level.Session.BurnMove();
        Level.Push(slot.Center, 3, 100);
        if (blast != null) Level.EmitEffect(blast, slot.Center)?.Play();
        // Read before the hit, so that the score shows in the colour the slot had until then.
        var color = slot.color;
        var score = slot.Hit(HitReason.BombExplosion);
        foreach (var side in Utils.allSides) score += slot[side]?.Hit(HitReason.BombExplosion) ?? 0;
        Level.ShowScore(slot.Center, score, color);
        Level.Project.onBonusCoin.Raise(slot.Center);
    }
}

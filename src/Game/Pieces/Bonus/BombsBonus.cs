using System.Collections;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Turns the moves left into bombs on plain chips, and then sets off every bomb on the board, one after the other.</summary>
public sealed class BombsBonus : CompleteBonus
{
    const float BetweenFlights = .05f, BetweenBombs = .2f;

    /// <summary>Most bombs at a time.</summary>
    public int bombsCount { get; init; } = 8;

    /// <summary>The bombs that come, each with the same chance.</summary>
    public IReadOnlyList<ContentTemplate> bombTypes { get; init; } = [];

    /// <summary>Carries each bomb from the counter of the moves to its place.</summary>
    public ContentTemplate? nodeEffect { get; init; }

    /// <summary>Shown where a bomb appears.</summary>
    public ContentTemplate? landing { get; init; }

    public override bool IsComplete()
        => Level.Session.bonusSkipped || bombTypes.Count == 0 || Level.Session.OutOfLimit() && !Level.Contents.Contains<IBomb>(IsOnBoard);

    public override IEnumerator Logic()
    {
        var flights = new List<StrikeEffect>();
        foreach (var slot in ChooseSlots())
        {
            Level.Session.BurnMove();
            var bomb = bombTypes[Level.Random.Next(bombTypes.Count)];
            if (nodeEffect != null && Level.Host.MovesCounter is { } counter) flights.Add(Send(bomb, slot, counter()));
            else Place(bomb, slot);
            yield return Wait.Seconds(BetweenFlights);
        }
        while (!Level.Session.bonusSkipped && flights.Exists(f => !f.IsComplete())) yield return null;
        Level.Rule.matchDate++;
        yield return Wait.Seconds(.1f);
        while (!Level.Session.bonusSkipped && SetOffOne()) yield return Wait.Seconds(BetweenBombs);
    }

    List<Slot> ChooseSlots()
    {
        var free = Level.Field.allActive.Where(s => s.block == null && s.chip is SimpleChip { destroying: false }).ToArray();
        Level.Random.Shuffle(free);
        return [.. free.Take(Math.Min(Level.Session.GetMovesCount(), bombsCount))];
    }

    StrikeEffect Send(ContentTemplate bomb, Slot slot, System.Numerics.Vector2 from)
    {
        var flight = Level.Emit<StrikeEffect>(nodeEffect!);
        flight.Position = from;
        flight.SetTarget(slot);
        flight.onReach += () => Place(bomb, slot);
        flight.Play();
        return flight;
    }

    void Place(ContentTemplate bomb, Slot slot)
    {
        if (landing != null) Level.EmitEffect(landing, slot.Center, slot.color)?.Play();
        Level.Field.Add(bomb, slot);
        Level.Project.onBonusCoin.Raise(slot.Center);
    }

    // False once the board holds no bomb any more; those that are going off are waited for.
    bool SetOffOne()
    {
        var bombs = Level.Contents.GetAll<IBomb>(IsOnBoard);
        var ready = bombs.FindAll(b => b is IDestroyable { destroying: false });
        if (ready.Count > 0) ready[Level.Random.Next(ready.Count)].Explode();
        return bombs.Count > 0;
    }

    static bool IsOnBoard(IBomb bomb) => bomb is ISlotContent { isActiveContent: true };
}

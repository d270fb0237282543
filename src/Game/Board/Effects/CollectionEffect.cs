using System.Collections;
using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>A part of a flying icon's picture that takes the looks of what was collected.</summary>
public interface ICollectedIcon
{
    void SetItem(ISlotContent item);
}

/// <summary>The icon that flies from a collected piece to its counter. The goals are judged when all have arrived.</summary>
public sealed class CollectionEffect : IEffect
{
    const float Seconds = .45f, Swing = 1.2f, MostApart = .4f;

    Func<Vector2> target = () => default;
    float comesAfter;
    bool isComplete;

    /// <summary>Called on arrival.</summary>
    public Action onReach = () => { };

    /// <summary>Where to, as a place on the field; the counter may move.</summary>
    public void SetItem(ISlotContent item, Func<Vector2> to)
    {
        target = to;
        if (item is IGivesOut from) (comesAfter, Position) = (from.GivesOut.Seconds, Position + from.GivesOut.Place);
        foreach (var icon in View?.GetAllBelow<ICollectedIcon>() ?? []) icon.SetItem(item);
    }

    public override bool IsComplete() => isComplete;

    protected override void Launch()
    {
        Level.targetCollectionLockers.Add(this);
        StartTask(Fly());
    }

    IEnumerator Fly()
    {
        if (View != null && comesAfter > 0)
        {
            View.Active = false;
            yield return Wait.Seconds(comesAfter);
            View.Active = true;
        }
        // Those of one burst leave one after the other; the more there are, the closer.
        var ahead = Level.targetCollectionLockers.Holders.Count - 1;
        if (Level.Stage != null) yield return Wait.Seconds(MostApart * ahead / (ahead + 8f));
        var from = Position;
        // The paths of several icons fan out.
        var aside = new Vector2(Swing * (Level.App.Random.NextSingle() - .5f), Swing * Level.App.Random.NextSingle());
        for (var t = 0f; t < 1; t += Level.App.Time.Delta / Seconds)
        {
            var way = Ease.InQuad.At(t);
            Position = Vector2.Lerp(from, target(), way) + aside * MathF.Sin(t * MathF.PI);
            yield return null;
        }
        Position = target();
        sound.Play("OnDeath");
        onReach();
        Level.targetCollectionLockers.Remove(this);
        isComplete = true;
    }
}

using System.Collections;
using System.Numerics;
using Parlour.Game.Board;
using Parlour.Game.Pieces;

namespace Parlour.Game.Boosters;

/// <summary>Adds moves, each of which flies to the counter first if there is something that flies.</summary>
public sealed class ExtraMovesBooster : ISingleUseBooster
{
    const float Between = .2f;

    public int movesCount { get; init; }

    /// <summary>Template of what flies, a <see cref="StrikeEffect"/>.</summary>
    public ContentTemplate? effect { get; init; }

    public override IEnumerator Logic()
    {
        isActing = true;
        var left = movesCount;
        for (var i = 0; i < movesCount; i++)
        {
            if (effect != null && Level.Host.MovesCounter is { } counter) Fly(effect, counter);
            else Add();
            yield return Wait.Seconds(Between);
        }
        yield return Wait.Until(() => left <= 0);
        isUsed = true;

        void Add()
        {
            Level.Session.AddMoves(1);
            left--;
        }

        void Fly(ContentTemplate template, Func<Vector2> to)
        {
            var flying = Level.Emit<StrikeEffect>(template);
            // From the middle of the board's lower edge.
            flying.Position = new(Level.Session.activeArea.width * Project.slot_offset / 2, 0);
            flying.SetTarget(to);
            flying.onReach = Add;
            flying.Play();
        }
    }
}

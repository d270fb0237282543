using System.Collections;
using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>Two bombs, by their templates' names, and the <see cref="IChipMix"/> that they make.</summary>
public sealed record BombMix(string firstBomb, string secondBomb, string mix)
{
    public Pair<string> pair { get; } = new(firstBomb, secondBomb);

    /// <summary>The larger mix for one <see cref="firstBomb"/> that touches several others; the level keeps it once it was made.</summary>
    public string? chainMix { get; init; }
}

/// <summary>What bombs do with each other, whatever brings them together.</summary>
static class BombMixes
{
    const float SlideTime = .2f;

    public static IChip? BombIn(Slot? slot) => slot is { isActiveSlot: true } && slot.GetCurrentContent() is IBomb and IChip { destroying: false } ? slot.chip : null;

    /// <summary>Lets bombs slide into the first one's slot and go off there as one; over when the mix has gone.</summary>
    public static IEnumerator Run(Level level, ContentTemplate mix, IReadOnlyList<IChip> bombs, IChip first, IChip second)
    {
        var place = bombs[0].slot!;
        yield return Slide(level, bombs, place.Center);
        var made = level.Emit<IChipMix>(mix);
        made.Position = place.Center;
        made.Prepare(first, second);
        made.SetEmitPosition(place.position);
        foreach (var slot in bombs.Select(b => b.slot!).ToList())
        {
            var bomb = slot.chip!;
            slot.Hit(HitReason.Matching);
            bomb.Hide();
        }
        made.Activate();
        while (made.IsAlive) yield return null;
    }

    /// <summary>A bomb glows where a neighbour would mix with it.</summary>
    public static void ShowGlow(Level level)
    {
        foreach (var slot in level.Field.allActive) BombIn(slot)?.Glow(Utils.straightSides.Any(side => BombIn(slot[side]) != null));
    }

    static IEnumerator Slide(Level level, IReadOnlyList<IChip> bombs, Vector2 to)
    {
        var from = bombs.Select(b => b.Position).ToList();
        for (var t = 0f; t < SlideTime; t += level.App.Time.Delta)
        {
            for (var i = 0; i < bombs.Count; i++) bombs[i].Position = Vector2.Lerp(from[i], to, Ease.InOutQuad.At(t / SlideTime));
            yield return null;
        }
    }
}

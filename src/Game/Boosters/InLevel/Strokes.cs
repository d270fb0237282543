using System.Collections;
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Boosters;

// The hammer, the saw and the scraper. The times are those of their sounds.

/// <summary>Hits one cell.</summary>
public sealed class GloveBooster : IMultipleUseBooster
{
    const float Swing = .91f;

    public override IEnumerable<Slot> TargetsOf(Slot pressed) => [pressed];

    protected override IEnumerator Act(Slot pressed)
    {
        Position = pressed.Center;
        animator.Play("Work");
        sound.Play("Swing");
        yield return Wait.Seconds(Swing);
        sound.Play("Blow");
        Hit(pressed);
        Level.Push(pressed.Center, 2.6f, 55);
        Level.Rule.matchDate++;
    }
}

/// <summary>Cuts through a row, whose cells then burst from left to right.</summary>
public sealed class SawBooster : IMultipleUseBooster
{
    const float Cuts = 1, Between = .02f;

    public override IEnumerable<Slot> TargetsOf(Slot pressed) => Level.Field.allActive.Where(s => s.y == pressed.y).OrderBy(s => s.x);

    protected override IEnumerator Act(Slot pressed)
    {
        var row = TargetsOf(pressed).ToList();
        animator.Play("Work");
        sound.Play("Work");
        var aside = new Vector2(Project.slot_offset / 2, 0);
        yield return this.Slide(row[0].Center - aside, row[^1].Center + aside, Cuts);
        // By the clock: a frame may be longer than the time between two cells.
        for (var (i, t) = (0, 0f); i < row.Count; t += Level.App.Time.Delta)
        {
            for (; i < row.Count && i * Between <= t; i++) Hit(row[i]);
            if (i < row.Count) yield return null;
        }
        Level.Rule.matchDate++;
    }
}

/// <summary>Scrapes a column off the wall, all of it at once.</summary>
public sealed class TrowelBooster : IMultipleUseBooster
{
    const float Comes = .5f, Scrapes = 1;

    public override IEnumerable<Slot> TargetsOf(Slot pressed) => Level.Field.allActive.Where(s => s.x == pressed.x);

    protected override IEnumerator Act(Slot pressed)
    {
        var column = TargetsOf(pressed).ToList();
        var aside = new Vector2(0, Project.slot_offset / 2);
        Vector2 foot = column.MinBy(s => s.y)!.Center - aside, top = column.MaxBy(s => s.y)!.Center + aside;
        Position = foot;
        animator.Play("Work");
        yield return Wait.Seconds(Comes);
        sound.Play("Work");
        yield return this.Slide(foot, top, Scrapes);
        foreach (var slot in column) Hit(slot);
        Level.Rule.matchDate++;
    }
}

static class Sliding
{
    /// <summary>Moves a booster across the board, evenly.</summary>
    public static IEnumerator Slide(this IBooster booster, Vector2 from, Vector2 to, float seconds)
    {
        for (var t = 0f; t < seconds; t += booster.Level.App.Time.Delta)
        {
            booster.Position = Vector2.Lerp(from, to, t / seconds);
            yield return null;
        }
        booster.Position = to;
    }
}

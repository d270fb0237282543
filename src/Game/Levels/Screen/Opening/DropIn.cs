using System.Collections;
using System.Numerics;
using Parlour.Game.Board;
using Parlour.Game.Pieces;

namespace Parlour.Game.Levels;

/// <summary>Lets all pieces fall onto the empty board from under its rim, the lowest row first, before a level begins.</summary>
static class DropIn
{
    const float FirstCell = .15f, FurtherCell = .042f, BetweenRows = .035f, BetweenColumns = .014f;

    /// <summary>They come from <paramref name="height"/> world units above their places.</summary>
    public static IEnumerator Play(Level level, float height)
    {
        var seconds = FirstCell + FurtherCell * (height / Project.slot_offset - 1);
        var last = 0f;
        foreach (var content in level.Contents.GetAll<ISlotContent>(c => c.View != null))
        {
            var (view, place) = (content.View!, content.Position);
            var wait = content.slot is { } slot ? slot.y * BetweenRows + slot.x * BetweenColumns : 0;
            last = Math.Max(last, wait);
            view.LocalPosition = place + new Vector2(0, height);
            if (content.slot != null) view.Add(new Entrance(TopOf(content.slot)));
            level.App.Tweens.Run(view, seconds, t => view.LocalPosition = place + new Vector2(0, height * (1 - t))).After(wait).WithEase(Ease.InQuad).OnDone(() =>
            {
                content.animator.Play("Landing");
                level.App.Audio.Play("land");
            });
        }
        yield return Wait.Seconds(last + seconds);
    }

    static float TopOf(Slot slot)
    {
        while (slot[Side.Top] is { } next) slot = next;
        return slot.Center.Y + Project.slot_offset / 2;
    }
}

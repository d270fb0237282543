using System.Collections;
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>How the whole board answers: the tone of a tap, chips that give way to a blow, dust where they land.</summary>
sealed class BoardFeel(ContentTemplate dust, ContentTemplate joined, ContentTemplate made) : ILiveContent, ILevelPicture
{
    const float Give = .0035f, MostGive = .16f, Seconds = .36f;
    const float GreatRadius = 8, ShakeWidth = .05f, ShakeSeconds = .4f;

    // What bursts, and the bomb that is made, is seen before anything falls.
    const float BeforeFall = .08f, BeforeFallOfBomb = .32f;

    public override void Initialize()
    {
        var events = Level.Project;
        events.onGroupMatched.Add(OnMatched);
        events.onStoryEvent.Add(what => { if (what == "bomb_mix_triggered") Powers.Sound(Level); });
        events.onEntered.Add((chip, through) =>
        {
            var from = through.fallSide.MirrorSide();
            var edge = through.Center + (Vector2)from.ToInt2() * Project.slot_offset / 2;
            chip.View?.Add(new Entrance(from.X() == 0 ? edge.Y : edge.X, from));
        });
        events.onLanded.Add(OnLanded);
        events.onPush.Add(OnPush);
    }

    void OnMatched(IReadOnlyList<Slot> group, ContentTemplate? bomb)
    {
        Level.App.Audio.Play("match", take: Math.Min(group.Count - 1, 8));
        StartTask(HoldFall(bomb == null ? BeforeFall : BeforeFallOfBomb));
        if (bomb == null) return;
        // They don't burst, they become one; the light comes from the tapped one.
        foreach (var slot in group) if (slot.chip is { } chip) chip.destroyingEffect = slot == group[0] ? made : joined;
    }

    IEnumerator HoldFall(float seconds)
    {
        // Several groups may go off together, and the longest holds.
        var holder = new object();
        Level.gravityLockers.Add(holder);
        yield return Wait.Seconds(seconds);
        Level.gravityLockers.Remove(holder);
    }

    void OnLanded(IChip chip)
    {
        if (chip.slot?.block is ISlotRendererBlocker) return;
        var far = chip.fallenCells > 1;
        if (chip is SimpleChip) Level.App.Audio.Play(far ? "land_dust" : "land");
        if (far) Level.EmitEffect(dust, chip.Position)?.Play();
    }

    void OnPush(Push push)
    {
        // The greatest ones shake the whole board.
        if (push.Radius >= GreatRadius) Level.Stage!.Shake(ShakeWidth, ShakeSeconds);
        foreach (var chip in Level.Contents.GetAll<IChip>())
        {
            var way = chip.Position - push.Center;
            var distance = way.Length();
            if (chip.falling || distance >= push.Radius || distance < .01f || chip.slot is not { block: null } || chip.View?.Find(Art.Nudge) is not { } nudge) continue;
            var near = 1 - distance / push.Radius;
            var length = Math.Clamp(push.Force * Give * near * near, -MostGive, MostGive);
            nudge.PunchPosition(way / distance * length, Seconds, vibrato: 6, elasticity: .5f);
        }
    }
}

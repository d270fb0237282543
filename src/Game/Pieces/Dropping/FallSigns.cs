/*
 * Marks the board when a level is created and animates chips that pass between linked slots. Show
 * hangs signs under the view: arrows on slots whose fallSides isn't just Bottom, and a ring at
 * both ends of each leadsTo link. OnPassedOn then plays effects at the two ends and lets the chip
 * grow.
 */
using System.Numerics;
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Arrows where chips don't simply fall down, and rings where they go in and come out.</summary>
sealed class FallSigns(ContentTemplate sinks, ContentTemplate ring) : ILiveContent, ILevelPicture
{
    const int Arrow = 2, Ring = 6, Pairs = 3;
    const float Comes = .15f;

    public override void Initialize()
    {
        Level.Project.onLevelCreate.Add(Show);
        Level.Project.onPassedOn.Add(OnPassedOn);
    }

    void Show()
    {
        foreach (var slot in Level.Field.all)
            if (slot.fallSides is not [Side.Bottom])
                foreach (var side in slot.fallSides) Add("fall_arrow", slot, side, Arrow).LocalRotation = side.ToAngle() + 90;
        var pair = 0;
        foreach (var slot in Level.Field.all)
        {
            if (slot.leadsTo is not { } exit) continue;
            // Runs 1, 2, 3 and then 1 again, so a fourth link looks like the first; both its rings
            // share the number.
            var number = pair++ % Pairs + 1;
            Add($"teleport_enter_{number}", slot, Side.Bottom, Ring);
            Add($"teleport_exit_{number}", exit, Side.Top, Ring);
        }
    }

    SceneObject Add(string sprite, Slot slot, Side edge, int order)
    {
        var sign = View!.AddChild(sprite);
        (sign.LocalPosition, sign.LocalScale) = (slot.Center + (Vector2)edge.ToInt2() * Project.slot_offset / 2, new(Art.Scale * Art.Piece));
        sign.Add<SpriteRenderer>(r => (r.SortingLayer, r.Order, r.SpriteName) = (Art.Above, order, sprite));
        return sign;
    }

    // It sinks into one ring and grows out of the other.
    void OnPassedOn(IChip chip, Slot from)
    {
        if (chip is SimpleChip { color: var color }) Level.EmitEffect(sinks, from.Center, color)?.Play();
        Level.EmitEffect(ring, chip.Position)?.Play();
        // A chip without a view still gets the effects above.
        if (chip.View == null) return;
        // Starts from zero, so that ScaleTo has something to grow from.
        chip.View.LocalScale = default;
        chip.View.ScaleTo(1, Comes).WithEase(Ease.OutBack);
    }
}

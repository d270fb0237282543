using System.Numerics;

namespace Parlour.Game.Board;

// What the board has to say to goals, neighbours and pictures.
public sealed partial class Level
{
    /// <summary>Counts a plain chip that goes.</summary>
    public void CountChip(ItemColor color)
    {
        Tally[Status.destroy_tile_any]++;
        if (color <= ItemColor.Cyan) Tally[Status.destroy_tile_red + (int)color]++;
    }

    public void ShowScore(Vector2 position, int score, ItemColor color, float scale = 1)
    {
        if (score > 0) Project.onScoreShown.Raise(new(position, score, color, scale));
    }

    /// <summary>Moves the chips around a point, for the eye only.</summary>
    public void Push(Vector2 center, float radius, float force) => Project.onPush.Raise(new(center, radius, force));

    /// <summary>Tells the level, then the pieces beside it, that a content is about to go.</summary>
    public void TellOfDestruction(ISlotContent content)
    {
        Project.onSlotContentPrepareToDestroy.Raise(content);
        if (content.slot is not { } slot) return;
        Tell(slot);
        foreach (var side in Utils.straightSides) if (slot[side] is { } near) Tell(near);

        void Tell(Slot at)
        {
            if (at.block is INeighbour block && block != content) block.OnDestroyedBeside(content);
            if (at.chip is INeighbour chip && chip != content) chip.OnDestroyedBeside(content);
            for (var i = 0; i < at.modifiers.Count; i++) if (at.modifiers[i] is INeighbour m && m != content) m.OnDestroyedBeside(content);
        }
    }
}

using Parlour.Game.Board;

namespace Parlour.Game.Levels;

/// <summary>What the level's interface adds to the board.</summary>
public static class LevelParts
{
    public static void AddTemplates(Content content)
        => content.Need("CollectionEffect").WithLook(GoalIcon.Build).WithSounds(("OnDeath", "goal_collect"));
}

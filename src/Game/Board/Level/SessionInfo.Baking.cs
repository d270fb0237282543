namespace Parlour.Game.Board;

// Makes the rule and the goals and decides what the design left open.
public sealed partial class SessionInfo
{
    internal void Bake()
    {
        SetMask();
        rule = level.Emit<LevelRule>(design.type ?? throw new InvalidOperationException($"Level {design.number} has no rule"));
        foreach (var info in design.goals)
        {
            var goal = level.Emit<ILevelGoal>(info.template);
            goal.SetInfo(info);
            goals.Add(goal);
        }
    }
}

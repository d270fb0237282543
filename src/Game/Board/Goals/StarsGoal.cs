/*
 * Keeps no count of its own: answers come from the session's star count, so one star leaves two to
 * go. The star signal only raises Changed, which tells whoever shows the counter to ask again.
 */
namespace Parlour.Game.Board;

/// <summary>Reach the third star's score.</summary>
public sealed class StarsGoal : ILevelGoal
{
    const int All = 3;

    public override void SetInfo(LevelGoalInfo info) => Level.Project.onReachedTheStar.Add(Changed.Raise);
    public override bool IsComplete() => Level.Session.GetStarCount() == All;
    public override int GetCurrentTargetLeft() => All - Level.Session.GetStarCount();
    public override IReadOnlyList<GoalItem> GetItems() => [new(Name, GetCurrentTargetLeft())];
    public override IReadOnlyList<GoalItem> GetPreview(LevelDesign design, LevelGoalInfo info, IReadOnlyList<ItemColor> colors) => [new(Name, All)];
    public override int GetAssess(Slot slot) => slot.Content().OfType<IDestroyable>().Sum(c => c.destroyReward);
}

namespace Parlour.Game.Events;

/// <summary>A quest beside a window, which moves on to what the last level has made of it.</summary>
abstract class QuestView : Component
{
    public DayQuest Quest { get; set; } = null!;

    /// <summary>Everything has come to rest.</summary>
    public bool IsDone { get; protected set; }
}

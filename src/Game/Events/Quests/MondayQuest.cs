/*
 * Supplies the Monday values that DayQuest works with: its switch, first day, stored step and the
 * rule for a loss.
 */
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>A ladder of ten steps: each win climbs one, each loss goes one back.</summary>
public sealed class MondayQuest : DayQuest
{
    public override string Name => "monday_quest";
    protected override string Switch => "MQ";
    public override int FromLevel => 50;
    protected override DayOfWeek First => DayOfWeek.Monday;
    public override int Step { get => Record.mondayQuestStep; protected set => Record.mondayQuestStep = value; }
    /// <summary>
    /// Saved beside the step: DayQuest compares it with the period's end to tell whether the stored
    /// step belongs to this week.
    /// </summary>
    protected override DateTime ResetDate { get => Record.mondayQuestResetDate; set => Record.mondayQuestResetDate = value; }
    /// <summary>
    /// A loss at step 3 leads to 2, and at 0 it stays 0, where DayQuest offers no stake because
    /// nothing would be lost.
    /// </summary>
    public override int StepAfterLoss => Math.Max(0, Step - 1);
    protected override LocalNotificationID Reminder => LocalNotificationID.MondayQuest;
    protected override string Icon => "icon_monday";
    public override string Help => Phrases.Of("mondayquest_help",
        "<color=#EE4848FF>Monday Quest</color> gives you boosters at the start of every level. Keep winning and reach tier 10 to unlock lots of free boosters!");
}

/*
 * Supplies the values and pictures that make a DayQuest the Wednesday one. Progress lives in the
 * player's record, and the views come from CookieJar instead of a ladder. QuestSide reads
 * ShowsAfterLoss and shows nothing beside the window after a lost level.
 */
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>A jar for three cookies, one for each win in a row; a loss empties it.</summary>
public sealed class WednesdayQuest : DayQuest
{
    public override string Name => "wednesday_quest";
    protected override string Switch => "WQ";
    public override int FromLevel => 30;
    protected override DayOfWeek First => DayOfWeek.Wednesday;
    /// <summary>
    /// Reads and writes the saved record directly, so there is no second copy to keep in step.
    /// </summary>
    public override int Step { get => Record.wednesdayQuestStep; protected set => Record.wednesdayQuestStep = value; }
    protected override DateTime ResetDate { get => Record.wednesdayQuestResetDate; set => Record.wednesdayQuestResetDate = value; }
    public override int StepAfterLoss => 0;
    protected override LocalNotificationID Reminder => LocalNotificationID.WednesdayQuest;
    protected override string Icon => "icon_wednesday";
    protected override string Jar => "cookie_jar_open";
    /// <summary>
    /// What is at risk, as now and after a loss: with two wins of three steps, "2 / 3" and "0 / 3".
    /// </summary>
    protected override Stake Stake => new(Icon, $"{Step} / {Steps.Count}", $"0 / {Steps.Count}");
    /// <summary>
    /// The 3 in this text is fixed and doesn't follow Steps.Count.
    /// </summary>
    public override string Help => Phrases.Of("wednesdayquest_help",
        "<color=#EE4848FF>Wednesday Quest</color> gives you boosters at the start of every level. Win 3 levels in a row to get free boosters and bonus Moves!");

    public override void Draw(Ui panel, float x, float y) => panel.Picture(Jar, x, y, 310);

    public override IReadOnlyList<HeadStartSide> CreateSides(Ui window, bool isExplained) => CookieJar.Create(this, window, isExplained);

    // An empty jar has nothing to tell.
    public override bool ShowsAfterLoss => false;
}

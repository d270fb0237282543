namespace Parlour.Game.Shell;

/// <summary>What a reminder is about.</summary>
public enum LocalNotificationID
{
    Day1, Day1Plus, Day3, Day7, Day14, Day30, LifeFull, SpinWheel, WeeklyEvent, EventToken, WeeklyEvent2, WeeklyEvent3, LoginBonus,
    Tournament6HrLeft, Tournament24HrLeft, Tournament48HrLeft, MondayQuest, WednesdayQuest, MovesCollector, AskLives, CalendarEvent,

    /// <summary>For makers, who don't want to wait for a day.</summary>
    Trial,

    /// <summary>Quests of the week that have no number of their own.</summary>
    DayQuest,
}

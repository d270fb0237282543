namespace Parlour.Game.Shell;

/// <summary>
/// Calls the player back while the game is minimised: as it is put aside, all <see cref="Reminders"/> are asked and handed to the
/// platform; back in the game, none counts any more.
/// </summary>
public sealed class LocalNotificationManager : Singleton<LocalNotificationManager>
{
    /// <summary>Reminders of one kind, one for each tournament say, are told apart by so much.</summary>
    const int Apart = 100;

    public const int None = -1;

    /// <summary>What the player answered by coming back; <see cref="None"/> when that was looked at.</summary>
    public int clickedNotificationID { get; set; } = None;

    /// <summary>Reminders are on.</summary>
    public bool IsInitialized { get; private set; }

    ReminderPlan Plan => App.Platform.Reminders;

    protected override void Created() => Initialize();

    public void Initialize()
    {
        if (IsInitialized) return;
        IsInitialized = true;
        (Plan.Clock, Plan.Sound) = (RunningTime.Device, "notification");
        Plan.Answered.Remove(NotificationClickHandler);
        Plan.Answered.Add(NotificationClickHandler);
    }

    /// <summary>The player wants them.</summary>
    public void EnableNotification() => Initialize();

    public void DisableNotification()
    {
        ClearAllLocalNotifications();
        IsInitialized = false;
    }

    protected override void Paused(bool paused)
    {
        if (paused) ScheduleLocalNotifications();
        else ClearAllLocalNotifications();
    }

    public void ScheduleLocalNotifications()
    {
        if (!IsInitialized) return;
        var now = RunningTime.Device.GetUtcNow();
        var due = Reminders.Instance.All.SelectMany(r => DelaysOf(r).Where(d => d > TimeSpan.Zero).Select(d => (Reminder: r, At: now + d)));
        var planned = due.GroupBy(one => one.Reminder.Id).SelectMany(same => same.Select((one, i) => Planned(one.Reminder, i, one.At))).ToList();
        Plan.Set(planned);
        if (!Settings.isDebugBuild) return;
        foreach (var one in planned) App.Log.Info(FormattableString.Invariant($"Notif {(LocalNotificationID)(one.Id % Apart)}: {one.Due:yyyy-MM-dd HH:mm:ss}"));
    }

    static PlannedReminder Planned(Reminder reminder, int number, DateTimeOffset due)
        => new((int)reminder.Id + number * Apart, Phrases.Of(reminder.TitleKey, "Parlour"), Phrases.Of(reminder.TextKey, ""), due);

    // A fault in one must not cost the player the others.
    List<TimeSpan> DelaysOf(Reminder reminder)
    {
        try { return [.. reminder.Delays()]; }
        catch (Exception e)
        {
            App.Log.Error($"Reminder {reminder.Id}", e);
            return [];
        }
    }

    public void ClearAllLocalNotifications()
    {
        if (IsInitialized) Plan.Set([]);
    }

    void NotificationClickHandler(int id)
    {
        clickedNotificationID = id % Apart;
        WrapperClass.LogEvent($"Clicked Notif {clickedNotificationID}");
    }
}

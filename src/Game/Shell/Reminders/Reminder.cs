using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>
/// Something of which the player is told while the game is minimised. Asked as the game is put aside: how long from now, or nothing if
/// there is no reason. What is past by then is left out. Its words are the texts <c>key_title</c> and <c>key_desc</c>.
/// </summary>
public sealed record Reminder(LocalNotificationID Id, string Key, Func<IEnumerable<TimeSpan>> Delays)
{
    public Reminder(LocalNotificationID id, string key, Func<TimeSpan?> delay) : this(id, key, () => delay() is { } one ? [one] : []) { }

    /// <summary>The texts' own keys, where they are called otherwise.</summary>
    public string TitleKey { get; init; } = Key + "_title";
    public string TextKey { get; init; } = Key + "_desc";
}

/// <summary>
/// All that can call the player back. Each feature names its own when the game is put together:
/// <code>
/// Reminders.Instance.Add(new(LocalNotificationID.LoginBonus, "notif_loginbonus", () => IsWaiting ? untilMorning : null));
/// Reminders.Instance.Add(new(LocalNotificationID.Tournament6HrLeft, "notif_tournament6hrleft", () => joined.Select(t => t.End - now - sixHours)));
/// </code>
/// </summary>
public sealed class Reminders
{
    readonly List<Reminder> all = [];

    public static Reminders Instance => GameApp.Current.Single<Reminders>();

    public IReadOnlyList<Reminder> All => all;

    public void Add(Reminder reminder) => all.Add(reminder);

    /// <summary>The player has come so far, counted from 0, or is a tester.</summary>
    public static bool HasReached(int level) => Settings.cheatActivate || SaveManager.playerData.publicData.currentLevelPlayed >= level;

    internal static void AddOwn(Reminders to)
    {
        foreach (var (id, days) in new[] { (LocalNotificationID.Day3, 3), (LocalNotificationID.Day7, 7), (LocalNotificationID.Day14, 14), (LocalNotificationID.Day30, 30) })
            to.Add(new(id, $"notif_day{days}", () => TimeSpan.FromDays(days)));
        to.Add(new(LocalNotificationID.Trial, "notif_day1", () => Settings.isDebugBuild ? TimeSpan.FromSeconds(15) : null));
    }
}

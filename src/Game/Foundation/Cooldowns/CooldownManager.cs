using Parlour.Game.Player;

namespace Parlour.Game.Foundation;

/// <summary>Timers by number that are saved with the player's record and so go on while the program is closed.</summary>
public sealed partial class CooldownManager : Singleton<CooldownManager>
{
    /// <summary>In place of a duration: until the midnight that ends the day.</summary>
    public const float DAILY_COOLDOWN = -1;

    /// <summary>In place of a duration: until the first of the next month.</summary>
    public const float MONTHLY_COOLDOWN = -2;

    /// <summary>Timers that stay in the record after they have run out.</summary>
    public HashSet<CooldownID> excludedFromClearUnused { get; } = [];

    static List<CooldownData> Timers => SaveManager.playerData.privateData.cooldowns;

    /// <summary>Starts or restarts a timer of so many minutes, or one of the two calendar rules.</summary>
    public void StartCooldown(CooldownID id, float duration)
    {
        var now = TimeManager.Now;
        if (Find(id) is not { } timer) Timers.Add(timer = new CooldownData { id = id });
        timer.startDate = duration < 0 ? now.Date : now;
        timer.duration = duration;
        SaveManager.SaveGame();
    }

    /// <summary>Whole seconds left; 0 when the timer has run out or doesn't exist.</summary>
    public double GetCooldown(CooldownID id) => Find(id) is { } timer ? SecondsLeft(timer) : 0;

    public bool IsOnCooldown(CooldownID id) => GetCooldown(id) > 0;

    /// <summary>The timer's whole length in seconds.</summary>
    public float GetTotalCooldown(CooldownID id) => (Find(id)?.duration ?? 0) * 60;

    public void EndCooldown(CooldownID id)
    {
        Timers.RemoveAll(timer => timer.id == id);
        SaveManager.SaveGame();
    }

    public DateTime GetStartTime(CooldownID id) => Find(id)?.startDate ?? Utilities.TimeStampMinValue;

    public void SetCooldownStartTime(CooldownID id, DateTime time)
    {
        if (Find(id) is not { } timer) return;
        timer.startDate = time;
        SaveManager.SaveGame();
    }

    public string GetCooldownString(CooldownID id) => GetCooldownTextFromTimeLeft(GetCooldown(id), true);

    /// <summary>Forgets timers that have run out; the next save writes the shorter list.</summary>
    public void ClearUnusedCooldowns() => Timers.RemoveAll(timer => !excludedFromClearUnused.Contains(timer.id) && SecondsLeft(timer) <= 0);

    protected override void Start() => ClearUnusedCooldowns();

    static CooldownData? Find(CooldownID id) => Timers.Find(timer => timer.id == id);

    static double SecondsLeft(CooldownData timer)
    {
        var start = timer.startDate;
        var end = timer.duration switch
        {
            DAILY_COOLDOWN => start.Date.AddDays(1),
            MONTHLY_COOLDOWN => new DateTime(start.Year, start.Month, 1).AddMonths(1),
            _ => start.AddMinutes(timer.duration),
        };
        return Math.Max(0, Math.Ceiling((end - TimeManager.Now).TotalSeconds));
    }
}

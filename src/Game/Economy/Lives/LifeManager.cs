using Parlour.Game.Player;

namespace Parlour.Game.Economy;

/// <summary>
/// The player's lives. A normal level takes one and gives it back when it is won; lost ones come back with time. For a while lives may be
/// endless. All of it stands in the record, so there is no second count that could differ.
/// </summary>
public sealed partial class LifeManager : Singleton<LifeManager>
{
    public const int MaxLives = 5;

    /// <summary>How long one life takes to come back.</summary>
    public static readonly TimeSpan LifeCooldown = TimeSpan.FromMinutes(30);

    static PrivateData Record => SaveManager.playerData.privateData;
    static DateTime Now => TimeManager.Now;

    /// <summary>After each change, and each second while the time to the next life runs down.</summary>
    public Signal Updated { get; } = new();

    public int CurrentLives => Record.lives;
    public bool IsFull => CurrentLives >= MaxLives;
    public bool IsInfiniteLife => Record.infiniteLife > Now;

    /// <summary>Whether a level can begin.</summary>
    public bool CanPlay => CurrentLives > 0 || IsInfiniteLife;

    /// <summary>Gives lives, up to the full number. They are advanced: the next one comes as much later.</summary>
    public void AddLives(int count)
    {
        if (count <= 0 || IsFull) return;
        Record.lastTimeLivesChanged += count * LifeCooldown;
        Change(Math.Min(CurrentLives + count, MaxLives));
    }

    /// <summary>Takes lives, but none while they are endless.</summary>
    public void ReducesLives(int count)
    {
        if (IsInfiniteLife || CurrentLives == 0) return;
        if (CurrentLives <= count) Record.energyDepletedCount++;
        Change(Math.Max(CurrentLives - count, 0));
    }

    /// <summary>Gives back what a level took. The time to the next life runs on.</summary>
    public void ForceChangeLife(int count) => Change(Math.Clamp(CurrentLives + count, 0, Math.Max(MaxLives, CurrentLives)));

    /// <summary>Makes lives endless for so many minutes, after those that run already.</summary>
    public void AddInfiniteLife(int minutes)
    {
        Record.infiniteLifeStart = IsInfiniteLife ? Record.infiniteLife : Now;
        Record.infiniteLife = Record.infiniteLifeStart.AddMinutes(minutes);
        SaveManager.SaveGame();
        Updated.Raise();
    }

    void Change(int lives)
    {
        // With all lives there, nothing runs; the clock begins when the first one goes.
        if (IsFull || lives >= MaxLives) Record.lastTimeLivesChanged = Now;
        Record.lives = lives;
        SaveManager.SaveGame();
        Updated.Raise();
    }
}

using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

/// <summary>A field of the wheel: its prize, of which coins grow with the player's progress, and its chance.</summary>
public sealed record FortuneWheelRow(string Prize, int Chance);

/// <summary>
/// The fortune wheel: eight prizes a day, a spin for each advertisement, and some minutes between two of them. Five spins open the box of gems.
/// </summary>
public sealed class FortuneWheel
{
    public const int FromLevel = 5, BOX_TARGET = 5;

    const int LevelsForMore = 100;

    /// <summary>Between two spins.</summary>
    public static readonly TimeSpan SPIN_COOLDOWN = TimeSpan.FromMinutes(10);

    public static FortuneWheel Instance => GameApp.Current.Single<FortuneWheel>();

    public IReadOnlyList<FortuneWheelRow> Rows { get; } = DataTable<FortuneWheelRow>.Load("events/wheel.tsv", r => new(r["prize"], r.Int("chance"))).Rows;

    static FortuneWheelData Record => SaveManager.playerData.privateData.fortuneWheelData;
    static DateTime Now => TimeManager.Now;

    /// <summary>It is there for players who have come so far, if there are advertisements at all.</summary>
    public static bool IsThere => Reminders.HasReached(FromLevel) && !Advertisements.Instance.disableAllAds;

    /// <summary>Until the next spin; nothing once it may turn again.</summary>
    public TimeSpan TimeLeft
    {
        get
        {
            // The clock was set back meanwhile.
            if (Record.LastSpin > Now) Record.LastSpin = Now;
            var left = Record.LastSpin + SPIN_COOLDOWN - Now;
            return left > TimeSpan.Zero ? left : TimeSpan.Zero;
        }
    }

    /// <summary>An advertisement was watched, and its spin is still to come.</summary>
    public bool HasSpin => Record.hasWatchedAds;

    public bool CanSpin => HasSpin && TimeLeft == TimeSpan.Zero;

    /// <summary>Another spin can be had for an advertisement today.</summary>
    public bool HasAd => Advertisements.Instance.IsAdReady(AdsTarget.SpinWheel);

    public int Spins => Math.Min(Record.claimCount, BOX_TARGET);
    public bool CanOpenBox => Spins == BOX_TARGET;

    /// <summary>The prizes of today, clockwise from the top.</summary>
    public IReadOnlyList<RegularData> Prizes
    {
        get
        {
            if (Read() is { } known) return known;
            Renew();
            return Read()!;
        }
    }

    List<RegularData>? Read()
    {
        if (Record.todayRewards.Count != Rows.Count) return null;
        try { return [.. Record.todayRewards.Select(prize => Utilities.ParseRegular(prize)[0])]; }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentOutOfRangeException)
        {
            GameApp.Current.Log.Warn($"The prizes of the wheel can't be read, so there are new ones: {e.Message}");
            return null;
        }
    }

    /// <summary>Chooses the prizes of another day.</summary>
    public void Renew()
    {
        var times = SaveManager.playerData.publicData.currentLevelPlayed / LevelsForMore + 1;
        Record.todayRewards = [.. Rows.Select(r => Utilities.ParseRegular(r.Prize)[0]).Select(p => FormattableString.Invariant($"{p.amount * (p.type == RegularType.Money ? times : 1)} {p.texture}"))];
        SaveManager.SaveGame();
    }

    /// <summary>The player has watched an advertisement for a spin.</summary>
    public void AddSpin()
    {
        Record.hasWatchedAds = true;
        SaveManager.SaveGame();
    }

    /// <summary>For makers: the next spin costs nothing and may come at once.</summary>
    public void GiveSpin()
    {
        Record.LastSpin = Utilities.TimeStampMinValue;
        AddSpin();
    }

    /// <summary>Uses the spin and answers the field that wins, whose prize is the caller's to give.</summary>
    public int Spin()
    {
        Record.hasWatchedAds = false;
        Record.claimCount = Math.Min(Spins + 1, BOX_TARGET);
        Record.LastSpin = Now;
        SaveManager.SaveGame();
        return RewardChance.Pick([.. Rows.Select(r => r.Chance)]);
    }

    /// <summary>Empties the full box, and answers what was in it.</summary>
    public List<RegularData> OpenBox()
    {
        if (!CanOpenBox) return [];
        Record.claimCount = 0;
        SaveManager.SaveGame();
        return EventPrizes.Draw("wheel_box");
    }
}

using Parlour.Game.Player;

namespace Parlour.Game.Foundation;

// The record's times were written by some clock. When this one jumps, they are put right.
public sealed partial class TimeManager
{
    static ClockHistory History => new(SaveManager.playerData);

    /// <summary>What the clock said when the record's times were last right by it.</summary>
    static DateTime Noted
    {
        get => SaveManager.playerData.privateData.lastSavedDate;
        set => SaveManager.playerData.privateData.lastSavedDate = value;
    }

    void CompareWithRecord()
    {
        if (RecordTimes.IsSet(Noted) && !History.Follow(Noted, serverTime, SaveManager.playerData.isClockKnown)) Today.GoOn(Noted, serverTime);
        NoteTime();
    }

    /// <summary>For makers: the game clock goes by so many hours more, or fewer.</summary>
    public void MoveBy(long hours)
    {
        var before = serverTime;
        SaveManager.playerData.addedTime += hours;
        Follow(before);
    }

    void Put(DateTime utc)
    {
        var before = serverTime;
        time = new RunningTime(RunningTime.Device, utc);
        Follow(before);
    }

    void Follow(DateTime before)
    {
        if (!History.Follow(before, serverTime)) Today.GoOn(before, serverTime);
        NoteTime();
        SaveManager.SaveGame();
    }

    void NoteTime() => (Noted, SaveManager.playerData.isClockKnown) = (serverTime, isServerTimeAvailable);
}

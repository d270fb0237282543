using Parlour.Game.Player;

namespace Parlour.Game.Foundation;

// A clock that was wrong has written wrong times into the record. They move with it when it is put right.
public sealed partial class TimeManager
{
    static readonly TimeSpan Slightly = TimeSpan.FromMinutes(1);

    readonly Signal<TimeSpan> moved = new();
    TimeSpan movedBefore;

    // Until a server has answered or hasn't, the clock may be wrong, and the record holds times of the run before.
    bool isSettled;

    /// <summary>When the record's times were written, by the clock that wrote them.</summary>
    static DateTime Noted
    {
        get => SaveManager.playerData.privateData.lastSavedDate;
        set => SaveManager.playerData.privateData.lastSavedDate = value;
    }

    /// <summary>Moves what still runs when the clock was put right, by how much; at once if that happened while the program was closed.</summary>
    public void WhenMoved(Action<TimeSpan> move)
    {
        if (movedBefore != TimeSpan.Zero) move(movedBefore);
        moved.Add(move);
    }

    void CompareWithRecord()
    {
        if (Noted - serverTime <= Slightly) return;
        movedBefore = serverTime - Noted;
        Noted = serverTime;
    }

    void Put(DateTime utc)
    {
        var before = isSettled ? serverTime : Noted;
        time = new RunningTime(RunningTime.Device, utc);
        day = serverTime.Date;
        var by = serverTime - before;
        // That it is later than in the last run is only natural.
        if (by.Duration() > Slightly && (isSettled || by < TimeSpan.Zero)) moved.Raise(by);
        isSettled = true;
        NoteTime();
    }

    void NoteTime()
    {
        if (isSettled) Noted = serverTime;
    }
}

using System.Runtime.InteropServices;
using Parlour.Engine;

namespace Parlour.Game.Foundation;

// Notes on which days the player was here.
public sealed partial class TimeManager
{
    /// <summary>Asks for a note of today's visit; the clock does so itself when it learns the time and at midnight.</summary>
    public bool willSetLoginInfo { get; set; }

    /// <summary>Holds the notes back until the player has reached the room.</summary>
    public bool canUpdateLoginInfoToDB { get; set; }

    /// <summary>The player's first visit on a day. What starts anew each day is set here; it is saved right after.</summary>
    public Signal NewDay { get; } = new();

    /// <summary>After each note of a visit, also a further one on the same day.</summary>
    public Signal OnDayChanged { get; } = new();

    /// <summary>Days since the first one, which counts as 1.</summary>
    public int GetTotalDaysPlayed() =>
        Record is { } record ? (GetCurrentTime().Date - record.Data.privateData.firstDayPlayed.Date).Days + 1 : 1;

    void RecordLogin()
    {
        if (!willSetLoginInfo || !canUpdateLoginInfoToDB || Record is not { Data: var data } record)
            return;
        willSetLoginInfo = false;
        var today = GetCurrentTime().Date;
        var isFirst = IsUnset(data.publicData.lastTimePlayed);
        if (isFirst && IsUnset(data.privateData.firstDayPlayed))
            data.privateData.firstDayPlayed = today;
        var isNewDay = isFirst || today > data.publicData.lastTimePlayed.Date;
        data.publicData.lastTimePlayed = today;
        if (isNewDay)
        {
            data.todayTotalSession = 1;
            CollectionsMarshal.AsSpan(data.privateData.limitAdsBonusCounter).Clear();
            NewDay.Raise();
        }
        record.Save("private/ad", "public/d", "private/p");
        OnDayChanged.Raise();
    }

    static bool IsUnset(DateTime date) => date <= Utilities.TimeStampMinValue;
}

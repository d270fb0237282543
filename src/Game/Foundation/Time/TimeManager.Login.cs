using Parlour.Game.Player;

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
    public int GetTotalDaysPlayed() => (serverTime.Date - SaveManager.playerData.privateData.firstDayPlayed.Date).Days + 1;

    void RecordLogin()
    {
        if (!willSetLoginInfo || !canUpdateLoginInfoToDB) return;
        willSetLoginInfo = false;
        var isNewDay = Today.Begin();
        SaveManager.playerData.publicData.lastTimePlayed = serverTime.Date;
        if (isNewDay) NewDay.Raise();
        SaveManager.SaveGame();
        OnDayChanged.Raise();
    }
}

using Parlour.Game.Player;

namespace Parlour.Tests.Support;

/// <summary>Saved players for tests to begin with.</summary>
public static class Players
{
    /// <summary>Ada has played for a while and owns little; change what the test needs.</summary>
    public static PlayerData Ada(Action<PlayerData>? change = null)
    {
        var ada = new PlayerData { privateData = new(), publicData = new() { playerName = "Ada", currentLevelPlayed = 12 } };
        RecordCompletion.Complete(ada);
        ada.privateData.totalCoins = 55;
        ada.privateData.totalGems = 3;
        ada.privateData.lives = 5;
        // She has heard all that is told to new players.
        ada.privateData.dialogueShowed = [.. Enumerable.Repeat(true, 500)];
        // No present of the day interrupts a test that doesn't ask for it.
        ada.privateData.lastLoginBonusIncrease = new(2026, 3, 14, 10, 0, 0, DateTimeKind.Utc);
        change?.Invoke(ada);
        return ada;
    }
}

using Parlour.Game.Board;
using Parlour.Game.Economy;
using Parlour.Game.Player;

namespace Parlour.Game.Levels;

/// <summary>What levels change in the player's record.</summary>
static class LevelRecord
{
    /// <summary>
    /// Pays a won level and counts it. It is written at once, whatever else saves are waiting for: the level is won from here on, even if the
    /// program ends before the player has seen the ribbon.
    /// </summary>
    public static LevelResult Win(Level level, LevelKind kind)
    {
        LevelNews.Instance.Reached.Raise();
        var result = ResultOf(level, kind, kind.Pays(level.Rule));
        CoinsManager.Instance.Add(result.Pay.Coins, actionType: "level_complete_" + kind.Type);
        GemsManager.Instance.Add(result.Pay.Gems, actionType: "level_complete_" + kind.Type);
        LevelStar.Instance.IncreaseCounter(result.Pay.Stars);
        kind.Won(result);
        LevelNews.Instance.Won.Raise(result);
        SaveManager.WriteSaveGameToDisk();
        return result;
    }

    /// <summary>Pays the coins of a won level once more, for an advertisement.</summary>
    public static void PayAgain(LevelPay pay) => CoinsManager.Instance.Add(pay.Coins, freeCollectionType: "ads_level_complete");

    public static void Lose(Level level, LevelKind kind) => Tell(level, ResultOf(level, kind, default), kind.Lost);

    public static void GiveUp(Level level, LevelKind kind) => Tell(level, ResultOf(level, kind, default) with { IsGivenUp = true }, kind.GivenUp);

    static void Tell(Level level, LevelResult result, Action<LevelResult> count)
    {
        LevelReports.Lost(result.Kind, level);
        count(result);
        LevelNews.Instance.Lost.Raise(result);
        SaveManager.SaveGame();
    }

    static LevelResult ResultOf(Level level, LevelKind kind, LevelPay pay)
        => new(kind, kind.Number(), level.Session.GetMovesCount(), kind.Losses(), level.Tally.Copy(), pay);

    /// <summary>Counts a bomb that a group has left.</summary>
    public static void CountBomb(ContentTemplate? bomb)
    {
        if (bomb?.Sample is IBomb made) LevelData.Instance.AddLevelSpendingData(LevelSpendingType.GenerateDrill + (int)made.Kind, 1);
    }
}

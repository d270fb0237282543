using System.Collections;
using Parlour.Game.Board;
using Parlour.Game.Boosters;
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>What follows when no moves are left: offers to go on, and after a loss the next attempt or the way home.</summary>
public static class LevelLost
{
    const int FreeMoves = 2;

    /// <summary>Offers more moves, for gems and then for an advertisement; the other way round to who has too few gems. The level goes on if there are some afterwards.</summary>
    public static IEnumerator OfferMoves(Level level)
    {
        level.App.Audio.Play("level_failed");
        yield return Stakes.Show(level);
        var session = level.Session;
        var moves = session.GetMovesCount();
        var isFreeFirst = !GemsManager.Instance.HasAmount(PlayOnOffer.After(session.playOnCount).Price) && HasFreeMoves(session);
        if (isFreeFirst)
        {
            yield return OfferFreeMoves(session);
            if (session.GetMovesCount() > moves) yield break;
        }
        var price = Core.windowManager.ShowWindow("Game/WLevelFailed", level).Get<WLevelFailed>()!;
        yield return Wait.While(() => price.IsAlive);
        if (price.isPlayingOn)
        {
            LevelData.Instance.usedBoosterID = [.. PlayOnOffer.After(session.playOnCount++).Boosters];
            session.AddMoves(PlayOnOffer.Moves);
            LevelReports.MovesBought(LevelData.Instance.Kind, session);
            yield return HeadStarts.Place(level);
            yield break;
        }
        if (!isFreeFirst && HasFreeMoves(session)) yield return OfferFreeMoves(session);
    }

    static IEnumerator OfferFreeMoves(SessionInfo session)
    {
        var ad = Core.windowManager.ShowWindow("Game/WFreeMoves").Get<WFreeMoves>()!;
        yield return Wait.While(() => ad.IsAlive);
        if (!ad.isWatched) yield break;
        session.totalWatchAdsForMovesInThisLevel++;
        LevelData.Instance.AddLevelSpendingData(LevelSpendingType.AddMoveAds, 1);
        LevelReports.MovesWatched(LevelData.Instance.Kind, session);
        session.AddMoves(FreeMoves);
    }

    public static bool CanTryAgain => LevelData.Instance.Kind.CanEnter();

    // Twice a level, or once.
    static bool HasFreeMoves(SessionInfo session)
        => LevelData.Instance.Kind.IsNormal
            && session.totalWatchAdsForMovesInThisLevel < (Advertisements.AreFew ? 1 : 2)
            && Advertisements.Instance.IsAdReady(AdsTarget.LevelFailed);

    /// <summary>The level is lost, and that is recorded: another attempt if there is a life for it.</summary>
    public static void TryAgain()
    {
        // The room forgets which kind it was.
        var refill = LevelData.Instance.Kind.Refill;
        if (!CanTryAgain) SessionController.main?.Quit(() => Core.windowManager.ShowWindow(refill));
        else if (LevelData.Instance.Kind.IsNormal && LevelData.Instance.CheckUseBoosterOffer() is { } booster) Core.windowManager.ShowWindow("Game/WUseBoosterOffer", booster);
        else Core.windowManager.ShowWindow("Game/WRetryLevel");
    }
}

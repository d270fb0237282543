using System.Collections;

namespace Parlour.Game.Board;

// Goals, the bonus, and how a level ends.
public abstract partial class LevelRule
{
    /// <summary>Coins for a won level, beside one for each move left.</summary>
    public const int defaultBonusCoins = 50;
    public const int defaultBonusGem = 5;

    bool targetIsReached, isCelebrated;

    /// <summary>Moves left when the goals were reached.</summary>
    public int moveLeftBeforeBonus { get; private set; }

    /// <summary>What the level pays once its goals are reached.</summary>
    public int bonusCoins => defaultBonusCoins + moveLeftBeforeBonus;

    /// <summary>The bonus that spends the moves left; null before it begins.</summary>
    public CompleteBonus? bonus { get; private set; }

    /// <summary>A maker ended the level, not a player.</summary>
    public bool completeWithCheat { get; private set; }

    /// <summary>Nothing on the board goes together any more, and shuffling doesn't help.</summary>
    public bool isStuck { get; private set; }

    /// <summary>Wins the level as it stands; for makers.</summary>
    public void Complete()
    {
        if (mode != PlayingMode.Wait) return;
        completeWithCheat = true;
        mode = PlayingMode.YouWin;
    }

    /// <summary>Loses the level as it stands; for makers.</summary>
    public void Fail()
    {
        if (mode == PlayingMode.Wait) mode = PlayingMode.YouLose;
    }

    IEnumerator CheckTargets()
    {
        // Icons on their way only show it.
        if (Level.Session.IsCompleteTarget()) ReachTargets();
        while (!Level.targetCollectionLockers.IsEmpty) yield return null;
        if (Level.Session.IsCompleteTarget())
        {
            ReachTargets();
            if (!isCelebrated)
            {
                isCelebrated = true;
                Level.Host.Save(Level);
                if (Level.Host.CelebrateGoals(Level) is { } show) yield return show;
            }
            yield return PlayingMode.Bonus;
        }
        if (Level.Session.OutOfLimit()) yield return PlayingMode.YouLose;
        // What was still in the air may have landed on the last pair.
        if (!IsThereAnyMoves()) yield return PlayingMode.Shuffle;
        // Once, not again after each pause.
        if (Level.Session.GetMovesCount() == FewMoves && movesAtWait != FewMoves) Level.Host.RemindOfBoosters(Level);
        yield return PlayingMode.Wait;
    }

    // From here on the level is won, whatever the player still sees of it.
    void ReachTargets()
    {
        if (targetIsReached) return;
        targetIsReached = true;
        moveLeftBeforeBonus = Level.Session.GetMovesCount();
        Level.Project.onAllTargetsIsReached.Raise();
    }

    IEnumerator SpendMoves()
    {
        OnMode(PlayingMode.Bonus);
        Level.Host.Save(Level);
        if (!Level.Options.HasBonus) yield return PlayingMode.YouWin;
        Level.Host.OfferToSkipBonus(Level);
        bonus ??= (Level.Design.bonus ?? Level.Content.GetTemplate<CompleteBonus>()) is { } template ? Level.Emit<CompleteBonus>(template) : null;
        if (bonus == null || bonus.IsComplete()) yield return PlayingMode.YouWin;
        var before = Level.Session.GetMovesCount();
        yield return bonus!.Logic();
        // A board without a plain chip takes no more bombs; then the rest is just paid.
        if (Level.Session.GetMovesCount() == before) Level.Session.AddMoves(-before);
        yield return Level.Session.bonusSkipped ? PlayingMode.YouWin : PlayingMode.Gravity;
    }

    IEnumerator Win()
    {
        ReachTargets();
        Level.Outcome = LevelOutcome.Won;
        Level.Project.onLevelComplete.Raise();
        Level.Project.onLevelEnd.Raise();
        if (Level.Host.Win(Level) is { } show) yield return show;
    }

    IEnumerator Lose()
    {
        var before = Level.Session.GetMovesCount();
        // More moves don't help on a board without any.
        if (!isStuck && Level.Host.OfferMoves(Level) is { } offer) yield return offer;
        if (Level.Session.GetMovesCount() > before) yield return PlayingMode.Gravity;
        Level.Outcome = LevelOutcome.Lost;
        Level.Project.onLevelFailed.Raise();
        Level.Project.onLevelEnd.Raise();
        Level.Host.Lose(Level);
    }
}

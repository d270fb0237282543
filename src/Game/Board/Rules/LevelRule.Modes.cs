using System.Collections;

namespace Parlour.Game.Board;

// What happens in each mode of a turn.
public abstract partial class LevelRule
{
    const int FewMoves = 5;

    List<Reaction>? reactions;
    readonly List<Reaction> due = [];
    List<INeedToFilled> containers = [];
    int movesAtWait, stepAtWait;

    IEnumerator StepsOf(PlayingMode mode) => mode switch
    {
        PlayingMode.Wait => Waiting(),
        PlayingMode.Matching => Matching(),
        PlayingMode.Gravity => Gravity(),
        PlayingMode.Reaction => React(),
        PlayingMode.Shuffle => EndTurn(),
        PlayingMode.TargetChecking => CheckTargets(),
        PlayingMode.Booster => UseBooster(),
        PlayingMode.Bonus => SpendMoves(),
        PlayingMode.YouWin => Win(),
        PlayingMode.YouLose => Lose(),
        _ => throw new InvalidOperationException($"A level can't be in mode {mode}"),
    };

    /// <summary>The rule's own work begins in a mode.</summary>
    protected virtual void OnMode(PlayingMode mode) { }

    /// <summary>The rule is still busy with a match.</summary>
    protected virtual bool IsMatching => false;

    IEnumerator Waiting()
    {
        (movesAtWait, stepAtWait) = (Level.Session.GetMovesCount(), matchDate);
        due.Clear();
        foreach (var r in reactions ??= MakeReactions()) if (r.IsSuitable()) due.Add(r);
        containers = Level.Contents.GetAll<INeedToFilled>();
        OnMode(PlayingMode.Wait);
        Level.Project.onStartWaitingNextMove.Raise();
        while (GetMode() == PlayingMode.Wait)
        {
            if (Level.Session.mBooster != null) yield return PlayingMode.Booster;
            if (!targetIsReached && Level.Session.IsCompleteTarget()) yield return PlayingMode.TargetChecking;
            yield return null;
        }
        yield return mode;
    }

    IEnumerator Matching()
    {
        OnMode(PlayingMode.Matching);
        if (!IsMatching && Level.gravityLockers.IsEmpty && !EmptyFullContainers()) yield return Level.Field.IsSettled() ? PlayingMode.Reaction : PlayingMode.Gravity;
        while (IsMatching || !Level.gravityLockers.IsEmpty) yield return null;
        yield return PlayingMode.Gravity;
    }

    IEnumerator Gravity()
    {
        OnMode(PlayingMode.Gravity);
        // Nobody has to wait until all has fallen for a win that is certain.
        if (Level.Session.IsWonForGood()) ReachTargets();
        while (!Level.Field.IsSettled()) yield return null;
        yield return PlayingMode.Matching;
    }

    // One reaction after the other. What they change is settled before the next one looks at the board.
    IEnumerator React()
    {
        // Coming back from a pause is no turn.
        if (matchDate == stepAtWait) due.Clear();
        var moved = Level.Session.GetMovesCount() != movesAtWait;
        due.RemoveAll(r => !moved && r.GetReactionType() == ReactionType.Move);
        if (due.Count == 0) yield return PlayingMode.Shuffle;
        var reaction = due[0];
        var result = ReactionResult.Complete;
        using var work = new Flow(reaction.React());
        while (work.MoveNext())
        {
            if (work.Current is ReactionResult r) result = r;
            else yield return work.Current;
        }
        if (result != ReactionResult.GravityAndRepeat) due.Remove(reaction);
        yield return result == ReactionResult.Complete ? PlayingMode.Reaction : PlayingMode.Gravity;
    }

    IEnumerator EndTurn()
    {
        // Before anybody asks for moves: those outside of the part in play don't count.
        if (Level.Session.DeepIndexUpdate()) while (Level.Host.IsSliding) yield return null;
        // The part that came into play may hold a match.
        if (IsThereAnySolutions()) yield return PlayingMode.Gravity;
        if (!Level.Session.IsCompleteTarget() && !IsThereAnyMoves())
        {
            while (!Level.targetCollectionLockers.IsEmpty) yield return null;
            isStuck = !Shuffle(immediate: false);
            yield return isStuck ? PlayingMode.YouLose : PlayingMode.Gravity;
        }
        Level.Host.Save(Level);
        yield return PlayingMode.TargetChecking;
    }

    IEnumerator UseBooster()
    {
        var before = moveDate;
        OnMode(PlayingMode.Booster);
        if (Level.Host.RunBooster(Level) is { } run) yield return run;
        Level.Session.mBooster = null;
        // One that was put back is no turn either.
        yield return moveDate == before ? PlayingMode.Wait : PlayingMode.Gravity;
    }

    List<Reaction> MakeReactions()
    {
        var made = Level.Content.GetReactions();
        foreach (var r in made) r.Level = Level;
        return made;
    }

    /// <summary>The container that swallows a content, if any does: by priority, fuller ones first.</summary>
    public INeedToFilled? FindAbsorber(ISlotContent content)
    {
        if (containers.Count == 0) return null;
        return containers.Where(c => c is ILiveContent { IsAlive: true } && c.CanFill(content)).OrderBy(c => c.Priority).ThenByDescending(c => c.CurrentFill).FirstOrDefault();
    }

    bool EmptyFullContainers()
    {
        var any = false;
        foreach (var c in containers)
        {
            if (c is not ISlotContent { IsAlive: true } piece || c.CurrentFill < c.MaxFill) continue;
            piece.Destroy();
            any = true;
        }
        return any;
    }
}

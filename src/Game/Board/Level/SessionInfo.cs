namespace Parlour.Game.Board;

/// <summary>The state of a level: moves, score and stars, colours, goals.</summary>
public sealed partial class SessionInfo
{
    readonly Level level;
    bool isComplete;

    internal SessionInfo(Level level, LevelDesign design)
    {
        this.level = level;
        this.design = design.Clone();
        activeArea = this.design.activeArea;
    }

    /// <summary>This level's own copy; the moves left are in it.</summary>
    public LevelDesign design { get; }
    public LevelRule rule { get; private set; } = null!;

    /// <summary>The part of the field that is in play.</summary>
    public Foundation.area activeArea { get; internal set; }

    public List<ILevelGoal> goals { get; } = [];

    /// <summary>True from the first move that the player may make to the end.</summary>
    public bool isPlaying { get; internal set; }

    /// <summary>The player has seen enough of the bonus.</summary>
    public bool bonusSkipped { get; set; }

    /// <summary>How often the player has bought more moves.</summary>
    public int playOnCount { get; set; }
    public int totalWatchAdsForMovesInThisLevel { get; set; }

    /// <summary>The booster that was chosen and not yet used.</summary>
    public ContentTemplate? mBooster { get; set; }

    public int score { get; private set; }
    public int starCount { get; private set; }

    public int GetMovesCount() => design.movesCount;
    public bool OutOfLimit() => design.movesCount <= 0;

    /// <summary>Spends a move; false if there is none.</summary>
    public bool BurnMove()
    {
        if (OutOfLimit()) return false;
        rule.moveDate++;
        AddMoves(-1);
        return true;
    }

    public void AddMoves(int count)
    {
        design.movesCount += count;
        level.Project.onMovesChanged.Raise(design.movesCount);
    }

    public void AddScorePoint(int count)
    {
        score += count;
        level.Project.onScoreChanged.Raise();
        if (GetStarCount() is var now && now == starCount) return;
        starCount = now;
        level.Project.onReachedTheStar.Raise();
    }

    public int GetStarCount()
        => score >= design.thirdStarScore ? 3 : score >= design.secondStarScore ? 2 : score >= design.firstStarScore ? 1 : 0;

    /// <summary>All goals are reached; once true, it stays so.</summary>
    public bool IsCompleteTarget() => isComplete = isComplete || goals.TrueForAll(g => g.IsComplete());

    /// <summary>All goals are reached, whatever still happens on the board.</summary>
    public bool IsWonForGood() => goals.TrueForAll(g => g.IsFinal && g.IsComplete());

    /// <summary>Whether the goal for a kind of piece is reached; true if there is none.</summary>
    public bool IsChipCompleteTarget<T>() => isComplete || GoalFor(t => t.Is<T>())?.IsComplete() != false;

    /// <summary>How many pieces of a kind the goals still want.</summary>
    public int ChipCompleteTargetLeft<T>() => isComplete ? 0 : GoalFor(t => t.Is<T>())?.GetCurrentTargetLeft() ?? 0;

    /// <summary>How many pieces of a template the goals still want.</summary>
    public int ChipCompleteTargetLeft(ContentTemplate piece) => isComplete ? 0 : GoalFor(t => t == piece)?.GetCurrentTargetLeft() ?? 0;

    public T? GetGoal<T>() where T : class
    {
        foreach (var g in goals) if (g is T t) return t;
        return null;
    }

    // Of several goals for the same pieces, the one that wants most; what is collected counts for each.
    ILevelGoal? GoalFor(Predicate<ContentTemplate> piece) => goals.Where(g => g.target is { } t && piece(t)).MaxBy(g => g.GetCurrentTargetLeft());
}

namespace Parlour.Game.Board;

/// <summary>How a level went that nobody saw.</summary>
public readonly record struct PlayedLevel(LevelOutcome Outcome, int Moves, int MovesLeft, int Score, double Seconds);

/// <summary>Picks a move; null if it finds none.</summary>
public delegate Move? LevelPlayer(Level level);

/// <summary>Plays whole levels without a window, as fast as the machine can; one after the other in one world.</summary>
public sealed class HeadlessGame : IDisposable
{
    // Longer than a frame that anybody would look at; the rules don't mind.
    const float Frame = GameTime.LongestFrame;

    const double LongestTurn = 60;

    readonly GameApp app = new(new AppOptions { Seed = 1 });

    /// <param name="addContents">Fills the registry with everything that the levels are made of.</param>
    public HeadlessGame(Action<Content> addContents)
    {
        addContents(app.Single<Content>());
        app.Log.Written += e => { if (e.Level == LogLevel.Error) Errors.Add(e.ToString()); };
    }

    public Content Content => app.Single<Content>();

    /// <summary>What went wrong in the levels so far.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>Plays a level to its end. One that doesn't come to rest for a minute of game time is stuck and fails.</summary>
    public PlayedLevel Play(LevelDesign design, LevelPlayer player, LevelOptions? options = null)
    {
        var level = new Level(app, design, options);
        try
        {
            level.Rule.Run();
            var (start, rested, moves) = (app.Time.Now, app.Time.Now, 0);
            // A long bonus is no standstill.
            level.Project.onMovesChanged.Add(_ => rested = app.Time.Now);
            while (level.Outcome == LevelOutcome.Open)
            {
                app.Step(Frame);
                if (level.Rule.GetMode() == PlayingMode.Wait && player(level) is { } move)
                {
                    rested = app.Time.Now;
                    moves++;
                    level.Rule.Play(move);
                }
                if (level.Session.mBooster != null) rested = app.Time.Now;
                if (app.Time.Now > rested + LongestTurn) throw Stuck(level);
            }
            return new(level.Outcome, moves, level.Rule.moveLeftBeforeBonus, level.Session.score, app.Time.Now - start);
        }
        finally
        {
            level.End();
        }
    }

    static InvalidOperationException Stuck(Level level)
    {
        var holders = level.gravityLockers.Holders.Concat(level.targetCollectionLockers.Holders);
        return new($"Level {level.Design.number} is stuck in {level.Rule.GetMode()}, held by {string.Join(", ", holders)}");
    }

    public void Dispose() => app.Dispose();
}

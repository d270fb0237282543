/*
 * Adds buttons to the debug panel that end the running level, put a bomb on its board or open
 * windows by name, each acting on the session only when pressed.
 */
using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>What makers can do from the console of a level.</summary>
static class LevelCommands
{
    /// <summary>Questions that nothing else opens.</summary>
    static readonly (string Name, string Window)[] Prompts =
    [
        ("Ask for stars", "AllScene/WReviewApp"),
        ("Ask how the game is", "AllScene/WSurvey"),
        ("Ask to remind", "AllScene/WNotificationRequest"),
        ("Offer a survey", "Decor/WSurveyOffer"),
    ];

    public static void Register(SessionController session)
    {
        DebugPanel.AddDelegate("Complete the level", () => Complete(session));
        // The rule fails only once an open page has closed and the level waits for a move, as End
        // sees to both.
        DebugPanel.AddDelegate("Fail the level", () => session.End(rule => rule.Fail()));
        DebugPanel.AddDelegate("Add a bomb", () => AddBomb(session.Level));
        foreach (var (name, window) in Prompts) DebugPanel.AddDelegate(name, () => Core.windowManager.ShowWindow(window));
    }

    static void Complete(SessionController session)
    {
        if (session.Level is not { Session.isPlaying: true } level || level.Rule.GetMode() != PlayingMode.Wait) return;
        // Points are topped up before the rule completes, so that the win counts them: with 5000
        // for the third star, 3200 gains 1800, while 6000 gains 0 and keeps its surplus.
        level.Session.AddScorePoint(Math.Max(0, level.Design.thirdStarScore - level.Session.score));
        session.End(rule => rule.Complete());
    }

    static void AddBomb(Level? level)
    {
        if (level is { Session.isPlaying: true }) level.Field.Add(level.Content.GetTemplateList<IBomb>(b => b is IChip).GetRandom()!);
    }
}

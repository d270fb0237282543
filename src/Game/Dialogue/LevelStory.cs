using System.Collections;
using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>The story in a level: it hears what happens on the board, and explains what is new as soon as the board stands.</summary>
static class LevelStory
{
    public static void Follow(Level level)
    {
        var story = DialogueManager.Instance;
        level.Project.onStoryEvent.Add(Tell);
        level.Stage?.Add(new QuietMarks(level));
        level.Project.onLevelStart.Add(() => story.StartTask(Begin(story, level)));
    }

    // Who is to make a move may also tap a bomb that lies there.
    static void Tell(string what)
    {
        DialogueEvent.Raise(what);
        if (what == "bomb_triggered") DialogueEvent.Raise("chip_matched");
    }

    /// <summary>While somebody explains something, the board marks only what is lit.</summary>
    sealed class QuietMarks(Level level) : Component
    {
        protected override void Enabled()
        {
            DialogueManager.Instance.DialogueShow.Add(Quieten);
            DialogueManager.Instance.DialogueEnded.Add(Restore);
        }

        protected override void Disabled()
        {
            if (!DialogueManager.Instance.IsAlive) return;
            DialogueManager.Instance.DialogueShow.Remove(Quieten);
            DialogueManager.Instance.DialogueEnded.Remove(Restore);
        }

        void Quieten(DialogueDataRow row)
            => level.Shared<BombMarks>().Choose(group => group.Slots.All(s => row.Highlight.Any(lit => lit.EndsWith($"Slot_{s.x}x{s.y}", StringComparison.Ordinal))));

        void Restore(int _) => level.Shared<BombMarks>().Choose(_ => true);
    }

    /// <summary>A cell of the move that a tutorial shows.</summary>
    sealed class ShownMove : Component;

    static IEnumerator Begin(DialogueManager story, Level level)
    {
        yield return Wait.While(() => Core.isLoadingScene);
        story.CheckForAvailableTutorial();
        ExplainRule(story, level);
    }

    // Whoever only taps, as always, would get nowhere.
    static void ExplainRule(DialogueManager story, Level level)
    {
        const int wellSeen = 4;
        if (DialogueEventData.Instance.AllRows.Find(e => e.Events == level.Design.type!.Name + "_Tutorial") is not { } tutorial || story.IsDialogueShown(tutorial.Id)) return;
        if (level.Rule.FindMoves().MinBy(m => Math.Abs(m.Burst.Count - wellSeen)) is { } move)
            foreach (var slot in move.Way.Union(move.Burst)) slot.View!.Add<ShownMove>();
        story.ShowDialogueIfMetRequirement(tutorial.Id);
    }
}

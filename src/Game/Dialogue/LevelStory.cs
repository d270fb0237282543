using System.Collections;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Foundation;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>The story in a level: it hears what happens on the board, and explains what is new as soon as the board stands.</summary>
static class LevelStory
{
    public static void Follow(Level level)
    {
        var story = DialogueManager.Instance;
        level.Project.onStoryEvent.Add(DialogueEvent.Raise);
        if (LevelData.Instance.Kind.IsNormal) level.Project.onLevelStart.Add(() => story.StartTask(Begin(story)));
    }

    static IEnumerator Begin(DialogueManager story)
    {
        yield return Wait.While(() => Core.isLoadingScene);
        story.CheckForAvailableTutorial();
    }
}

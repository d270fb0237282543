/*
 * Hooks the story into the rest of the game once at registration: it adds its tables, manager and
 * help window, and leaves functions that other parts call later.
 */
using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>What the story brings into the game.</summary>
static class DialogueParts
{
    public static void Register(GameApp app)
    {
        StoryTables.Register(app.Single<DataResources>());
        app.Single<RecordTables>().DialogueEvents = () => DialogueEventData.Instance.AllRows.Count;
        // The manager is only added on the next line; this works because the function looks up
        // Instance when it runs, not now.
        app.Single<Requirements>().Register("dialogue_shown", r => DialogueManager.Instance.IsDialogueShown(r.Number));
        app.Single<Managers>().Add<DialogueManager>();
        app.Single<SavedGame>().IsDialogueRunning = () => DialogueManager.Instance.IsShowing;
        LevelNews.Instance.Begun.Add(LevelStory.Follow);
        LevelNews.Instance.Begun.Add(HintPage.Add);
        WHelper.Register(app);
        Hub.Instance.StartSteps.Add(HubStory.Follow);
        Hub.Instance.PopUps.Add(new(HubMoment.Tutorial, room =>
        {
            room.Teach();
            return null;
        }));
    }
}

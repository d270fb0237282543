using System.Collections;
using Parlour.Game.Decor;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>The story in the room: panels and bubbles make way for whoever talks, and a first purchase may have something to be said about it.</summary>
sealed class HubStory : Component
{
    const float Fades = .5f;

    DecorSceneController hub = null!;

    static DialogueManager Story => DialogueManager.Instance;

    public static void Follow(DecorSceneController hub)
    {
        var story = hub.Object.Add<HubStory>(s => s.hub = hub);
        if (!Story.IsDialogueShown(DialogueID.Game_Opening)) story.StartTask(story.BeginOutside());
    }

    // The story begins in the garden, where nothing is to be pressed yet; the player comes into the room after the first level.
    IEnumerator BeginOutside()
    {
        var house = TitlePicture.Create(new Ui(hub.Object)).Object;
        house.Add<HitArea>();
        house.SiblingIndex = 0;
        hub.TweenOutAllPanel();
        yield return Wait.While(() => Core.isLoadingScene);
        if (!Story.CheckForAvailableTutorial()) hub.TweenInAllUI();
        // Whoever closes the window before the first level stands in the room.
        yield return Wait.Until(() => !Story.IsShowing && Core.windowManager.currentActiveWindow == null && !hub.isLoadingM3);
        yield return house.FadeTo(0, Fades).InRealTime();
        house.Destroy();
    }

    protected override void Enabled()
    {
        Story.DialogueShow.Add(MakeWay);
        Story.DialogueEnded.Add(ComeBack);
        Story.DialogueActionEvent.Add(Act);
        DialogueEvent.Heard.Add(Hear);
    }

    protected override void Disabled()
    {
        if (!Story.IsAlive) return;
        Story.DialogueShow.Remove(MakeWay);
        Story.DialogueEnded.Remove(ComeBack);
        Story.DialogueActionEvent.Remove(Act);
        DialogueEvent.Heard.Remove(Hear);
    }

    void MakeWay(DialogueDataRow row)
    {
        if (row.IsConversation) hub.TweenOutAllUI();
        else ComeBack(0);
    }

    void ComeBack(int _)
    {
        if (!hub.isLoadingM3 && !hub.WantsOnlyRoom && Core.windowManager.currentActiveWindow == null) hub.TweenInAllUI();
    }

    void Act(string action)
    {
        if (StoryShows.Instance.TryGetValue(action, out var show)) show(hub);
    }

    static void Hear(string what)
    {
        if (what == "prestige_filled") Story.CheckForAvailableTutorial();
    }
}

using Parlour.Engine;
using Parlour.Game.Foundation;

namespace Parlour.Game.Dialogue;

/// <summary>
/// What the room screen does when a row asks for it, by the name of the action. Whoever builds a show puts it here; until then what the story
/// waits for is told at once, so that it goes on.
/// </summary>
public sealed class StoryShows : Dictionary<string, Action<Decor.DecorSceneController>>
{
    public static StoryShows Instance => GameApp.Current.Single<StoryShows>();

    public StoryShows()
    {
        this["tween_in_ui"] = hub => hub.TweenInAllUI();
        this["hide_highlight"] = _ => DialogueManager.Instance.HideHighlight(false);
        this["show_transformation"] = _ => DialogueEvent.Raise("show_transformation_complete");
    }
}

using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>
/// What the room screen does when a row asks for it, by the name of the action. Whoever builds a show puts it here.
/// </summary>
public sealed class StoryShows : Dictionary<string, Action<Decor.DecorSceneController>>
{
    public static StoryShows Instance => GameApp.Current.Single<StoryShows>();

    public StoryShows()
    {
        this["tween_in_ui"] = hub => hub.TweenInAllUI();
        this["hide_highlight"] = _ => DialogueManager.Instance.HideHighlight(false);
        this["disable_wchangeroom_scrollview"] = _ => Core.windowManager.GetWindowController<Decor.WChangeRoom>()?.HoldStill();
        this["show_transformation"] = Decor.RoomShow.Begin;
        this["special_ending"] = Decor.SpecialEnding.Begin;
        this["lights_out"] = Decor.PowerCut.Begin;
        this["lights_on"] = Decor.PowerCut.End;
    }
}

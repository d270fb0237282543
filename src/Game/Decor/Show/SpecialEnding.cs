/*
 * Plays the closing picture as one coroutine: it waits for talk and windows to end, fades to
 * black, fades the picture in, and holds it until a tap or the back key. Both inputs only set
 * isTapped, which the coroutine polls, and they count only once isShown is set. RoomShow waits
 * while IsRunning holds.
 */
using System.Collections;
using Parlour.Game.Dialogue;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>A picture over the whole screen closes the story; a tap leads back into the room.</summary>
public sealed class SpecialEnding : Component, IPressable
{
    const string Picture = "special_ending_picture";
    const float Fades = 1.8f, LongestWait = 8;

    DecorSceneController hub = null!;
    bool isShown, isTapped;

    /// <summary>
    /// True from Begin on, so also while the ending still waits for the dialogue and nothing can be
    /// seen.
    /// </summary>
    public static bool IsRunning => GameApp.Current.SingleOrNone<SpecialEnding>() is { IsAlive: true };

    public static void Begin(DecorSceneController hub)
    {
        if (IsRunning) return;
        var o = new SceneObject("Ending") { Rect = UiRect.Fill() };
        hub.App.SetSingle(o.Add<SpecialEnding>(e => e.hub = hub));
        Core.topLayerCanvas.AddChild(o);
    }

    protected override void Created() => StartTask(Play());

    IEnumerator Play()
    {
        var pages = App.Sprites.PagesOf(["ending"]);
        // What is said before it is heard to its end; but nothing may keep the player waiting for ever.
        yield return Wait.While(() => DialogueManager.Instance.IsShowing);
        // Taken after the dialogue, so its length doesn't use up the 8 seconds.
        var end = App.Time.RealNow + LongestWait;
        // Either the pages are ready and no window is open, or time is up; the time limit alone is
        // enough.
        yield return Wait.Until(() => App.Platform.Prepare(pages) && Core.windowManager.currentActiveWindow == null || App.Time.RealNow > end);
        using var block = Core.BlockInput(this);
        // Without this exemption the block above would keep taps from its own hit area.
        Core.SetUnblockableObject(Object);
        Object.Add<HitArea>();
        App.Input.BackHandlers.Add(BackFloor.Story, Back);
        hub.TweenOutAllUI();
        var black = Fill("Dark", Color.Black);
        yield return black.FadeTo(1, Fades).InRealTime();
        var picture = new Ui(Object).Picture(Picture, 960, 540, ScreenSpace.BaseWidth);
        picture.Object.Add<CoverScreen>(c => c.OnlyWidth = true);
        picture.Object.Opacity = 0;
        yield return picture.Object.FadeTo(1, Fades).InRealTime();
        // Both fades, 3.6 seconds together, are over before a tap counts.
        isShown = true;
        yield return Wait.Until(() => isTapped);
        yield return picture.Object.FadeTo(0, Fades / 2).InRealTime();
        // A running RoomShow waits for this ending and then decides itself whether the buttons
        // return or the room list opens.
        if (!RoomShow.IsRunning) hub.TweenInAllUI();
        yield return black.FadeTo(0, Fades / 2).InRealTime();
        Object.Destroy();
    }

    SceneObject Fill(string name, Color color)
    {
        var o = Object.AddChild(name);
        o.Rect = UiRect.Fill();
        o.Opacity = 0;
        o.Add<Image>(i => (i.SpriteName, i.Color) = ("white", color));
        return o;
    }

    protected override void Destroyed()
    {
        // Undone here and not in Play, so it also happens when the ending is destroyed midway.
        Core.RemoveUnblockableObject(Object);
        App.Input.BackHandlers.Remove(Back);
    }

    /// <summary>
    /// False until the picture has faded in; from then on true, which also ends the wait in Play.
    /// </summary>
    bool Back() => isTapped = isShown || isTapped;

    void IPressable.Pressed(PointerPress press) { }

    void IPressable.Released(PointerPress press, bool click) => isTapped |= click && isShown;
}

/*
 * Lays a picture of a room over the player's own decor scene and takes it away again. Begin
 * fetches the picture and passes it to Show, which creates the component; Created then hides the
 * hub's interface and starts Come. Come prepares a soft copy, builds the view and fades the sharp
 * picture in over it. Back starts Go, which plays this in reverse, returns the interface to the
 * hub and destroys the object. Destroyed gives back the input handler and both sprites.
 */
using System.Collections;
using Parlour.Game.Decor;
using Parlour.Game.Online;
using Parlour.Game.Shell;
using Parlour.Game.Social;

namespace Parlour.Game.FreeDecor;

/// <summary>Another player's free room over the whole screen, with their name and the way back.</summary>
public sealed class FreeDecorVisit : Component, IButtonListener
{
    const string SharpName = "visited room", SoftName = "visited room, soft";
    const float Zooms = 1, SharpensAfter = .3f, Nearest = 2;
    const int SoftWidth = 240;

    DecorSceneController hub = null!;
    SceneObject room = null!, sharp = null!;
    PanelController top = null!;
    Picture picture = null!;
    string playerName = "";
    Sprite? portrait;
    bool isLeaving;

    public static bool IsRunning => GameApp.Current.SingleOrNone<FreeDecorVisit>() is { IsAlive: true };

    /// <summary>Fetches the picture first; without it the player stays where they are and hears why.</summary>
    public static void Begin(DecorSceneController hub, string userId, string playerName, Sprite? portrait)
    {
        // The sprites have fixed names and the visit is registered as a single one, so a second
        // must not start beside it.
        if (IsRunning) return;
        var loading = Core.windowManager.ShowLoading(Phrases.Of("loading_txt", "LOADING..."));
        WebRequestManager.Instance.GetVisitFreeDecorImage(userId).Then(answer =>
        {
            // Whoever has called it off or left the room meanwhile doesn't look any more.
            if (loading is not { IsAlive: true, WindowController.isClosing: false } || !hub.IsAlive || Core.isLoadingScene) return;
            if (answer is not { Error: null, Value: { } picture })
            {
                // The message waits until the loading window has closed, so the two don't overlap.
                loading.WindowController.CloseWindow(closedAction: TellFailure);
                return;
            }
            Core.windowManager.CloseAllWindow();
            Show(hub, picture, playerName, portrait);
        });
    }

    /// <summary>Shows a picture that is there already.</summary>
    public static void Show(DecorSceneController hub, Picture picture, string playerName, Sprite? portrait)
    {
        var o = new SceneObject("Visit") { Rect = UiRect.Fill() };
        // The fields are filled in while the component is being added, since Created and the
        // coroutine need the hub and the picture. Registering it is what makes IsRunning true.
        hub.App.SetSingle(o.Add<FreeDecorVisit>(v => (v.hub, v.picture, v.playerName, v.portrait) = (hub, picture, playerName, portrait)));
        hub.Object.AddChild(o);
    }

    internal static void TellFailure()
        => Core.windowManager.ShowInfo(new(Phrases.Of("dependency_failed", "Connection Fail"), Phrases.Of("dependency_failed_info", "Failed connecting to our server"), Plate.Offline));

    protected override void Created()
    {
        Object.Add<HitArea>();
        App.Input.BackHandlers.Add(BackFloor.Page, Back);
        hub.TweenOutAllUI();
        StartTask(Come());
    }

    protected override void Destroyed()
    {
        // Undoes what Created and Build have registered. The handler must go, or the back key
        // would still call a visit that is over.
        App.Input.BackHandlers.Remove(Back);
        App.Sprites.Remove(SharpName);
        App.Sprites.Remove(SoftName);
    }

    /// <summary>
    /// The order makes the layers: the soft picture lies at the bottom, the sharp one above it and
    /// still invisible, the bar on top. The bar stays inactive until Come brings it in.
    /// </summary>
    void Build(Picture soft)
    {
        var ui = new Ui(Object);
        var view = ui.Box("Room", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);
        room = view.Object;
        // Where the window has another shape, what is out of focus goes on around the room.
        Add(SoftName, soft).Add<CoverScreen>();
        sharp = Add(SharpName, picture);
        sharp.Opacity = 0;
        var panel = ui.At(0, 1).Box("Visited player", 0, 0, 700, 170);
        panel.RoundButton("back", "yellow", "icon_back", 76, 66, 92);
        var plate = panel.Backed("Name", "capsule", 190, 24, 440, 84);
        var name = plate.Text(playerName, 440, 64, new(36, Theme.Cocoa), width: 320);
        (name.MinSize, name.Literal) = (16, true);
        if (portrait != null) plate.Portrait(226, 64, 104, portrait.Name);
        top = panel.Object.Add<PanelController>(p => p.hideDirection = PanelDirection.UP);
        panel.Object.Active = false;

        // Their window may have had another shape.
        SceneObject Add(string name, Picture from)
        {
            var image = view.Stretched("white", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);
            image.Sprite = App.Sprites.Add(name, from).Middle(ScreenSpace.BaseWidth / ScreenSpace.BaseHeight);
            return image.Object;
        }
    }

    // A quarter of the width is enough for what is out of focus anyway.
    static Picture Soften(Picture from)
    {
        // Whole-number division: a width of 1280 gives a step of 5 and a copy 256 wide. Anything
        // narrower than 480 gives 1 and is returned as it is, like a picture without pixels.
        var step = Math.Max(1, from.Width / SoftWidth);
        if (from.Pixels.Length == 0 || step == 1) return from;
        var small = new Picture(from.Width / step, from.Height / step, new byte[from.Width / step * (from.Height / step) * 4]);
        // Takes one pixel, four bytes, from the corner of each block of step by step. With a width
        // of 1280 and a step of 5, i = 257 is row 1, column 1 of the copy; it reads row 5, column
        // 5, which is pixel 6405 at byte 25620.
        for (var i = 0; i < small.Width * small.Height; i++)
            from.Pixels.AsSpan((i / small.Width * step * from.Width + i % small.Width * step) * 4, 4).CopyTo(small.Pixels.AsSpan(i * 4));
        return SoftPicture.Of(small);
    }

    IEnumerator Come()
    {
        using var block = Core.BlockInput(this);
        var softening = App.Work(() => Soften(picture));
        Core.loadingController.playAnimIn();
        // The entrance lasts at least this long, and longer if the softening isn't done by then.
        // Both waits must end before Build, which needs the result.
        yield return Wait.RealSeconds(Zooms);
        yield return softening;
        // If softening failed, the sharp picture serves for both layers and the visit goes on.
        Build(softening.IsCompletedSuccessfully ? softening.Result : picture);
        Core.loadingController.playAnimOut();
        room.LocalScale = new(Nearest);
        room.ScaleTo(1, Zooms).WithEase(Ease.OutCubic).InRealTime();
        // The zoom takes 1 second, while the fade starts at .3 and ends at 1.3. Waiting for the
        // fade therefore covers both, and the bar comes in only when the room stands still.
        yield return sharp.FadeTo(1, Zooms).After(SharpensAfter).InRealTime();
        top.TweenIn();
    }

    IEnumerator Go()
    {
        using var block = Core.BlockInput(this);
        top.TweenOut();
        Core.loadingController.playAnimIn();
        sharp.FadeTo(0, Zooms).InRealTime();
        yield return room.ScaleTo(Nearest, Zooms).WithEase(Ease.InCubic).InRealTime();
        Core.loadingController.playAnimOut();
        // Deregistered before the object is destroyed, so that IsRunning no longer finds it.
        // Destroying comes last, as this coroutine still uses the component until then.
        App.SetSingle<FreeDecorVisit>(null);
        hub.TweenInAllUI();
        Object.Destroy();
    }

    bool Back()
    {
        // The bar doesn't exist before Build and isn't in place until Come has ended; a press in
        // that time, or during the way out, is ignored. True is returned even then, so that it
        // counts as dealt with here.
        if (isLeaving || top is not { tweenedIn: true }) return true;
        isLeaving = true;
        StartTask(Go());
        return true;
    }

    void IButtonListener.ButtonPressed(string name) => Back();
}

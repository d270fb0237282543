/*
 * Builds the title's canvas, shows its picture and interface, and turns button names into windows
 * or the way into the room. Build puts the controller on a canvas, Created makes the picture and
 * the interface, and Start lets them appear and asks for the terms. Button presses and the back
 * key both end in OnButtonClicked, so the terms come before everything else there.
 */
using Parlour.Game.Levels;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>Greets the player between the start of the program and the room.</summary>
public sealed partial class TitleSceneController : Component, IButtonListener
{
    public static readonly IReadOnlyList<string> SpriteGroups = ["title", "kit"];

    TitlePicture picture = null!;
    TitleInterface face = null!;

    public static void Build(SceneObject scene)
    {
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>(c => c.SortingLayer = "UI Canvas");
        scene.AddChild(canvas);
        canvas.Add<TitleSceneController>();
    }

    protected override void Created()
    {
        var ui = new Ui(Object);
        picture = TitlePicture.Create(ui);
        face = ui.Add<TitleInterface>("Interface", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);
        face.Object.Rect = UiRect.Fill();
        // At the front of the list, so that every window is asked first.
        App.Input.BackHandlers.Add(BackFloor.Scene, Back);
    }

    protected override void Start()
    {
        AudioController.Instance.PlayMusic("title");
        // Where the screen is already covered, there is no first screen to fade from, and the
        // interface needs no delay.
        var dawn = Core.isCovered ? 0 : Dawn();
        face.Appear(dawn);
        App.Delays.After(this, dawn + TitleInterface.Arrival, () => GDPRUIController.Ask());
    }

    /// <summary>Fades from the first screen into this one.</summary>
    float Dawn()
    {
        const float seconds = .7f;
        var before = LoadingPicture.Create(Object);
        before.Finish();
        before.Text.Text = Phrases.Of("loading_txt", "Loading...");
        before.Object.FadeTo(0, seconds).WithEase(Ease.InOutSine).OnDone(() =>
        {
            before.Object.Destroy();
            // Until the player goes on, nobody needs its pictures.
            App.Platform.Release(App.Sprites.PagesOf(LoadingPicture.SpriteGroups));
        });
        // Half the fade: the interface begins to appear after .35 of the .7 seconds, while the old
        // screen is still going.
        return seconds / 2;
    }

    protected override void Destroyed() => App.Input.BackHandlers.Remove(Back);

    /// <summary>Greets the player by the present name.</summary>
    public void UpdateText() => face.Greet();

    void IButtonListener.ButtonPressed(string name) => OnButtonClicked(name);

    /// <summary>What the buttons do, by their names.</summary>
    public void OnButtonClicked(string name)
    {
        // True while the terms are still to be accepted, so the press only brings up their window
        // and is otherwise dropped.
        if (GDPRUIController.Ask()) return;
        switch (name)
        {
            case "play" when TestingManager.TESTING_BUILD: TestingController.Open(); break;
            // The order of the cases matters. A null or empty name falls through to the next one,
            // whose window gets true and, once a name is saved, sends "play" here again; that time
            // this case takes it.
            case "play" when SaveManager.playerData.publicData.playerName is { Length: > 0 }: CheckAndLoadDecor(); break;
            case "play": Core.windowManager.ShowWindow("Title/WChangeName", true); break;
            case "change_name": Core.windowManager.ShowWindow("Title/WChangeName", false); break;
            case "settings": Core.windowManager.ShowWindow("AllScene/WSettings"); break;
            case "language": Core.windowManager.ShowWindow("Title/WChangeLanguage"); break;
        }
    }

    bool Back()
    {
        // True counts the press as answered, so nothing happens during blocked input, loading or
        // under an open window.
        if (Core.blockInput || Core.isLoadingScene || Core.windowManager.currentActiveWindow != null) return true;
        App.UiSounds.Raise("button_click");
        OnButtonClicked("settings");
        return true;
    }
}

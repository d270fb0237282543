using Parlour.Engine;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>The room screen, between the levels: the room, and around it the ways to everything else.</summary>
public sealed partial class DecorSceneController : Component, IButtonListener
{
    SceneObject scene = null!;

    /// <summary>The room itself.</summary>
    public DecorController decorController { get; private set; } = null!;

    public static void Build(SceneObject scene)
    {
        var eye = scene.AddChild("Room camera");
        eye.Add<Camera>();
        eye.Add<CameraFitScreen>();
        var canvas = new SceneObject("Canvas") { Tag = "GameController" };
        canvas.Add<Canvas>(c => c.SortingLayer = "UI Canvas");
        scene.AddChild(canvas);
        canvas.Add<DecorSceneController>(c => c.scene = scene);
    }

    protected override void Created()
    {
        decorController = DecorController.Create(scene, DecorManager.CurrentRoom);
        var ui = new Ui(Object);
        ui.At(1, 1).RoundButton("settings", "teal", "icon_gear", 1874, 48, 84);
        App.Input.BackHandlers.Insert(0, Back);
    }

    protected override void Start() => AudioController.Instance.PlayMusic("living_room");

    protected override void Destroyed() => App.Input.BackHandlers.Remove(Back);

    bool Back()
    {
        if (!Core.blockInput && !Core.isLoadingScene && Core.windowManager.currentActiveWindow == null) ((IButtonListener)this).ButtonPressed("settings");
        return true;
    }

    void IButtonListener.ButtonPressed(string name) => Core.windowManager.ShowWindow("AllScene/WSettings");
}

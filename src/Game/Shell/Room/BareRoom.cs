/*
 * Fills a scene with one canvas that holds a background picture and a settings button. The button
 * and the back handler share one path, ButtonPressed, which opens the settings window.
 */
using Parlour.Engine;

namespace Parlour.Game.Shell;

/// <summary>A picture of the first room, with a way back. It stands in until rooms can be furnished.</summary>
public sealed class BareRoom : Component, IButtonListener
{
    public static readonly IReadOnlyList<string> SpriteGroups = ["rooms", "ui"];

    public static void Build(SceneObject scene)
    {
        var canvas = new SceneObject("Canvas") { Tag = "GameController" };
        canvas.Add<Canvas>(c => c.SortingLayer = "UI Canvas");
        scene.AddChild(canvas);
        canvas.Add<BareRoom>();
    }

    protected override void Created()
    {
        var ui = new Ui(Object);
        ui.Stretched("client_bg_0", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight).Object.Add<CoverScreen>();
        ui.At(1, 1).RoundButton("settings", "teal", "icon_gear", 1872, 46, 76);
        // Goes in at the front of the list, ahead of handlers already there. Destroyed takes it
        // out again, or it would outlive the room.
        App.Input.BackHandlers.Insert(0, Back);
    }

    protected override void Start() => AudioController.Instance.PlayMusic("living_room");

    protected override void Destroyed() => App.Input.BackHandlers.Remove(Back);

    /// <summary>
    /// Returns true even when nothing opens, which is the case while input is blocked, a scene is
    /// loading or a window is active.
    /// </summary>
    bool Back()
    {
        if (!Core.blockInput && !Core.isLoadingScene && Core.windowManager.currentActiveWindow == null) ((IButtonListener)this).ButtonPressed("settings");
        return true;
    }

    void IButtonListener.ButtonPressed(string name) => Core.windowManager.ShowWindow("AllScene/WSettings");
}

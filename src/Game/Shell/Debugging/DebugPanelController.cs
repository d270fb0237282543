using System.Globalization;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>
/// Switches and shortcuts for makers, over all scenes: the log, and what features name in <see cref="MakerTools"/>. Only its small button shows while it is
/// closed. It appears in debug builds, and where testers have found the way in.
/// </summary>
public sealed partial class DebugPanelController : Component, IButtonListener
{
    PanelController debugPanelPC = null!, overlayDebugTextPC = null!, fpsCounterPC = null!, cheatDatePC = null!;

    MakerTools Tools => App.Single<MakerTools>();

    /// <summary>Makes it where it is wanted: at once in a debug build, and else when testers ask.</summary>
    public static void Register(GameApp app) => app.Single<Managers>().Add(_ =>
    {
        if (Settings.isDebugBuild && Settings.showDebugPanel) Create();
        WCredits.CheatActivated.Add(Create);
    });

    static void Create()
    {
        if (Core.topLayerCanvas.Find("Debug Panel") != null) return;
        var panel = new SceneObject("Debug Panel") { Rect = UiRect.Fill() };
        panel.Add<DebugPanelController>();
        Core.topLayerCanvas.AddChild(panel);
    }

    protected override void Created()
    {
        Build(new Ui(Object));
        overlay = App.Root.GetBelow<GlobalLogHandler>();
        if (overlay == null) return;
        foreach (var message in overlay.Messages) AppendOverlayDebugText(message, isError: false);
        overlay.Appended.Add(AppendOverlayDebugText);
    }

    protected override void Destroyed() => overlay?.Appended.Remove(AppendOverlayDebugText);

    void IButtonListener.ButtonPressed(string name) => OnButtonClick(name);

    public void OnButtonClick(string name)
    {
        switch (name)
        {
            case "close": debugPanelPC.TweenOut(); break;
            case "toggle" when !debugPanelPC.isTweening: Toggle(debugPanelPC); break;
            case "fps" when !debugPanelPC.isTweening:
                debugPanelPC.TweenOut();
                Toggle(fpsCounterPC);
                break;
            case "cheat_date" when !debugPanelPC.isTweening: Toggle(cheatDatePC); break;
            case "debug_text" when !overlayDebugTextPC.isTweening:
                if (debugPanelPC.tweenedIn) debugPanelPC.TweenOut();
                Toggle(overlayDebugTextPC);
                SetOverlayDebugText();
                break;
            case "next_page": logText.Turn(1); break;
            case "previous_page": logText.Turn(-1); break;
            case "add": AddItem(); break;
            default: Tools.Buttons.Find(b => b.Name == name).Press?.Invoke(); break;
        }
    }

    static void Toggle(PanelController panel)
    {
        if (panel.tweenedIn) panel.TweenOut();
        else panel.TweenIn();
    }

    void AddItem()
    {
        if (double.TryParse(addItemInput.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var amount) && double.IsFinite(amount))
            Tools.Amounts[addItemDropdown.Index].Add(amount);
    }

    void OnAddItemFilterChanged(int index) => addItemInput.Text = Tools.Amounts[index].Usual;
}

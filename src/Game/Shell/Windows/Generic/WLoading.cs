using Parlour.Engine;
using Parlour.Game.Foundation;

namespace Parlour.Game.Shell;

/// <summary>Says that the game waits for something.</summary>
public sealed class WLoading : WindowBase
{
    const float DegreesPerSecond = 240;

    Label messageText = null!;
    Image spinner = null!;

    public static void Register(GameApp app) => Register<WLoading>(app, "AllScene/WLoading", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 710, 400, 500, 280, "window_small");
        w.spinner = panel.Picture("img_spinner", 960, 500, 110);
        w.messageText = panel.Text(Utilities.GetTranslationText("retrieving_your_data", "Retrieving your data"), 960, 610, Theme.Strong, width: 420);
        w.messageText.MinSize = 16;
    });

    public override void InitWithData(object data) => ChangeText((string)data);

    public void ChangeText(string text) => messageText.Text = text;

    protected override void Update() => spinner.Object.LocalRotation -= DegreesPerSecond * App.Time.RealDelta;
}

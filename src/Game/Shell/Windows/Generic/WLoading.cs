/*
 * Shows a spinner above a line of text, which the opener passes in and ChangeText can replace
 * while the window is open.
 */
namespace Parlour.Game.Shell;

/// <summary>Says that the game waits for something.</summary>
public sealed class WLoading : WindowBase
{
    Label messageText = null!;

    public static void Register(GameApp app) => Register<WLoading>(app, "AllScene/WLoading", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 710, 400, 500, 280, "window_small");
        panel.Spinner(960, 500);
        w.messageText = panel.Text(Phrases.Of("retrieving_your_data", "Retrieving your data"), 960, 610, Theme.Strong, width: 420);
        w.messageText.MinSize = 16;
    });

    /// <summary>
    /// Replaces the words from Register; data of another type than string makes the cast throw.
    /// </summary>
    public override void InitWithData(object data) => ChangeText((string)data);

    public void ChangeText(string text) => messageText.Text = text;
}

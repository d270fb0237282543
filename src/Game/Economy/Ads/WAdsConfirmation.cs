/*
 * Puts a yes-or-no question before an advertisement: Register builds the window once with empty
 * texts, InitWithData fills in the question, and the pressed button picks which of its two actions
 * goes to Close.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>Asks whether the player wants to watch an advertisement, and says what for. The answer's action runs when the window is gone.</summary>
public sealed class WAdsConfirmation : WindowBase
{
    Label title = null!, description = null!;
    /// <summary>
    /// An empty question until InitWithData replaces it.
    /// </summary>
    WConfirmationData question = new("", "");

    public static void Register(GameApp app) => Register<WAdsConfirmation>(app, "AllScene/WAdsConfirmation", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 630, 270, 660, 540, "window_gold");
        w.title = panel.Ribbon("", Theme.Yellow, 500);
        panel.CloseButton();
        panel.Picture("icon_ads", 960, 450, 170);
        w.description = panel.TextBox("", 690, 550, 540, 100, Theme.Strong with { Size = 32 });
        panel.Button("no", Phrases.Of("no", "No"), 826, 718, 230, Theme.Coral);
        panel.Button("yes", Phrases.Of("yes", "Yes"), 1094, 718, 230);
    });

    public override void InitWithData(object data)
    {
        // The opener must pass a WConfirmationData, as OfferAd does; anything else fails at this
        // cast.
        question = (WConfirmationData)data;
        (title.Text, description.Text) = (question.title, question.description);
    }

    /// <summary>
    /// Only "yes" confirms; any other button name that arrives here counts as a refusal.
    /// </summary>
    protected override void OnButton(string name) => Close(name == "yes" ? question.confirmAction : question.declineAction);
}

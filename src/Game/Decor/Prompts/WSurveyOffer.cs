/*
 * Asks whether the player wants to answer a survey for gems, with a button for each answer.
 * However the window is closed, the decor scene, if there is one, is told to bring its controls
 * back in.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>Offers gems for a survey elsewhere. There is none yet, so nothing but the makers' console opens this.</summary>
public sealed class WSurveyOffer : WindowBase
{
    const float Left = 620, Top = 280, Width = 680, Height = 520;

    public static void Register(GameApp app) => Register<WSurveyOffer>(app, "Decor/WSurveyOffer", (_, ui) =>
    {
        var panel = ui.Panel("Panel", Left, Top, Width, Height);
        panel.Ribbon(Phrases.Of("ui_survey_offer_title", "Gems for answers"), Theme.Purple, 560);
        panel.CloseButton();
        panel.Picture("icon_survey", 960 - 70, Top + 170, 150);
        panel.Picture("gem", 960 + 80, Top + 186, 110);
        panel.TextBox(Phrases.Of("ui_survey_offer", "Answer a few questions and get gems for it?"), Left + 60, Top + 270, Width - 120, 100, Theme.Strong);
        // The two buttons stand 145 to either side of the panel's middle, 620 + 680 / 2 = 960,
        // which leaves 30 between them.
        panel.Button("close", Phrases.Of("no", "No"), 960 - 145, Top + Height - 84, 260, Theme.Coral);
        panel.Button("yes", Phrases.Of("yes", "Yes"), 960 + 145, Top + Height - 84, 260);
    });

    public override void OnWindowClosed() => DecorSceneController.Current?.TweenInAllUI();
}

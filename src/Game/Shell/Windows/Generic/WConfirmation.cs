/*
 * Shows a question with two buttons and passes the chosen action to Close, which runs it once the
 * window is gone. InitWithData must come before any answer, as OnButton reads the question it
 * keeps.
 */
namespace Parlour.Game.Shell;

/// <summary>A question. Buttons without text say "Yes" and "No".</summary>
public sealed record WConfirmationData(string title, string description, Action? confirmAction = null, Action? declineAction = null, string confirmText = "", string declineText = "", Plate plate = Plate.Info);

/// <summary>Asks yes or no. The answer's action runs when the window is gone.</summary>
public sealed class WConfirmation : WindowBase
{
    MessagePanel panel = null!;
    WConfirmationData question = new("", "");

    public static void Register(GameApp app) => Register<WConfirmation>(app, "AllScene/WConfirmation", (w, ui) => w.panel = new(ui, "yes", "no"));

    public override void InitWithData(object data)
    {
        question = (WConfirmationData)data;
        panel.Show(question.plate);
        panel.SetTitle(question.title);
        panel.Message.Text = question.description;
        panel.SetYes(question.confirmText.Length > 0 ? question.confirmText : Phrases.Of("yes", "Yes"));
        // With both texts set, the buttons move 142 units to either side of the middle.
        panel.SetNo(question.declineText.Length > 0 ? question.declineText : Phrases.Of("no", "No"));
    }

    public override void OnWindowActivated() => StartTask(Calm.GuardDecision());

    /// <summary>
    /// Any name but "yes" counts as no. "close" is handled in WindowBase and runs neither action.
    /// </summary>
    protected override void OnButton(string name) => Close(name == "yes" ? question.confirmAction : question.declineAction);
}

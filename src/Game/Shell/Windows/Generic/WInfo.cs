namespace Parlour.Game.Shell;

/// <summary>What an information window says. A button without an action only closes it; one without text doesn't show.</summary>
public sealed record WInfoData(string title, string message, Plate plate = Plate.Info)
{
    /// <summary>"OK" if it is empty.</summary>
    public string posButtonText { get; init; } = "";
    public string negButtonText { get; init; } = "";
    public Action? posAction { get; init; }
    public Action? negAction { get; init; }
    public bool closeableByPressingBack { get; init; } = true;
    public bool hasCloseButton { get; init; } = true;
}

/// <summary>A message with one or two buttons.</summary>
public sealed class WInfo : WindowBase
{
    MessagePanel panel = null!;
    Action? positiveAction, negativeAction;

    /// <summary>Runs when the window has closed, whatever closed it.</summary>
    public Action? closedAction { get; set; }

    public static void Register(GameApp app) => Register<WInfo>(app, "AllScene/WInfo", (w, ui) => w.panel = new(ui, "pos", "neg"));

    public override void InitWithData(object data)
    {
        var info = (WInfoData)data;
        panel.Show(info.plate);
        SetTitle(info.title);
        SetMessage(info.message);
        SetPositiveButton(info.posButtonText.Length > 0 ? info.posButtonText : Phrases.Of("ok", "OK"), info.posAction);
        SetNegativeButton(info.negButtonText, info.negAction);
        panel.Close.Object.Active = info.hasCloseButton;
        WindowController.closableByPressingBack = info.closeableByPressingBack;
    }

    public void SetTitle(string text) => panel.SetTitle(text);
    public void SetMessage(string text) => panel.Message.Text = text;

    public void SetPositiveButton(string text, Action? action)
    {
        panel.SetYes(text);
        positiveAction = action;
    }

    public void SetNegativeButton(string text, Action? action)
    {
        panel.SetNo(text);
        negativeAction = action;
    }

    // Only a question has to wait for its answer.
    public override void OnWindowActivated()
    {
        if (positiveAction != null) StartTask(Calm.GuardDecision());
    }

    protected override void OnButton(string name)
    {
        (name == "pos" ? positiveAction : negativeAction)?.Invoke();
        Close();
    }

    public override void OnWindowClosed() => closedAction?.Invoke();
}

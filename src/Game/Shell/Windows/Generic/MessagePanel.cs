namespace Parlour.Game.Shell;

/// <summary>The small panel of messages and questions: a title, some words, one or two buttons below.</summary>
sealed class MessagePanel
{
    const float Left = 650, Top = 340, Width = 620, Height = 400, Space = 285;

    readonly Button yes, no;

    public MessagePanel(Ui ui, string yesName, string noName)
    {
        var panel = ui.Panel("Panel", Left, Top, Width, Height, "window_small");
        Title = panel.Text("", 960, Top + 62, Theme.Heading, width: Width - 130);
        Title.MinSize = 20;
        Title.Object.Name = "Title";
        Message = panel.TextBox("", Left + 50, Top + 100, Width - 100, 160, Theme.Body);
        Message.Object.Name = "Message";
        no = panel.Button(noName, "", 960 - Space / 2, Top + Height - 80, Space - 25, Theme.Coral);
        yes = panel.Button(yesName, "", 960, Top + Height - 80, Space - 25);
        no.Object.Active = false;
        Close = panel.CloseButton(68);
    }

    public Label Title { get; }
    public Label Message { get; }
    public Button Close { get; }

    public void SetYes(string text) => Set(yes, text);
    public void SetNo(string text) => Set(no, text);

    void Set(Button button, string text)
    {
        button.Caption!.Text = text;
        button.Object.Active = text.Length > 0;
        // One button stands in the middle, two side by side.
        var both = yes.Object.Active && no.Object.Active;
        Move(yes, both ? Space / 2 : 0);
        Move(no, both ? -Space / 2 : 0);
    }

    static void Move(Button button, float x) => button.Object.Rect!.AnchoredPosition = new(x, button.Object.Rect.AnchoredPosition.Y);
}

namespace Parlour.Game.Shell;

/// <summary>The small panel of messages and questions: a plate on its rim, a title, some words, one or two buttons below.</summary>
sealed class MessagePanel
{
    const float Left = 650, Top = 342, Width = 620, Height = 452, Apart = 284;

    // The middle of the words, from the upper edge. Without a title they stand higher, and the panel is lower.
    const float Words = 226, WordsAlone = 185, HeightAlone = 392;

    readonly SceneObject panel;
    readonly Image plate;
    readonly Label title;
    readonly Button yes, no;

    public MessagePanel(Ui ui, string yesName, string noName)
    {
        var all = ui.Panel("Panel", Left, Top, Width, Height, "window_small");
        panel = all.Object;
        var high = all.At(.5f, 1);
        plate = high.Picture("plate_info", 960, Top + 2, 176);
        plate.Object.Add<DroppingPlate>();
        title = high.Text("", 960, Top + 130, Theme.Heading with { Size = 40 }, width: Width - 80);
        title.MinSize = 24;
        title.Object.Name = "Title";
        Message = high.TextBox("", Left + 40, Top + Words - 72, Width - 80, 144, Theme.Body with { Size = 28 });
        Message.Object.Name = "Message";
        var low = all.At(.5f, 0);
        no = low.Button(noName, "", 960 - Apart / 2, Top + Height - 92, 260, Theme.Coral, 38);
        yes = low.Button(yesName, "", 960, Top + Height - 92, 260, size: 38);
        no.Object.Active = false;
        Close = all.At(1, 1).PictureButton("close", "btn_close", Left + Width - 22, Top + 26, 68);
    }

    public Label Message { get; }
    public Button Close { get; }

    public void Show(Plate about)
    {
        plate.SpriteName = "plate_" + about.ToString().ToLowerInvariant();
        if (about == Plate.Quit) plate.Object.Add<KettleSteam>();
    }

    public void SetTitle(string text)
    {
        title.Text = text;
        panel.Rect!.Height = text.Length > 0 ? Height : HeightAlone;
        Message.Object.Rect!.AnchoredPosition = new(0, -(text.Length > 0 ? Words : WordsAlone));
    }

    public void SetYes(string text) => Set(yes, text);
    public void SetNo(string text) => Set(no, text);

    void Set(Button button, string text)
    {
        button.Caption!.Text = text;
        button.Object.Active = text.Length > 0;
        // One button stands in the middle, two side by side.
        var both = yes.Object.Active && no.Object.Active;
        Move(yes, both ? Apart / 2 : 0);
        Move(no, both ? -Apart / 2 : 0);
    }

    static void Move(Button button, float x) => button.Object.Rect!.AnchoredPosition = new(x, button.Object.Rect.AnchoredPosition.Y);
}

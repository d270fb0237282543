using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>Asks for the player's name. Opened with true it goes on into the game afterwards.</summary>
public sealed class WChangeName : WindowBase
{
    const float Left = 610, Top = 320, Width = 700;

    // What greets, lists and conversations have room for.
    const int LongestName = 16;

    TextField input = null!;
    bool startOnClose;

    public static void Register(GameApp app) => Register<WChangeName>(app, "Title/WChangeName", (window, ui) =>
    {
        var panel = ui.Panel("Panel", Left, Top, Width, 400);
        panel.Ribbon(Phrases.Of("ui_name_title", "What shall we call you?"), width: 620, size: 36);
        panel.CloseButton();
        window.input = panel.Field("name", Phrases.Of("ui_name_empty", "Your name"), Left + 100, Top + 130, Width - 200, LongestName, 32);
        window.input.Submitted.Add(_ => window.Accept());
        window.input.FocusChanged.Add(focused => { if (!focused) window.FieldLeft(); });
        panel.Button("ok", Phrases.Of("ok", "OK"), 960, Top + 300, 260);
    });

    public override void InitWithData(object data) => startOnClose = (bool)data;

    protected override void Start()
    {
        input.Text = SaveManager.playerData.publicData.playerName ?? "";
        input.Focus();
    }

    // One press of Escape leaves the only field and the window. Nothing else does: whatever is pressed, the player can go on writing.
    void FieldLeft()
    {
        if (App.Input.WentDown(Key.Escape)) Close();
        else if (input.IsOn && !WindowController.isClosing) input.Focus();
    }

    protected override void OnButton(string name) => Accept();

    void Accept()
    {
        var name = input.Text.Trim();
        if (name.Length == 0)
        {
            input.Text = "";
            input.Object.PunchPosition(new(10, 0), .3f, 20).InRealTime();
            App.UiSounds.Raise("refusal");
            return;
        }
        SaveManager.playerData.publicData.playerName = name;
        SaveManager.SaveGame();
        var title = App.Scenes.Root.GetBelow<TitleSceneController>();
        title?.UpdateText();
        Close(() => { if (startOnClose) title?.OnButtonClicked("play"); });
    }
}

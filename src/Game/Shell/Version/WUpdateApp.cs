namespace Parlour.Game.Shell;

/// <summary>What the update is needed for; the usual words if it is empty.</summary>
public sealed record WUpdateAppData(string descText);

/// <summary>Asks for an update from the store. A version that is no longer supported doesn't get past it, if there is a store to go to.</summary>
public sealed class WUpdateApp : WindowBase
{
    const float Left = 630, Top = 240, Width = 660, Height = 620;

    Button closeButton = null!;
    Label descText = null!;

    static bool HasStore => Addresses.Current.Store.Length > 0;

    public static void Register(GameApp app) => Register<WUpdateApp>(app, "AllScene/WUpdateApp", (w, ui) =>
    {
        var panel = ui.Panel("Panel", Left, Top, Width, Height);
        panel.Ribbon(Phrases.Of("update", "Update"));
        w.closeButton = panel.CloseButton();
        panel.Rays(960, Top + 200, 330);
        panel.Picture("update_house", 960, Top + 200, 300);
        w.descText = panel.TextBox("", Left + 60, Top + 330, Width - 120, 130, Theme.Strong);
        w.descText.Object.Name = "Message";
        if (HasStore) panel.Button("update", Phrases.Of("update", "Update"), 960, Top + Height - 92, 320, size: 40, height: 104);
        else panel.Button("close", Phrases.Of("ok", "OK"), 960, Top + Height - 92, 280, size: 40, height: 104);
    });

    protected override void Created()
    {
        UpdateText(Phrases.Of("update_game_playstore", "Please update the game!"));
        closeButton.Object.Active = WindowController.closableByPressingBack = !(HasStore && VersionManager.IsTooOld);
    }

    public override void InitWithData(object data)
    {
        if (((WUpdateAppData)data).descText is { Length: > 0 } text) UpdateText(text);
    }

    public void UpdateText(string text) => descText.Text = text;

    protected override void OnButton(string name)
    {
        if (name == "update") Addresses.Open(Addresses.Current.Store);
    }
}

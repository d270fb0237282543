/*
 * Offers help in a window and turns its outcome into one of two callbacks. Register lays out the
 * controls, and InitWithData fills them from the offer. The watch button starts an advertisement
 * that is handed Grant, which closes the window with the accepted action; OnWindowClosed runs the
 * declined one when nothing was granted.
 */
using Parlour.Game.Economy;
using Parlour.Game.Player;
using Parlour.Game.Shell;

namespace Parlour.Game.Dialogue;

/// <summary>What a help window offers; exactly one of the actions runs, when it is gone.</summary>
public sealed record WHelperData(string spriteName, string description)
{
    public Action? acceptedAction { get; init; }
    public Action? declinedAction { get; init; }
}

/// <summary>Explains one thing, and offers help with it for an advertisement.</summary>
public sealed class WHelper : WindowBase
{
    const float Enlarged = 1.5f;

    Image itemImage = null!;
    Label descText = null!;
    WHelperData data = new("", "");
    bool isGranted;

    public static void Register(GameApp app) => Register<WHelper>(app, "Game/WHelper", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 660, 230, 600, 600);
        panel.CloseButton();
        w.itemImage = panel.Picture("placeholder", 960, 390);
        w.descText = panel.TextBox("", 720, 520, 480, 130, Theme.Body with { Size = 31 });
        panel.AdButton("watch", "", 960, 732, 260);
    });

    public override void InitWithData(object offer)
    {
        data = (WHelperData)offer;
        itemImage.SpriteName = data.spriteName;
        itemImage.UseNativeSize();
        itemImage.Object.LocalScale = new(Enlarged);
        descText.Text = data.description;
    }

    protected override void OnButton(string name)
    {
        // If no advertisement is ready, the press does nothing and the window stays open.
        if (name == "watch" && Advertisements.Instance.IsAdReady(AdsTarget.None)) Advertisements.Instance.ShowAd(AdsTarget.None, Grant);
    }

    void Grant()
    {
        // Must be set before Close: OnWindowClosed reads it, and would otherwise run the declined
        // action too.
        isGranted = true;
        Close(data.acceptedAction);
    }

    public override void OnWindowClosed()
    {
        if (!isGranted) data.declinedAction?.Invoke();
    }
}

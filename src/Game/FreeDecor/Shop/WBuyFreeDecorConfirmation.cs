/*
 * Asks for a yes before a purchase, without knowing what the purchase does. Register lays the
 * window out, InitWithData fills it with the piece, the question and the action of its caller, and
 * OnButton runs that action on a yes. No price is checked and nothing is taken here, so whoever
 * opens the window has to do both.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

/// <summary>A piece, the question whether to buy it, and what a yes does.</summary>
public sealed record WBuyFreeDecorConfirmationData(FreeDecorDataRow row, string message, Action posAction);

/// <summary>Shows a piece and asks before it is bought.</summary>
public sealed class WBuyFreeDecorConfirmation : WindowBase
{
    Image imagePreview = null!;
    Label txtTitle = null!, txtMessage = null!;
    Action positiveAction = () => { };

    public static void Register(GameApp app) => Register<WBuyFreeDecorConfirmation>(app, "AllScene/WBuyFreeDecorConfirmation", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 630, 220, 660, 640);
        w.txtTitle = panel.Ribbon("", Theme.Teal, 460);
        panel.Picture("glow_soft", 960, 450, 460);
        w.imagePreview = panel.Picture("1-1_preview", 960, 450);
        w.txtMessage = panel.TextBox("", 690, 594, 540, 84, Theme.Strong);
        panel.Button("neg", Phrases.Of("cancel", "Cancel"), 820, 756, 250, Theme.Coral);
        panel.Button("pos", Phrases.Of("buy", "Buy"), 1100, 756, 250);
    }, "free_shop");

    public override void InitWithData(object data)
    {
        var (row, message, action) = (WBuyFreeDecorConfirmationData)data;
        (txtTitle.Text, txtMessage.Text, positiveAction) = (row.Name, message, action);
        imagePreview.SpriteName = row.PreviewName;
        imagePreview.UseNativeSize();
        // The smaller ratio keeps the shape and lets both sides fit into 460 by 250: a picture of
        // 920 by 250 is halved to 460 by 125. Small ones are enlarged in the same way. The native
        // size must have been set before, as it is what gets measured.
        var size = imagePreview.Object.Rect!.Size;
        imagePreview.Object.Rect.Size = size * MathF.Min(460 / size.X, 250 / size.Y);
    }

    public override void OnWindowActivated() => StartTask(Calm.GuardDecision());

    protected override void OnButton(string name)
    {
        // The action runs while this window is still open; closing comes after it, whichever
        // button was pressed.
        if (name == "pos") positiveAction();
        Close();
    }
}

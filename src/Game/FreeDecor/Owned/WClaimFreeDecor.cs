/*
 * Lays out a window for pieces that are in the inventory already:
 * FreeDecorInventory.AddFreeDecorItem creates and saves them, then hands over the title and the
 * rewards it could read. InitWithData draws one picture for each entry, side by side around x 960,
 * and a press on the button only closes the window.
 */
using System.Globalization;
using Parlour.Game.Shell;

namespace Parlour.Game.FreeDecor;

public sealed record WClaimFreeDecorData(string title, IReadOnlyList<(int Count, FreeDecorDataRow Row)> rewardList);

/// <summary>Shows pieces for the free room that the player has got.</summary>
public sealed class WClaimFreeDecor : WindowBase
{
    const float Space = 260;

    Ui ui;

    public static void Register(GameApp app) => Register<WClaimFreeDecor>(app, "AllScene/WClaimFreeDecor", (w, ui) => w.ui = ui, "free_shop");

    /// <summary>
    /// Needs at least one reward, since the text for a single entry reads the first;
    /// AddFreeDecorItem returns early when there is none.
    /// </summary>
    public override void InitWithData(object data)
    {
        var (title, rewards) = (WClaimFreeDecorData)data;
        var width = Math.Clamp(rewards.Count * Space + 140, 760, 1700);
        // Up to six entries keep the full 260; seven would need 1960, so the panel stops at 1700
        // and they stand about 223 apart.
        var apart = Math.Min(Space, (width - 140) / rewards.Count);
        var panel = ui.Panel("Panel", 960 - width / 2, 230, width, 620, "window_gold");
        panel.Ribbon(title, Theme.Yellow, 560);
        for (var i = 0; i < rewards.Count; i++)
        {
            // Centred on 960: three entries stand at 700, 960 and 1220.
            var x = 960 + (i - (rewards.Count - 1) / 2f) * apart;
            panel.Picture("glow_soft", x, 416, 300);
            var picture = panel.Picture(rewards[i].Row.PreviewName, x, 416);
            Utilities.FitImageIntoRect(picture, apart - 20, 200);
            var corner = picture.Object.Rect!.Size / 2;
            if (rewards[i].Count > 1) panel.Text(RegularData.Times(rewards[i].Count), x + corner.X - 16, 416 + corner.Y, Theme.OnColor(40, Theme.Yellow.Lip), width: 90);
        }
        var text = rewards.Count > 1 ? Phrases.Of("wclaimfreedecor_desc_1", "You can use these items from your Free Decor Room inventory!")
            : string.Format(CultureInfo.InvariantCulture, Phrases.Of("wclaimfreedecor_desc", "You have just earned this {0}.\nYou can use this item from your Free Decor Room inventory!"), rewards[0].Row.CategoryName);
        panel.TextBox(text, 960 - width / 2 + 60, 574, width - 120, 110, Theme.Body);
        panel.Button("ok", Phrases.Of("ok", "Ok"), 960, 756, 280);
    }

    protected override void OnButton(string name) => Close();
}

/*
 * Opens a bought chest and shows what it paid. Build makes the chest, its gems, the amount and the
 * claim button; InitWithData then delivers the row and writes its rewards on the amount;
 * OnWindowOpen starts the animation. Build has to come first, since both others use the objects it
 * leaves in the fields.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>A bought treasure chest opens. Its gems are the player's already.</summary>
public sealed class WIAPChestOpen : WindowBase
{
    const float ClaimComes = 3.5f, ClaimGrows = 1;

    static readonly (float Across, float Up, float Turned)[] Heap =
    [
        (-.14f, .17f, 14), (.15f, .18f, -12), (0, .24f, 4), (-.26f, .08f, 24), (.27f, .09f, -22), (-.09f, .1f, -8), (.1f, .09f, 10), (0, .03f, 0),
    ];

    OpenedChest chest = null!;
    SceneObject amount = null!, claim = null!;

    public static void Register(GameApp app) => Register<WIAPChestOpen>(app, "Decor/WIAPChestOpen", (w, ui) => w.Build(ui), "events");

    void Build(Ui ui)
    {
        ui.Rays(960, 480, 1150, 40);
        chest = new(ui, "chest_icon", 960, 520, 620);
        foreach (var (across, up, turned) in Heap) chest.Add("gem", across, up, .24f, turned);
        amount = ui.BoxAround("amount", 960, 820, 300, 90).Object;
        claim = ui.BigButton("claim", Phrases.Of("ok", "OK"), 960, 972, width: 350, height: 112).Object;
        // Both start at no size, so they stay unseen until OnWindowOpen grows them.
        amount.LocalScale = claim.LocalScale = default;
    }

    public override void InitWithData(object data)
    {
        var row = (ShopDataRow)data;
        // Delivery doesn't wait for the claim button, which only closes the window.
        IAPManager.Instance.Deliver(row);
        var words = string.Join("  ", row.Rewards.Select(r => r.Words));
        new Ui(amount, default, new(300, 90)).Text(words, 150, 45, Theme.OnColor(84, Theme.Coral.Lip), width: 500);
    }

    public override void OnWindowOpen()
    {
        chest.Open();
        amount.ScaleTo(1, .4f).WithEase(Ease.OutBack).After(1);
        claim.ScaleTo(1, ClaimGrows).WithEase(Ease.OutBack).After(ClaimComes);
    }

    protected override void OnButton(string name) => Close();
}

/*
 * Builds the chest's window once from the state of IAPChest and changes nothing in it. Build
 * leaves the two marks beside the bar at scale zero; OnWindowOpen, which comes when the animated
 * opening has ended, fills the bar and lets them grow. A press on the button hands the current
 * chest's id to IAPManager.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>How full the treasure chest is, and what it costs.</summary>
public sealed class WIAPChest : WindowBase
{
    const float BarLeft = 1138, BarTop = 306, BarHeight = 370, Fills = .6f, MarkGrows = .3f;

    readonly List<SceneObject> marks = [];
    ProgressBar bar = null!;
    SceneObject picture = null!;

    static IAPChest Chest => IAPChest.Instance;

    public static void Register(GameApp app) => Register<WIAPChest>(app, "Decor/WIAPChest", (w, ui) => w.Build(ui));

    protected override void Start() => WrapperClass.LogEvent("Click IAP Chest");

    void Build(Ui ui)
    {
        var panel = ui.Panel("Panel", 560, 110, 800, 830, "window_medium");
        panel.Ribbon(Phrases.Of("treasure_chest", "Treasure Chest"), Theme.Coral, 660, 50);
        panel.CloseButton(84);
        panel.Rays(870, 476, 640, 40).SpriteName = "light-star";
        panel.TextBox(Phrases.Of("treasure_chest_info", "Every level you win drops 10 gems into this chest."), 620, 200, 680, 92, Theme.Body);
        picture = panel.Picture("chest_icon", 870, 466, 350).Object;
        var amount = panel.Pill(Theme.GoldPill, "", 770, 614, 200);
        (amount.Style, amount.Text) = (amount.Style with { Size = 36 }, Utilities.WithIcon("gem", Chest.Progress));
        amount.Object.Name = "amount";
        // Without a current chest the progress is 0 and the target 1, which keeps the division for
        // the bar valid.
        var target = Chest.Current?.Target ?? 1;
        AddBar(panel);
        AddMark(panel, target, 337, Chest.IsFull);
        // Halved in whole numbers just as CanBuy does it, so a target of 25 shows 12 and is
        // reached at 12. The bar runs from 306 to 676, so 490 is about its middle.
        AddMark(panel, target / 2, 490, Chest.CanBuy);
        panel.TextBox(Chest.Explanation, 640, 684, 640, 92, Theme.Body with { Size = 26 }).Object.Name = "description";
        var price = Chest.Current is { } row ? IAPManager.Instance.GetProductLocalizedPrice(row.Id) : "";
        panel.BigButton("buy", $"{Phrases.Of("open", "Open")} {price}", 960, 838, width: 430, height: 112).Usable = Chest.CanBuy;
    }

    void AddBar(Ui panel)
    {
        var track = panel.Backed("Bar", "bar_track_v", BarLeft, BarTop, 56, BarHeight);
        var filling = track.Stretched("fill_v_gold", BarLeft + 10, BarTop + 12, 36, BarHeight - 26);
        bar = track.Object.Add<ProgressBar>(b => (b.Upright, b.Filling) = (true, filling));
    }

    // Grows out of the bar.
    void AddMark(Ui panel, int gems, float y, bool isReached)
    {
        var mark = panel.BoxAround("Mark", BarLeft + 28, y, 2, 2);
        mark.Stretched("tag", BarLeft + 62, y - 21, 132, 46);
        mark.Text(Utilities.WithIcon("gem", gems), BarLeft + 128, y, Theme.Strong with { Size = 25 }, width: 120);
        if (isReached) mark.Picture("notif_check", BarLeft + 28, y + 1, 54);
        mark.Object.LocalScale = default;
        marks.Add(mark.Object);
    }

    public override void OnWindowOpen()
    {
        bar.MoveTo(Chest.Progress / (float)(Chest.Current?.Target ?? 1), Fills);
        // Goes through the list backwards, because the full mark was added first: the half mark
        // grows at .6 s, when the bar has stopped, and the full one at .75 s.
        for (var i = 0; i < marks.Count; i++) marks[^(i + 1)].ScaleTo(1, MarkGrows).WithEase(Ease.OutBack).After(Fills + i * MarkGrows / 2);
        if (Chest.IsFull) picture.PunchRotation(5, 1, 6).Loop();
    }

    protected override void OnButton(string name)
    {
        // Checks again at the press, since Current may be null or too empty by now; the name of
        // the button plays no part.
        if (Chest is { CanBuy: true, Current: { } row }) IAPManager.Instance.BuyIAP(row.Id, closes: this);
    }
}

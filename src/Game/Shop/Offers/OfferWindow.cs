using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>
/// A window that sells one product for a while. The time that is left slides down from behind it. When that is over the window stays, but sells
/// nothing any more.
/// </summary>
public abstract class OfferWindow : WindowBase
{
    const float Slides = .25f;

    SceneObject pill = null!;
    Label time = null!;
    Button price = null!;

    protected abstract ShopDataRow Row { get; }

    /// <summary>The time that is left, with words around it.</summary>
    protected abstract string TimeText(string left);

    /// <summary>Builds the pill for the time under a panel that comes next, at whose lower edge it will hang.</summary>
    protected void Time(Ui ui, float x, float bottom)
    {
        time = ui.Pill(Theme.TimePill, "", x - 170, bottom - 16, 340);
        time.Style = time.Style with { Size = 28 };
        pill = time.Object.Parent!;
        pill.Rect!.Height = 62;
    }

    /// <summary>The large button, over which the price at other times may stand.</summary>
    protected void Price(Ui ui, float x, float y)
    {
        price = ui.BigButton("pay", IAPManager.Instance.GetProductLocalizedPrice(Row._Id), x, y, width: 380, height: 118);
        if (Row._Value > 0) ui.OldPrice(IAPManager.Instance.GetProductLocalizedPrice(Row._ValueReference), x + 176, y - 56, 130);
        App.Delays.Every(this, "time", 0, 1, UpdateView);
        UpdateView();
    }

    void UpdateView()
    {
        var left = ShopShelf.TimeLeft(Row) ?? TimeSpan.Zero;
        time.Text = left > TimeSpan.Zero ? TimeText(CooldownManager.GetCooldownTextFromTimeLeft(left, shortened: true)) : Phrases.Of("event_expired_desc", "This event is over");
        price.Usable = left > TimeSpan.Zero;
    }

    protected override void Start()
    {
        var place = pill.Rect!.AnchoredPosition;
        pill.Rect.AnchoredPosition = place + new Vector2(0, 70);
        pill.MoveAnchoredTo(place, Slides).After(.2f).WithEase(Ease.OutSine).InRealTime();
    }

    protected override void OnButton(string name)
    {
        if (name == "pay") IAPManager.Instance.BuyIAP(Row._Id, closes: this);
    }
}

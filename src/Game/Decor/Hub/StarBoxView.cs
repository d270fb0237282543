using Parlour.Game.Economy;
using Parlour.Game.Events;

namespace Parlour.Game.Decor;

/// <summary>The star box of the room screen: how many stars are in it, or that it can be opened.</summary>
sealed class StarBoxView(FillingBox box)
{
    readonly SceneObject coupons = new Ui(box.Icon, default, box.Icon.Rect!.Size).Picture("seasonal_coupon", 100, 48, 62).Object;

    static LevelStar Stars => LevelStar.Instance;

    /// <summary>The picture of the box, to which stars fly.</summary>
    public SceneObject Icon => box.Icon;

    public void UpdateView()
    {
        // A star that is still to fly there isn't counted yet.
        var progress = Stars.BoxProgress - (Stars.ShouldShowStarAnim ? 1 : 0);
        var isFull = Stars.HasReachedBoxTarget && !Stars.ShouldShowStarAnim;
        coupons.Active = PrizeExtras.Of("star_box").Any();
        box.Show(isFull ? Phrases.Of("open", "Open") : $"{progress} / {Stars.BoxTarget}", isFull);
    }
}

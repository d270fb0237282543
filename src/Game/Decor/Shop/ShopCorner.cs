using System.Numerics;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>What stands at the upper edge while something is chosen: the way back, and what the player can spend. It answers while it moves.</summary>
sealed class ShopCorner
{
    const float Seconds = .25f, Height = 170;

    readonly SceneObject top, purse;
    Tween? motion;

    public ShopCorner(SceneObject canvas, Action back)
    {
        var ui = new Ui(canvas).At(.5f, 1).Box("Shop top", 0, 0, ScreenSpace.BaseWidth, Height);
        top = ui.Object;
        // As wide as the window, for the button in its corner.
        (top.Rect!.AnchorMin, top.Rect.AnchorMax, top.Rect.SizeDelta) = (new(0, 1), new(1, 1), new(0, Height));
        ui.At(0, 1).RoundButton("back", "yellow", "icon_back", 76, 62, 92).SetHandler(back);
        purse = ui.At(.5f, 1).Counter(RoomPurse.Current.Type, 610, plus: false).Object;
        top.Rect.AnchoredPosition = Out;
        top.Active = false;
    }

    static Vector2 Out => new(0, Height / 2);

    /// <summary>Where nothing is sold, there is nothing to spend.</summary>
    public void Show(bool isSelling)
    {
        purse.Active = isSelling;
        top.Active = true;
        Move(-Out, Ease.OutSine);
    }

    public void Hide()
    {
        if (top.Active) Move(Out, Ease.InSine).OnDone(() => top.Active = false);
    }

    Tween Move(Vector2 to, Ease ease)
    {
        motion?.Stop();
        return motion = top.MoveAnchoredTo(to, Seconds).WithEase(ease);
    }
}

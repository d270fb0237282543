/*
 * Presents an item and its amount over a darkened screen, in stages that the caller runs in order.
 * Create builds it and drops it to its upper place, Offer brings it to the middle and waits for a
 * press, and Fly carries it to a target and destroys it. The press handler and Offer share canTake
 * and isTaken.
 */
using System.Collections;
using System.Numerics;
using Parlour.Game.Dialogue;
using Parlour.Game.Shell;

namespace Parlour.Game.Boosters;

/// <summary>A present over the darkened level: first above whoever talks about it, then in the middle until the player takes it with a tap anywhere.</summary>
sealed class GiftView : Component, IPressable
{
    const float Comes = .45f, Grows = .5f, Rests = .25f, Flies = .5f, Talked = .62f;

    SceneObject dark = null!, gift = null!, rays = null!, words = null!;
    bool canTake, isTaken;

    public static GiftView Create(string icon, int amount)
    {
        // A conversation blocks input; this has to answer all the same.
        var all = new SceneObject("Gift") { Rect = UiRect.Fill(), Layer = "Unblockable" };
        Core.overlayCanvas.AddChild(all);
        var view = all.Add<GiftView>();
        view.dark = all.AddChild("Dark");
        view.dark.Rect = UiRect.Fill();
        view.dark.Add<Dimmer>();
        var ui = new Ui(all);
        var box = ui.BoxAround("Gift", 960, 540, 250, 250);
        view.gift = box.Object;
        view.rays = box.Picture("light-star", 960, 540, 560).Object;
        // One turn takes 7 seconds; the even speed hides the seam where the loop starts again.
        view.rays.RotateBy(-360, 1.75f * 4).WithEase(Ease.Linear).Loop();
        box.Picture(icon, 960, 540, 250);
        view.words = box.Box("Words", 835, 415, 250, 250).Object;
        // The same square as the gift's: 960 - 125 = 835 and 540 - 125 = 415.
        var text = new Ui(view.words, new(835, 415), new(250, 250));
        text.Text(RegularData.Times(amount), 1070, 640, Theme.OnButton(84, Theme.Teal), width: 160);
        var hint = text.Text(Phrases.Of("ui_continue_hint", "Press anywhere to go on"), 960, 800, Theme.OnColor(34, "#6A2A3C"), width: 700);
        hint.Object.Add<Pulsing>();
        // Stays hidden until Offer has brought the gift to the middle.
        view.words.Opacity = 0;
        view.Come();
        return view;
    }

    void Come()
    {
        gift.Rect!.AnchoredPosition = new(0, 800);
        gift.LocalScale = new(Talked);
        gift.MoveAnchoredTo(new(0, 220), Comes).WithEase(Ease.OutBack);
    }

    /// <summary>Waits until it is taken.</summary>
    public IEnumerator Offer()
    {
        App.Audio.Play("win_prize");
        // Not waited for, but it takes as long as the move below, so both end together.
        gift.ScaleTo(1, Grows).WithEase(Ease.OutBack);
        yield return gift.MoveAnchoredTo(Vector2.Zero, Grows).WithEase(Ease.InOutQuart);
        words.FadeTo(1, .2f);
        yield return Wait.Seconds(Rests);
        // A press before this moment is dropped, not remembered.
        canTake = true;
        yield return Wait.Until(() => isTaken);
    }

    /// <summary>Flies to a point of the screen, around a corner, and is gone.</summary>
    public IEnumerator Fly(Func<Vector2> to)
    {
        App.Audio.Play("prize_tween");
        words.FadeTo(0, .1f);
        rays.FadeTo(0, .3f);
        dark.FadeTo(0, Flies);
        var from = gift.LocalPosition;
        yield return App.Tweens.Run(gift, Flies, t =>
        {
            // Asked anew at each step, so the flight still ends at the target if that moves
            // meanwhile.
            var end = Object.FromScreen(to());
            // The corner lies 30% of the way across and 160 above the higher end: from (0, 0) to
            // (-600, 300) it is (-180, 460).
            var corner = new Vector2(from.X + (end.X - from.X) * .3f, MathF.Max(from.Y, end.Y) + 160);
            gift.LocalPosition = Bow.At(from, corner, end, t);
            gift.LocalScale = new(1 - .55f * t);
        }).WithEase(Ease.InQuad);
        Object.Destroy();
    }

    /// <summary>
    /// Once set it stays set, so further presses change nothing.
    /// </summary>
    void IPressable.Pressed(PointerPress press) => isTaken |= canTake;
    void IPressable.Released(PointerPress press, bool click) { }
}

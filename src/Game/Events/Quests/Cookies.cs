using System.Numerics;

namespace Parlour.Game.Events;

/// <summary>Cookies on their way into a jar, and out of it.</summary>
static class Cookies
{
    const int Won = 5;
    const float Falls = .7f, Apart = .1f, Above = 720, Size = 130;

    /// <summary>A win drops several, one after the other; the first one to arrive counts.</summary>
    public static Sequence DropInto(Ui mouth, Action arrived)
    {
        var all = new Sequence();
        for (var i = 0; i < Won; i++)
        {
            var isFirst = i == 0;
            // Past the note, which hangs over the middle.
            var side = i % 2 == 0 ? -1 : 1;
            all.At(i * Apart, Fly(mouth, new(side * 460, Above), new(side * 330, 90), default).WithEase(Ease.InQuad).OnDone(() =>
            {
                GameApp.Current.Audio.Play("prize_tween");
                if (isFirst) arrived();
            }));
        }
        return all;
    }

    /// <summary>A loss makes them all leave.</summary>
    public static Sequence HopOutOf(Ui mouth, int count)
    {
        var all = new Sequence();
        for (var i = 0; i < count; i++) all.At(i * Apart, Fly(mouth, default, new((i - 1) * 120, 460), new((i - 1) * 260, -500)));
        return all;
    }

    static Tween Fly(Ui mouth, Vector2 from, Vector2 corner, Vector2 to)
    {
        var cookie = new Ui(mouth.Object, default, new(2)).Picture("cookie", 1, 1, Size).Object;
        (cookie.LocalPosition, cookie.Opacity) = (from, 0);
        return GameApp.Current.Tweens.Run(cookie, Falls, t => (cookie.LocalPosition, cookie.LocalRotation, cookie.Opacity) = (Bow.At(from, corner, to, t), t * 90, Math.Min(1, t * 10)))
            .InRealTime().OnDone(cookie.Destroy);
    }
}

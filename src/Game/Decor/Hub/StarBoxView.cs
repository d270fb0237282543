using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>The star box of the room screen: how many stars are in it, or that it can be opened.</summary>
sealed class StarBoxView : Component
{
    const float Below = -105;

    Image pill = null!;
    Label text = null!;
    SceneObject place = null!;
    Tween? beat, sway;

    static LevelStar Stars => LevelStar.Instance;

    /// <summary>The picture of the box, to which stars fly.</summary>
    public SceneObject Icon { get; private set; } = null!;

    public static StarBoxView Create(Ui corner)
    {
        var ui = corner.Box("Star box place", 1622, 36, 116, 138);
        var button = ui.FaceButton("star_box", "star_box", 1680, 92, 110, 110 * GameApp.Current.Sprites.Get("star_box").Size.Y / GameApp.Current.Sprites.Get("star_box").Size.X);
        var label = ui.Pill(Theme.DarkPill, "", 1618, 120, 124);
        label.Style = label.Style with { Size = 29 };
        return button.Object.Add<StarBoxView>(v => (v.Icon, v.text, v.pill, v.place) = (button.Object, label, label.Object.Parent!.Get<Image>()!, ui.Object));
    }

    protected override void Created()
    {
        Fit();
        App.Screen.Resized.Add(Fit);
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    // Where there is little width, the counters reach as far as here.
    void Fit() => place.Rect!.AnchoredPosition = new(place.Rect.AnchoredPosition.X, App.Screen.IsHigh ? Below - 60 : Below);

    public void UpdateView()
    {
        // A star that is still to fly there isn't counted yet.
        var progress = Stars.BoxProgress - (Stars.ShouldShowStarAnim ? 1 : 0);
        var isFull = Stars.HasReachedBoxTarget && !Stars.ShouldShowStarAnim;
        var look = isFull ? Theme.GreenPill : Theme.DarkPill;
        (pill.SpriteName, text.Color) = (look.Sprite, look.Text);
        text.Text = isFull ? Phrases.Of("open", "Open") : $"{progress} / {Stars.BoxTarget}";
        if (isFull == (beat != null)) return;
        beat?.Stop();
        sway?.Stop();
        beat = isFull ? Utilities.TweenPunchScaleButton(pill.Object) : null;
        sway = isFull ? Icon.PunchRotation(5, .8f, 5).Loop(-1, backAndForth: true) : null;
    }
}

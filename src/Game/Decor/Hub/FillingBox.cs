using Parlour.Game.Shell;

namespace Parlour.Game.Decor;

/// <summary>A box of the room screen that fills as levels are won. It says how full it is, and sways when it can be opened.</summary>
sealed class FillingBox : Component
{
    const float Below = -105, BelowWhenHigh = Below - 60;

    Image pill = null!;
    Label text = null!;
    SceneObject place = null!;
    Tween? beat, sway;

    /// <summary>The picture of the box, to which things fly.</summary>
    public SceneObject Icon { get; private set; } = null!;

    public bool IsShown { get => place.Active; set => place.Active = value; }

    /// <summary>Around a point of the drawing; the button is named like its picture unless that is not wanted.</summary>
    public static FillingBox Create(Ui corner, string name, string picture, float x)
    {
        var ui = corner.Box(name + " place", x - 68, 30, 136, 150);
        var own = GameApp.Current.Sprites.Get(picture).Size;
        var button = ui.FaceButton(name, picture, x, 92, 110, 110 * own.Y / own.X);
        var label = ui.Pill(Theme.DarkPill, "", x - 62, 120, 124);
        label.Style = label.Style with { Size = 29 };
        return button.Object.Add<FillingBox>(v => (v.Icon, v.text, v.pill, v.place) = (button.Object, label, label.Object.Parent!.Get<Image>()!, ui.Object));
    }

    protected override void Created()
    {
        Fit();
        App.Screen.Resized.Add(Fit);
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    // Where there is little width, the counters reach as far as here.
    void Fit() => place.Rect!.AnchoredPosition = new(place.Rect.AnchoredPosition.X, App.Screen.IsHigh ? BelowWhenHigh : Below);

    public void Show(string words, bool isFull)
    {
        var look = isFull ? Theme.GreenPill : Theme.DarkPill;
        (pill.SpriteName, text.Color, text.Text) = (look.Sprite, look.Text, words);
        if (isFull == (beat != null)) return;
        beat?.Stop();
        sway?.Stop();
        beat = isFull ? Utilities.TweenPunchScaleButton(pill.Object) : null;
        sway = isFull ? Icon.PunchRotation(5, .8f, 5).Loop(-1, backAndForth: true) : null;
    }
}

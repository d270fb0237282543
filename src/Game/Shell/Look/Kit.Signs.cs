namespace Parlour.Game.Shell;

// Small signs with a number or a few words, and bars.
public static partial class Kit
{
    /// <summary>A pill behind a few words; the label is the result.</summary>
    public static Label Pill(this Ui ui, SignKind kind, string text, float left, float top, float width = 120)
    {
        var pill = ui.Backed("Pill", kind.Sprite, left, top, width, 52);
        pill.Object.Get<Image>()!.CatchesPointer = false;
        return pill.SignText(text, left + width / 2, top + 24, width - 24, 25, kind.Text);
    }

    /// <summary>A notice or number plate around a point; the label is the result, also where nothing is written.</summary>
    public static Label Badge(this Ui ui, SignKind kind, string text, float x, float y, float size = 56)
    {
        var own = GameApp.Current.Sprites.Get(kind.Sprite).Size;
        var badge = ui.BoxAround("Badge", x, y, size, size * own.Y / own.X);
        badge.Object.Add<Image>(i => i.SpriteName = kind.Sprite);
        return badge.SignText(text, x, y - size * .054f, size * .72f, size * .43f, kind.Text);
    }

    static Label SignText(this Ui sign, string text, float x, float y, float width, float size, Color color)
    {
        var label = sign.Text(text, x, y, new(size, color), width: width);
        label.MinSize = 10;
        return label;
    }

    /// <summary>A capsule of the top bar: an icon, an amount, and a plus if more can be got. Then all of it is a button named like the icon.</summary>
    public static Label Capsule(this Ui ui, string icon, string amount, float x, bool plus = true, float y = 36, float width = 230)
    {
        var capsule = ui.Backed(icon, "capsule", x - width / 2, y - 32, width, 64);
        capsule.Picture(icon, x - width / 2 + 22, y - 4, 66);
        if (plus)
        {
            var face = capsule.Picture("btn_plus", x + width / 2 - 18, y - 2, 48);
            face.CatchesPointer = true;
            capsule.Object.Add<Button>(b => (b.Face, b.Look, b.Argument) = (face, "btn_plus", icon));
        }
        return capsule.SignText(amount, x + (plus ? 0 : 12), y - 2, width - 100, 28, Theme.Cocoa);
    }

    /// <summary>A progress bar; fillings are green, gold, blue, purple, red and teal. Its words stand in the middle.</summary>
    public static ProgressBar Bar(this Ui ui, float left, float top, float width, string color = "green", string text = "", float height = 64)
    {
        var track = ui.Backed("Bar", height > 40 ? "bar_track_large" : "bar_track_slim", left, top, width, height);
        float inset = height * .165f, thick = height * .625f, size = Math.Max(24, height * .48f);
        var filling = track.Stretched("fill_" + color, left + inset, top + height * .156f, width - 2 * inset, thick);
        var words = track.Text(text, left + width / 2, top + height * .47f, Theme.OnButton(size, color == "gold" ? Theme.Yellow : color == "red" ? Theme.Coral : Theme.Green), width: width - 40);
        return track.Object.Add<ProgressBar>(b => (b.Filling, b.Words) = (filling, words));
    }

    /// <summary>Rays of light behind something won; once round in so many seconds.</summary>
    public static Image Rays(this Ui ui, float x, float y, float size, float seconds = 30)
    {
        var rays = ui.Picture("fx_rays", x, y, size);
        rays.Object.Add<Uncounted>();
        rays.Object.RotateBy(-360, seconds).WithEase(Ease.Linear).Loop().InRealTime();
        return rays;
    }

    /// <summary>The ring of beads that turns while something is awaited.</summary>
    public static SceneObject Spinner(this Ui ui, float x, float y, float size = 110)
    {
        var ring = ui.Picture("img_spinner", x, y, size).Object;
        ring.Add<Spinner>();
        return ring;
    }
}

/// <summary>Turns clockwise, bead by bead.</summary>
sealed class Spinner : Component
{
    protected override void Update() => Object.LocalRotation = -45 * MathF.Floor((float)(App.Time.RealNow * 10 % 8));
}

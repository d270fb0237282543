namespace Parlour.Game.Shell;

// Buttons stand around a point. Their name goes to the window's handler when they are pressed.
public static partial class Kit
{
    /// <summary>The round button at a panel's upper right that closes the window.</summary>
    public static Button CloseButton(this Ui panel, float size = 76)
        => panel.PictureButton("close", "btn_close", panel.Corner.X + panel.Size.X - 38, panel.Corner.Y + 32, size);

    /// <summary>A wide button with words.</summary>
    public static Button Button(this Ui ui, string name, string text, float x, float y, float width = 220, ButtonKind? kind = null, float size = 34, float height = 92)
    {
        kind ??= Theme.Green;
        var k = height / 92;
        var button = ui.FaceButton(name, kind.Sprite, x, y, width, height, 5 * k);
        return ui.Caption(button, text, x, y - 5 * k, width - 44 * k, Theme.OnButton(size, kind));
    }

    /// <summary>
    /// The one large button of a screen, with an icon if there is one. It is violet for hard levels. What stands on it grows with its width,
    /// or with the height if one is given.
    /// </summary>
    public static Button BigButton(this Ui ui, string name, string text, float x, float y, bool hard = false, string icon = "", float width = 300, float height = 0)
    {
        const float drawn = 136.4f;
        var k = height > 0 ? height / drawn : width / 300;
        var button = ui.FaceButton(name, hard ? "hard_button_on" : "btn_play", x, y, width, drawn * k, 5 * k);
        var style = Theme.OnButton(58 * k, hard ? Theme.Purple : Theme.Green);
        if (icon.Length == 0) return ui.Caption(button, text, x, y - 8 * k, width - 50 * k, style);
        ui.Inside(button).Picture(icon, x - width / 2 + 68 * k, y - 8 * k, 62 * k);
        return ui.Caption(button, text, x + 34 * k, y - 8 * k, width - 140 * k, style);
    }

    static Button Caption(this Ui ui, Button button, string text, float x, float y, float width, TextStyle style)
    {
        button.Caption = ui.Inside(button).Text(text, x, y, style, width: width);
        button.Caption.MinSize = 12;
        button.DisabledOutline = Theme.DisabledLip;
        return button;
    }

    /// <summary>A round coloured button with an icon; colours are green, yellow, coral, teal, blue, purple and grey.</summary>
    public static Button RoundButton(this Ui ui, string name, string color, string icon, float x, float y, float size = 104, float iconSize = 0)
    {
        var button = ui.FaceButton(name, "round_" + color, x, y, size, size, size * .03f);
        if (iconSize <= 0) iconSize = size * .58f;
        button.Icon = ui.Inside(button).Picture(icon, x, y - size * .03f, iconSize, iconSize);
        button.Icon.KeepAspect = true;
        return button;
    }

    /// <summary>A round button of the room screen with a word or a time on a pill at its foot; that label is the button's caption.</summary>
    public static Button LabelledButton(this Ui ui, string name, string color, string icon, string text, float x, float y, float size = 104)
    {
        var button = ui.RoundButton(name, color, icon, x, y, size, size * .615f);
        var label = ui.Inside(button).Pill(Theme.DarkPill, text, x - 58, y + 30, 116);
        label.Style = label.Style with { Size = 21 };
        button.Caption = label;
        return button;
    }

    /// <summary>A button that is a picture of its own, such as a plus or an arrow.</summary>
    public static Button PictureButton(this Ui ui, string name, string picture, float x, float y, float width = 0)
    {
        var own = GameApp.Current.Sprites.Get(picture).Size;
        if (width <= 0) width = own.X;
        return ui.FaceButton(name, picture, x, y, width, width * own.Y / own.X, 0);
    }

    /// <summary>A button with any stretched picture for its face, such as a row or a card; see <see cref="Inside"/> for what stands on it.</summary>
    public static Button FaceButton(this Ui ui, string name, string picture, float x, float y, float width, float height, float sink = 0)
    {
        var box = ui.BoxAround(name, x, y, width, height);
        var face = box.Object.Add<Image>(i => i.CatchesPointer = true);
        var content = box.Object.AddChild("Content");
        content.Rect = new UiRect(width, height);
        return box.Object.Add<Button>(b => (b.Face, b.Look, b.Content, b.Sink, b.Argument) = (face, picture, content, sink, name));
    }

    /// <summary>A press beside everything that is added after this counts as the named button, while the result is active.</summary>
    public static SceneObject Beside(this Ui ui, string name)
    {
        // In a small box, since the window would be fitted to a large one.
        var all = ui.BoxAround("Beside", 960, 540, 1, 1).BoxAround("All around", 960, 540, 6000, 6000).Object;
        all.Add<HitArea>();
        all.Add<Button>(b => (b.Argument, b.ShowsState) = (name, false));
        return all;
    }

    /// <summary>Lets a button do something by itself, past the window's handler; for buttons of rows and pages.</summary>
    public static Button Does(this Button button, Action press)
    {
        button.Argument = null;
        button.SetHandler(press);
        return button;
    }

    /// <summary>Changes a wide button's colour, with the outline of its words.</summary>
    public static void Dress(this Button button, ButtonKind kind)
    {
        button.Look = kind.Sprite;
        button.Caption!.Style = Theme.OnButton(button.Caption.Style.Size, kind);
    }

    /// <summary>Builds what stands on a button's face and sinks with it.</summary>
    public static Ui Inside(this Ui ui, Button button) => ui.On(button.Object) with { Object = button.Content! };
}

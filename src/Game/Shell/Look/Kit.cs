using Parlour.Engine;

namespace Parlour.Game.Shell;

/// <summary>The interface kit: everything that windows are made of, placed like the drawings of the screens (see <see cref="Ui"/>).</summary>
public static partial class Kit
{
    /// <summary>A panel from its upper left corner; what stands on it is built with the result.</summary>
    public static Ui Panel(this Ui ui, string name, float left, float top, float width, float height, string picture = "")
    {
        var panel = ui.Box(name, left, top, width, height);
        panel.Object.Add<Image>(i =>
        {
            i.SpriteName = picture.Length > 0 ? picture : Theme.Panel(width, height);
            i.CatchesPointer = true;
        });
        return panel;
    }

    /// <summary>The title ribbon over a panel's upper edge.</summary>
    public static Label Ribbon(this Ui panel, string title, ButtonKind? kind = null, float width = 420, float size = 44)
    {
        kind ??= Theme.Teal;
        float middle = panel.Corner.X + panel.Size.X / 2, top = panel.Corner.Y - 30;
        panel.Stretched(Theme.Ribbon(kind), middle - width / 2, top, width);
        var label = panel.Text(title, middle, top + 45, Theme.OnColor(size, kind.Lip), width: width - 150);
        label.MinSize = 20;
        label.Object.Name = "Title";
        return label;
    }

    /// <summary>The round button at a panel's upper right that closes the window.</summary>
    public static Button CloseButton(this Ui panel, float size = 76)
        => panel.PictureButton("close", "btn_close", panel.Corner.X + panel.Size.X - 38, panel.Corner.Y + 32, size);

    /// <summary>A wide button with words, around a point. Its name goes to the window's handler.</summary>
    public static Button Button(this Ui ui, string name, string text, float x, float y, float width = 220, ButtonKind? kind = null, float size = 34, float height = 92)
    {
        kind ??= Theme.Green;
        var k = height / 92;
        var button = ui.FaceButton(name, kind.Sprite, x, y, width, height, 5 * k);
        var on = new Ui(button.Content!, default, new(width, height));
        button.Caption = on.Text(text, width / 2, height / 2 - 5 * k, Theme.OnColor(size, kind.Lip) with { OutlineWidth = size < 30 ? 2.5f : 3 }, width: width - 44 * k);
        button.Caption.MinSize = 14;
        button.DisabledOutline = Theme.DisabledLip;
        return button;
    }

    /// <summary>A round coloured button with an icon; colours are green, yellow, coral, teal, blue, purple and grey.</summary>
    public static Button RoundButton(this Ui ui, string name, string color, string icon, float x, float y, float size = 104, float iconSize = 0)
    {
        var button = ui.FaceButton(name, "round_" + color, x, y, size, size, size * .03f);
        if (iconSize <= 0) iconSize = size * .58f;
        new Ui(button.Content!, default, new(size)).Picture(icon, size / 2, size * .47f, iconSize, iconSize).KeepAspect = true;
        return button;
    }

    /// <summary>A button that is a picture of its own, such as a plus or an arrow.</summary>
    public static Button PictureButton(this Ui ui, string name, string picture, float x, float y, float width = 0)
    {
        var own = GameApp.Current.Sprites.Get(picture).Size;
        if (width <= 0) width = own.X;
        return ui.FaceButton(name, picture, x, y, width, width * own.Y / own.X, 0);
    }

    static Button FaceButton(this Ui ui, string name, string picture, float x, float y, float width, float height, float sink)
    {
        var box = ui.BoxAround(name, x, y, width, height);
        var face = box.Object.Add<Image>(i => i.CatchesPointer = true);
        var content = box.Object.AddChild("Content");
        content.Rect = new UiRect(width, height);
        return box.Object.Add<Button>(b => (b.Face, b.Look, b.Content, b.Sink, b.Argument) = (face, picture, content, sink, name));
    }
}

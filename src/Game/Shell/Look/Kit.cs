namespace Parlour.Game.Shell;

/// <summary>
/// The interface kit: everything that windows are made of, placed like the drawings of the screens (see <see cref="Ui"/>). What has a
/// corner is given by its upper left one and its size, what has a middle by that.
/// </summary>
public static partial class Kit
{
    /// <summary>A panel; what stands on it is built with the result.</summary>
    public static Ui Panel(this Ui ui, string name, float left, float top, float width, float height, string picture = "")
        => ui.Backed(name, picture.Length > 0 ? picture : Theme.Panel(width, height), left, top, width, height);

    /// <summary>A row of a list. Kinds are "", "blue", "gold", "silver", "bronze" and "unread".</summary>
    public static Ui ListRow(this Ui ui, string name, float left, float top, float width, float height = 96, string kind = "")
        => ui.Backed(name, Named("list_row", kind), left, top, width, height);

    /// <summary>A raised card for a thing with its amount or price. Kinds are "", "gold", "green", "blue" and "locked".</summary>
    public static Ui Card(this Ui ui, string name, float left, float top, float width, float height, string kind = "")
        => ui.Backed(name, Named("card", kind), left, top, width, height);

    /// <summary>A sunken place for lists and texts. Kinds are "", "light" and "dark".</summary>
    public static Ui Well(this Ui ui, string name, float left, float top, float width, float height, string kind = "")
        => ui.Backed(name, Named("well", kind), left, top, width, height);

    static string Named(string picture, string kind) => kind.Length == 0 ? picture : $"{picture}_{kind}";

    /// <summary>A rectangle with a picture behind all that stands on it.</summary>
    public static Ui Backed(this Ui ui, string name, string picture, float left, float top, float width, float height)
    {
        var made = ui.Box(name, left, top, width, height);
        made.Object.Add<Image>(i => (i.SpriteName, i.CatchesPointer) = (picture, true));
        return made;
    }

    internal const string RibbonName = "Ribbon";

    /// <summary>The title ribbon over a panel's upper edge.</summary>
    public static Label Ribbon(this Ui panel, string title, ButtonKind? kind = null, float width = 420, float size = 44)
    {
        kind ??= Theme.Teal;
        float middle = panel.Corner.X + panel.Size.X / 2, top = panel.Corner.Y - 30;
        panel.Stretched(Theme.Ribbon(kind), middle - width / 2, top, width).Object.Name = RibbonName;
        var label = panel.Text(title, middle, top + 45, Theme.OnColor(size, kind.Lip), width: width - 150);
        label.MinSize = 20;
        label.Object.Name = "Title";
        return label;
    }

    /// <summary>What somebody says, with a tail to the speaker's side and a name tag, which keep to the upper corner when the panel grows.</summary>
    public static Ui Speech(this Ui ui, string speaker, float left, float top, float width, float height, bool fromRight = false)
    {
        var panel = ui.Backed("Speech", "speech_panel", left, top, width, height);
        var corner = panel.At(fromRight ? 1 : 0, 1);
        var tail = corner.Picture("speech_tail", fromRight ? left + width + 11 : left - 11, top + 106, 70);
        if (fromRight) tail.Object.LocalScale = new(-1, 1);
        if (speaker.Length == 0) return panel;
        var tag = fromRight ? left + width - 250 : left + 40;
        corner.Stretched(fromRight ? "name_tag_right" : "name_tag_left", tag, top - 26, 210);
        corner.Text(speaker, tag + 105, top + 11, Theme.OnButton(30, fromRight ? Theme.Teal : Theme.Coral), width: 170).MinSize = 16;
        return panel;
    }

    /// <summary>
    /// A hint whose arrow points down at a place, or up at it from below; a heading, a text or both. The panel may stand aside of its arrow.
    /// </summary>
    public static Ui Tooltip(this Ui ui, string heading, string text, float pointX, float pointY, float width = 300, bool dark = true, bool below = false, float aside = 0)
    {
        var style = Theme.Body with { Size = 24, Color = dark ? Color.White : Theme.Cocoa };
        var words = new SceneObject().Add<Label>(l => (l.Text, l.Style, l.Wrap) = (text, style, true));
        float room = width - 40, textHeight = text.Length > 0 ? words.Measure(room).Y : 0, headingHeight = heading.Length > 0 ? 38 : 0;
        float height = MathF.Max(84, headingHeight + textHeight + 60), left = pointX + aside - width / 2, top = below ? pointY + 20 : pointY - height - 20;
        var panel = ui.Backed("Tooltip", dark ? "tooltip_black" : "tooltip_white", left, top, width, height);
        var arrow = panel.Picture(dark ? "tooltip_arrow_black" : "tooltip_arrow_white", pointX, below ? top - 9 : top + height + 2, 50).Object;
        if (below) arrow.LocalScale = new(1, -1);
        // The lip below the panel is no room for text.
        var start = top + (height - 10 - headingHeight - textHeight) / 2;
        if (headingHeight > 0) panel.Text(heading, pointX + aside, start + headingHeight / 2, new(27, dark ? Theme.Honey : Theme.Warning), width: room).MinSize = 16;
        if (textHeight > 0) panel.TextBox(text, left + 20, start + headingHeight, room, textHeight + 4, style);
        return panel;
    }
}

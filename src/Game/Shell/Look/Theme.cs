using Parlour.Engine;

namespace Parlour.Game.Shell;

/// <summary>A family of buttons: the face's picture, and the tone of its lip, which outlines the words on it.</summary>
public sealed record ButtonKind(string Sprite, Color Lip);

/// <summary>The one place that says how the interface looks. Windows name what a thing is; here stands its picture, size and colour.</summary>
public static class Theme
{
    // Tones of text: on cream, on cream but less important, and on a row's own colours.
    public static readonly Color Cocoa = "#6E3B24", Sand = "#A9714A", Caramel = "#8A5A30", Hint = "#C9A27A", Faded = "#A89880", Warning = "#C9403C";

    /// <summary>Outline of words on anything that can't be used.</summary>
    public static readonly Color DisabledLip = "#9C866C";

    public static readonly ButtonKind
        Green = new("green_button", "#256F1E"),
        Yellow = new("yellow_button", "#A85A10"),
        Coral = new("red_button", "#A82C30"),
        Teal = new("teal_button", "#1B6A76"),
        Blue = new("blue_button", "#244FAE"),
        Purple = new("purple_button", "#5C2A9C"),
        Grey = new("grey_button", "#8A7458");

    // Text on cream.
    public static readonly TextStyle
        Heading = new(36, Cocoa),
        Strong = new(29, Cocoa),
        Body = new(27, Cocoa) { Font = "Roboto-Medium" },
        Note = new(25, Sand),
        Small = new(22, Sand),
        Count = new(25, Color.White);

    /// <summary>White words with an outline in the tone of what they stand on.</summary>
    public static TextStyle OnColor(float size, Color lip) => new(size, Color.White) { Outline = lip };

    /// <summary>Ribbons at the upper edge of windows, by the kind of button with the same colour.</summary>
    public static string Ribbon(ButtonKind kind) => "ribbon_title_" + (kind == Coral ? "red" : kind == Yellow ? "gold" : kind.Sprite[..kind.Sprite.IndexOf('_')]);

    /// <summary>The panel whose rim suits a size.</summary>
    public static string Panel(float width, float height) => width >= 1000 ? "window_large" : width >= 560 && height >= 400 ? "window_medium" : "window_small";
}

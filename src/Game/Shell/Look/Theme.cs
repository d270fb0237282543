namespace Parlour.Game.Shell;

/// <summary>A family of buttons: the face's picture, and the tone of its lip, which outlines the words on it.</summary>
public sealed record ButtonKind(string Sprite, Color Lip);

/// <summary>A small sign with a few words or a number: its picture and their colour.</summary>
public sealed record SignKind(string Sprite, Color Text);

/// <summary>The one place that says how the interface looks. Windows name what a thing is; here stands its picture, size and colour.</summary>
public static class Theme
{
    // Tones of text: on cream, on cream but less important, on what stands behind, and for what is missing, locked or wrong.
    public static readonly Color Cocoa = "#6E3B24", Sand = "#A9714A", Caramel = "#8A5A30", Hint = "#C9A27A", Faded = "#A89880", Warning = "#C9403C", Honey = "#FFD45C";

    /// <summary>The well of panels, on which everything stands.</summary>
    public static readonly Color Biscuit = "#FCE8CB";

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

    // Pills behind a few words: dark, done, time left, points, news. Then notices at a corner, and plates behind a number.
    public static readonly SignKind
        DarkPill = new("bg_count", Color.White),
        GreenPill = new("green_bg", "#1E3A10"),
        TimePill = new("pill_time", Color.White),
        GoldPill = new("pill_gold", Cocoa),
        RedPill = new("pill_red", Color.White),
        Notice = new("notif_number", Color.White),
        Alert = new("notif_exclaim", Color.White),
        Done = new("notif_check", Color.White),
        News = new("notif_dot", Color.White),
        Level = new("level_dot", Cocoa),
        LevelWon = new("level_dot_done", Cocoa),
        OwnRank = new("circle_blue_bg", Color.White),
        Rank = new("circle_yellow_bg", Cocoa);

    /// <summary>White words with an outline in the tone of what they stand on.</summary>
    public static TextStyle OnColor(float size, Color lip) => new(size, Color.White) { Outline = lip };

    /// <summary>Words on a button, whose outline is a little stronger.</summary>
    public static TextStyle OnButton(float size, ButtonKind kind) => OnColor(size, kind.Lip) with { OutlineWidth = size < 30 ? 2.5f : size < 50 ? 3 : 5 };

    /// <summary>Ribbons at the upper edge of windows, by the kind of button with the same colour.</summary>
    public static string Ribbon(ButtonKind kind) => "ribbon_title_" + (kind == Coral ? "red" : kind == Yellow ? "gold" : kind.Sprite[..kind.Sprite.IndexOf('_')]);

    /// <summary>The panel whose rim suits a size.</summary>
    public static string Panel(float width, float height) => width >= 1000 ? "window_large" : width >= 560 && height >= 400 ? "window_medium" : "window_small";
}

/*
 * Builds the title's controls, fits them to the window's shape and animates them in and out.
 * Created makes the boxes and labels, then runs Greet and Fit, which run again when the language
 * or the window's size changes. Fit owns the place and scale of the boxes in parts, so Appear and
 * Leave move or scale what lies inside them. Both need the fields that Created fills.
 */
using System.Numerics;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

/// <summary>What stands over the title's picture: the logo, a greeting, the large play button and the small ones in the corner.</summary>
public sealed class TitleInterface : Component
{
    const float LeaveSeconds = .4f;

    /// <summary>Seconds until everything has come in.</summary>
    public const float Arrival = .9f;

    /// <summary>A thing with its place from the middle of the window and its size, side by side with the house and above it.</summary>
    sealed record Part(SceneObject Object, Vector2 Beside, Vector2 Over, float OverSize);

    readonly List<Part> parts = [];
    SceneObject logo = null!, greeting = null!, play = null!, corner = null!, version = null!;
    Label hello = null!;
    Button rename = null!;

    protected override void Created()
    {
        var ui = new Ui(Object);
        logo = Add("Name of the game", new(-460, 278), new(0, 890), 1.42f, at => Logo.Create(at, 0, 0, 930));
        greeting = Add("Greeting", new(-460, -44), new(0, 500), 1.4f, at =>
        {
            hello = at.Text("", 0, -24, new(42, Theme.Cocoa), width: 760);
            hello.MinSize = 20;
            rename = at.RoundButton("change_name", "teal", "icon_edit", 0, -26, 56);
            at.Text("", 0, 26, new(31, "#A0583A") { Font = "Roboto-Medium" }, width: 760).Translate("ui_title_welcome", "The door is open. The kettle is on.");
        });
        hello.Object.Name = "hello";
        play = Add("Big button", new(-460, -260), new(0, -1040), 1.5f, at =>
        {
            var button = at.BigButton("play", "", 0, 0, icon: "icon_play", width: 430);
            button.Caption!.Translate("ui_play", "Play");
            Utilities.AddShimmerEffect(button.Face!.Object, 4, .3f, .8f);
        });
        corner = ui.At(1, 1).Box("Corner", 1680, 0, 240, 140).Object;
        var buttons = ui.At(1, 1).On(corner).At(1, 1);
        buttons.RoundButton("language", "teal", "icon_globe", 1742, 66, 96);
        buttons.RoundButton("settings", "teal", "icon_gear", 1850, 66, 96);
        version = ui.At(0, 0).Text("v " + Utilities.GameVersion, 24, 1056, Theme.OnColor(22, "#4F7A33"), Align.Start).Object;
        version.Name = "version";
        Greet();
        Localizer.Instance.Changed.Add(Greet);
        Fit();
        App.Screen.Resized.Add(Fit);

        SceneObject Add(string name, Vector2 beside, Vector2 over, float overSize, Action<Ui> build)
        {
            // The box has no size and sits in the middle, so build counts from 0, 0 and the one
            // scale set in Fit enlarges its contents around that point.
            var box = ui.BoxAround(name, 960, 540, 0, 0).Object;
            build(new Ui(box, default, default));
            parts.Add(new(box, beside, over, overSize));
            return box;
        }
    }

    /// <summary>
    /// Undoes both subscriptions of Created; otherwise a language change or a resize would still
    /// reach the labels of a destroyed title.
    /// </summary>
    protected override void Destroyed()
    {
        Localizer.Instance.Changed.Remove(Greet);
        App.Screen.Resized.Remove(Fit);
    }

    public void Greet()
    {
        var name = SaveManager.playerData.publicData.playerName;
        hello.Literal = true;
        hello.Text = Phrases.Of("hello_txt", "Hello, {0}!").Replace("{0}", name is { Length: > 0 } ? name : Phrases.Of("guest", "stranger"));
        // Words wider than their box count as 760, or the pencil would stray past it. At 400, the
        // words reach from -236 to 164 and the pencil, 56 wide around 210, from 182 to 238: a pair
        // centred almost on 0.
        var width = MathF.Min(hello.PreferredSize.X, hello.Object.Rect!.Width);
        // Words and pencil stand in the middle together.
        hello.Object.Rect.AnchoredPosition = new(-36, hello.Object.Rect.AnchoredPosition.Y);
        rename.Object.Rect!.AnchoredPosition = new(width / 2 + 10, rename.Object.Rect.AnchoredPosition.Y);
    }

    void Fit()
    {
        var screen = App.Screen.CanvasSize;
        var tall = TitlePicture.IsTall(screen);
        // Beyond the usual width, what stands at the left keeps its share of it.
        var spread = new Vector2(screen.X / ScreenSpace.BaseWidth, 1);
        // In a tall window 1280 high this is .5, which puts the logo at (0, 445) with scale .71.
        // From 2560 upwards it stays 1.
        var shrunk = MathF.Min(1, screen.Y / 2560);
        foreach (var p in parts)
        {
            p.Object.Rect!.AnchoredPosition = tall ? p.Over * shrunk : p.Beside * spread;
            p.Object.LocalScale = new(tall ? p.OverSize * shrunk : 1);
        }
    }

    /// <summary>Brings everything in, one after the other.</summary>
    public void Appear(float after)
    {
        // The child moves, not the box that Fit places. The corner settles last, .45 + .4 = .85
        // seconds past the given delay, which is within Arrival.
        Drop(logo.Children[0], 800, after, .6f);
        Grow(greeting, after + .25f);
        Grow(play, after + .35f);
        Drop(corner, 180, after + .45f, .4f);
    }

    static void Drop(SceneObject o, float height, float after, float seconds)
    {
        // The target is read before the next line lifts the thing; the other way round it would
        // come to rest at the lifted place.
        o.MoveAnchoredTo(o.Rect!.AnchoredPosition, seconds).After(after).WithEase(Ease.OutBack);
        o.Rect.AnchoredPosition += new Vector2(0, height);
    }

    static void Grow(SceneObject o, float after)
    {
        // Hidden at once, since the fade starts only after the delay.
        o.Opacity = 0;
        o.FadeTo(1, .15f).After(after);
        foreach (var child in o.Children)
        {
            child.LocalScale = new(.5f);
            child.ScaleTo(1, .35f).After(after).WithEase(Ease.OutBack);
        }
    }

    /// <summary>Takes everything away again.</summary>
    public void Leave()
    {
        logo.Children[0].MoveAnchoredTo(new(0, 900), LeaveSeconds).WithEase(Ease.InBack);
        play.Children[0].MoveAnchoredTo(new(0, -700), LeaveSeconds).WithEase(Ease.InBack);
        // The corner isn't among the parts that Fit places, so it moves itself, by the same 180
        // that it dropped.
        corner.MoveAnchoredTo(corner.Rect!.AnchoredPosition + new Vector2(0, 180), LeaveSeconds).WithEase(Ease.InBack);
        greeting.FadeTo(0, LeaveSeconds);
        version.FadeTo(0, LeaveSeconds);
    }
}

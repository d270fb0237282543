using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>The house at dusk. As the bar below it fills, one lamp after the other is lit.</summary>
public sealed class LoadingPicture : Component
{
    public static readonly IReadOnlyList<string> SpriteGroups = ["loading"];

    const float BarLeft = 562, BarWidth = 796, FillPerSecond = 8, CloudSpeed = 6, LampSeconds = .25f;

    // In the order in which they are lit: door, lower floor, upper floor, roof.
    static readonly (string Sprite, float X, float Y)[] Lamps =
    [
        ("lit_door", 960, 669), ("lit_window", 801.6f, 669), ("lit_window", 1118.4f, 669), ("lit_window", 801.6f, 487),
        ("lit_window", 1118.4f, 487), ("lit_dormer", 840, 300), ("lit_dormer", 1080, 300),
    ];

    static readonly (string Key, string Fallback)[] Tips =
    [
        ("ui_tip_1", "Five or six at once leave a rocket."), ("ui_tip_2", "Seven or eight at once leave a bomb."), ("ui_tip_3", "Nine at once leave a battery."),
        ("ui_tip_4", "A bomb beside a rocket does more than both."), ("ui_tip_5", "Moves left at the end turn into coins."),
    ];

    readonly List<Image> lamps = [], clouds = [];
    Image fill = null!, lantern = null!;
    SceneObject foot = null!, all = null!;
    float shown;

    /// <summary>0 to 1; the bar follows quickly, but never jumps.</summary>
    public float Progress { get; set; }

    /// <summary>The bar has reached its end.</summary>
    public bool IsFull => shown >= .999f;

    public Label Text { get; private set; } = null!;
    Label tip = null!;

    /// <summary>Shows something worth knowing below the bar.</summary>
    public void GiveTip()
    {
        var (key, fallback) = Tips[GameApp.Current.Random.Next(Tips.Length)];
        tip.Text = $"{Phrases.Of("hint", "Hint:")} {Phrases.Of(key, fallback)}";
    }

    public static LoadingPicture Create(SceneObject on)
    {
        var root = new SceneObject("Loading Picture") { Rect = UiRect.Fill() };
        var picture = root.Add<LoadingPicture>();
        picture.Build(new Ui(root));
        on.AddChild(root);
        return picture;
    }

    /// <summary>Empties the bar at once.</summary>
    public void Begin()
    {
        (Progress, shown) = (0, 0);
        foreach (var lamp in lamps) lamp.Object.Opacity = 0;
        Show();
    }

    /// <summary>Shows the end at once: the bar is full and all lamps are lit.</summary>
    public void Finish()
    {
        Progress = shown = 1;
        foreach (var lamp in lamps) lamp.Object.Opacity = 1;
        Show();
    }

    void Build(Ui ui)
    {
        var scenery = ui.Box("Scenery", 0, 0, 1920, 1080);
        all = scenery.Object;
        all.Add<CoverScreen>();
        Wide(scenery, "sky_dusk");
        foreach (var (sprite, left, top, size) in new[] { ("cloud_dusk_2", 1330f, 70f, .9f), ("cloud_dusk_1", 150, 40, .9f), ("cloud_dusk_3", 560, 190, 1.1f), ("cloud_dusk_3", 1640, 330, 1.2f) })
            clouds.Add(Corner(scenery, sprite, left, top, size));
        Wide(scenery, "hills_dusk");
        Wide(scenery, "garden_dusk");
        Corner(scenery, "house_dusk", 440, 58, .8f);
        foreach (var (sprite, x, y) in Lamps) lamps.Add(scenery.Picture(sprite, x, y, Own(sprite).X * .8f));
        Wide(scenery, "front_dusk");
        Corner(scenery, "cat_watch", 348, 683, .84f);

        var bar = ui.At(.5f, 0).Box("Bar", 0, 780, 1920, 300);
        foot = bar.Object;
        bar.Picture("bar_load", 960, 894);
        fill = bar.Stretched("bar_load_fill", BarLeft, 870, BarWidth);
        fill.Fill = FillFrom.Left;
        lantern = bar.Picture("lantern", BarLeft, 864, 140 * .86f);
        Text = bar.Text("", 960, 968, Theme.OnColor(40, "#4A2440") with { OutlineWidth = 4 }, width: 1400);
        Text.Object.Name = "loading text";
        tip = bar.Text("", 960, 1020, Theme.OnColor(29, "#3A2A4E") with { Font = "Roboto-Medium", OutlineWidth = 3 }, width: 1400);
        Begin();
    }

    static Vector2 Own(string sprite) => GameApp.Current.Sprites.Get(sprite).Size;

    // The wide layers reach beyond the screen, so that it can shake and drift.
    static void Wide(Ui ui, string sprite) => ui.Stretched(sprite, -80, -20, 2080, 1120);

    static Image Corner(Ui ui, string sprite, float left, float top, float size) => ui.Stretched(sprite, left, top, Own(sprite).X * size, Own(sprite).Y * size);

    protected override void Update()
    {
        foreach (var cloud in clouds) cloud.Object.Rect!.AnchoredPosition += new Vector2(CloudSpeed * App.Time.RealDelta, 0);
        // In a wide window the picture is enlarged, so it moves up for the bar to stay below the house. A tall one has room for a larger bar.
        var screen = App.Screen.CanvasSize;
        var size = Math.Clamp(screen.Y / ScreenSpace.BaseHeight, 1, 1.5f);
        foot.LocalScale = new(size);
        foot.Rect!.AnchoredPosition = new(0, 150 * size);
        all.Rect!.AnchoredPosition = new(0, (screen.X - ScreenSpace.BaseWidth) * .075f);
        var wanted = Math.Clamp(Progress, 0, 1);
        if (shown == wanted) return;
        shown = wanted > shown ? Math.Min(wanted, shown + FillPerSecond * App.Time.RealDelta) : wanted;
        Show();
    }

    void Show()
    {
        fill.FillAmount = shown;
        lantern.Object.Rect!.AnchoredPosition = new(BarLeft + BarWidth * shown - 960, lantern.Object.Rect.AnchoredPosition.Y);
        for (var i = 0; i < lamps.Count; i++)
            if (lamps[i].Object.Opacity == 0 && shown >= (i + 1f) / lamps.Count - .001f)
            {
                lamps[i].Object.Opacity = .01f;
                lamps[i].Object.FadeTo(1, LampSeconds).InRealTime().Surviving();
            }
    }
}

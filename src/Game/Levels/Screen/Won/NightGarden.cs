namespace Parlour.Game.Levels;

/// <summary>
/// The house at night with all its windows lit, in any window: the sky covers it, the garden is as wide and lies at its foot, and the house
/// keeps its size on the lawn.
/// </summary>
public sealed class NightGarden : Component
{
    const float HouseLeft = 557, HouseTop = 225, HouseSize = .62f, Lawn = 282, HighHouse = 1.6f;

    // Middle and kind of each lit window of the drawing.
    static readonly (string Sprite, float X, float Y)[] Lights =
    [
        ("lit_door", 650, 764), ("lit_window", 452, 764), ("lit_window", 848, 764), ("lit_window", 452, 536), ("lit_window", 848, 536), ("lit_dormer", 500, 312), ("lit_dormer", 800, 312),
    ];

    readonly List<SceneObject> wide = [];
    SceneObject house = null!;

    /// <summary>Between hills and sky, and between garden and house: places for fireworks.</summary>
    public Ui sky { get; private set; }
    public Ui air { get; private set; }

    public static NightGarden Create(Ui ui) => ui.Add<NightGarden>("Night", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);

    protected override void Created()
    {
        Object.Rect = UiRect.Fill();
        var ui = new Ui(Object);
        ui.Stretched("sky_night", -80, -20, 2080, 1120).Object.Add<Shell.CoverScreen>();
        sky = Layer("Sky");
        AddWide("hills_night");
        AddWide("garden_night");
        air = Layer("Air");
        // It grows and stands around the middle of its foot.
        var box = ui.At(.5f, 0).Box("House", 960 - 403, HouseTop, 806, ui.Size.Y - Lawn - HouseTop);
        house = box.Object;
        var own = App.Sprites.Get("house_night").Size * HouseSize;
        box.Stretched("house_night", HouseLeft, HouseTop, own.X, own.Y);
        foreach (var (sprite, x, y) in Lights) box.Picture(sprite, HouseLeft + x * HouseSize, HouseTop + y * HouseSize, App.Sprites.Get(sprite).Size.X * HouseSize);
        AddWide("front_night");
        Fit();
        App.Screen.Resized.Add(Fit);

        Ui Layer(string name)
        {
            var layer = new SceneObject(name) { Rect = UiRect.Fill() };
            return new Ui(Object.AddChild(layer));
        }
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    void AddWide(string sprite)
    {
        var picture = new Ui(Object).At(.5f, 0).Stretched(sprite, -80, -20, 2080, 1120).Object;
        picture.Rect!.Pivot = new(.5f, 0);
        wide.Add(picture);
    }

    void Fit()
    {
        var screen = App.Screen.CanvasSize;
        var size = MathF.Max(1, screen.X / ScreenSpace.BaseWidth);
        foreach (var layer in wide)
        {
            layer.LocalScale = new(size);
            layer.Rect!.AnchoredPosition = new(0, -20 * size);
        }
        house.LocalScale = new(App.Screen.IsHigh ? HighHouse : 1);
        house.Rect!.AnchoredPosition = new(0, Lawn * size + house.Rect.Height * house.LocalScale.Y / 2);
    }
}

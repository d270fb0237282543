using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>
/// The garden in the evening sun with the open doll's house. Its layers drift, the nearer the farther. In any window the garden fills
/// the width and the house stands whole on the lawn: at the right, or in the middle where the window is higher than wide.
/// </summary>
public sealed class TitlePicture : Component
{
    const float SunX = 500, CloudSpeed = 6, DriftSeconds = 17, EnterScale = 2.7f;

    /// <summary>A part of the picture that moves as a whole: so far to each side.</summary>
    sealed record Layer(SceneObject Object, float Drift)
    {
        public Vector2 Place { get; set; }
    }

    /// <summary>Each with its place at the start of the program.</summary>
    readonly List<(SceneObject Object, float X)> clouds = [];
    Layer sky = null!, air = null!, hills = null!, garden = null!, light = null!, house = null!, front = null!;
    Layer[] layers = [];

    /// <summary>Whether things stand one above the other, for want of width.</summary>
    public static bool IsTall(Vector2 screen) => screen.X < screen.Y * 1.1f;

    public static TitlePicture Create(Ui ui) => ui.Add<TitlePicture>("Picture", 0, 0, ScreenSpace.BaseWidth, ScreenSpace.BaseHeight);

    protected override void Created()
    {
        var ui = new Ui(Object, default, Object.Rect!.Size);
        sky = Add("Sky", 0, at => Wide(at, "sky_gold"));
        air = Add("Air", 0, _ => { });
        foreach (var (sprite, left, top, size) in new[] { ("cloud_gold_2", 872f, 34f, .64f), ("cloud_gold_1", 1500, 110, 1), ("cloud_gold_3", 30, 40, 1.1f), ("cloud_gold_3", 1020, 250, 1) })
        {
            var own = App.Sprites.Get(sprite).Size * size;
            var cloud = ui.On(air.Object).Stretched(sprite, left, top, own.X, own.Y).Object;
            clouds.Add((cloud, cloud.Rect!.AnchoredPosition.X));
        }
        hills = Add("Hills", 6, at => Wide(at, "hills_gold"));
        garden = Add("Garden", 14, at => Wide(at, "garden_gold"));
        light = Add("Light", 0, at => at.Stretched("light_gold", 0, 0, at.Size.X, at.Size.Y));
        house = Add("House", 14, DollHouse.Build);
        front = Add("Front", 40, at => Wide(at, "front_gold"));
        front.Object.Add(new ParticleEffect(Motes));
        layers = [sky, air, hills, garden, light, house, front];
        Fit();
        App.Screen.Resized.Add(Fit);

        Layer Add(string name, float drift, Action<Ui> build)
        {
            var box = ui.Box(name, 0, 0, ui.Size.X, ui.Size.Y);
            build(box);
            return new(box.Object, drift);
        }
    }

    protected override void Destroyed() => App.Screen.Resized.Remove(Fit);

    // These drawings reach beyond the picture, so that they can drift.
    static void Wide(Ui ui, string sprite) => ui.Stretched(sprite, -80, -20, 2080, 1120);

    static readonly Particles Motes = new("mote")
    {
        Every = 420, Endless = true, Life = (9000, 14000), Area = new(1900, 620), Offset = new(0, -190), Out = (60, 160), Falls = (-60, 20), Drag = 0, Scale = (.4f, 1.1f),
        Opacity = [(0, 0), (2600, .9f), (5200, .5f), (8000, .95f), (14000, 0)],
    };

    void Fit()
    {
        Vector2 screen = App.Screen.CanvasSize, size = Object.Rect!.Size;
        var tall = IsTall(screen);
        float cover = MathF.Max(screen.X / size.X, screen.Y / size.Y), width = screen.X / size.X, own = tall ? 1.6f * MathF.Min(1, screen.Y / 2560) : 1;
        // What covers a tall window is far wider than that: the sun moves to the middle of it, and the lawn to where the house is.
        var foot = new Vector2(DollHouse.FootX, size.Y - DollHouse.FootY) - size / 2;
        var houseX = tall ? 0 : MathF.Min(foot.X * cover, screen.X / 2 - DollHouse.HalfWidth);
        // Rounding may leave less than nothing, which Clamp refuses.
        var beyond = MathF.Max(0, (size.X * cover - screen.X) / 2);
        float Shift(float x, float to) => Math.Clamp(to - x * cover, -beyond, beyond);
        var ground = (size.Y * cover - screen.Y) / 2;
        var sun = new Vector2(tall ? Shift(SunX - size.X / 2, 0) : 0, ground);
        Put(sky, cover, sun);
        Put(hills, cover, sun);
        Put(light, cover, sun);
        Put(garden, cover, new(Shift(foot.X, houseX), ground));
        Put(house, own, new(houseX - foot.X * own, ground + foot.Y * (cover - own)));
        Put(front, width, new(0, (size.Y * width - screen.Y) / 2));
        var high = MathF.Min(cover, 1.5f);
        Put(air, high, new(0, (screen.Y - size.Y * high) / 2));
    }

    static void Put(Layer layer, float scale, Vector2 place)
    {
        layer.Object.LocalScale = new(scale);
        layer.Place = place;
    }

    protected override void Update()
    {
        var drift = MathF.Sin((float)(App.Time.RealNow % DriftSeconds / DriftSeconds) * MathF.Tau);
        foreach (var l in layers) l.Object.Rect!.AnchoredPosition = l.Place + new Vector2(l.Drift * drift, 0);
        var width = App.Screen.CanvasSize.X / air.Object.LocalScale.X;
        // By the clock, so that a picture built anew goes on where the last one was.
        foreach (var (cloud, start) in clouds)
        {
            var rect = cloud.Rect!;
            var lap = width + rect.Width;
            rect.AnchoredPosition = new((float)((start + CloudSpeed * App.Time.RealNow + lap / 2) % lap) - lap / 2, rect.AnchoredPosition.Y);
        }
    }

    /// <summary>Goes through the open front into the parlour.</summary>
    public Tween Enter(float seconds)
    {
        var to = new Vector2(DollHouse.ParlourX, Object.Rect!.Height - DollHouse.ParlourY) - Object.Rect.Size / 2;
        to = to * house.Object.LocalScale + house.Place;
        return Object.Change(0, 1, seconds, way =>
        {
            var scale = 1 + (EnterScale - 1) * way;
            Object.LocalScale = new(scale);
            Object.Rect!.AnchoredPosition = to * (1 - way - scale);
        }).WithEase(Ease.InOutCubic);
    }
}

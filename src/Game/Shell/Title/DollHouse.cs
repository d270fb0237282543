namespace Parlour.Game.Shell;

/// <summary>The open doll's house of the title, at the place it has in the picture, with hearts from its chimney.</summary>
static class DollHouse
{
    const float Left = 800, Top = 46, Size = .93f;

    /// <summary>Middle of its foot, around which it grows.</summary>
    public const float FootX = 1404, FootY = 912;

    /// <summary>From the middle of the foot to the end of an open door.</summary>
    public const float HalfWidth = 500;

    /// <summary>The sofa in the parlour, to which the way into the house leads.</summary>
    public const float ParlourX = 1330, ParlourY = 765;

    // Left and upper edge, and size.
    static readonly (string Sprite, float X, float Y, float Size)[] Furniture =
    [
        ("mirror", 1177.6f, 458.6f, .2455f), ("tub", 1114.3f, 506.7f, .3869f),
        ("bunting", 1352.4f, 459.5f, .2976f), ("window", 1523.5f, 449.8f, .2902f), ("bed", 1335.7f, 492.3f, .3646f), ("armchair", 1594.2f, 520.3f, .2827f),
        ("shelf", 1121.8f, 652.3f, .3348f), ("picture", 1291, 668.1f, .2753f), ("rug", 1160.8f, 762, .3422f), ("lamp", 1218.5f, 663.1f, .3348f),
        ("sofa", 1231.5f, 706.5f, .3422f), ("plant", 1419.4f, 761.3f, .2455f),
        ("plates", 1603.5f, 694.5f, .3571f), ("stove", 1508.7f, 711.5f, .3497f), ("table", 1596.1f, 789.5f, .2753f),
    ];

    public static void Build(Ui ui)
    {
        ui.Stretched("house_shadow", 860, 800, 1560);
        ui.Add<ParticleEffect>("Hearts", 1177, 150, 2, 2, e => e.Add(Hearts));
        foreach (var part in (ReadOnlySpan<string>)["door_l", "door_r", "back"]) Put(ui, part, Left, Top, Size);
        foreach (var (sprite, x, y, size) in Furniture) Put(ui, sprite, x, y, size);
        Put(ui, "front", Left, Top, Size);
        ui.Picture("shrub_gold", 930, 930, 225);
        ui.Picture("shrub_gold", 1796, 916, 250).Object.LocalScale = new(-1, 1);
    }

    static void Put(Ui ui, string part, float left, float top, float size)
    {
        var own = GameApp.Current.Sprites.Get("house_" + part).Size * size;
        ui.Stretched("house_" + part, left, top, own.X, own.Y);
    }

    static readonly Particles Hearts = new("smoke_heart")
    {
        Every = 1400, Endless = true, Life = 4600, Out = (190, 230), Spread = 34, Drag = .6f, Angle = (-16, 16), Spin = (-14, 14),
        Size = [(0, .12f), (600, .36f), (4600, .8f)], Opacity = [(0, 0), (300, .95f), (2400, .8f), (4600, 0)],
    };
}

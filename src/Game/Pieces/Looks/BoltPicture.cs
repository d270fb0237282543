namespace Parlour.Game.Pieces;

/// <summary>A stroke of lightning to the right, and what it does where it strikes. Another drawing every 40 ms makes it flicker.</summary>
sealed class BoltPicture : Component
{
    /// <summary>Seconds that it shows.</summary>
    public const float Life = .3f;

    const float Flicker = .04f, BoltEnds = .24f, DrawnLength = 400;

    static readonly ClipKey[] ZapSize = [(60, .3f), (150, 1.05f, Ease.OutCubic), (300, .8f)], ZapFades = [(60, 0), (61, 1), (220, 1), (300, 0)];

    SpriteRenderer bolt = null!, zap = null!;
    float time, length;
    int first;

    /// <summary>How far the target is, in world units.</summary>
    public void Reach(float distance) => length = distance / Art.Scale * ScreenSpace.UnitsPerWorldUnit;

    protected override void Created()
    {
        first = App.Random.Next(3);
        bolt = Object.AddChild("Bolt").Add<SpriteRenderer>(r => (r.SortingLayer, r.Order) = (Art.Above, 15));
        zap = Object.AddChild("Zap").Add<SpriteRenderer>(r => (r.SortingLayer, r.Order, r.SpriteName) = (Art.Above, 14, "fx_zap"));
        Show();
    }

    protected override void Update()
    {
        time += App.Time.Delta;
        Show();
    }

    void Show()
    {
        var ms = time * 1000;
        var reached = Math.Min(1, (time + .03f) / .07f) * length;
        var picture = (int)(time / Flicker);
        bolt.SpriteName = $"fx_bolt_{(first + picture) % 3 + 1}";
        bolt.Color = Color.White.WithAlpha(time >= BoltEnds ? 0 : picture < 5 ? 1 : .5f);
        // Stretched in length only.
        bolt.Object.LocalScale = new(reached / DrawnLength, .78f);
        bolt.Object.LocalPosition = Art.Units(reached / 2, 0);
        zap.Object.LocalPosition = Art.Units(length, 0);
        zap.Object.LocalScale = new(ClipKey.At(ZapSize, ms).X);
        zap.Object.LocalRotation = 375 * (time - .06f);
        zap.Color = Color.White.WithAlpha(ClipKey.At(ZapFades, ms).X);
    }
}

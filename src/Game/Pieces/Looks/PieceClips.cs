namespace Parlour.Game.Pieces;

/// <summary>How pieces move by themselves. Clips are data and shared by all pieces.</summary>
static class PieceClips
{
    // From a piece's middle to the ground it stands on.
    const float Foot = 44 * Art.Scale;

    /// <summary>Squash and stretch; the foot stays on the ground.</summary>
    public static readonly Clip Landing = Squash("Landing", 1.13f, .8f, .96f, 1.07f, (60, 140, 220), Foot);

    /// <summary>The same for a piece over two by two cells, which is heavier.</summary>
    public static readonly Clip LargeLanding = Squash("Landing", 1.07f, .9f, .98f, 1.03f, (80, 190, 300), Foot * 2);

    /// <summary>The pointer takes it, or it is lit with others.</summary>
    public static readonly Clip Press = new Clip("Press").On(Art.Body).Scale((0, 1), (50, 1.1f, Ease.OutQuad), (120, 1, Ease.InOutQuad));

    /// <summary>A tap that has no effect.</summary>
    public static readonly Clip CantMatch = new Clip("CantMatch").On(Art.Body).MoveX((0, 0), (30, 6), (75, -6), (120, 6), (155, -4), (180, 0));

    /// <summary>Here is a move.</summary>
    public static readonly Clip Flashing = new Clip("Flashing").On(Art.Body)
        .Scale((0, 1), (160, 1.12f, Ease.OutQuad), (320, 1, Ease.InOutQuad), (480, 1.12f, Ease.OutQuad), (640, 1, Ease.InOutQuad))
        .Rotate((0, 0), (80, 5), (240, -5), (400, 5), (560, -5), (640, 0));

    /// <summary>A layer goes: it is knocked and stands again.</summary>
    public static readonly Clip LayerDown = new Clip("LayerDown").On(Art.Body)
        .Scale((0, 1), (50, .9f, Ease.OutQuad), (130, 1.08f, Ease.OutQuad), (220, 1, Ease.InOutQuad))
        .Rotate((0, 0), (40, -5), (100, 4), (160, -2), (220, 0));

    /// <summary>The same for a piece over two by two cells.</summary>
    public static readonly Clip LargeLayerDown = new Clip("LayerDown").On(Art.Body)
        .Scale((0, 1), (60, .96f, Ease.OutQuad), (160, 1.03f, Ease.OutQuad), (280, 1, Ease.InOutQuad))
        .Rotate((0, 0), (50, -2.2f), (120, 1.8f), (200, -.9f), (280, 0));

    /// <summary>A layer is back.</summary>
    public static readonly Clip Restored = new Clip("Restored").On(Art.Body).Scale((0, 1), (90, 1.1f, Ease.OutQuad), (190, .97f, Ease.InOutQuad), (260, 1, Ease.InOutQuad));

    /// <summary>Something new pops up in its cell.</summary>
    public static readonly Clip Awake = new Clip("Awake").On(Art.Body).Scale((0, .3f), (130, 1.22f, Ease.OutQuad), (230, .95f, Ease.InOutQuad), (300, 1, Ease.InOutQuad));

    /// <summary>Something soft grows in its cell.</summary>
    public static readonly Clip Swells = new Clip("Awake").On(Art.Body)
        .ScaleX((0, .2f), (220, 1.12f, Ease.OutQuad), (340, .94f, Ease.InOutSine), (450, 1.03f, Ease.InOutSine), (540, 1, Ease.InOutSine))
        .ScaleY((0, .2f), (220, .92f, Ease.OutQuad), (340, 1.08f, Ease.InOutSine), (450, .98f, Ease.InOutSine), (540, 1, Ease.InOutSine));

    static Clip Squash(string name, float wide, float low, float narrow, float high, (float Down, float Up, float End) at, float foot) => new Clip(name).On(Art.Body)
        .ScaleX((0, 1), (at.Down, wide, Ease.OutQuad), (at.Up, narrow, Ease.InOutQuad), (at.End, 1, Ease.InOutQuad))
        .ScaleY((0, 1), (at.Down, low, Ease.OutQuad), (at.Up, high, Ease.InOutQuad), (at.End, 1, Ease.InOutQuad))
        .MoveY((0, 0), (at.Down, (low - 1) * foot, Ease.OutQuad), (at.Up, (high - 1) * foot, Ease.InOutQuad), (at.End, 0, Ease.InOutQuad));
}

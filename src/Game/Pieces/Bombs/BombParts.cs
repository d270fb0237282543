/*
 * Registers bombs, rockets and batteries with their clips, sounds, looks and effects. AddTemplates
 * first adds the effects that several pieces share, then the pieces, through AddRocket and
 * AddBattery, which both build on AddPower. The clips here also pace the pieces: their Destroying
 * routines play the clip of that name, and bombs and rockets wait for it to finish.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Bombs, rockets and batteries: what they do, look and sound like.</summary>
static class BombParts
{
    static readonly Side[] Upright = [Side.Top, Side.Bottom], Lying = [Side.Right, Side.Left];

    // The picture of the explosion takes over when the piece itself has gone.
    static readonly Clip BombGoes = new Clip("Destroying").On(Art.Body)
        .Scale((0, 1), (60, .9f, Ease.OutQuad), (130, 1.35f, Ease.InQuad)).Rotate((0, 0), (40, 6), (80, -6), (130, 0)).Fade((0, 1), (129, 1), (130, 0)).Lasts(330);

    /// <summary>
    /// LineBomb waits for this clip before it sweeps, so a longer clip also delays the hits.
    /// </summary>
    static readonly Clip RocketGoes = new Clip("Destroying").On(Art.Body)
        .Scale((0, 1), (50, .88f, Ease.OutQuad), (80, 1.1f)).Rotate((0, 0), (30, 5), (60, -5), (80, 0)).Fade((0, 1), (79, 1), (80, 0));

    /// <summary>
    /// Hides the piece at once, because the glow that NodeBomb emits in the same step draws a
    /// battery of its own.
    /// </summary>
    static readonly Clip BatteryGoes = new Clip("Destroying").On(Art.Body).Fade((0, 0));

    /// <summary>
    /// Battery and Zap are the names of the children that GlowLook adds; they must match.
    /// </summary>
    static readonly Clip Charges = new Clip("OnAwake")
        .On("Battery").Scale((0, 1), (80, .92f, Ease.OutQuad), (160, 1.18f, Ease.OutBack), (440, 1.12f)).Rotate((0, 0), (40, 7), (80, -7), (120, 7), (160, 0))
        .On("Zap").Scale((40, .2f), (160, 1.25f, Ease.OutQuad), (400, 1.15f)).Fade((40, 0), (120, 1));

    /// <summary>
    /// Starts at the sizes where Charges ends, 1.12 and 1.15, so that nothing jumps; change them
    /// together.
    /// </summary>
    static readonly Clip Fades = new Clip("OnDeath")
        .On("Battery").Scale((0, 1.12f), (120, .3f, Ease.InQuad)).Fade((0, 1), (40, 1), (120, 0))
        .On("Zap").Scale((0, 1.15f), (160, .6f)).Fade((0, 1), (160, 0));

    static readonly Clip Breathes = new Clip("Idle").Scale((0, 1), (700, 1.035f, Ease.InOutSine), (1400, 1, Ease.InOutSine)).Loop();
    /// <summary>
    /// A whole turn, so the loop joins without a jerk.
    /// </summary>
    static readonly Clip Turns = new Clip("Idle").Rotate((0, 0), (1700, -360)).Loop();

    public static void AddTemplates(Content content)
    {
        // BombGoes hides the body at 130 but lasts 330, and GrayBomb's routine runs on until the
        // clip stops.
        AddPower("Bomb", () => new GrayBomb(), BombGoes, "bomb", content.Add("BombBurst", () => new BurstEffect(PowerBursts.Bomb, order: 20)).WithLook(Art.ForEffects)).WithLook(BombLook);

        // One template for the five rockets; each sets its own sides on the effect in
        // OnCreateDestroyingEffect. The delay of .08 seconds matches the 80 at which RocketGoes
        // hides the rocket.
        var flight = content.Add("RocketFlight", () => new LineExplosionEffect(delay: .08f)).WithLook(Art.ForEffects);
        // The two gray rockets name each other. A battery mixed with either one looks up the other
        // by this name for about half of its targets, so it must be a registered template.
        AddRocket("VerticalRocket", () => new CrossGrayBomb { sides = Upright, alternativeBomb = "HorizontalRocket" }, "rocket_v");
        AddRocket("HorizontalRocket", () => new CrossGrayBomb { sides = Lying, alternativeBomb = "VerticalRocket" }, "rocket_h");
        AddRocket("VerticalCrossBomb", () => new CrossBomb { sides = Upright }, "rocket_v", "rocket_v_*");
        AddRocket("HorizontalCrossBomb", () => new CrossBomb { sides = Lying }, "rocket_h", "rocket_h_*");
        AddRocket("FourWayCrossBomb", () => new CrossBomb { sides = Utils.straightSides }, "rocket_x", "rocket_x_*");

        // The clip moves nothing and only gives the bolt its length; Life is in seconds, clips
        // count in milliseconds.
        var bolt = content.Add("Bolt", () => new BoltEffect()).WithLook(BoltLook).WithClips(new Clip("OnAwake").Lasts(BoltPicture.Life * 1000)).WithSounds(("OnAwake", "bolt"));
        var glow = content.Add("BatteryGlow", () => new GlowEffect()).WithLook(GlowLook).WithClips(Charges, Fades);
        AddBattery("BatteryBomb", () => new NodeGrayBomb { strike = bolt, glow = glow });
        AddBattery("ColoredNodeBomb", () => new ColoredNodeBomb { strike = bolt, glow = glow });

        // The sound name serves twice: "rocket" plays at the end and "make_rocket" on Awake.
        // Batteries pass no end effect.
        ContentTemplate AddPower(string name, Func<ILiveContent> make, Clip goes, string sound, ContentTemplate? end = null)
        {
            var power = content.Add(name, make).WithClips(PieceClips.Awake, PieceClips.Landing, PieceClips.Press, PieceClips.Flashing, goes).WithSounds(("Awake", "make_" + sound), ("Landing", "land_heavy"), ("Destroying", sound));
            return end == null ? power : power.WithEnd(end);
        }

        // The glow always comes from picture; colored, if given, replaces only body and icon. So
        // VerticalCrossBomb shows "rocket_v_*" over "rocket_v_glow".
        void AddRocket(string name, Func<ILiveContent> make, string picture, string colored = "")
            => AddPower(name, make, RocketGoes, "rocket", flight).WithIcon(colored.Length > 0 ? colored : picture).WithLook(view =>
            {
                view.AddGlow(picture + "_glow");
                view.AddBody().AddPicture(1, colored.Length > 0 ? colored : picture).Add(new ClipPlayer(Breathes) { DefaultClip = "Idle" });
            });

        void AddBattery(string name, Func<ILiveContent> make) => AddPower(name, make, BatteryGoes, "battery").WithIcon("battery").WithLook(view =>
        {
            view.AddGlow("battery_glow");
            view.AddBody().AddPicture(1, "battery_*").Add(new ClipPlayer(Breathes) { DefaultClip = "Idle" });
        });
    }

    static void BombLook(SceneObject view)
    {
        view.AddGlow("bomb_glow");
        var body = view.AddBody();
        body.AddPicture(1, "bomb_body");
        var spark = body.AddPicture(2, "bomb_spark");
        (spark.LocalPosition, spark.LocalScale) = (Art.Units(36, 24) * Art.Piece, new(.66f * Art.Piece));
        spark.Add(new ClipPlayer(new Clip("Idle").Rotate((0, 0), (2400, -360)).Scale((0, 1), (300, 1.16f, Ease.InOutSine), (600, 1, Ease.InOutSine)).Loop()) { DefaultClip = "Idle" });
    }

    static void GlowLook(SceneObject view)
    {
        Art.ForEffects(view);
        Add("Zap", 16, "fx_zap", 1).Object.Add(new ClipPlayer(Turns) { DefaultClip = "Idle" });
        Add("Battery", 17, "battery", Art.Piece).Object.Add(new SpriteHelper(17, "battery_*"));

        // Two objects for each part: Charges and Fades scale and fade the named outer one, while
        // the inner Picture keeps its size and, for Zap, the spin.
        SpriteRenderer Add(string name, int order, string sprite, float size)
        {
            var part = view.AddChild(name).AddChild("Picture");
            part.LocalScale = new(size);
            return part.Add<SpriteRenderer>(r => (r.SortingLayer, r.Order, r.SpriteName) = (Art.Above, order, sprite));
        }
    }

    static void BoltLook(SceneObject view)
    {
        Art.ForEffects(view);
        view.Add<BoltPicture>();
    }
}

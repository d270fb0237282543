/*
 * Registers the toaster and the concrete mixer, each with its goal, sounds, clips and look.
 * HitCollector.Hit plays sound and clip by the name "Gives", and the looks build the parts these
 * clips move. The pieces hand ToastPops and MixerShoots on through GivesOut, so a change to the
 * timing of a clip calls for a look at these, too.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The looks and sounds of pieces that give something out when they are hit.</summary>
static class CollectorParts
{
    /// <summary>Seconds from the hit to what comes out.</summary>
    public const float ToastPops = .1f, MixerShoots = .12f;

    // The slice jumps out, and the next one comes up.
    static readonly Clip Pops = new Clip("Gives")
        .On(Art.Body).ScaleY((0, 1), (60, .86f, Ease.OutQuad), (150, 1.1f, Ease.OutQuad), (240, .97f, Ease.InOutQuad), (320, 1, Ease.InOutQuad)).ScaleX((0, 1), (60, 1.08f, Ease.OutQuad), (150, .95f, Ease.OutQuad), (320, 1, Ease.InOutQuad))
        .On(Art.Body + "/Toast").MoveY((0, 0), (40, -6, Ease.OutQuad), (100, 18), (101, -26), (420, -26), (620, 0, Ease.OutBack)).Fade((0, 1), (100, 1), (101, 0), (419, 0), (420, 1));

    /// <summary>
    /// Turn and scale end at the 0 and 1 they began with, so the mixer is back at rest and can
    /// shoot again without a jump.
    /// </summary>
    static readonly Clip Shoots = new Clip("Gives").On(Art.Body)
        .Rotate((0, 0), (80, -7, Ease.OutQuad), (130, 8, Ease.OutQuad), (230, -3, Ease.InOutQuad), (320, 0, Ease.InOutQuad))
        .Scale((0, 1), (80, .93f, Ease.OutQuad), (130, 1.08f, Ease.OutQuad), (320, 1, Ease.InOutQuad));

    /// <summary>
    /// Runs 60 units from -34 to 26 and starts over, so the jump back stays hidden only if the
    /// stripe's pattern repeats in that distance.
    /// </summary>
    static readonly Clip Turns = new Clip("Idle").MoveX((0, -34), (1700, 26)).Loop();

    public static void AddTemplates(Content content)
    {
        Add("Toaster", () => new Toaster(), "toaster_pop", Pops).WithLook(BuildToaster);
        Add("ConcreteMixer", () => new ConcreteMixer(), "concrete_shoot", Shoots).WithLook(BuildMixer).WithSounds(("Destroying", "woodconveyor_destroy"))
            .WithEnd(content.AddBurst("ConcreteMixerEnd", BlockerBursts.End("concrete_mixer", BlockerParts.Shards("coral_1 mortar coral_2 mortar coral_3"))));

        ContentTemplate Add(string name, Func<ILiveContent> make, string sound, Clip gives)
        {
            content.Add(name + "Goal", () => new HitCollectionGoal(name));
            return content.Add(name, make).WithClips(gives).WithSounds(("Gives", sound));
        }
    }

    static void BuildToaster(SceneObject view)
    {
        var body = view.AddBody();
        body.AddPicture(1, "toaster_back");
        // Pops moves this part by the path Art.Body + "/Toast", so its name must match. Order 2
        // puts it between the back and the front, and it seems to stand in the slot.
        body.AddPart("Toast", 2, "toast", 0, 21.5f).LocalScale *= .6f;
        body.AddPicture(3, "toaster_front");
    }

    static void BuildMixer(SceneObject view)
    {
        var body = view.AddBody();
        body.AddPicture(1, "concrete_mixer_base");
        body.AddPicture(2, "concrete_mixer_drum");
        // The stripe shows on the drum only.
        var drum = body.AddChild("Drum");
        // The drum's scale and the stripe's cancel out except for Art.Piece. With a piece scale of
        // .5 and 200 units, say, the drum gets .25 and the stripe 2, which makes .5 again. Change
        // one only together with the other.
        drum.LocalScale = new(Art.Piece * 100 / ScreenSpace.UnitsPerWorldUnit);
        drum.Add<ClipArea>(a => a.Shape = GameApp.Current.Sprites.Get("concrete_mixer_drum"));
        var stripe = drum.AddPicture(3, "concrete_mixer_stripe");
        stripe.LocalScale = new(ScreenSpace.UnitsPerWorldUnit / 100);
        // The clip runs on the stripe and not on the drum, so the area that cuts it stays in place
        // while the stripe moves through.
        stripe.Add(new ClipPlayer(Turns) { DefaultClip = "Idle" });
        body.AddPicture(4, "concrete_mixer_front");
    }
}

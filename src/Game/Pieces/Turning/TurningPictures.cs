/*
 * Builds the views of the clock, the safe and the lantern from named parts. The clock and the safe
 * give a StatePicture two clips, the first for state 1 and the second for state 2, matching the
 * layers that their pieces show. The lantern has no such states: it glows in a loop and fades
 * between colours. Clips find parts by name, so a renamed part needs its clips changed too.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>Pieces that change with each turn, built of moving parts.</summary>
static class TurningPictures
{
    /// <summary>
    /// Has to stand above Clock: static fields are set from top to bottom, and Clock copies this
    /// colour.
    /// </summary>
    static readonly Color Dark = new(.36f, .24f, .24f);

    /// <summary>
    /// One layer left brings the bird out before a darkened doorway; both layers send it back in.
    /// </summary>
    static readonly Clip[] Clock =
    [
        new Clip("Cuckoo")
            .On("Door").Tint((0, Color.White), (60, Dark))
            .On("Bird").Active((0, true)).Scale((0, .2f), (140, 1.25f, Ease.OutQuad), (230, .94f, Ease.InOutQuad), (300, 1, Ease.InOutQuad)).MoveY((0, -8), (140, 6, Ease.OutQuad), (300, 0, Ease.InOutQuad))
                .Rotate((300, 0), (380, -12), (460, 0), (540, -12), (620, 0)),
        new Clip("Whole")
            .On("Bird").Scale((0, 1), (60, 1.1f), (200, .2f, Ease.InQuad)).MoveY((0, 0), (200, -8, Ease.InQuad)).Active((0, true), (200, false))
            .On("Door").Tint((0, Dark), (180, Dark), (220, Color.White)),
    ];

    /// <summary>
    /// Two pictures pass for one turning door. On opening, the shut one narrows to .12 and gives
    /// way at 170 to the open one, which widens from .4. Shutting swaps them at 70, so the
    /// visibility and scale times must move together.
    /// </summary>
    static readonly Clip[] Safe =
    [
        new Clip("Open")
            .On("Shut").ScaleX((0, 1), (50, 1.04f), (170, .12f, Ease.InQuad)).Active((0, true), (170, false))
            .On("Swung").Active((0, false), (170, true)).ScaleX((170, .4f), (240, 1.15f, Ease.OutQuad), (300, 1))
            .On("Coins").Scale((120, .8f), (240, 1.15f, Ease.OutQuad), (320, 1, Ease.InOutQuad)),
        new Clip("Shut")
            .On("Swung").ScaleX((0, 1), (70, .4f)).Active((0, true), (70, false))
            .On("Shut").Active((0, false), (70, true)).ScaleX((70, .12f), (190, 1.05f, Ease.OutQuad), (250, 1)),
    ];

    /// <summary>
    /// Begins and ends at .25, so the loop has no visible jump.
    /// </summary>
    static readonly Clip Glows = new Clip("Idle").Fade((0, .25f), (1100, .8f, Ease.InOutSine), (2200, .25f, Ease.InOutSine)).Loop();

    public static void BuildClock(SceneObject view)
    {
        var parts = view.AddBody().AddChild("Clock");
        parts.AddPicture(1, "cuckoo_clock_body");
        parts.AddPart("Door", 2, "cuckoo_clock_door");
        // Hour first, then minute: ClockHands pairs them with its speeds by index.
        SceneObject[] hands = [parts.AddPart("Hour", 3, "cuckoo_clock_hand_1", 0, -9.5f), parts.AddPart("Minute", 4, "cuckoo_clock_hand_2", 0, -9.5f)];
        (hands[0].LocalRotation, hands[1].LocalRotation) = (52, -48);
        parts.AddPart("Bird", 5, "cuckoo_clock_bird", -2, 17).LocalScale *= .62f;
        var state = parts.Add(new StatePicture(Clock));
        parts.Add(new ClockHands(state, hands));
    }

    public static void BuildSafe(SceneObject view)
    {
        var parts = view.AddBody().AddChild("Safe");
        parts.AddPicture(1, "coin_safe_back");
        parts.AddPart("Coins", 2, "coin_safe_coins");
        parts.AddPart("Shut", 3, "coin_safe_door", -38);
        parts.AddPart("Swung", 3, "coin_safe_door_open");
        parts.Add(new StatePicture(Safe));
    }

    public static void BuildLantern(SceneObject view)
    {
        var parts = view.AddBody().AddChild("Lantern");
        parts.Add<FadingColors>();
        // The coloured picture must stay the first child and the plain one the second, as
        // FadingColors picks them by index.
        parts.AddPicture(1, "*_paper_lantern");
        parts.AddPicture(2, "paper_lantern");
        var light = parts.AddPicture(3, "paper_lantern_light");
        light.Get<SpriteRenderer>()!.Additive = true;
        light.Add(new ClipPlayer(Glows) { DefaultClip = "Idle" });
    }

    /// <summary>The hands of a clock that goes while it is whole.</summary>
    sealed class ClockHands(StatePicture state, SceneObject[] hands) : Component
    {
        // Degrees a second.
        static readonly float[] Speeds = [1, 12];

        protected override void Update()
        {
            // The hands stand still while the bird is out. Otherwise the minute hand goes round in
            // 30 seconds and the hour hand in 360.
            if (state.State == 1) return;
            for (var i = 0; i < hands.Length; i++) hands[i].LocalRotation -= Speeds[i] * App.Time.Delta;
        }
    }

    /// <summary>Lets the old colour fade above the new one: the first picture below shows the colour, the second what it was.</summary>
    sealed class FadingColors : Component, IRecolored
    {
        const float Seconds = .2f;

        // Told before the pictures below are.
        public void SetColor(ItemColor color, bool changeAlpha = false)
        {
            // At this point the first picture still shows the old colour. Its sprite is copied to
            // the second, which then fades out over the new one. On the first colouring there is
            // no old sprite, so the second is just hidden.
            var (now, before) = (Object.Children[0].Get<SpriteRenderer>()!, Object.Children[1]);
            before.Active = now.Sprite != null;
            if (now.Sprite == null) return;
            before.Get<SpriteHelper>()!.SetForm(now.SpriteName);
            before.Opacity = 1;
            before.FadeTo(0, Seconds);
        }
    }
}

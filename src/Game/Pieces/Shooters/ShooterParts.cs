/*
 * Registers the shooters, the bubble goal and one flying effect for each kind of cargo. A shooter
 * plays "Shoot" and emits the template named "Throw" plus its Cargo, whose "OnAwake" clip
 * StrikeEffect starts at launch. These names and the object paths in the clips tie the looks to
 * the code, so they have to change together.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The looks and sounds of pieces that throw others, and of what they throw.</summary>
static class ShooterParts
{
    /// <summary>
    /// The gift waits below until the bag has sprung up, then rises from 260 to 480 as the next
    /// one. The path has to match the tree that BuildBag makes.
    /// </summary>
    static readonly Clip Throws = new Clip("Shoot")
        .On(Art.Body).ScaleY((0, 1), (70, .84f, Ease.OutQuad), (150, 1.12f, Ease.OutQuad), (260, .97f, Ease.InOutQuad), (340, 1, Ease.InOutQuad)).ScaleX((0, 1), (70, 1.1f, Ease.OutQuad), (150, .93f, Ease.OutQuad), (340, 1, Ease.InOutQuad))
        .On(Art.Body + "/Bag/Gift").MoveY((0, -34), (260, -34), (480, 0, Ease.OutBack));

    static readonly Clip Blows = new Clip("Shoot").On(Art.Body).Scale((0, 1), (70, .88f, Ease.OutQuad), (150, 1.14f, Ease.OutQuad), (260, .97f, Ease.InOutQuad), (340, 1, Ease.InOutQuad));

    // Tied up for good, and as it is before.
    static readonly Clip[] Bag =
    [
        new Clip("Tied").On("Tied").Active((0, true)).Scale((0, .8f), (120, 1.1f, Ease.OutQuad), (220, 1, Ease.InOutQuad)).On("Gift").Active((0, false)).On("Inside").Active((0, false)).On("Front").Active((0, false)),
        new Clip("Full").On("Tied").Active((0, false)).On("Gift").Active((0, true)).On("Inside").Active((0, true)).On("Front").Active((0, true)),
    ];

    /// <summary>
    /// Grows to its largest about halfway and is back near full size at 430, just before the .45
    /// seconds of ThrowEffect are over.
    /// </summary>
    static readonly Clip Flies = new Clip("OnAwake").On("Picture").Scale((0, .5f), (200, 1.35f, Ease.OutQuad), (430, 1.02f, Ease.InQuad)).Rotate((0, 0), (430, -360));
    static readonly Clip Floats = new Clip("OnAwake").On("Picture").Scale((0, .2f), (220, 1.3f, Ease.OutQuad), (430, 1.02f, Ease.InQuad));

    public static void AddTemplates(Content content)
    {
        content.Add("SantaClausBag", () => new SantaClausBag()).WithClips(Throws).WithSounds(("Shoot", "generate_giftbox")).WithLook(BuildBag);
        // The picture hangs under Facing because Shooter mirrors that part by its scale, while
        // Blows scales the body above it. On one object the two would overwrite each other.
        content.Add("BubbleShooter", () => new BubbleShooter()).WithIcon("bubble_shooter_icon").WithClips(Blows).WithSounds(("Shoot", "bubble_shoot"))
            .WithLook(view => view.AddBody().AddChild(Shooter.Facing).AddPicture(1, "bubble_shooter_off", "bubble_shooter"));
        // Counts what is burst; the shooters bring as many as it takes.
        content.Add("BubbleShooterGoal", () => new CollectionGoal("Bubble"));

        AddThrow("GiftBox", "gift_box", Flies);
        AddThrow("ColorGiftBox", "*_gift_box", Flies);
        AddThrow("Bubble", "bubble", Floats);

        // Need runs inside the factory, so the piece is looked up when a throw is made and not
        // while templates are being added.
        void AddThrow(string piece, string picture, Clip flight) => content.Add("Throw" + piece, () => new ThrowEffect { Cargo = content.Need(piece) }).WithClips(flight).WithLook(view =>
        {
            Art.ForEffects(view);
            view.AddPicture(30, picture).Get<SpriteRenderer>()!.SortingLayer = Art.Above;
        });
    }

    static void BuildBag(SceneObject view)
    {
        var bag = view.AddBody().AddChild("Bag");
        bag.AddPart("Inside", 1, "santa_claus_bag_back");
        bag.AddPart("Gift", 2, "santa_claus_bag_gift");
        bag.AddPart("Front", 3, "santa_claus_bag_front");
        // It can share order 1 with Inside, since the two clips never leave both showing.
        bag.AddPart("Tied", 1, "santa_claus_bag_off");
        bag.Add(new StatePicture(Bag));
    }
}

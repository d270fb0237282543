/*
 * Registers the pieces that are brought out of the board, their goals, the looks of the cells
 * where they leave, and the reactions that go with them. Cactus, balloon and big cactus go through
 * the local Add, which gives them the same landing, end burst and kind of goal. The ingredient is
 * set up by itself, since it has its own goal, holder and reaction.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The looks and sounds of what is brought out of the board, and of the cells where it leaves.</summary>
static class DropParts
{
    // A balloon sways on its string, and stretches as it rises.
    static readonly Clip Sways = new Clip("Idle").Rotate((0, -4), (1300, 4, Ease.InOutSine), (2600, -4, Ease.InOutSine)).MoveY((0, 0), (650, 3, Ease.InOutSine), (1300, 0, Ease.InOutSine), (1950, 3, Ease.InOutSine), (2600, 0, Ease.InOutSine)).Loop();

    /// <summary>
    /// Moves the body, while Sways moves the picture inside it. The two add up, so a balloon can go
    /// on swaying as it rises. BalloonReaction.Swap plays this clip and the sound of the same name.
    /// </summary>
    static readonly Clip Rises = new Clip("Rises").On(Art.Body)
        .ScaleX((0, 1), (90, .9f, Ease.OutQuad), (230, 1.06f, Ease.InOutQuad), (360, 1, Ease.InOutSine)).ScaleY((0, 1), (90, 1.14f, Ease.OutQuad), (230, .95f, Ease.InOutQuad), (360, 1, Ease.InOutSine))
        .MoveY((0, 0), (90, -14, Ease.OutQuad), (260, 5, Ease.InOutQuad), (420, 0, Ease.InOutSine));

    /// <summary>
    /// Grows and fades over the same 260 as its life, so it has faded out fully when it ends.
    /// </summary>
    static readonly Burst Ring = new([new("fx_ring") { Life = 260, Size = [(0, .2f), (260, .7f, Ease.OutCubic)], Opacity = [(0, .8f), (260, 0)] }]);

    public static void AddTemplates(Content content)
    {
        var shine = content.AddBurst("Collected", _ => BlockerBursts.Shine);
        Add("Cactus", () => new Cactus(), "small_cactus", "cactus_collect").WithIcon("small_cactus");
        Add("Balloon", () => new Balloon(), "balloon", "balloon_collect").WithClips(Rises).WithSounds(("Landing", ""), ("Rises", "balloon_move"));
        Add("BigCactus", () => new BigCactus(), "big_cactus", "cactus_collect").WithClips(PieceClips.LargeLanding);
        // Needed while this method runs, whereas the "ChipSinks" of the fall signs is looked up
        // only when their factory is called.
        content.Need("DropSlot").WithLook(view => view.Add(new WayOut("drop_slot", "drop_slot_up")));

        content.Add("Ingredient", () => new IngredientChip()).WithIcon("ingredients_icon")
            .WithLook(view => view.AddBody().AddPicture(1, "ingredient_egg"))
            .WithClips(PieceClips.Landing).WithSounds(("Landing", "land_heavy"), ("Destroying", "cactus_collect")).WithEnd(shine);
        content.Add("IngredientHolder", () => new IngredientHolder()).WithIcon("ingredients_icon").WithLook(view => view.Add(new WayOut("ingredient_holder", "ingredient_holder")));
        content.Add("IngredientGoal", () => new IngredientsGoal("Ingredient"));
        var ring = content.AddBurst("RingOpens", _ => Ring);
        content.Add("FallSigns", () => new FallSigns(content.Need("ChipSinks"), ring)).WithLook(_ => { });
        content.AddReaction(() => new IngredientReaction());
        content.AddReaction(() => new BalloonReaction());

        ContentTemplate Add(string name, Func<ILiveContent> make, string picture, string collected)
        {
            // The goal is tied to the piece by name alone, so "Cactus" gets "CactusGoal", which
            // counts pieces called "Cactus".
            content.Add(name + "Goal", () => new DropCollectGoal(name) { toDestroyAllTargets = true });
            var template = content.Add(name, make).WithClips(PieceClips.Landing).WithSounds(("Landing", "land_heavy"), ("Dropped", collected)).WithEnd(shine);
            // The template is kept in a variable because the look asks it for its kind: an ISquare
            // such as the big cactus gets the square body, and a balloon gets the swaying clip.
            return template.WithLook(view =>
            {
                var body = template.Is<ISquare>() ? view.AddSquareBody() : view.AddBody();
                var shown = body.AddPicture(1, picture);
                if (template.Is<Balloon>()) shown.Add(new ClipPlayer(Sways) { DefaultClip = "Idle" });
            });
        }
    }
}

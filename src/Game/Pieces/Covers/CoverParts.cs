/*
 * Registers what lies over cells: cage, sand, wall and bubble, with the goals of those that can be
 * destroyed. Cage and sand share the local Add, which derives the names of goal and end burst from
 * the piece's name. Sand and wall get no picture of their own here, as their classes draw them as
 * joined sheets through SheetOf.
 */
using Parlour.Game.Board;

namespace Parlour.Game.Pieces;

/// <summary>The looks and sounds of what lies over cells.</summary>
static class CoverParts
{
    public static void AddTemplates(Content content)
    {
        Add("Cage", () => new Cage(), "cage_open", "cage_front", "cage_1 cage_2 cage_1 cage_3").WithLook(view =>
        {
            // Back at 0 and bars at 11 leave the orders between them for what is shown inside the
            // cage.
            var body = view.AddBody();
            body.AddPicture(0, "cage_back");
            body.AddPicture(11, "cage_front");
        });
        Add("Sand", () => new Sand(), "sand_break", "sand_fill", "sand_1 sand_2 sand_3").WithIcon("sand_target_counter").WithLook(view => view.AddChild("On the sand").Add<BeachFind>());
        // Sand.OnPassed looks this burst up by its name whenever a chip falls through.
        content.AddBurst("SandTrickle", _ => BlockerBursts.Trickle);
        content.Add("UndeadBlocker", () => new UndeadBlocker());

        content.Add("Bubble", () => new Bubble()).WithIcon("bubble_icon", ofOne: "bubble")
            .WithClips(PieceClips.Awake, PieceClips.Landing)
            .WithSounds(("Destroying", "bubble_pop"))
            .WithLook(view => view.AddBody().AddPicture(9, "bubble"))
            .WithEnd(content.AddBurst("BubbleEnd", _ => BlockerBursts.Bubble));
        content.Add("BubbleGoal", () => new SpongeBubbleGoal("Bubble", "SpongeGoal") { toDestroyAllTargets = true });

        ContentTemplate Add(string name, Func<ILiveContent> make, string ends, string picture, string shards)
        {
            content.Add(name + "Goal", () => new CollectionGoal(name) { toDestroyAllTargets = true });
            return content.Add(name, make).WithSounds(("Destroying", ends)).WithEnd(content.AddBurst(name + "End", BlockerBursts.End(picture, BlockerParts.Shards(shards))));
        }
    }

    /// <summary>Here and there, something lies on the sand.</summary>
    sealed class BeachFind : Component
    {
        static readonly string[] Finds = ["sand_star", "sand_shell"];
        const int OneIn = 6;

        protected override void Created()
        {
            // One draw settles both whether something lies here and what. Two finds times six give
            // 0 to 11: 0 is the star, 1 the shell, and 2 to 11 leave the sand bare, so one cell in
            // six has a find.
            var drawn = App.Random.Next(Finds.Length * OneIn);
            if (drawn >= Finds.Length) return;
            Object.LocalScale = new(Art.Scale * Art.Piece);
            Object.Add<SpriteRenderer>(r => (r.SortingLayer, r.Order, r.SpriteName) = (Art.Above, 2, Finds[drawn]));
        }
    }
}

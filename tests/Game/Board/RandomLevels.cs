/*
 * Builds a playable design from a seed in a fixed order: sizes and kinds of pieces, then the
 * columns from the bottom up, then pieces of several cells, ways out and goals. Each later step
 * relies on the slots and contents the earlier ones made. One Random runs through all steps, so an
 * added, dropped or moved draw changes everything after it for the same seed. The upper bounds of
 * Next are exclusive: sizes go from 4 to 10 and colours from 2 to 6.
 */
using Parlour.Game.Board;
using Parlour.Game.Foundation;

namespace Parlour.Tests.Game.Board;

/// <summary>Boards of all sizes, with holes, few or many colours and some of whatever pieces there are; the same ones for the same seed.</summary>
static class RandomLevels
{
    public static LevelDesign Make(Content content, int seed, string rule = "MatchClickRule")
    {
        var random = new Random(seed);
        var design = new LevelDesign
        {
            number = seed,
            type = content.Need(rule),
            fieldSize = new(random.Next(4, 11), random.Next(4, 11)),
            colorCount = random.Next(2, 7),
            movesCount = random.Next(5, 31),
        };
        // The and binds before the or: chips except the default and invisible ones, plus all
        // blocks.
        var kinds = content.GetTemplateList<ISlotContent>(c => c is IChip and not IDefaultSlotContent and not InvisibleChip or IBlock);
        // None to three kinds, perhaps one twice. ToArray fixes the choice; without it each pass
        // over the list would draw anew.
        var some = Enumerable.Range(0, random.Next(4)).Select(_ => kinds[random.Next(kinds.Count)]).ToArray();
        // One board in three has holes, about 15 of 100 cells; other pieces take up to 30 of 100
        // slots.
        var (holes, pieces) = (random.Next(3) == 0 ? .15 : 0, random.NextDouble() * .3);
        for (var x = 0; x < design.width; x++)
        {
            // As y rises, this ends as the highest slot of the column, which gets the generator.
            // It stays null if the column is all holes.
            SlotSettings? top = null;
            for (var y = 0; y < design.height; y++)
            {
                if (random.NextDouble() < holes) continue;
                top = new SlotSettings(x, y);
                design.slots.Add(top);
                var piece = random.NextDouble() < pieces && some.Length > 0 ? some[random.Next(some.Length)] : null;
                // Pieces of several cells need their neighbours, which aren't there yet, so a
                // plain chip takes this place and AddLarge comes later.
                if (piece?.Sample is IMultiSlot) piece = null;
                // A plain chip goes in where there is no piece, or beneath a block that can hold
                // one.
                if (piece == null || piece.Sample is IBlock block && block.CanItContainChip()) top.content.Add(new("SimpleChip", SlotContent.Type.Chip));
                if (piece == null) continue;
                var made = new SlotContent(piece.Name, SlotContent.GetContentType(piece));
                // The parameters are set for every kind alike: layers from 1 to 4 and a colour the
                // level uses.
                made["layer"].Int = random.Next(1, 5);
                made["color"].ItemColor = (ItemColor)random.Next(design.colorCount);
                top.content.Add(made);
            }
            top?.content.Add(new("Generator", SlotContent.Type.Modifier));
        }
        foreach (var piece in some) if (piece.Sample is IMultiSlot) AddLarge(design, piece, random);
        foreach (var piece in some) AddWaysOut(design, piece);
        AddGoals(content, design, some, random);
        return design;
    }

    // Up to three that need no more than two by two cells, which their own one is the upper left of.
    static void AddLarge(LevelDesign design, ContentTemplate piece, Random random)
    {
        for (var i = 0; i < 3; i++)
        {
            var at = new int2(random.Next(design.width), random.Next(design.height));
            var cells = new[] { at, at + Side.Bottom, at + Side.Right, at + Side.BottomRight }.Select(p => design.slots.Find(s => s.position == p)).ToArray();
            // Skips the try if a cell is a hole, outside the board, blocked or holds anything but
            // a plain chip. Cells taken by an earlier large piece hold no chip or another one, so
            // two never overlap.
            if (cells.Any(s => s is not { block: null, chip.name: "SimpleChip" })) continue;
            // All four cells give up their chips, but only the upper left one gets the piece.
            foreach (var cell in cells) cell!.chip = null;
            var made = new SlotContent(piece.Name, SlotContent.Type.Chip);
            made["layer"].Int = random.Next(1, 5);
            made["color"].ItemColor = (ItemColor)random.Next(design.colorCount);
            made["direction"].Direction = random.Next(2) == 0 ? Direction.Right : Direction.Bottom;
            made["fill"].Int = random.Next(1, 12);
            cells[0]!.content.Add(made);
        }
    }

    /// <summary>
    /// Gives pieces that must leave the board an exit in every column that has slots. Must run
    /// after the columns are done, as the highest slot's generator is changed here.
    /// </summary>
    static void AddWaysOut(LevelDesign design, ContentTemplate piece)
    {
        foreach (var column in design.slots.GroupBy(s => s.position.x))
        {
            var (low, high) = (column.MinBy(s => s.position.y)!, column.MaxBy(s => s.position.y)!);
            // Balloons leave at the top, other dropping pieces at the bottom.
            if (piece.Sample is IDropItem) (piece.Name == "Balloon" ? high : low).content.Add(new("DropSlot", SlotContent.Type.Modifier));
            if (piece.Name != "Ingredient") continue;
            low.content.Add(new("IngredientHolder", SlotContent.Type.Modifier));
            high.GetSlotContent("Generator")!["condition_Ingredient"].Bool = true;
        }
    }

    static void AddGoals(Content content, LevelDesign design, IEnumerable<ContentTemplate> pieces, Random random)
    {
        var colors = new LevelGoalInfo(content.Need("ColorGoal"));
        // There are at least two colours, so two are wanted, with 5 to 59 chips each.
        colors["count"].Int = Math.Min(2, design.colorCount);
        for (var i = 0; i < 2; i++) colors[$"count_{i}"].Int = random.Next(5, 60);
        design.goals.Add(colors);
        // Without Distinct, a kind drawn twice could bring its goal twice.
        foreach (var piece in pieces.Distinct())
        {
            // Pieces without a goal are passed over before the coin is tossed, so they use up no
            // draw; the others get a goal half of the time.
            if (content.GetTemplate(GoalOf(piece.Name)) is not { } template || random.Next(2) == 0) continue;
            var goal = new LevelGoalInfo(template);
            // Counts the slots that hold the piece, which is why goals come last. A large piece
            // counts once, since its content is in one slot.
            goal["count"].Int = goal["target"].Int = design.slots.Count(s => s.HasContent(piece.Name));
            goal["active"].Int = 2;
            design.goals.Add(goal);
        }
    }

    /// <summary>
    /// Crate gives CrateGoal; only the SantaClausBag has a goal under another name.
    /// </summary>
    static string GoalOf(string piece) => piece == "SantaClausBag" ? "GiftBoxGoal" : piece + "Goal";
}

using Parlour.Game.Board;

namespace Parlour.Tests.Game.Board;

/// <summary>Boards of all sizes, with holes, few or many colours and some of whatever pieces there are; the same ones for the same seed.</summary>
static class RandomLevels
{
    public static LevelDesign Make(Content content, int seed)
    {
        var random = new Random(seed);
        var design = new LevelDesign
        {
            number = seed,
            type = content.Need("MatchClickRule"),
            fieldSize = new(random.Next(4, 11), random.Next(4, 11)),
            colorCount = random.Next(2, 7),
            movesCount = random.Next(5, 31),
        };
        var kinds = content.GetTemplateList<ISlotContent>(c => c is IChip and not IDefaultSlotContent and not InvisibleChip or IBlock);
        var some = Enumerable.Range(0, random.Next(4)).Select(_ => kinds[random.Next(kinds.Count)]).ToArray();
        var (holes, pieces) = (random.Next(3) == 0 ? .15 : 0, random.NextDouble() * .3);
        for (var x = 0; x < design.width; x++)
        {
            SlotSettings? top = null;
            for (var y = 0; y < design.height; y++)
            {
                if (random.NextDouble() < holes) continue;
                top = new SlotSettings(x, y);
                design.slots.Add(top);
                var piece = random.NextDouble() < pieces && some.Length > 0 ? some[random.Next(some.Length)] : null;
                if (piece == null || piece.Sample is IBlock block && block.CanItContainChip()) top.content.Add(new("SimpleChip", SlotContent.Type.Chip));
                if (piece == null) continue;
                var made = new SlotContent(piece.Name, SlotContent.GetContentType(piece));
                made["layer"].Int = random.Next(1, 5);
                made["color"].ItemColor = (ItemColor)random.Next(design.colorCount);
                top.content.Add(made);
            }
            top?.content.Add(new("Generator", SlotContent.Type.Modifier));
        }
        AddGoals(content, design, some, random);
        return design;
    }

    static void AddGoals(Content content, LevelDesign design, IEnumerable<ContentTemplate> pieces, Random random)
    {
        var colors = new LevelGoalInfo(content.Need("ColorGoal"));
        colors["count"].Int = Math.Min(2, design.colorCount);
        for (var i = 0; i < 2; i++) colors[$"count_{i}"].Int = random.Next(5, 60);
        design.goals.Add(colors);
        foreach (var piece in pieces.Distinct())
        {
            if (content.GetTemplate(piece.Name + "Goal") is not { } template || random.Next(2) == 0) continue;
            var goal = new LevelGoalInfo(template);
            goal["count"].Int = design.slots.Count(s => s.HasContent(piece.Name));
            design.goals.Add(goal);
        }
    }
}

using Parlour.Game.Board;

namespace Parlour.Tests.Game.Board;

/// <summary>Boards of all sizes with holes, few or many colours and whatever pieces there are; the same ones for the same seed.</summary>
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
        var holes = random.Next(3) == 0 ? .15 : 0;
        for (var x = 0; x < design.width; x++)
        {
            SlotSettings? top = null;
            for (var y = 0; y < design.height; y++)
            {
                if (random.NextDouble() < holes) continue;
                top = new SlotSettings(x, y);
                top.content.Add(new("SimpleChip", SlotContent.Type.Chip));
                design.slots.Add(top);
            }
            top?.content.Add(new("Generator", SlotContent.Type.Modifier));
        }
        var goal = new LevelGoalInfo(content.Need("ColorGoal"));
        goal["count"].Int = Math.Min(2, design.colorCount);
        for (var i = 0; i < 2; i++) goal[$"count_{i}"].Int = random.Next(5, 60);
        design.goals.Add(goal);
        return design;
    }
}

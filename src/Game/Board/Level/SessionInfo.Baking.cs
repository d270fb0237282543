/*
 * Settles a new level in a fixed order. The mask comes first, since colours are mapped through it;
 * then the rule, which has a say in open colours; then the goals, whose SetInfo may fill
 * colorTarget; and HelpColor last, because it reads that.
 */
namespace Parlour.Game.Board;

// Makes the rule and the goals, and decides what the design left open.
public sealed partial class SessionInfo
{
    internal void Bake()
    {
        SetMask();
        rule = level.Emit<LevelRule>(design.type ?? throw new InvalidOperationException($"Level {design.number} has no rule"));
        ChooseColors();
        foreach (var info in design.goals)
        {
            var goal = level.Emit<ILevelGoal>(info.template);
            goals.Add(goal);
            goal.SetInfo(info);
        }
        ChooseStart();
        HelpColor();
    }

    void ChooseColors()
    {
        var known = new Dictionary<int2, ItemColor>();
        var open = new List<(SlotSettings Slot, LevelParameter Color)>();
        foreach (var slot in design.slots)
            foreach (var content in slot.content)
            {
                if (level.Content.GetTemplate(content.name)?.Sample is not IColored or IKeepsDesignColor) continue;
                var color = content["color"];
                // Wraps round when the level has fewer colours: design colour 5 of 4 takes entry
                // 1.
                if (color.ItemColor.IsPhysicalColor()) color.ItemColor = colors[(int)color.ItemColor % colors.Length];
                if (color.ItemColor == ItemColor.Unknown) open.Add((slot, color));
                else if (content == slot.current) known[slot.position] = color.ItemColor;
            }
        // Open slots wait until the fixed colours are known, so that the rule can weigh them all.
        // If it allows none, any colour of the level will do.
        foreach (var (slot, color) in open)
        {
            var allowed = rule.ColorGeneration(colors, slot.position, known).ToArray();
            color.ItemColor = allowed.Length > 0 ? allowed[level.Random.Next(allowed.Length)] : RandomColor();
            if (rule.MatchesByItself) known[slot.position] = color.ItemColor;
        }
    }

    // After failures in a row the wanted colours come more often, or the first three where none is wanted.
    void HelpColor()
    {
        const int unaided = 3;
        if (colorTarget.Count >= colors.Length) return;
        var helped = colorTarget.Count > 0
            ? Enumerable.Range(0, colors.Length).Where(i => colorTarget.ContainsKey(colors[i])).ToArray()
            : [.. Enumerable.Range(0, Math.Min(unaided, colors.Length))];
        // Goes round the helped colours, .2 a step up to 2: level 3 with two colours gives 1.4 and
        // 1.2.
        for (var i = 0; i < level.Options.HelperLevel && helped.Length > 0; i++) weights[helped[i % helped.Length]] = Math.Min(weights[helped[i % helped.Length]] + .2f, 2);
    }
}

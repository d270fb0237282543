using Parlour.Game.Foundation;

namespace Parlour.Game.Board;

/// <summary>Players of the tap game without eyes, of different skill.</summary>
public static class LevelPlayers
{
    /// <summary>Taps any slot that does something.</summary>
    public static Slot? Random(Level level)
    {
        var slots = level.Field.allActive;
        // From any place on, so that nothing has to be listed.
        var start = level.Random.Next(slots.Count);
        for (var i = 0; i < slots.Count; i++)
            if (slots[(start + i) % slots.Count] is var slot && DoesSomething(slot)) return slot;
        return null;
    }

    /// <summary>Taps what serves the goals best now, and large groups that leave bombs; never plans ahead.</summary>
    public static Slot? Greedy(Level level)
    {
        var rule = (MatchClickRule)level.Rule;
        var seen = new HashSet<Slot>();
        var group = new List<Slot>();
        (Slot? Slot, double Worth) best = (null, double.MinValue);
        foreach (var slot in level.Field.allActive)
        {
            if (!DoesSomething(slot) || !seen.Add(slot)) continue;
            rule.FindGroup(slot, group);
            seen.UnionWith(group);
            var worth = slot.GetCurrentContent() is IBomb ? WorthOfBomb(level, slot) : WorthOfGroup(level, rule, group);
            // Lower groups mix the board more.
            worth += level.Random.NextDouble() * .5 - slot.y * .05;
            if (worth > best.Worth) best = (slot, worth);
        }
        return best.Slot;
    }

    static bool DoesSomething(Slot slot) => slot.Level.Field.IsInteractive(slot) && MatchClickRule.DoesSomething(slot);

    static double WorthOfGroup(Level level, MatchClickRule rule, List<Slot> group)
    {
        var touched = new HashSet<Slot>();
        double worth = group.Count * .1;
        foreach (var slot in group)
        {
            worth += Worth(level, slot);
            foreach (var side in Utils.straightSides)
                if (slot[side] is { } near && near.GetCurrentContent() is INeighbour && touched.Add(near)) worth += Worth(level, near);
        }
        return rule.FindBomb(group) != null ? worth + 4 + group.Count * .5 : worth;
    }

    static double WorthOfBomb(Level level, Slot slot)
    {
        var worth = 2.0;
        foreach (var side in Utils.allSides)
            if (slot[side] is { } near) worth += near.GetCurrentContent() is IBomb ? 8 : Worth(level, near);
        return worth;
    }

    static double Worth(Level level, Slot slot) => level.Session.goals.Sum(g => g.IsComplete() ? 0 : g.GetAssess(slot));
}

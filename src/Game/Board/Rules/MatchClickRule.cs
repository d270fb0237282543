/*
 * Turns a tap into its effect: Press lets it through only in Wait mode, then starts SetOff for a
 * bomb or MatchGroup for other content. FindGroup spreads from a slot to those that burst with it,
 * while DoesSomething only looks at the direct neighbours to tell whether a tap is a move. Both
 * coroutines can hold matching up while they wait, and IsMatching reports it to the base class.
 */
using System.Collections;

namespace Parlour.Game.Board;

/// <summary>The tap game: a tapped group of equal chips bursts, a large one leaves a bomb, and bombs that touch mix.</summary>
public sealed partial class MatchClickRule : LevelRule
{
    /// <summary>
    /// Refilled by each MatchGroup and still read after a yield, so a second one must not start
    /// before the first is done. onGroupMatched is handed this same list.
    /// </summary>
    readonly List<Slot> group = [];
    bool matching, bombIsNew;

    protected override bool IsMatching => matching;

    /// <summary>Carries out a tap. Whatever comes while the board is busy is ignored.</summary>
    public override void Press(Slot slot)
    {
        if (GetMode() != PlayingMode.Wait || !slot.isActiveSlot || !Level.Field.IsInteractive(slot)) return;
        var content = slot.GetCurrentContent();
        if (content is null or INonClickable) return;
        Level.Field.RippleFrom = slot.x;
        if (content is IBomb) StartTask(SetOff(slot, (IChip)content));
        else StartTask(MatchGroup(slot));
    }

    /// <summary>The slots that burst with this one, itself first.</summary>
    public void FindGroup(Slot first, List<Slot> found)
    {
        found.Clear();
        if (first.GetCurrentContent() is not IColored) return;
        found.Add(first);
        // The list is result and queue in one: slots added here are visited later in the same
        // loop. Content that is not IMatchable can be added by a neighbour but passes nothing on.
        for (var i = 0; i < found.Count; i++)
        {
            if (found[i].GetCurrentContent() is not IMatchable from) continue;
            foreach (var side in Utils.straightSides)
                if (found[i][side] is { isActiveSlot: true } near && !found.Contains(near) && from.CanMatch(near.GetCurrentContent())) found.Add(near);
        }
    }

    public override bool IsThereAnyMoves()
    {
        foreach (var slot in Level.Field.allActive) if (DoesSomething(slot)) return true;
        return false;
    }

    // Whether a tap on a slot is a move.
    static bool DoesSomething(Slot slot)
    {
        // INonClickable is asked first, so a bomb that carries it is no move. Other bombs need no
        // partner; a chip needs one matching neighbour, which makes the two that MatchGroup asks
        // for.
        var content = slot.GetCurrentContent();
        if (content is null or INonClickable) return false;
        if (content is IBomb) return true;
        if (content is not IMatchable chip) return false;
        foreach (var side in Utils.straightSides)
            if (slot[side] is { isActiveSlot: true } near && chip.CanMatch(near.GetCurrentContent())) return true;
        return false;
    }

    IEnumerator MatchGroup(Slot tapped)
    {
        FindGroup(tapped, group);
        // A lone chip only shows that it can't match: no move is burned and the mode stays as it
        // is.
        if (group.Count < 2)
        {
            foreach (var slot in group) (slot.GetCurrentContent() as SimpleChip)?.PlayCantMatchAnim();
            yield break;
        }
        matching = true;
        try
        {
            matchDate++;
            SetMode(PlayingMode.Matching);
            // Read before the hits, because the score and the new bomb need the colour afterwards.
            var color = tapped.color;
            var bomb = RecipeFor(group) is { } fits ? Level.Content.Need(fits.bomb) : null;
            Level.Project.onGroupMatched.Raise(group, bomb);
            if (bomb != null) yield return Gather(group, tapped);
            var score = 0;
            foreach (var slot in group) score += slot.Hit(HitReason.Matching);
            Level.ShowScore(tapped.Center, score, color);
            Level.Push(tapped.Center, 3, -20 * group.Count);
            // The tapped slot is in the group itself, so a bomb put there before the hits would be
            // hit along with it.
            if (bomb != null) Level.Field.Add(bomb, tapped, color, replaceIfExist: false);
            bombIsNew |= bomb != null;
            yield return null;
            Level.Session.BurnMove();
        }
        finally
        {
            matching = false;
        }
        Level.Project.onStoryEvent.Raise("chip_matched");
    }
}

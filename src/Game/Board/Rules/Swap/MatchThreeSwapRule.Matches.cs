using System.Collections;

namespace Parlour.Game.Board;

// What goes off by itself, and what it leaves.
public sealed partial class MatchThreeSwapRule
{
    // With few colours one match could bring the next for ever. After so many the chips are laid out anew, unless the level is won, and what
    // still matches then waits for the next move.
    const int MostInTurn = 12;

    int matchTrick, stepsInTurn;

    /// <summary>The first recipe that fits a match counts.</summary>
    public IReadOnlyList<ShapeCombination> combinations { get; init; } = [];

    /// <summary>Four in a square are a match, too.</summary>
    public bool squares { get; init; } = true;

    Lines Lines => field ??= new(at => ColorOf(Level.Field[at]), squares);

    public override bool IsThereAnySolutions() => stepsInTurn <= MostInTurn && Level.Field.allActive.Any(s => AnalyzeMatch(s) != null);

    Solution? AnalyzeMatch(Slot slot) => Lines.Through(slot.position);

    protected override void OnMode(PlayingMode mode)
    {
        if (mode == PlayingMode.Wait) StartWaiting();
        else Cancel();
        // The moves left come to an end, so each lot of them may bring as much as a turn.
        if (mode == PlayingMode.Bonus && !Level.Session.OutOfLimit()) stepsInTurn = 0;
        if (mode != PlayingMode.Matching || matching) return;
        if (!IsThereAnySolutions()) return;
        if (stepsInTurn < MostInTurn) StartTask(MatchSolutions(FindSolutions()));
        else if (bonus == null) Shuffle(immediate: false);
        stepsInTurn++;
    }

    void StartWaiting()
    {
        if (matchTrick > 9) Level.Project.onPraise.Raise("Megamatch");
        else if (matchTrick > 5) Level.Project.onPraise.Raise("Multimatch");
        matchTrick = stepsInTurn = 0;
        lastSwapped.Clear();
        if (Level.Stage == null) return;
        BombMixes.ShowGlow(Level);
        StartTask(ShowHint());
    }

    // Where matches share a chip, the largest gets it and the others are found again when the board has settled.
    List<Solution> FindSolutions()
    {
        var used = new HashSet<int2>();
        return [.. Level.Field.allActive.Select(AnalyzeMatch).OfType<Solution>().OrderByDescending(s => s.count)
            .Where(s => !s.cells.Any(used.Contains)).Where(s => { used.UnionWith(s.cells); return true; })];
    }

    IEnumerator MatchSolutions(List<Solution> found)
    {
        matching = true;
        try
        {
            matchDate++;
            var matches = found.ConvertAll(Prepare);
            foreach (var (slots, bomb, _) in matches) Level.Project.onGroupMatched.Raise(slots, bomb);
            var gathering = matches.FindAll(m => m.Bomb != null).ConvertAll(m => StartTask(Gather(m.Slots, m.Slots[0])));
            foreach (var task in gathering) yield return task;
            foreach (var (slots, bomb, color) in matches)
            {
                var score = 0;
                foreach (var slot in slots) score += slot.Hit(HitReason.Matching);
                Level.ShowScore(slots[0].Center, score, color);
                Level.Push(slots[0].Center, 3, -20 * slots.Count);
                matchTrick++;
                // What else goes off in this step passes it by.
                if (bomb != null && Level.Field.Add(bomb, slots[0], color, replaceIfExist: false) is { } made) made.birthDate = matchDate;
            }
            yield return null;
        }
        finally
        {
            matching = false;
        }
    }

    // The slots of a match, first the one where it gathers, and what it leaves there.
    (List<Slot> Slots, ContentTemplate? Bomb, ItemColor Color) Prepare(Solution match)
    {
        var slots = match.cells.Select(c => Level.Field[c]!).ToList();
        var place = FindCenter(match, slots);
        var bomb = place != null && combinations.FirstOrDefault(c => c.IsSuitable(match)) is { } fits ? Level.Content.Need(fits.bomb) : null;
        if (bomb != null) lastSwapped.Remove(place!);
        place ??= slots[0];
        slots.Remove(place);
        slots.Insert(0, place);
        return (slots, bomb, match.color);
    }

    // Only a plain chip becomes a bomb: a swapped one, or else the one where lines cross, or the middle one.
    Slot? FindCenter(Solution match, List<Slot> slots)
    {
        var plain = slots.FindAll(s => s.block == null && s.chip is IDefaultSlotContent);
        if (plain.Find(lastSwapped.Contains) is { } swapped) return swapped;
        if (match.square || match is { horizontal: true, vertical: true }) return plain.FirstOrDefault();
        return plain.OrderBy(s => s.x + s.y).ElementAtOrDefault(plain.Count / 2);
    }
}

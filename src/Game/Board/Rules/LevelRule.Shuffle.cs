namespace Parlour.Game.Board;

// New order for a board on which nothing goes any more.
public abstract partial class LevelRule
{
    const int Attempts = 100;

    /// <summary>
    /// Rearranges the chips until there is a move; false if there can't be one, and then they stay where they are. Unless
    /// <paramref name="immediate"/>, they travel to their new slots.
    /// </summary>
    public bool Shuffle(bool immediate)
    {
        var places = FindShuffled();
        var before = places.ConvertAll(s => s.chip!);
        var chips = new List<IChip>(before);
        var found = false;
        for (var i = 0; i < Attempts && !found; i++)
        {
            Mix(chips);
            Arrange(places, chips);
            found = Place(places, chips);
        }
        // On a board with few chips left, chance may need too long.
        found = found || PlaceMove(places, chips);
        if (!found) Place(places, before);
        foreach (var slot in places)
        {
            slot.chip!.SortByCell();
            if (immediate) slot.chip.Position = slot.Center;
            else if (slot.chip.Position != slot.Center) Level.Field.Send(slot.chip);
        }
        return found;
    }

    /// <summary>The slots whose chips a shuffle moves.</summary>
    public List<Slot> FindShuffled() => [.. Level.Field.allActive.Where(s => s.GetCurrentContent() is IChip and IShuffled && s.color.IsPhysicalColor())];

    void Mix(List<IChip> chips)
    {
        for (var i = chips.Count - 1; i > 0; i--)
        {
            var j = Level.Random.Next(i + 1);
            (chips[i], chips[j]) = (chips[j], chips[i]);
        }
    }

    /// <summary>Orders mixed chips further where chance isn't enough.</summary>
    protected virtual void Arrange(List<Slot> places, List<IChip> chips) { }

    /// <summary>Lays the chips out; true if that is a board to go on with.</summary>
    protected bool Place(List<Slot> places, IReadOnlyList<IChip> chips)
    {
        foreach (var slot in places) slot.chip = null;
        for (var i = 0; i < places.Count; i++) places[i].chip = chips[i];
        return !IsThereAnySolutions() && IsThereAnyMoves();
    }

    /// <summary>Looks for an order with at least one move. Mostly that needs two chips of one colour beside each other.</summary>
    protected virtual bool PlaceMove(List<Slot> places, List<IChip> chips)
    {
        for (var i = 0; i < places.Count; i++)
            foreach (var side in Utils.straightSides)
            {
                if (places[i][side] is not { } near || places.IndexOf(near) is var k && k < 0) continue;
                for (var a = 0; a < chips.Count; a++)
                    for (var b = a + 1; b < chips.Count; b++)
                    {
                        if (((IColored)chips[a]).color != ((IColored)chips[b]).color) continue;
                        var order = new List<IChip>(chips);
                        var (one, two) = (chips[a], chips[b]);
                        order.Remove(one);
                        order.Remove(two);
                        order.Insert(Math.Min(i, k), one);
                        order.Insert(Math.Max(i, k), two);
                        if (Place(places, order)) return true;
                    }
            }
        return false;
    }
}

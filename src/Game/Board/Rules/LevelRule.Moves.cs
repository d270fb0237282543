using System.Numerics;

namespace Parlour.Game.Board;

// What the player does with the pointer, and what it can come to.
public abstract partial class LevelRule
{
    /// <summary>The forms in which bombs come in levels of this rule, by the names of the usual ones: what has no colour joins no line.</summary>
    public IReadOnlyDictionary<string, string> bombForms { get; init; } = new Dictionary<string, string>();

    /// <summary>The sprites that only levels of this rule show.</summary>
    public string spriteGroup { get; init; } = "";

    /// <summary>The pointer comes down on a slot.</summary>
    public abstract void Press(Slot slot);

    /// <summary>The pointer, still down, means another slot.</summary>
    public virtual void Enter(Slot slot) { }

    /// <summary>The pointer, still down, moves; the rule decides which slots it means. Both are places on the field.</summary>
    public virtual void Follow(Vector2 start, Vector2 point) { }

    /// <summary>The pointer comes up.</summary>
    public virtual void Release() { }

    /// <summary>The press is lost, to a window for one. It comes to nothing and costs nothing.</summary>
    public virtual void Cancel() { }

    /// <summary>Every move that the player could make now, or for chains a good one from each slot.</summary>
    public abstract IEnumerable<Move> FindMoves();

    public virtual bool IsThereAnyMoves() => FindMoves().Any();

    /// <summary>Makes a move the way a pointer does.</summary>
    public void Play(Move move)
    {
        Press(move.Way[0]);
        foreach (var slot in move.Way.Skip(1)) Enter(slot);
        Release();
    }

    /// <summary>Writes what the rule remembers from turn to turn into the saved level.</summary>
    public virtual void Serialize(System.Xml.Linq.XElement into) { }

    /// <summary>What stands for a piece in this level.</summary>
    internal ContentTemplate FormOf(ContentTemplate piece) => bombForms.TryGetValue(piece.Name, out var form) ? Level.Content.Need(form) : piece;

    /// <summary>The colour with which a slot joins lines and chains: that of a plain chip, or of a bomb that they set off.</summary>
    protected static ItemColor ColorOf(Slot? slot)
        => slot is { isActiveSlot: true } && slot.GetCurrentContent() is IChip { destroying: false } and (IMatchable or IBomb) and IColored { color: var color } && color.IsMatchableColor() ? color : ItemColor.Unknown;

    /// <summary>The chips of a group slide together before they become a bomb.</summary>
    protected System.Collections.IEnumerator Gather(IReadOnlyList<Slot> group, Slot to)
    {
        const float seconds = .1f;
        for (var way = 0f; way < 1;)
        {
            yield return null;
            way = MathF.Min(way + Level.App.Time.Delta / seconds, 1);
            foreach (var slot in group)
                if (slot.GetCurrentContent() is SimpleChip chip) chip.Position = Vector2.Lerp(slot.Center, to.Center, way * way);
        }
    }
}

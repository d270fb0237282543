using System.Numerics;

namespace Parlour.Game.Board;

/// <summary>The slots of a level.</summary>
public sealed partial class Field
{
    readonly Slot?[] cells;
    readonly int columns, rows;
    readonly List<Slot> slots = [], activeSlots = [];
    readonly List<SlotGenerator> generators = [];

    internal Field(Level level)
    {
        Level = level;
        (columns, rows) = (level.Design.area.width, level.Design.area.height);
        cells = new Slot?[columns * rows];
    }

    public Level Level { get; }

    /// <summary>Every slot, in the design's order.</summary>
    public IReadOnlyList<Slot> all => slots;

    /// <summary>The slots in play.</summary>
    public IReadOnlyList<Slot> allActive => activeSlots;

    /// <summary>The cells that may be played; null means all.</summary>
    public ICollection<int2>? interactive { get; set; }

    public Slot? this[int2 position] => this[position.x, position.y];
    public Slot? this[int x, int y] => (uint)x < (uint)columns && (uint)y < (uint)rows ? cells[x + y * columns] : null;

    /// <summary>The slot at that cell if it is in play.</summary>
    public Slot? Active(int2 position) => this[position] is { isActiveSlot: true } s ? s : null;

    public bool IsInteractive(Slot slot) => interactive?.Contains(slot.position) != false;

    internal void Add(SlotGenerator generator) => generators.Add(generator);

    public static Vector2 CenterOf(int2 position) => new Vector2(position.x + .5f, position.y + .5f) * Project.slot_offset;

    /// <summary>The cell at a point of the field.</summary>
    public static int2 CellAt(Vector2 point) => new((int)MathF.Floor(point.X / Project.slot_offset), (int)MathF.Floor(point.Y / Project.slot_offset));

    public Slot? SlotAt(Vector2 point) => this[CellAt(point)];
}

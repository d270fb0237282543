using System.Collections;

namespace Parlour.Game.Board;

// From the design to slots with their contents.
public sealed partial class Field
{
    const double LongestWork = .008;

    readonly List<(INeedToBeSetup Content, Slot Slot, SlotContent Info)> toSetUp = [];

    /// <summary>Builds everything; with pictures it pauses between frames, so that nothing stutters.</summary>
    internal IEnumerator Build()
    {
        var pause = new DelayedAccess(LongestWork, locked: true);
        foreach (var info in Level.Design.slots) AddSlot(info.position);
        Link();
        foreach (var info in Level.Design.slots)
        {
            foreach (var content in info.content) AddContent(this[info.position]!, content);
            if (Level.Stage != null && pause.GetAccess()) yield return null;
        }
        foreach (var wide in Level.Contents.GetAll<IChip>(c => c is IMultiSlot))
            if (wide.Cells.Any(s => s?.chip != wide)) throw new InvalidOperationException($"Level {Level.Design.number}: there is no room for the {wide} in {wide.slot}");
        // Some read their neighbours, so all have to stand first.
        foreach (var (content, slot, info) in toSetUp) content.OnSetupByContentInfo(slot, info);
        toSetUp.Clear();
        foreach (var info in Level.Design.extensions)
        {
            var extension = Level.Emit<ILevelExtension>(info.template);
            extension.info = info;
            extension.Setup(info);
        }
        OrderFalls();
    }

    // Each slot after those its chip may go to, so that a whole column starts at once.
    void OrderFalls()
    {
        upwards.Clear();
        var open = new Dictionary<Slot, bool>();
        foreach (var slot in slots.OrderBy(s => s.y)) Visit(slot);

        void Visit(Slot slot)
        {
            if (open.TryGetValue(slot, out var isOpen))
            {
                if (isOpen) throw new InvalidOperationException($"Level {Level.Design.number}: chips would fall in circles through {slot}");
                return;
            }
            open[slot] = true;
            foreach (var next in slot.Exits) Visit(next);
            open[slot] = false;
            upwards.Add(slot);
        }
    }

    void AddSlot(int2 position)
    {
        var at = position.x + position.y * columns;
        if (!Level.Design.area.IsItInclude(position) || cells[at] != null)
            throw new InvalidOperationException($"Level {Level.Design.number}: the slot {position} is outside of the field or there twice");
        var slot = cells[at] = new Slot(Level, position);
        slots.Add(slot);
        if (Level.Stage != null) slot.View = SlotView.Create(slot, Level.Stage);
    }

    void AddContent(Slot slot, SlotContent info)
    {
        var made = Level.Emit<ISlotContent>(Level.Rule.FormOf(Level.Content.Need(info.name)));
        // Which cells it covers may depend on where it points.
        if (made is IDirection aimed) aimed.Direction = info["direction"].Direction;
        made.Setup(slot);
        made.SortByCell();
        if (made is INeedToBeSetup needs) toSetUp.Add((needs, slot, info));
    }

    void Link()
    {
        foreach (var slot in slots)
            foreach (var side in Utils.allSides) slot.SetNear(side, this[slot.position + side]);
        foreach (var slot in slots) slot.CalculateFallingSlot();
        CalculateActiveSlots();
    }

    /// <summary>Finds the slots in play anew, after the visible part of a tall level has moved.</summary>
    public void CalculateActiveSlots()
    {
        activeSlots.Clear();
        foreach (var slot in slots)
            if (slot.isActiveSlot = Level.Session.activeArea.IsItInclude(slot.position)) activeSlots.Add(slot);
    }
}

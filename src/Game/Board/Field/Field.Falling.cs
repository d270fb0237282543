namespace Parlour.Game.Board;

// Moves the chips that are not where they belong, and lets them fall while the rule allows it.
public sealed partial class Field
{
    // Seconds between the starts of chips above each other, and of columns side by side.
    const float RowDelay = .012f, ColumnDelay = .02f;

    // Until a chip falls on that has been passed on to another slot.
    const float PassDelay = .15f;

    readonly List<Slot> upwards = [];
    readonly List<IChip> moving = [];

    bool MayFall => Level.Rule.GetMode() == PlayingMode.Gravity && Level.gravityLockers.IsEmpty && Level.Session.isPlaying;

    /// <summary>Nothing moves, and nothing can fall or come.</summary>
    public bool IsSettled()
    {
        if (moving.Count > 0 || !Level.gravityLockers.IsEmpty) return false;
        Begin();
        return moving.Count == 0;
    }

    /// <summary>Sends a chip on its way to its slot.</summary>
    internal void Send(IChip chip)
    {
        if (chip.falling) return;
        chip.falling = true;
        moving.Add(chip);
    }

    internal void Step(float seconds)
    {
        var open = MayFall;
        if (open) Begin();
        // Chips further down stand first in the list, so each finds its way free.
        for (var i = 0; i < moving.Count; i++)
        {
            var chip = moving[i];
            if (chip.falling = chip is { IsAlive: true, slot: not null, destroying: false } && chip.falling) Move(chip, seconds, open);
            else chip.velocity = 0;
        }
        if (open) Refill();
        moving.RemoveAll(static c => !c.falling);
    }

    /// <summary>Every resting chip with room below it starts to fall, and empty slots at the top are filled.</summary>
    void Begin()
    {
        if (!MayFall) return;
        Span<int> started = stackalloc int[columns];
        foreach (var slot in upwards)
        {
            if (slot.chip is not { falling: false } chip || chip.slot != slot) continue;
            if (slot.GravityReaction()) chip.delay = Math.Abs(slot.x - RippleFrom) * ColumnDelay + started[slot.x]++ * RowDelay;
            else if (slot.PassOn())
            {
                Send(chip);
                chip.delay = PassDelay;
            }
        }
        Refill();
    }

    /// <summary>The column where the last move was made; falls spread from there.</summary>
    internal int RippleFrom { get; set; }

    void Refill()
    {
        foreach (var g in generators) g.Fill();
    }

    static void Move(IChip chip, float seconds, bool open)
    {
        if (chip.delay > 0)
        {
            chip.delay -= seconds;
            if (chip.delay > 0) return;
            seconds = -chip.delay;
        }
        // The mean of both speeds makes the way the same however long the frames are.
        var before = chip.velocity == 0 ? Project.chip_start_velocity : chip.velocity;
        chip.velocity = MathF.Min(before + Project.chip_acceleration * seconds, Project.chip_max_velocity);
        var left = (before + chip.velocity) / 2 * seconds;
        var at = chip.Position;
        while (true)
        {
            var way = chip.slot!.Center - at;
            var distance = way.Length();
            if (left < distance)
            {
                chip.Position = at + way * (left / distance);
                return;
            }
            at = chip.slot.Center;
            left -= distance;
            if (open && chip.slot.GravityReaction() && chip.IsAlive) continue;
            if (chip.IsAlive) Settle(chip);
            return;
        }
    }

    static void Settle(IChip chip)
    {
        chip.Position = chip.slot!.Center;
        chip.falling = false;
        chip.velocity = 0;
        chip.slot.ShowChip();
        if (chip.toLand) chip.OnLand();
        chip.toLand = false;
        chip.fallenCells = 0;
    }
}

namespace Parlour.Engine;

/// <summary>A word to a player who has put the game aside.</summary>
/// <param name="Id">What comes back when the player answers it; each has its own.</param>
public sealed record PlannedReminder(int Id, string Title, string Text, DateTimeOffset Due);

/// <summary>
/// What the player is told while nobody sees the game. The game plans it as it is put aside; the host, which gets no frames then, asks for
/// what is due and makes it heard. Who comes back after one has answered it.
/// </summary>
public sealed class ReminderPlan
{
    readonly List<PlannedReminder> planned = [];
    PlannedReminder? rung;

    /// <summary>The clock by which they are due.</summary>
    public TimeProvider Clock { get; set; } = TimeProvider.System;

    /// <summary>Name of the sound that goes with them.</summary>
    public string Sound { get; set; } = "";

    /// <summary>What is still to come, the next one first.</summary>
    public IReadOnlyList<PlannedReminder> Planned => planned;

    /// <summary>The player came back after one had rung; with its id.</summary>
    public Signal<int> Answered { get; } = new();

    /// <summary>Plans these, and nothing else.</summary>
    public void Set(IEnumerable<PlannedReminder> all)
    {
        planned.Clear();
        planned.AddRange(all.OrderBy(r => r.Due));
    }

    /// <summary>The one that has to be heard now. Of several that a sleeping machine has missed only the latest still counts, and what comes due before the player's eyes is none.</summary>
    public PlannedReminder? Take(bool isSeen = false)
    {
        if (planned.Count == 0) return null;
        var now = Clock.GetUtcNow();
        var due = planned.FindLastIndex(r => r.Due <= now);
        if (due < 0) return null;
        var last = planned[due];
        planned.RemoveRange(0, due + 1);
        return isSeen ? null : rung = last;
    }

    internal void Return()
    {
        if (rung is not { } answered) return;
        rung = null;
        Answered.Raise(answered.Id);
    }
}

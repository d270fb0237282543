using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>
/// Two days of the week on which won levels bring helpers into the next one: more with each step. It says itself whatever others ask; what it
/// says nothing about is as with the ladder of Monday.
/// </summary>
public abstract partial class DayQuest : TimedEvent
{
    IReadOnlyList<IReadOnlyList<string>>? steps;
    int? shown;

    protected static PrivateData Record => SaveManager.playerData.privateData;

    protected abstract override string Switch { get; }

    /// <summary>Its code in the switchboard.</summary>
    public string Code => Switch;

    protected abstract DayOfWeek First { get; }

    /// <summary>The steps reached; each brings what stands in its row of <see cref="Steps"/>. The first two quests keep them in fields of their own.</summary>
    public virtual int Step { get => Reached; protected set => Reached = value; }

    /// <summary>The end of the week that the step belongs to, if it may come from another machine.</summary>
    protected virtual DateTime ResetDate { get; set; }

    /// <summary>Where the player stands after a loss.</summary>
    public abstract int StepAfterLoss { get; }

    /// <summary>The step that the player has seen.</summary>
    public int ShownStep => shown ?? Step;

    /// <summary>A level has ended since the player last saw it.</summary>
    public bool HasNews => IsOpen && shown != null;

    /// <summary>The player sees what has become of it.</summary>
    public void Seen() => shown = null;

    public virtual IReadOnlyList<IReadOnlyList<string>> Steps => steps ??= QuestSteps.Of(Name);

    /// <summary>What it brings into the next level.</summary>
    public IReadOnlyList<string> Helpers => IsOpen ? HelpersAt(Step) : [];

    /// <summary>What a step brings; the first one is 1.</summary>
    public IReadOnlyList<string> HelpersAt(int step) => step > 0 ? Steps[Math.Min(step, Steps.Count) - 1] : [];

    /// <summary>What the last level has brought on top.</summary>
    public IReadOnlyList<RegularData> Extras { get; private set; } = [];

    /// <summary>What the last step still has of its own today: it comes once a day, as long as there is something.</summary>
    public IReadOnlyList<RegularData> ExtrasAhead => IsPaid(Day) ? [] : [.. PrizeExtras.Of(Name)];

    int Day => Current is { } period ? (Now.Date - period.Start.Date).Days : 0;

    protected override Period? PeriodAt(DateTime now) => Period.Weekly(now, First, 2);

    protected override void Collect(PeriodFields fields)
    {
        var step = Step;
        fields.Add(ref step, 0);
        Step = step;
    }

    protected override bool IsCollecting(Period period) => ResetDate == period.End;

    protected override void Began(Period period)
    {
        ResetDate = period.End;
        shown = null;
    }

    internal void Move(bool won)
    {
        if (!IsOpen) return;
        var before = Step;
        shown = before;
        Step = won ? Math.Min(Step + 1, Steps.Count) : StepAfterLoss;
        Extras = won && before >= Steps.Count - 1 ? ExtrasAhead : [];
        if (Extras.Count > 0) SetPaid(Day);
        Utilities.AddRegular(Extras);
        PrizeExtras.Report(Code, Extras);
    }
}

using Parlour.Game.Boosters;
using Parlour.Game.Levels;
using Parlour.Game.Player;
using Parlour.Game.Schedule;

namespace Parlour.Game.Events;

/// <summary>Two days of the week on which won levels bring helpers into the next one: more with each step.</summary>
public abstract class DayQuest : TimedEvent
{
    IReadOnlyList<IReadOnlyList<string>>? steps;
    int? shown;

    protected static PrivateData Record => SaveManager.playerData.privateData;

    /// <summary>The steps reached; each brings what stands in its row of <see cref="Steps"/>.</summary>
    public abstract int Step { get; protected set; }

    /// <summary>The end of the week that the step belongs to.</summary>
    protected abstract DateTime ResetDate { get; set; }

    protected abstract DayOfWeek First { get; }

    /// <summary>Where the player stands after a loss.</summary>
    public abstract int StepAfterLoss { get; }

    /// <summary>The picture out of which the helpers come.</summary>
    protected abstract string Jar { get; }

    /// <summary>What stands on the reminder before a level is given up.</summary>
    protected abstract Stake Stake { get; }

    /// <summary>The step that the player has seen.</summary>
    public int ShownStep => shown ?? Step;

    /// <summary>A level has ended since the player last saw it.</summary>
    public bool HasNews => IsOpen && shown != null;

    /// <summary>What the last level has brought on top.</summary>
    public IReadOnlyList<RegularData> Extras { get; private set; } = [];

    /// <summary>The player sees what has become of it.</summary>
    public void Seen() => shown = null;

    public IReadOnlyList<IReadOnlyList<string>> Steps => steps ??= QuestSteps.Of(Name);

    /// <summary>What it brings into the next level.</summary>
    public IReadOnlyList<string> Helpers => IsOpen && Step > 0 ? Steps[Math.Min(Step, Steps.Count) - 1] : [];

    protected override Period? PeriodAt(DateTime now) => Period.Weekly(now, First, 2);

    protected override void Began(Period period)
    {
        // The player's progress may come from another machine.
        if (ResetDate != period.End) (Step, ResetDate) = (0, period.End);
        shown = null;
    }

    internal void Join(GameApp app)
    {
        app.Single<QuestJars>().Sources.Add(() => Helpers is { Count: > 0 } helpers ? new(Jar, helpers) : null);
        app.Single<Stakes>().Sources.Add(_ => IsOpen && LevelData.Instance.Kind.IsNormal && StepAfterLoss < Step ? Stake : null);
    }

    internal void Move(bool won)
    {
        if (!IsOpen) return;
        var before = Step;
        shown = before;
        Step = won ? Math.Min(Step + 1, Steps.Count) : StepAfterLoss;
        // The last step has something of its own, once a day, as long as there is something.
        var today = (Now.Date - Current!.Value.Start.Date).Days;
        Extras = won && before >= Steps.Count - 1 && !IsPaid(today) ? PrizeExtras.Take(Name) : [];
        if (Extras.Count > 0) SetPaid(today);
        Utilities.AddRegular(Extras);
    }
}

/// <summary>A ladder of ten steps: each win climbs one, each loss goes one back.</summary>
public sealed class MondayQuest : DayQuest
{
    public static MondayQuest Instance => GameApp.Current.Single<MondayQuest>();

    public override string Name => "monday_quest";
    protected override string Switch => "MQ";
    public override int FromLevel => 50;
    protected override DayOfWeek First => DayOfWeek.Monday;
    public override int Step { get => Record.mondayQuestStep; protected set => Record.mondayQuestStep = value; }
    protected override DateTime ResetDate { get => Record.mondayQuestResetDate; set => Record.mondayQuestResetDate = value; }
    public override int StepAfterLoss => Math.Max(0, Step - 1);
    protected override string Jar => "jar_back";
    protected override Stake Stake => new("icon_monday", $"{Step}", $"{StepAfterLoss}");
}

/// <summary>A jar for three cookies, one for each win in a row; a loss empties it.</summary>
public sealed class WednesdayQuest : DayQuest
{
    public static WednesdayQuest Instance => GameApp.Current.Single<WednesdayQuest>();

    public override string Name => "wednesday_quest";
    protected override string Switch => "WQ";
    public override int FromLevel => 30;
    protected override DayOfWeek First => DayOfWeek.Wednesday;
    public override int Step { get => Record.wednesdayQuestStep; protected set => Record.wednesdayQuestStep = value; }
    protected override DateTime ResetDate { get => Record.wednesdayQuestResetDate; set => Record.wednesdayQuestResetDate = value; }
    public override int StepAfterLoss => 0;
    protected override string Jar => "cookie_jar_open";
    protected override Stake Stake => new("icon_wednesday", $"{Step} / {Steps.Count}", $"0 / {Steps.Count}");
}

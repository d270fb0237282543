using System.Numerics;
using Parlour.Game.Boosters;
using Parlour.Game.Decor;
using Parlour.Game.Levels;
using Parlour.Game.Schedule;
using Parlour.Game.Shell;

namespace Parlour.Game.Events;

// What the player sees of a quest, and where.
public abstract partial class DayQuest
{
    public virtual string Title => Phrases.Of(Name, Utilities.ToTitleCaseWithSpaces(Name));

    /// <summary>Explains it in a few words.</summary>
    public abstract string Help { get; }

    protected abstract string Icon { get; }

    /// <summary>The picture out of which the helpers come.</summary>
    protected virtual string Jar => "jar_back";

    /// <summary>What stands on the reminder before a level is given up.</summary>
    protected virtual Stake Stake => new(Icon, $"{Step}", $"{StepAfterLoss}") { BelowBefore = DrawHelpers(Step), BelowAfter = DrawHelpers(StepAfterLoss) };

    Action<Ui, Vector2>? DrawHelpers(int step) => HelpersAt(step) is { Count: > 0 } helpers ? (row, at) => row.HelperRow(helpers, at.X, at.Y, 44, 43) : null;

    /// <summary>The number under which it calls the player back.</summary>
    protected virtual LocalNotificationID Reminder => LocalNotificationID.DayQuest;

    /// <summary>The window that greets on its first day.</summary>
    public string Window => "Decor/W" + Utilities.SnakeCaseToPascalCase(Name);

    /// <summary>The picture in that window, around a point.</summary>
    public virtual void Draw(Ui panel, float x, float y)
    {
        panel.Picture("jar_back", x, y, 330);
        panel.Picture("booster_pillow", x, y + 90, 246);
        panel.HelperHeap(Steps[Math.Min(3, Steps.Count - 1)], x, y + 34);
        panel.Picture("jar_front", x, y, 330);
    }

    /// <summary>What stands beside the windows around a level, at its right edge; after a level without the signs that explain it.</summary>
    public virtual IReadOnlyList<HeadStartSide> CreateSides(Ui window, bool isExplained) => [QuestLadder.Create(this, window, isExplained)];

    /// <summary>A lost level has changed something that is worth a look.</summary>
    public virtual bool ShowsAfterLoss => ShownStep > 0;

    internal void Join(GameApp app)
    {
        WDayQuest.Register(app, this);
        Hub.Instance.PopUps.Add(HubPopUp.Once(HubMoment.Quest, this, Window));
        app.Single<QuestJars>().Sources.Add(() => Helpers is { Count: > 0 } helpers ? new(Jar, helpers) : null);
        app.Single<Stakes>().Sources.Add(_ => IsOpen && LevelData.Instance.Kind.IsNormal && StepAfterLoss < Step ? Stake : null);
        Reminders.Instance.Add(new(Reminder, Name + "_start_notif", () => UntilNext(First, WakingHour)));
        OfferToTesters(app);
        app.Single<MakerTools>().Buttons.Add(("off_" + Name, $"{Utilities.ToSentenceCase(Name.Replace('_', ' '))} off", () => RemoteEventManager.Instance.SwitchOff(Switch)));
    }
}

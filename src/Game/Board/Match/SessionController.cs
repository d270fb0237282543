using Parlour.Engine;
using Parlour.Game.Dialogue;
using Parlour.Game.Economy;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;

namespace Parlour.Game.Board;

/// <summary>The level scene's controller: starts the level that is due, pauses it, begins it anew, and leaves it.</summary>
public sealed partial class SessionController : Component
{
    ILevelSource source = null!;
    LevelHost host = null!;
    bool isQuitting, ends;

    /// <summary>The running scene's, or null outside of a level.</summary>
    public static SessionController? main => GameApp.Current.SingleOrNone<SessionController>();

    public Level? Level { get; private set; }

    /// <summary>What the won level paid.</summary>
    public LevelPay Pay { get; private set; }

    /// <summary>A page lies over the board.</summary>
    public bool paused { get; private set; }

    /// <summary>The board stands; the loading screen may go.</summary>
    public bool fieldCreated { get; private set; }

    protected override void Created()
    {
        App.SetSingle(this);
        App.Input.BackHandlers.Add(OnBack);
        Core.Instance.IsFieldCreated = () => fieldCreated || isQuitting;
    }

    protected override void Destroyed()
    {
        App.Input.BackHandlers.Remove(OnBack);
        Level?.End();
        if (main == this) App.SetSingle<SessionController>(null);
    }

    /// <summary>Starts the level that is due. One that can't be read costs nothing.</summary>
    public void StartNext(ILevelSource levels, LevelHost shows)
    {
        (source, host) = (levels, shows);
        try
        {
            StartSession(levels.LoadNextLevel());
        }
        catch (Exception e)
        {
            GiveUp(e);
        }
    }

    public void StartSession(LevelDesign design)
    {
        Level = new Level(App, design, new LevelOptions
        {
            RunSeed = App.Single<RunSeed>().Value,
            HelperLevel = source.GetHelperLevel(),
            HasBonus = source.CurrentLevelType == BuildConfig.LevelType.Normal && !source.HasPassedNormalLeveling(),
            Stage = Object.AddChild("SceneFolder"),
            Host = host,
        });
        App.SetSingle(Level);
        var events = Level.Project;
        events.onLevelCreate.Add(() => fieldCreated = true);
        events.onLevelComplete.Add(() => Pay = LevelRecord.Win(Level.Rule, source));
        events.onLevelFailed.Add(() => LevelRecord.Lose(source));
        events.onLevelEnd.Add(SessionInfo.RemoveSavedSession);
        events.onGroupMatched.Add((_, bomb) => LevelRecord.CountBomb(bomb));
        LevelStory.Follow(Level, source.CurrentLevelType);
        Level.Rule.Run();
    }

    // A level whose rule has stopped for a fault would never end by itself.
    protected override void Update()
    {
        if (Level is { Rule.IsRunning: false, Outcome: LevelOutcome.Open } && !isQuitting) GiveUp(null);
    }

    void GiveUp(Exception? fault)
    {
        if (ends) return;
        ends = true;
        App.Log.Error("The level can't be played", fault);
        if (source.CurrentLevelType == BuildConfig.LevelType.Normal) LifeManager.Instance.ForceChangeLife(1);
        Leave(() => Core.windowManager.ShowWindow("AllScene/WInfo", new WInfoData(Utilities.GetTranslationText("level", "Level"),
            Utilities.GetTranslationText("level_unreadable", "This level can't be opened. The life it took is yours again."))));
    }
}

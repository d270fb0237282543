using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>The level scene's controller: starts the level that is due, pauses it, begins it anew, and leaves it.</summary>
public sealed partial class SessionController : Component
{
    LevelHost host = null!;
    bool isQuitting, ends;

    /// <summary>The running scene's, or null outside of a level.</summary>
    public static SessionController? main => GameApp.Current.SingleOrNone<SessionController>();

    public Level? Level { get; private set; }

    /// <summary>What kind of level this is.</summary>
    public LevelKind Kind { get; private set; } = null!;

    /// <summary>How the level went; null until its goals are reached.</summary>
    public LevelResult? Result { get; private set; }

    /// <summary>A page lies over the board.</summary>
    public bool paused { get; private set; }

    /// <summary>The board stands; the loading screen may go.</summary>
    public bool fieldCreated { get; private set; }

    protected override void Created()
    {
        App.SetSingle(this);
        App.Input.BackHandlers.Add(BackFloor.Scene, OnBack);
        Core.Instance.IsFieldCreated = () => fieldCreated || isQuitting;
    }

    protected override void Destroyed()
    {
        App.Input.BackHandlers.Remove(OnBack);
        Level?.End();
        if (main == this) App.SetSingle<SessionController>(null);
    }

    /// <summary>Starts the level that is due. One that can't be read costs nothing.</summary>
    public void StartNext(LevelKind kind, LevelHost shows)
    {
        (Kind, host) = (kind, shows);
        try
        {
            StartSession(kind.Load());
        }
        catch (Exception e)
        {
            GiveUp(e);
        }
    }

    public void StartSession(LevelDesign design)
    {
        Level = new Level(App, design, LevelData.Instance.Options with
        {
            HelperLevel = Kind.Help(),
            HasBonus = Kind.HasBonus,
            Stage = Object.AddChild("SceneFolder"),
            Host = host,
        });
        App.SetSingle(Level);
        var events = Level.Project;
        events.onLevelCreate.Add(() => fieldCreated = true);
        events.onAllTargetsIsReached.Add(() => Result = LevelRecord.Win(Level, Kind));
        events.onLevelFailed.Add(() => LevelRecord.Lose(Level, Kind));
        events.onLevelEnd.Add(SessionInfo.RemoveSavedSession);
        events.onGroupMatched.Add((_, bomb) => LevelRecord.CountBomb(bomb));
        LevelReports.Begun(Kind, Level);
        LevelNews.Instance.Begun.Raise(Level);
        Level.Rule.Run();
    }

    // A level whose rule has stopped for a fault would never end by itself. After a loss it is a window that leads on.
    protected override void Update()
    {
        if (Level is { Rule.IsRunning: false, Outcome: not LevelOutcome.Lost } && !isQuitting) GiveUp(null);
    }

    void GiveUp(Exception? fault)
    {
        if (ends) return;
        ends = true;
        // One that is won has given everything back already; only the rest of the celebration is missing.
        if (Result != null)
        {
            Quit();
            return;
        }
        App.Log.Error("The level can't be played", fault);
        Kind.GiveBack();
        Leave(() => Core.windowManager.ShowWindow("AllScene/WInfo", new WInfoData(Phrases.Of("level", "Level"),
            Phrases.Of("level_unreadable", "This level can't be opened. The life it took is yours again."), Plate.Oops)));
    }
}

namespace Parlour.Game.Board;

/// <summary>One level from its start to its end, with everything that its contents share. It ends with <see cref="End"/>; nothing outlives it.</summary>
public sealed partial class Level
{
    InputController? input;

    public Level(GameApp app, LevelDesign design, LevelOptions? options = null)
    {
        App = app;
        Options = options ?? new();
        Content = app.Single<Content>();
        Random = new Random(Options.Seed ?? app.Random.Next());
        Tally = app.Single<GameStatus>().NewGameSession();
        Session = new SessionInfo(this, design);
        Field = new Field(this);
        Session.Bake();
        if (Stage == null) return;
        foreach (var t in Content.GetTemplateList<ILevelPicture>()) Emit<ILiveContent>(t);
    }

    /// <summary>The level that is being played, for those outside of it; null when there is none.</summary>
    public static Level? Current => GameApp.CurrentOrNone?.SingleOrNone<Level>();

    public GameApp App { get; }
    public LevelOptions Options { get; }
    public Content Content { get; }

    /// <summary>Chance for all rules of this level. Pictures draw from <see cref="GameApp.Random"/>.</summary>
    public Random Random { get; }

    /// <summary>Moves, score, colours and goals.</summary>
    public SessionInfo Session { get; }
    public LevelDesign Design => Session.design;
    public LevelRule Rule => Session.rule;
    public Field Field { get; }
    public Project Project { get; } = new();
    public Tally Tally { get; }
    public LevelHost Host => Options.Host;
    public SceneObject? Stage => Options.Stage;
    public LiveContents Contents { get; } = new();

    /// <summary>Takes the player's presses to the rule or to a booster.</summary>
    public InputController Input => input ??= new(this);
    public LevelOutcome Outcome { get; internal set; }

    /// <summary>While anybody is in here, nothing falls and nothing new comes.</summary>
    public Lockers gravityLockers { get; } = new();

    /// <summary>While anybody is in here, the goals aren't judged: icons on their way to the counters.</summary>
    public Lockers targetCollectionLockers { get; } = new();

    /// <summary>Ends the level wherever it stands, and removes everything of it.</summary>
    public void End()
    {
        Session.isPlaying = false;
        Contents.KillEverything();
        gravityLockers.Clear();
        targetCollectionLockers.Clear();
        if (App.SingleOrNone<Level>() == this) App.SetSingle<Level>(null);
    }
}

public enum LevelOutcome { Open, Won, Lost }

using Parlour.Engine;
using Parlour.Game;
using Parlour.Game.Board;

namespace Parlour.Tests.Support;

/// <summary>
/// A level made from characters, played without a window, and read back. Small letters are chips by colour (r g b y p c), a point is a cell
/// that doesn't exist, an underscore an empty one, a question mark a chip of any colour; further characters come from a legend:
/// <code>
/// using var board = new BoardTest("""
///     r r g
///     b # g
///     """, ('#', "Crate layer=2"));
/// board.Tap(0, 1);
/// Assert.Equal("_ _ g / b # g", board.Read());
/// </code>
/// Cells count from the lower left. Nothing is refilled unless <see cref="Refill"/> is called.
/// </summary>
public sealed partial class BoardTest : IDisposable
{
    readonly Dictionary<char, string> legend;
    readonly List<string> errors = [];
    readonly string rows;
    LevelDesign? design;
    Level? level;

    public BoardTest(string rows, params (char Sign, string Piece)[] legend)
        : this(new GameApp(new AppOptions { Seed = 1, SortingLayers = ParlourGame.SortingLayers }), rows, legend)
    {
        App.Log.Written += e => { if (e.Level == LogLevel.Error) errors.Add(e.ToString()); };
        ParlourGame.AddContents(Content);
    }

    BoardTest(GameApp app, string rows, (char Sign, string Piece)[] legend)
    {
        App = app;
        Content = App.Single<Content>();
        this.legend = legend.ToDictionary(l => l.Sign, l => l.Piece);
        this.rows = rows;
    }

    /// <summary>A board with pictures in a running game, which steps it.</summary>
    public static BoardTest On(SceneObject stage, string rows, params (char Sign, string Piece)[] legend)
    {
        var board = new BoardTest(stage.App!, rows, legend);
        board.Options = board.Options with { Stage = stage };
        return board;
    }

    public GameApp App { get; }
    public Content Content { get; }

    /// <summary>May be changed until the level starts with the first step, tap or look. Add templates of the test's own before.</summary>
    public LevelDesign Design => design ??= Draw();
    public LevelOptions Options { get; set; } = new() { Seed = 1, HasBonus = false, Colors = ItemColorUtils.physicalColors };

    /// <summary>Seconds of a frame.</summary>
    public float Frame { get; set; } = 1 / 60f;

    /// <summary>The running level; it has settled and waits for the first move, unless <see cref="Start"/> was called before.</summary>
    public Level Level
    {
        get
        {
            if (level != null) return level;
            Start();
            Settle();
            return level!;
        }
    }

    public Slot this[int x, int y] => Level.Field[x, y] ?? throw new ArgumentException($"There is no slot ({x}, {y})");
    public SessionInfo Session => Level.Session;

    /// <summary>Lets new chips in at the top of each column.</summary>
    public BoardTest Refill()
    {
        new BoardDrawing(Content, legend).DrawTop(Design, "Generator");
        return this;
    }

    /// <summary>Adds a goal, with parameters as "count=2 count_0=5".</summary>
    public BoardTest Goal(string name, string parameters = "")
    {
        var words = parameters.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Design.goals.Add(new(Content.Need(name)) { parameters = BoardDrawing.Parameters(words) });
        return this;
    }

    /// <summary>Starts the level without waiting for anything.</summary>
    public Level Start()
    {
        if (Design.goals.Count == 0) Design.goals.Add(new LevelGoalInfo(new ContentTemplate("EndlessGoal", () => new EndlessGoal())));
        level = new Level(App, Design, Options);
        level.Rule.Run();
        return level;
    }

    public void Dispose()
    {
        level?.End();
        App.Dispose();
        Check();
    }

    // A level without any goal would be won before the first tap.
    sealed class EndlessGoal : ILevelGoal
    {
        public override bool IsComplete() => false;
        public override int GetCurrentTargetLeft() => 1;
        public override IReadOnlyList<GoalItem> GetItems() => [];
        public override IReadOnlyList<GoalItem> GetPreview(LevelDesign design, LevelGoalInfo info, IReadOnlyList<ItemColor> colors) => [];
    }
}

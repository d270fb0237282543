using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Levels;
using Parlour.Game.Shell;

namespace Parlour.Tests.Support;

/// <summary>A level of its own for a picture or a test, from characters: small letters are chips by colour, the others are pieces.</summary>
public sealed record SampleLevel(string Rows)
{
    /// <summary>A large board with bombs and blockers, for pictures of a level in full swing.</summary>
    public const string Busy = """
        .rrygbb..
        crryggbpp
        cbb4gg2pp
        pbVy4yyrr
        ppvyyHbrc
        gp1ccybBc
        gg4ccrrXg
        rrppyrtbg
        .rrrbbbt.
        """;

    static readonly Dictionary<char, string> Pieces = new()
    {
        ['V'] = "VerticalRocket", ['H'] = "HorizontalRocket", ['B'] = "Bomb", ['X'] = "BatteryBomb", ['v'] = "Vase", ['t'] = "TeaCup",
        ['C'] = "Cup", ['G'] = "GiantPiggyBank", ['L'] = "LavaLamp layer=3", ['K'] = "BigCactus", ['R'] = "VacuumCleaner color=Red fill=10", ['w'] = "Wallpaper", ['W'] = "WoodConveyor", ['o'] = "Balloon",
        ['s'] = "Sand + SimpleChip", ['q'] = "Cage + SimpleChip", ['F'] = "Foam", ['U'] = "UndeadBlocker", ['T'] = "Toaster", ['M'] = "ConcreteMixer", ['S'] = "SantaClausBag", ['O'] = "BubbleShooter direction=Right", ['I'] = "IronCrate", ['D'] = "ColorCrate color=Blue", ['E'] = "ColorGiftBox color=Green", ['l'] = "LightBulb", ['P'] = "Sponge", ['1'] = "Crate layer=1", ['2'] = "Crate layer=2", ['3'] = "Crate layer=3", ['4'] = "Crate layer=4",
    };

    public int Moves { get; init; } = 23;

    /// <summary>How it is played, by the name of its template.</summary>
    public string Rule { get; init; } = "MatchClickRule";

    /// <summary>What becomes of the moves left, by the name of its template.</summary>
    public string Bonus { get; init; } = "BombBonus";

    /// <summary>How many rows show at once of a level that is taller; 0 for all.</summary>
    public int ShownRows { get; init; }

    /// <summary>Goals as "name count=2 count_0=14".</summary>
    public IReadOnlyList<string> Goals { get; init; } = ["ColorGoal count=1 count_0=14", "CrateGoal", "TeaCupGoal", "VaseGoal"];

    /// <summary>Opens the level scene with this level, the way a player gets there.</summary>
    public void Open(TestGame game)
    {
        using (game.App.Enter())
        {
            LevelData.Instance.Kind = LevelData.Instance.Normal with { Load = Design };
            Core.LoadScene(SceneID.Match3Scene);
        }
        game.Until(() => game.Scene == "level" && !Core.isLoadingScene);
    }

    /// <summary>Opens the level and waits until the player may tap.</summary>
    public void Play(TestGame game)
    {
        Open(game);
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait);
        game.Seconds(2.5);
    }

    public LevelDesign Design()
    {
        var content = GameApp.Current.Single<Content>();
        var design = new LevelDesign
        {
            number = 48, type = content.Need(Rule), bonus = content.Need(Bonus), colorCount = 6, movesCount = Moves,
            firstStarScore = 60, secondStarScore = 100, thirdStarScore = 140,
        };
        var board = new BoardDrawing(content, Pieces);
        board.Draw(design, Rows.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries));
        if (ShownRows > 0) (design.deep, design.deepHeight, design.height) = (true, design.height, ShownRows);
        board.DrawTop(design, "Generator");
        foreach (var goal in Goals.Select(g => g.Split(' '))) design.goals.Add(new(content.Need(goal[0])) { parameters = BoardDrawing.Parameters(goal[1..]) });
        return design;
    }
}

/*
 * Turns a few lines of text into a playable level and opens it in a test game. Open registers the
 * record as the app's ILevelSource and loads the level scene; Play also waits until the rule
 * accepts a move. LoadNextLevel builds the design from Rows, Moves and Goals, and Piece translates
 * one character into slot content.
 */
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Board;

/// <summary>A level made for a picture, from characters: small letters are chips by colour, the others are pieces.</summary>
sealed record SampleLevel(string Rows) : ILevelSource
{
    /// <summary>
    /// The position of a letter is cast to ItemColor, so the order matters: 'b' stands at 2 and
    /// becomes (ItemColor)2.
    /// </summary>
    const string Colors = "rgbypc";

    /// <summary>
    /// The digits share one piece and differ by layer, so '3' is a Crate with layer 3. A sign
    /// missing here becomes a SimpleChip, coloured only if it is in Colors.
    /// </summary>
    static readonly Dictionary<char, string> Pieces = new()
    {
        ['V'] = "VerticalRocket", ['H'] = "HorizontalRocket", ['B'] = "Bomb", ['X'] = "BatteryBomb", ['v'] = "Vase", ['t'] = "TeaCup",
        ['1'] = "Crate", ['2'] = "Crate", ['3'] = "Crate", ['4'] = "Crate",
    };

    public int Moves { get; init; } = 23;

    /// <summary>Goals as "name count=2 count_0=14".</summary>
    public IReadOnlyList<string> Goals { get; init; } = ["ColorGoal count=1 count_0=14", "CrateGoal", "TeaCupGoal", "VaseGoal"];

    public BuildConfig.LevelType CurrentLevelType => BuildConfig.LevelType.Normal;
    public bool HasPassedNormalLeveling() => false;
    public int GetHelperLevel() => 0;

    /// <summary>Opens the level scene with this level, the way a player gets there.</summary>
    public void Open(TestGame game)
    {
        // Registered before the scene is loaded, so that the level being opened can come from this
        // record.
        game.App.SetSingle<ILevelSource>(this);
        using (game.App.Enter()) Core.LoadScene(SceneID.Match3Scene);
        game.Until(() => game.Scene == "level" && !Core.isLoadingScene);
    }

    /// <summary>Opens the level and waits until the player may tap.</summary>
    public void Play(TestGame game)
    {
        Open(game);
        // Level.Current may still be null here; the comparison is then false and the wait goes on.
        game.Until(() => Level.Current?.Rule.GetMode() == PlayingMode.Wait);
        game.Seconds(2.5);
    }

    public LevelDesign LoadNextLevel()
    {
        var content = GameApp.Current.Single<Content>();
        // Reversed so that the last line is y = 0: in "...\n333\nrr." the chips lie at y = 0 and
        // the crates at y = 1. Blank lines are dropped, so an empty row must be written with dots.
        var lines = Rows.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Reverse().ToArray();
        var design = new LevelDesign
        {
            number = 48, type = content.Need("MatchClickRule"), fieldSize = new(lines.Max(l => l.Length), lines.Length), colorCount = 6, movesCount = Moves,
            firstStarScore = 60, secondStarScore = 100, thirdStarScore = 140,
        };
        for (var y = 0; y < lines.Length; y++)
            for (var x = 0; x < lines[y].Length; x++)
                if (lines[y][x] != '.') design.slots.Add(new SlotSettings(x, y) { content = { Piece(content, lines[y][x]) } });
        // The highest slot of each column gets the generator, even below the top row: a column
        // whose top sign is '.' has it one slot lower.
        foreach (var column in design.slots.GroupBy(s => s.position.x))
            column.MaxBy(s => s.position.y)!.content.Add(new SlotContent("Generator", SlotContent.Type.Modifier));
        foreach (var goal in Goals)
        {
            // Words are parted by exactly one space, since an empty word has no number to parse.
            // "ColorGoal count=1 count_0=14" makes a ColorGoal with count 1 and count_0 14.
            var words = goal.Split(' ');
            var info = new LevelGoalInfo(content.Need(words[0]));
            foreach (var word in words.Skip(1)) info[word.Split('=')[0]].Int = int.Parse(word.Split('=')[1]);
            design.goals.Add(info);
        }
        return design;
    }

    static SlotContent Piece(Content content, char sign)
    {
        var name = Pieces.GetValueOrDefault(sign, "SimpleChip");
        var made = new SlotContent(name, SlotContent.GetContentType(content.Need(name)));
        if (Colors.Contains(sign)) made["color"].ItemColor = (ItemColor)Colors.IndexOf(sign);
        if (char.IsDigit(sign)) made["layer"].Int = sign - '0';
        return made;
    }
}

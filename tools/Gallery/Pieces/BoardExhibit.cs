using System.Numerics;
using Parlour.Engine;
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Gallery.Pieces;

/// <summary>A few cells with pieces, as large as in the game, and what a tap does to them.</summary>
static class BoardExhibit
{
    // Interface units of a cell on the screen.
    const float Cell = 104;

    /// <summary>Rows as in <see cref="BoardTest"/>.</summary>
    public static Exhibit Of(string name, string rows, Action<Level>? act = null, params (char Sign, string Piece)[] legend) => Of(name, rows, _ => { }, act, legend);

    /// <summary>The same with something changed in its design.</summary>
    public static Exhibit Of(string name, string rows, Action<BoardTest> change, Action<Level>? act, params (char Sign, string Piece)[] legend)
    {
        var lines = rows.Split(['\n', '/'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var size = new Vector2(lines[0].Replace(" ", "").Length, lines.Length);
        return new(name, game =>
        {
            game.Until(() => Level.Current!.Rule.GetMode() == PlayingMode.Wait);
            game.Seconds(.5);
            act?.Invoke(Level.Current!);
        })
        {
            Start = new TestOptions
            {
                Scene = scene =>
                {
                    var board = BoardTest.On(scene.AddChild("SceneFolder"), WithMove(rows, (int)size.X), [.. legend, ('*', "Bomb")]);
                    change(board);
                    Build(scene, board, size);
                },
            },
            View = (size + new Vector2(.5f)) * Cell,
        };
    }

    /// <summary>Taps a cell.</summary>
    public static Action<Level> Tap(int x, int y) => level => level.Rule.Press(level.Field[x, y]!);

    // A level without a move would be over: there is one out of sight.
    static string WithMove(string rows, int width) => $"{new string('.', width + 1)}* / . / {rows}";

    // Moves of the bonus come from the left.
    sealed class Host : LevelHost
    {
        public override Func<Vector2>? MovesCounter => () => new(-1, 4);
    }

    static void Build(SceneObject scene, BoardTest board, Vector2 size)
    {
        board.Options = board.Options with { Host = new Host() };
        var camera = scene.AddChild("Camera");
        camera.Position = size * Project.slot_offset / 2;
        camera.Add<Camera>(c => c.HalfHeight = ScreenSpace.BaseHeight / 2 / Cell * Project.slot_offset);
        var level = board.Start();
        scene.App!.SetSingle(level);
        // A small board stands at once, a larger one takes a few frames.
        if (level.Field.allActive.Count > 0) FieldPicture.Create(level);
        else level.Project.onLevelCreate.Add(() => FieldPicture.Create(level));
    }
}

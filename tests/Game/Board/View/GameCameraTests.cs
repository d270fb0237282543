/*
 * Resizes the window of a running level and checks that the camera fits the board into the area
 * kept for it. The corners of the board are turned into screen points and compared with the size
 * and the middle of that area in pixels.
 */
using System.Numerics;
using Parlour.Game.Board;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Board.View;

public class GameCameraTests
{
    static readonly (int, int)[] Windows = [(1024, 600), (1920, 1080), (2560, 1080), (1200, 1600)];

    [Fact]
    public void The_board_fills_its_place_in_any_window_however_often_it_changes()
    {
        const int columns = 9, rows = 7;
        using var game = TestGame.Start();
        new SampleLevel(string.Concat(Enumerable.Repeat("rgbypcrgb\n", rows - 1)) + "rrbypcrgb") { Goals = ["ColorGoal count=1 count_0=50"] }.Open(game);
        var area = game.App.Root.GetBelow<FieldArea>()!;
        // Going through the sizes twice also covers the step from the last back to the first, and
        // shows that no error adds up.
        foreach (var (width, height) in (IEnumerable<(int, int)>)[.. Windows, .. Windows])
        {
            using (game.App.Enter()) game.App.Screen.Resize(width, height);
            game.Frames(1);
            var screen = game.App.Screen;
            Vector2 low = game.App.Camera.WorldToScreen(default), high = game.App.Camera.WorldToScreen(new Vector2(columns, rows) * Project.slot_offset);
            var place = area.size / FieldArea.Share * screen.Scale;
            var board = new Vector2(high.X - low.X, low.Y - high.Y);
            // Only the tighter direction has to fill its place; the other may leave room. On the
            // screen y grows downwards, hence low.Y minus high.Y.
            Assert.Equal(1, MathF.Max(board.X / place.X, board.Y / place.Y), .001f);
            var middle = new Vector2(width, height) / 2 + area.position * new Vector2(1, -1) * screen.Scale;
            Assert.True(Vector2.Distance(middle, (low + high) / 2) < .1f, $"{width} x {height}: the board stands around {(low + high) / 2}, not {middle}");
        }
    }
}

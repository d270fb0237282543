/*
 * Checks how gallery exhibits lay themselves out in a wide window and in one half as wide. Play
 * sizes the window, plays an exhibit and runs it to its last time. Places then resizes again and
 * lists where the sprites of the top window stand, so that two ways to the same size can be
 * compared.
 */
using System.Numerics;
using Parlour.Engine;
using Parlour.Gallery;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Workshop;

/// <summary>The game in half a screen, beside something else.</summary>
public class ShapeTests
{
    static readonly (int, int) Wide = (1920, 1080), High = (960, 1080);

    [Theory]
    [InlineData("tournament-enter")]
    [InlineData("cards")]
    [InlineData("advent-open")]
    [InlineData("room-list")]
    public void What_is_resized_while_it_is_open_looks_as_if_it_had_opened_so(string name)
    {
        foreach (var (before, after) in new[] { (Wide, High), (High, Wide) })
        {
            // Both end at the size after; only the second was played at another size.
            var (opened, resized) = (Places(name, after, after), Places(name, before, after));
            Assert.Equal(opened.Count, resized.Count);
            // Order does not matter: a sprite of the same name less than 2 units away is enough.
            Assert.All(opened, one => Assert.Contains(resized, other => one.Name == other.Name && (one.At - other.At).Length() < 2));
        }
    }

    [Theory]
    [InlineData("cards", "claim")]
    [InlineData("star-box-open", "ok")]
    [InlineData("room-list", "enter")]
    [InlineData("ranking-without-list", "close")]
    public void In_a_high_window_there_is_room_for_larger_things(string name, string button)
    {
        using var game = Play(name, High);
        game.Seconds(2);
        Assert.InRange(game.App.Root.FindDeep(button)!.WorldScale.X, 1.35f, 1.7f);
    }

    [Fact]
    public void In_a_high_window_all_that_a_speaker_says_shows()
    {
        using var game = Play("story-star-box", High);
        game.Seconds(2);
        var words = game.App.Root.FindDeep("Words")!;
        // The far corner of the text must lie between 0 and 960, or words run out of the window.
        Assert.InRange(words.OnScreen(words.Rect!.Max).X, 0, High.Item1);
    }

    static TestGame Play(string name, (int, int) size)
    {
        var exhibit = Halls.All.SelectMany(h => h.Exhibits).Single(e => e.Name == name);
        var game = TestGame.Start(exhibit.Start);
        // Comes before Play, so that the exhibit opens at this size.
        Resize(game, size);
        exhibit.Play(game);
        game.Seconds(exhibit.Times[^1]);
        return game;
    }

    static void Resize(TestGame game, (int Width, int Height) to)
    {
        using (game.App.Enter()) game.App.Screen.Resize(to.Width, to.Height);
    }

    static List<(string Name, Vector2 At)> Places(string name, (int, int) before, (int, int) after)
    {
        using var game = Play(name, before);
        Resize(game, after);
        game.Seconds(2);
        // Names and points are copied into a new list before the game is disposed on return.
        return Core.windowManager.topWindow!.GetAllBelow<Image>(inactive: false).ConvertAll(i => (i.SpriteName, i.Object.ScreenPoint));
    }
}

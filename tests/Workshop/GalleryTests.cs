/*
 * Plays each exhibit of each hall as a test case of its own, up to the last of its times.
 */
using Parlour.Gallery;
using Parlour.Tests.Support;

namespace Parlour.Tests.Workshop;

public class GalleryTests
{
    public static TheoryData<string> Names => [.. Halls.All.SelectMany(h => h.Exhibits).Select(e => e.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void An_exhibit_plays_without_an_error(string name)
    {
        // Single also fails when two exhibits share a name.
        var exhibit = Halls.All.SelectMany(h => h.Exhibits).Single(e => e.Name == name);
        using var game = TestGame.Start(exhibit.Start);
        exhibit.Play(game);
        game.Seconds(exhibit.Times[^1]);
    }
}

/*
 * Hands Monkey.Play two beginnings to play on from, the usual start for 300 seconds and a first
 * start.
 */
using Parlour.Tests.Support;

namespace Parlour.Tests.Game;

public class RandomPlayTests
{
    [Fact]
    public void From_the_title_on_nothing_breaks_and_nobody_is_stuck() => Monkey.Play(() => TestGame.Start(), seconds: 300);

    [Fact]
    public void A_first_start_survives_everything_too() => Monkey.Play(() => TestGame.Start(new TestOptions { FirstStart = true }));
}

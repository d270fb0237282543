/*
 * Checks the seeded generator URandom, the keyed values it gives, and the list helpers Unsort and
 * GetRandom. Most tests hand over a generator with a fixed seed, so each run draws the same
 * numbers. GetRandom is given none, so that test starts a GameApp with a seed.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;

namespace Parlour.Tests.Game.Foundation;

public class URandomTests
{
    [Fact]
    public void A_seed_gives_its_known_sequence()
    {
        var random = new URandom(0);
        Assert.Equal([0.39831966f, 0.37119836f, 0.88326043f], [random.Value(), random.Value(), random.Value()]);
    }

    [Fact]
    public void Keyed_values_are_the_same_in_every_run_and_leave_the_stream_alone()
    {
        var random = new URandom(0);
        // Pins the hash itself, since .NET's own string hash codes differ from run to run.
        Assert.Equal(1_335_831_723, StableHash.Of("hello"));
        Assert.Equal(random.Value("level"), random.Value("level"));
        Assert.NotEqual(random.Value("level"), random.Value("goal"));
        // Still the first number of seed 0, so the keyed calls took nothing from the stream.
        Assert.Equal(0.39831966f, random.Value());
    }

    [Theory]
    [InlineData(3, 1)]
    [InlineData(-3, -1)]
    [InlineData(-1, 1)]
    [InlineData(1_000_000, 1_000_000)]
    [InlineData(int.MaxValue, int.MaxValue)]
    public void Whole_ranges_reach_both_ends_and_nothing_beyond(int a, int b)
    {
        var random = new URandom(7);
        var drawn = Enumerable.Range(0, 1000).Select(_ => random.Range(a, b)).Distinct().Order();
        // Both ends belong to the range and may come in either order: 3 and 1 give 1, 2, 3. With
        // int.MaxValue at both ends, adding one to the upper end would overflow.
        Assert.Equal(new IntRange(a, b), drawn);
    }

    [Fact]
    public void Weights_decide_and_zero_weight_never_comes()
    {
        var random = new URandom(1);
        URandom.Event<string>[] events = [new("one", 1), new("never", 0), new("three", 3)];
        var drawn = Enumerable.Range(0, 4000).CountBy(_ => random.ValueByProbability(events)!).ToDictionary();
        Assert.Equal(["one", "three"], drawn.Keys.Order());
        // Weight 3 out of 4 gives about 3000 of 4000 draws.
        Assert.InRange(drawn["three"], 2800, 3200);
    }

    [Fact]
    public void Unsorting_moves_every_element()
    {
        // Two elements can only both move by changing places; a single one has nowhere to go and
        // stays.
        Assert.Equal([2, 1], new[] { 1, 2 }.Unsort(new URandom(3)));
        Assert.Equal([1], new[] { 1 }.Unsort(new URandom(3)));
        var items = Enumerable.Range(0, 20).ToList();
        var unsorted = items.Unsort(new URandom(5));
        Assert.Equal(unsorted, items.Unsort(new URandom(5)));
        Assert.Equal(items, unsorted.Order());
        // Each item equals its old index, so a differing value means it moved.
        Assert.All(items, i => Assert.NotEqual(i, unsorted[i]));
    }

    [Fact]
    public void Several_random_elements_differ_and_keep_their_order()
    {
        using var app = new GameApp(new AppOptions { Seed = 1 });
        var items = Enumerable.Range(0, 10).ToList();
        for (var i = 0; i < 100; i++)
        {
            var chosen = items.GetRandom(4);
            Assert.Equal(4, chosen.Distinct().Count());
            Assert.Equal(chosen.Order(), chosen);
        }
        // Asking for more than there are gives everything, a negative count gives nothing, and a
        // draw from an empty array gives the default.
        Assert.Equal(items, items.GetRandom(99));
        Assert.Empty(items.GetRandom(-1));
        Assert.Equal(0, Array.Empty<int>().GetRandom());
    }
}

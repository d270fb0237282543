/*
 * Reads a small table with awkward cells and checks the typed row that comes out, along with the
 * errors reported for a bad cell and a missing row.
 */
using Parlour.Game.Economy;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Economy;

public sealed class DataTableTests
{
    sealed record Product(string Id, int Count, float Price, bool Hot, IReadOnlyList<string> Items, IReadOnlyList<int> Days);

    [Fact]
    public void Cells_are_read_by_column_and_a_bad_one_counts_as_nothing()
    {
        using var game = TestGame.Show(_ => { });
        DataTable<Product>? table = null;
        // The line ends are made the same, however this source was saved. The cells are parted by
        // tabs.
        game.ExpectError("Failed To Convert _Days string: x to int", () => table = new("""
            Id	Count	Price	Hot	Items	Days
            small	 1,200	10,000.00	TRUE	a| |b|	5,x,7
            """.Replace("\r", ""), r => new(r["Id"], r.Int("Count"), r.Float("Price"), r.Bool("Hot"), r.Texts("Items"), r.Ints("Days"))));
        // The row is found by its name as well as by its place, counted from 0.
        Assert.True(table!.GetRow("small", out var row) && table.GetRow(0, out var same) && row == same);
        Assert.Equal((1200, 10_000f, true), (row.Count, row.Price, row.Hot));
        // Blank entries are dropped from a list of texts.
        Assert.Equal(["a", "b"], row.Items);
        // A bad number becomes 0 and keeps its place, so those after it don't move up.
        Assert.Equal([5, 0, 7], row.Days);
        game.ExpectError("1 not found", () => Assert.False(table.GetRow(1, out _)));
    }
}

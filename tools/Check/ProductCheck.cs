/*
 * Reads each product through the game's own ShopDataRow and reports rows that fail, repeat an id
 * or name something that isn't there. All rows are gathered before Names compares them, so a
 * product may refer to one further down. Errors that the game logs during a row become faults of
 * that row, which is why logged is emptied before each one.
 */
using Parlour.Engine;
using Parlour.Game.Economy;
using Parlour.Game.Shop;

namespace Parlour.Check;

/// <summary>The products that the shop sells, and when: all can be read, and what they name exists.</summary>
static class ProductCheck
{
    const string Products = "shop/products.tsv", Sales = "events/sales.tsv";

    public static IEnumerable<Fault> Run(Assets assets)
    {
        var faults = new List<Fault>();
        var logged = new List<string>();
        // Rewards are read by the kinds that the whole game knows.
        using var app = assets.OpenGame(entry => { if (entry.Level == LogLevel.Error) logged.Add(entry.Text); });
        var columns = assets.Lines(Products)[0].Cells;
        var rows = new Dictionary<string, (Line Line, ShopDataRow Row)>();
        foreach (var line in assets.Table(Products))
        {
            logged.Clear();
            try
            {
                var row = new ShopDataRow(new DataRow(columns, line.Cells));
                if (row.Rewards.Count == 0) faults.Add(line.Fault("there is nothing in it"));
                // The first row with an id stays, and the second isn't passed to Names.
                if (!rows.TryAdd(row._Id, (line, row))) faults.Add(line.Fault($"'{row._Id}' stands twice in the table"));
                // The value is thrown away; reading it lets an error in it show up while this line
                // is at hand.
                _ = row.Variety;
            }
            catch (Exception e) when (e is FormatException or ArgumentException) { faults.Add(line.Fault(e.Message)); }
            faults.AddRange(logged.Select(line.Fault));
        }
        // A row that couldn't be built is not in rows, so products and sales that name it are
        // reported too.
        foreach (var (line, row) in rows.Values) faults.AddRange(Names(assets, row, rows.ContainsKey).Select(line.Fault));
        foreach (var line in assets.Table(Sales)) if (!rows.ContainsKey(line[0])) faults.Add(line.Fault($"there is no product '{line[0]}'"));
        return faults;
    }

    static IEnumerable<string> Names(Assets assets, ShopDataRow row, Predicate<string> isProduct)
    {
        if (row._ShowInShop && !assets.HasSprite(row.Picture)) yield return $"there is no sprite '{row.Picture}'";
        foreach (var reward in row.Rewards.Where(r => !assets.HasSprite(r.texture))) yield return $"there is no sprite '{reward.texture}'";
        if (!(row.IsForMoney || row.IsForCoins || row.IsForPoints)) yield return $"nobody pays with '{row._Currency}'";
        if (row._Price <= 0) yield return "it costs nothing";
        // Both references may be empty, which means that there is none.
        foreach (var other in new[] { row._CashbackFrom, row._ValueReference })
            if (other.Length > 0 && !isProduct(other)) yield return $"there is no product '{other}'";
    }
}

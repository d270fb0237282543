/*
 * Checks the counts of owned boosters, the reward and price texts that change them, and the table
 * that describes boosters. xUnit makes a new instance for each test, so the constructor gives each
 * one a fresh app with BoosterInventory registered and an empty log. Counts change through the
 * inventory or Utilities and are compared with the player's record.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Player;

namespace Parlour.Tests.Game.Player;

public sealed class BoosterTests : IDisposable
{
    readonly List<string> log = [];
    readonly GameApp app = new();

    public BoosterTests()
    {
        app.Log.Written += entry => log.Add(entry.Text);
        BoosterInventory.Register(app);
    }

    BoosterInventory Inventory => app.Single<BoosterInventory>();

    [Fact]
    public void Grants_and_uses_are_counted_and_saved_and_never_go_below_zero()
    {
        // A new record holds 4 hammers and 4 saws, so 3 more make 7, and four uses end at 0.
        Assert.Equal(7, Inventory.IncreaseCurrentBoosterOwned(BoosterID.Hammer, 3));
        for (var left = 3; left >= 0; left--) Assert.Equal(left, Inventory.DecreaseCurrentBoosterOwned(BoosterID.Saw));
        Assert.Equal(0, Inventory.DecreaseCurrentBoosterOwned(BoosterID.Saw));

        app.Step(1 / 60f);
        // The record is loaded again rather than taken from memory, which shows that the counts
        // were saved.
        Assert.Equal([7, 0, 4], SaveManager.LoadGame()!.privateData.ownedBoosters[..3]);
    }

    [Fact]
    public void Reward_texts_name_boosters_and_prices_take_the_whole_amount()
    {
        var rewards = Utilities.ParseRegular(["3 Hammer", "2 double_drill"]);
        Assert.Equal(["Hammer", "Double Drill"], rewards.Select(reward => reward.name));
        Utilities.AddRegular(rewards);
        Assert.Equal([7, 4, 4, 4, 5, 3], SaveManager.playerData.privateData.ownedBoosters[..6]);

        // The reward's own amount is taken off: 7 - 3 = 4.
        Utilities.SubtractRegular(rewards[0]);
        Assert.Equal(4, Utilities.GetRegularOwned(rewards[0]));
        Assert.Equal(RegularType.Booster, Utilities.ParseRegular("1 booster").Single().type);
    }

    [Fact]
    public void Rows_are_found_by_index_and_exact_name()
    {
        Assert.Equal("10", BoosterData.Instance.GetRow((int)BoosterID.Shuffle)!.GetStringData("Price"));
        Assert.Equal("", BoosterData.Instance.GetRow("Shuffle")!.GetStringData("Cost"));
        Assert.Equal((int)BoosterID.DoubleDrill, BoosterData.Instance.GetRow("Double_Drill")!._Idx);
        Assert.StartsWith("{Idx : 0} {Name : Hammer} ", BoosterData.Instance.GetRow(0)!.ToString());
        // Lookups that succeed log nothing, so the entries below start at position 0.
        Assert.Empty(log);

        // The name must be spelt as in the table, Double_Drill; the enum's spelling finds nothing
        // and is logged.
        Assert.Null(BoosterData.Instance.GetRow("DoubleDrill"));
        var count = BoosterData.Instance.Rows.Length;
        Assert.Null(BoosterData.Instance.GetRow(count));
        Assert.Equal("DoubleDrill is not a member of the rowIds enumeration.", log[0]);
        Assert.StartsWith($"{count} not found: ", log[1]);
    }

    public void Dispose() => app.Dispose();
}

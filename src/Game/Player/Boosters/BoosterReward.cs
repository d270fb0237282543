/*
 * Connects rewards and prices to BoosterInventory: Find turns a name into a row's _Idx, and the
 * other methods take that number back as a BoosterID.
 */
namespace Parlour.Game.Player;

/// <summary>Boosters as rewards and prices: by name, or "booster" for any of them.</summary>
sealed class BoosterReward(GameApp app) : RewardKind(RegularType.Booster)
{
    BoosterInventory Inventory => app.Single<BoosterInventory>();

    public override void Grant(RegularData reward) => Inventory.IncreaseCurrentBoosterOwned((BoosterID)reward.idx, reward.amount);

    public override void Take(RegularData reward, string? actionType) => Inventory.DecreaseCurrentBoosterOwned((BoosterID)reward.idx, reward.amount);

    public override double Owned(RegularData reward) => Inventory.GetCurrentBoosterOwned((BoosterID)reward.idx);

    public override RewardName? Find(string name)
    {
        // "booster" in just this spelling draws from the whole table without a look at
        // _Requirements. Other names match in any case, so "saw" gives row 1; unknown ones give
        // null.
        var rows = BoosterData.Instance.Rows;
        var row = name == "booster"
            ? rows[app.Random.Next(rows.Length)]
            : rows.FirstOrDefault(row => row._Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        return row == null ? null : new(row._Name, row._Idx);
    }
}

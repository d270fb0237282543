using Parlour.Game.Shell;

namespace Parlour.Game.Shop;

/// <summary>Products that pay something each day for a while. They are told to the daily rewards, which keep and pay them.</summary>
static class DailyGoods
{
    const string Window = "Decor/WBonus";

    /// <summary>Tells the daily rewards to begin.</summary>
    public static void Start(string tell, ShopDataRow row)
    {
        var reward = row.Rewards[0];
        EventBus.Instance.TriggerEvent(tell, new EventBusData.DailyRewardData(row._Id, row._Id, reward.amount, reward.additionalData ?? ""));
    }

    /// <summary>Opens the window in which the first day waits, or the days that were added to those of an earlier purchase.</summary>
    public static void Open(ShopDataRow row) => Core.windowManager.ShowWindow(Window, row._Id);
}

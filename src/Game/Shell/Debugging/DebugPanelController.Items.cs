using Parlour.Game.Decor;
using Parlour.Game.Economy;
using Parlour.Game.Events;
using Parlour.Game.Player;

namespace Parlour.Game.Shell;

// What makers can give themselves, and the clock that they can move.
public sealed partial class DebugPanelController
{
    const double FarthestHours = 24 * 366 * 10;

    sealed record Item(string Name, string Usual, Action<double> Add);

    static readonly IReadOnlyList<Item> Items =
    [
        new("Money", "1000", amount => CoinsManager.Instance.Add(amount, useAnimation: true)),
        new("Coupon", "", amount => SeasonalCurrencyManager.Instance.Add(Math.Truncate(amount), useAnimation: true)),
        new("gem", "", amount => GemsManager.Instance.Add(Math.Truncate(amount), useAnimation: true)),
        new("Star", "100", amount => AddStars(Whole(amount))),
        new("points", "", amount => EventBus.Instance.TriggerEvent("add_currency_points", new EventBusData.PointsManagerAddData(Whole(Core.IsPremiumUser ? amount * 3 : amount), UseAnimation: true))),
        new("hour", "", amount => MoveClock((long)Math.Clamp(amount, -FarthestHours, FarthestHours))),
    ];

    static int Whole(double amount) => (int)Math.Clamp(amount, int.MinValue / 2, int.MaxValue / 2);

    static void AddStars(int count)
    {
        LevelStar.Instance.IncreaseCounter(count);
        DecorSceneController.Current?.ShowEarnedStar();
    }

    /// <summary>Puts the game clock so many hours forward, or back.</summary>
    static void MoveClock(long hours)
    {
        var record = SaveManager.playerData;
        record.addedTime = (long)Math.Clamp(record.addedTime + hours, -FarthestHours, FarthestHours);
        SaveManager.SaveGame();
        // What begins with a day or an hour does so at once.
        TimeManager.Instance.willSetLoginInfo = true;
        if (DecorSceneController.Current != null) Calendar.Instance.Update();
    }
}

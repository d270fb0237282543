/*
 * Keeps the reward points and lets other code change them through the event bus, without a
 * reference to this manager. The handlers unpack each event and pass it to the inherited methods.
 */
using Parlour.Game.Shell;

namespace Parlour.Game.Economy;

/// <summary>Reward points: they come with purchases and buy surprises.</summary>
public sealed class PointsManager() : GlobalPanelBase<PointsManager>(GlobalPanelType.Point)
{
    protected override void Created()
    {
        EventBus.Instance.Subscribe<EventBusData.PointsManagerAddData>("add_currency_points", Add);
        EventBus.Instance.Subscribe<EventBusData.PointsManagerSubtractData>("sub_currency_points", Subtract);
    }

    protected override void Destroyed()
    {
        // Names and handlers must match those in Created, or a subscription outlives the manager.
        EventBus.Instance.Unsubscribe<EventBusData.PointsManagerAddData>("add_currency_points", Add);
        EventBus.Instance.Unsubscribe<EventBusData.PointsManagerSubtractData>("sub_currency_points", Subtract);
    }

    void Add(EventBusData.PointsManagerAddData data) => Add(data.Amount, data.UseAnimation, data.FromPosition);

    /// <summary>
    /// The result is dropped, so the sender isn't told whether the points were taken.
    /// </summary>
    void Subtract(EventBusData.PointsManagerSubtractData data) => TrySubtract(data.Amount, data.UseAnimation, "redeem_point");
}

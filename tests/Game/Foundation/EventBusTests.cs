/*
 * Checks how the event bus hands a record to the handlers subscribed under its key and type.
 * Handlers write amounts to one list, plain or negated, which shows who was called and in what
 * order, while the app's log entries gather in another. The test framework makes a new instance
 * for each test, so lists and app start afresh.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;
using static Parlour.Game.Foundation.EventBusData;

namespace Parlour.Tests.Game.Foundation;

public sealed class EventBusTests : IDisposable
{
    readonly GameApp app = new();
    readonly List<string> log = [];
    readonly List<int> received = [];

    public EventBusTests() => app.Log.Written += entry => log.Add(entry.Text);

    public void Dispose() => app.Dispose();

    void Receive(PointsManagerSubtractData data) => received.Add(data.Amount);
    void ReceiveToo(PointsManagerSubtractData data) => received.Add(-data.Amount);
    void Fail(PointsManagerSubtractData data) => throw new InvalidOperationException();
    /// <summary>
    /// A second method is needed because subscribing the same handler twice counts once.
    /// </summary>
    void FailToo(PointsManagerSubtractData data) => throw new InvalidOperationException();

    static void Trigger(int amount) => EventBus.Instance.TriggerEvent("points", new PointsManagerSubtractData(amount, false));

    [Fact]
    public void Each_handler_is_called_once_until_it_is_taken_away()
    {
        var bus = EventBus.Instance;
        bus.Subscribe<PointsManagerSubtractData>("points", Receive);
        bus.Subscribe<PointsManagerSubtractData>("points", ReceiveToo);
        // Subscribed again on purpose: Trigger(1) must give 1, -1 and not a further 1.
        bus.Subscribe<PointsManagerSubtractData>("points", Receive);
        Trigger(1);
        Assert.Equal([1, -1], received);
        bus.Unsubscribe<PointsManagerSubtractData>("points", Receive);
        Trigger(2);
        bus.Unsubscribe<PointsManagerSubtractData>("points", ReceiveToo);
        Trigger(3);
        Assert.Equal([1, -1, -2], received);
        Assert.Empty(log);
        // Taking away a handler that is already gone does not throw but leaves one log entry.
        bus.Unsubscribe<PointsManagerSubtractData>("points", Receive);
        Assert.Single(log);
    }

    [Fact]
    public void A_handler_hears_only_its_own_kind_of_record()
    {
        EventBus.Instance.Subscribe<PointsManagerSubtractData>("points", Receive);
        // The key matches but the record's type does not, so the bus logs it as an event without
        // subscribers.
        EventBus.Instance.TriggerEvent("points", new CommitIdData("x"));
        Assert.Empty(received);
        Assert.StartsWith("[EventBus] No Event subscribed : ", Assert.Single(log));
    }

    [Fact]
    public void Failing_handlers_stop_nobody()
    {
        EventBus.Instance.Subscribe<PointsManagerSubtractData>("points", Fail);
        EventBus.Instance.Subscribe<PointsManagerSubtractData>("points", Receive);
        EventBus.Instance.Subscribe<PointsManagerSubtractData>("points", FailToo);
        // The working handler stands between two that throw; it still gets its 5, and each failure
        // is logged.
        Trigger(5);
        Assert.Equal([5], received);
        Assert.Equal(2, log.Count);
    }
}

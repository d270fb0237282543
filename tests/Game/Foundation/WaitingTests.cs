/*
 * Checks two ways of waiting: WaitWithDelay inside a task, driven frame by frame, and
 * DelayedAccess, driven by a fake clock that moves only when told.
 */
using System.Collections;
using Microsoft.Extensions.Time.Testing;
using Parlour.Engine;
using Parlour.Game.Foundation;

namespace Parlour.Tests.Game.Foundation;

public class WaitingTests
{
    sealed class Waiter : Component
    {
        public bool Condition, IsOver;

        public IEnumerator Run()
        {
            yield return new WaitWithDelay(() => Condition, 0);
            IsOver = true;
        }
    }

    [Fact]
    public void A_condition_must_hold_without_a_break()
    {
        using var app = new GameApp();
        var waiter = app.Scenes.Root.AddChild("waiter").Add<Waiter>();
        waiter.StartTask(waiter.Run());
        // Each pair is the condition set before a frame and whether the wait is over after it. One
        // true frame is not enough even with a delay of 0, and a false one starts the count again.
        foreach (var (condition, isOver) in new[] { (true, false), (false, false), (true, false), (true, true) })
        {
            waiter.Condition = condition;
            app.Step(1 / 60f);
            Assert.Equal(isOver, waiter.IsOver);
        }
    }

    [Fact]
    public void Access_is_given_once_in_a_span()
    {
        var clock = new FakeTimeProvider();
        var access = new DelayedAccess(1, clock: clock);
        Assert.True(access.GetAccess());
        Assert.False(access.GetAccess());
        // Break ends the span early; further down, exactly one second is enough to end it.
        access.Break();
        Assert.True(access.GetAccess());
        clock.Advance(TimeSpan.FromSeconds(1));
        Assert.True(access.GetAccess());
        Assert.False(new DelayedAccess(1, locked: true, clock).GetAccess());
    }
}

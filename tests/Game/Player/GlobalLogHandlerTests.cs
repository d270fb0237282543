/*
 * Attaches a GlobalLogHandler to a running GameApp and checks what it passes on from the app's
 * log. Logging alone shows nothing: text reaches Appended and Messages when app.Step runs a frame,
 * so the output is checked after a step.
 */
using Parlour.Engine;
using Parlour.Game.Player;

namespace Parlour.Tests.Game.Player;

public sealed class GlobalLogHandlerTests : IDisposable
{
    readonly GameApp app = new();
    readonly GlobalLogHandler handler;

    public GlobalLogHandlerTests() => handler = app.Root.AddChild("Utilities").Add<GlobalLogHandler>();

    [Fact]
    public async Task Messages_of_any_thread_are_shown_in_the_next_frame_without_their_markup()
    {
        var shown = new List<string>();
        var urgent = 0;
        handler.Appended.Add((text, isUrgent) =>
        {
            shown.Add(text);
            urgent += isUrgent ? 1 : 0;
        });
        app.Log.Info("started");
        app.Log.Warn("no <b>sofa");
        // Awaited, so the message from the pool thread is logged third and the order below is
        // fixed.
        await Task.Run(() => app.Log.Error("Room", new InvalidOperationException("is full")));
        Assert.Empty(shown);

        app.Step(1 / 60f);
        Assert.Equal(["LOG: started", "<color=#FFE066>WARNING: no ‹b>sofa</color>"], shown[..2]);
        Assert.StartsWith("<color=#FF8080>EXCEPTION!: Room: is full\nStack Trace: ", shown[2]);
        Assert.Equal(1, urgent);
        Assert.Equal(shown, handler.Messages);
    }

    [Fact]
    public void A_panel_that_fails_does_not_feed_itself_and_the_list_stays_short()
    {
        handler.Appended.Add((_, _) => throw new InvalidOperationException("the panel is broken"));
        // Ten million characters in all, ten times the limit checked below, so the handler has to
        // shed text.
        for (var number = 0; number < 1000; number++) app.Log.Error(new string('x', 10_000));
        app.Step(1 / 60f);
        var count = handler.Messages.Count;
        Assert.InRange(handler.Messages.Sum(text => text.Length), 1000, 1_000_000);

        app.Log.Info("last");
        // An error logged because of the throwing listener would land behind "last" or raise the
        // count within these frames.
        for (var frame = 0; frame < 10; frame++) app.Step(1 / 60f);
        Assert.Equal("LOG: last", handler.Messages.Last());
        Assert.Equal(count, handler.Messages.Count);
    }

    public void Dispose() => app.Dispose();
}

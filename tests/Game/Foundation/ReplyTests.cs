using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Foundation;

public class ReplyTests
{
    sealed class WAsk : WindowBase
    {
        public List<string> Heard { get; } = [];
        public int Asked { get; private set; }

        public void Ask(Reply<string> reply) => Ask(() => { Asked++; return reply; }, r => Heard.Add(r.Value ?? r.Error!.message));
    }

    static WAsk Open(TestGame game)
    {
        WindowBase.Register<WAsk>(game.App, "Test/WAsk", (_, ui) => ui.Panel("Panel", 600, 300, 700, 500).CloseButton());
        var window = Core.windowManager.ShowWindow("Test/WAsk").Get<WAsk>()!;
        game.Seconds(1);
        return window;
    }

    [Fact]
    public void A_reply_comes_once_and_a_silent_service_ends_with_an_error()
    {
        using var game = TestGame.Start();
        var window = Open(game);
        var reply = new Reply<string>(timeLimit: 2);
        window.Ask(reply);
        window.Ask(new Reply<string>());
        Assert.NotNull(game.App.Root.FindDeep("Waiting"));
        game.Seconds(2.1);
        reply.Answer("too late");
        Assert.Equal((1, "No answer in time"), (window.Asked, Assert.Single(window.Heard)));
        window.Ask(Reply<string>.Of("at once"));
        Assert.Equal("at once", window.Heard[^1]);
        game.Frames(2);
        Assert.Null(game.App.Root.FindDeep("Waiting"));
    }

    [Fact]
    public void A_window_closes_while_it_waits_and_hears_nothing_afterwards()
    {
        using var game = TestGame.Start();
        var window = Open(game);
        var reply = new Reply<string>();
        window.Ask(reply);
        game.Press(Key.Escape);
        game.Seconds(1);
        Assert.Null(Core.windowManager.currentActiveWindow);
        reply.Answer("late");
        Assert.Empty(window.Heard);
    }
}

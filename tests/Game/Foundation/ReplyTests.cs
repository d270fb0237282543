/*
 * Checks replies that come later, in time, too late or as errors, both on their own and asked for
 * by a window. The window WAsk counts its questions and keeps what it hears; game time passes only
 * through the TestGame, so time limits run out exactly when a test lets them.
 */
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

        /// <summary>
        /// The question is counted only when it is really asked, and answers and error messages
        /// share one list.
        /// </summary>
        public void Ask(Reply<string> reply) => Ask(() => { Asked++; return reply; }, r => Heard.Add(r.Value ?? r.Error!.message));
    }

    static WAsk Open(TestGame game)
    {
        // The name must be registered before ShowWindow can open it.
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
        // Asked while the first question is still open, so it is dropped: Asked stays 1.
        window.Ask(new Reply<string>());
        Assert.NotNull(game.App.Root.FindDeep("Waiting"));
        game.Seconds(2.1);
        // The limit of 2 seconds passed at 2.1, so the error was heard and this answer is not.
        reply.Answer("too late");
        Assert.Equal((1, "No answer in time"), (window.Asked, Assert.Single(window.Heard)));
        window.Ask(Reply<string>.Of("at once"));
        Assert.Equal("at once", window.Heard[^1]);
        game.Frames(2);
        Assert.Null(game.App.Root.FindDeep("Waiting"));
    }

    [Fact]
    public void A_question_after_another_is_asked_with_its_answer_and_never_after_an_error_or_too_late()
    {
        using var game = TestGame.Start();
        var asked = new List<int>();
        Reply<int> first = new(), slow = new();
        var last = new Reply<string>();
        var all = first.Next(Ask);
        var late = slow.Next(Ask, timeLimit: 2);
        // A failed reply hands its error on without calling Ask, so it adds nothing to asked.
        Assert.Equal("no", Reply<int>.Failed(new("no")).Next(Ask).Error?.message);
        first.Answer(7);
        // The first answer only leads to the second question; the chain is there once that one is
        // answered too.
        Assert.False(all.IsThere);
        last.Answer("done");
        Assert.Equal("done", all.Value);
        game.Seconds(2.1);
        // The chain has already ended with its error, so 8 never reaches Ask.
        slow.Answer(8);
        Assert.Equal("No answer in time", late.Error?.message);
        Assert.Equal([7], asked);

        Reply<string> Ask(int answer)
        {
            asked.Add(answer);
            return last;
        }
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

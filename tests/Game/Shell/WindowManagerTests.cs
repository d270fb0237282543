/*
 * Checks when windows open, cover each other and close, and in what order they are told. The
 * constructor registers three Probe windows, and Show hands them the list calls as their data.
 * DialogueEvent.Heard writes into the same list, so callbacks and events stand in it in the order
 * they happened. Said joins that list and empties it, so an assertion on Said covers what came
 * since the last reading. Time passes through the TestGame, which lets a test look at a window
 * halfway through its opening or closing.
 */
using Parlour.Engine;
using Parlour.Game.Foundation;
using Parlour.Game.Shell;
using Parlour.Tests.Support;

namespace Parlour.Tests.Game.Shell;

public sealed class WindowManagerTests : IDisposable
{
    /// <summary>
    /// Logs its callbacks under the window's name. Until InitWithData swaps in the shared list it
    /// writes to a private one, so a call that came before the data would be missing from the
    /// expected text.
    /// </summary>
    sealed class Probe : WindowBase
    {
        public List<string> Calls = [];
        public bool AnswersBack;
        /// <summary>
        /// Runs inside OnWindowClosed, after the log entry, so that a test can open another window
        /// in the middle of a closing.
        /// </summary>
        public Action Closed = () => { };
        void Say(string what) => Calls.Add($"{Name} {what}");
        public override void InitWithData(object data) { Calls = (List<string>)data; Say("data"); }
        public override void OnWindowActivated() => Say("activated");
        public override void OnWindowOpen() => Say("open");
        public override void OnWindowReactivated() => Say("reactivated");
        public override void OnWindowDeactivated() => Say("deactivated");
        public override void OnWindowClosed() { Say("closed"); Closed(); }
        /// <summary>
        /// True claims the press and keeps the window open; false leaves the press to the manager,
        /// which may then close the window.
        /// </summary>
        public override bool OnBackPressed() { if (AnswersBack) Say("back"); return AnswersBack; }
        protected override void OnButton(string name) => Say(name);
    }

    /// <summary>
    /// Must stay above windows: field initializers run from top to bottom, and Core.windowManager
    /// is read from the game started here.
    /// </summary>
    readonly TestGame game = TestGame.Start();
    readonly List<string> calls = [];
    readonly WindowManager windows = Core.windowManager;

    public WindowManagerTests()
    {
        foreach (var name in new[] { "A", "B", "C" })
            WindowBase.Register<Probe>(game.App, "Test/" + name, (_, ui) =>
            {
                var panel = ui.Panel("Panel", 560, 290, 800, 500);
                // The centre of this button is the very point that ClickAt(960, 600) presses in a
                // later test.
                panel.Button("buy", "Buy", 960, 600);
                panel.CloseButton();
            });
        DialogueEvent.Heard.Add(calls.Add);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Without anim the window is open when this returns, so tests that don't care about the
    /// opening need no waiting.
    /// </summary>
    Probe Show(string name, bool anim = false, Action? opened = null) => windows.ShowWindow("Test/" + name, calls, anim, opened).Get<Probe>()!;

    /// <summary>
    /// Reading it empties the log, so a second reading gives an empty text.
    /// </summary>
    string Said
    {
        get
        {
            var said = string.Join(", ", calls);
            calls.Clear();
            return said;
        }
    }

    [Fact]
    public void A_window_is_told_what_happens_to_it_and_to_the_one_above()
    {
        Show("A", anim: true, () => calls.Add("shown"));
        // With an animation the window is active at once, but "open", the event and the callback
        // follow only when the animation has ended.
        Assert.Equal("A data, A activated", Said);
        game.Seconds(.25);
        Assert.Equal("A open, window_opened, shown", Said);
        Assert.True(windows.IsWindowCurrentlyActive("A"));
        var b = Show("B");
        // Without an animation the expected log has "reactivated" in place of "open". A hears that
        // it is covered before B hears that it is active.
        Assert.Equal("B data, A deactivated, B activated, window_opened, B reactivated", Said);
        b.WindowController.CloseWindow(closedAction: () => calls.Add("gone"));
        game.Seconds(.25);
        // A is active again before B reports its end; the closedAction comes last, after the
        // event.
        Assert.Equal("B deactivated, A activated, window_opened, A reactivated, B closed, window_closed, gone", Said);
        Assert.False(b.IsAlive);
        game.Click("buy");
        game.Click("close");
        game.Seconds(.25);
        Assert.Equal("A buy, A closed, window_closed", Said);
        Assert.Null(windows.currentActiveWindow);
        Assert.False(windows.blackBG.Active);
    }

    [Fact]
    public void Nobody_presses_a_button_of_a_window_that_cannot_be_seen_yet()
    {
        Show("A", anim: true);
        // Presses the point at once, while the window is still invisible. Click by name then
        // succeeds with no step of time between them.
        game.ClickAt(960, 600);
        Assert.DoesNotContain("A buy", calls);
        game.Click("buy");
        Assert.Contains("A buy", calls);
    }

    [Fact]
    public void Escape_closes_one_window_for_one_press_and_a_window_may_answer_itself()
    {
        Show("A");
        var b = Show("B");
        game.Press(Key.Escape);
        // The second press comes while B is still closing. It must not fall through to A, which is
        // checked after the wait.
        game.Press(Key.Escape);
        game.Seconds(.25);
        Assert.False(b.IsAlive);
        Assert.True(windows.IsWindowCurrentlyActive("A"));
        var c = Show("C");
        c.AnswersBack = true;
        game.Press(Key.Escape);
        Assert.Contains("C back", calls);
        Core.BlockInput("test", true);
        // C no longer answers for itself, so what keeps it open now is the blocked input, and
        // after that closableByPressingBack.
        c.AnswersBack = false;
        game.Press(Key.Escape);
        // The time passes before the block is lifted, so a closing started by the blocked press
        // would have finished by the last assertion.
        game.Seconds(.25);
        Core.BlockInput("test", false);
        c.WindowController.closableByPressingBack = false;
        game.Press(Key.Escape);
        game.Seconds(.25);
        Assert.True(windows.IsWindowCurrentlyActive("C"));
    }

    [Fact]
    public void Closing_twice_or_during_the_opening_ends_a_window_once()
    {
        var a = Show("A", anim: true);
        a.WindowController.CloseWindow();
        a.WindowController.CloseWindow();
        game.Seconds(.25);
        // The opening is still reported in full before the end, and the second CloseWindow adds no
        // entry.
        Assert.Equal("A data, A activated, A open, window_opened, A closed, window_closed", Said);
    }

    [Fact]
    public void A_change_of_scenes_closes_everything_even_what_was_closing_already()
    {
        var a = Show("A");
        // B opens C out of its own closing, so the change of scenes meets a window that wasn't
        // there when it began.
        Show("B").Closed = () => Show("C");
        a.WindowController.CloseWindow();
        // Read just to empty the log; a property alone is not a statement, hence the call.
        Said.ToString();
        Core.LoadScene(SceneID.DecorScene);
        game.Until(() => !Core.isLoadingScene);
        // The space in " closed" keeps the event "window_closed" out of the list. Order counts
        // too: A was closing first, and C came last.
        Assert.Equal(["A closed", "B closed", "C closed"], calls.Where(c => c.EndsWith(" closed", StringComparison.Ordinal)));
        Assert.Null(windows.currentActiveWindow);
        Assert.False(windows.blackBG.Active);
        Show("A");
        game.Click("buy");
        Assert.Contains("A buy", calls);
    }

    [Fact]
    public void A_window_that_is_removed_or_open_at_the_end_is_closed_too()
    {
        Show("A");
        // Goes round CloseWindow. The manager has to notice within a frame, tell B that it is
        // closed and make A the current window.
        Show("B").Object.Destroy();
        game.Frames(1);
        Assert.Contains("B closed", calls);
        Assert.True(windows.IsWindowCurrentlyActive("A"));
        // The test framework calls Dispose once more after the test, so TestGame has to bear being
        // disposed twice.
        game.Dispose();
        Assert.Contains("A closed", calls);
    }

    [Fact]
    public void A_question_answers_when_its_window_is_gone()
    {
        var closed = true;
        // Notes whether a window is current at the moment of the answer, which proves that the
        // answer waits for the closing.
        void Answer(string what) => calls.Add($"{what}, window {(windows.currentActiveWindow == null ? "gone" : "open")}");
        windows.ShowWindow("AllScene/WConfirmation", new WConfirmationData("Leave?", "You will lose a life", () => Answer("yes"), () => Answer("no")));
        game.Click("yes");
        game.Seconds(.3);
        Assert.Contains("yes, window gone", calls);
        Assert.DoesNotContain(calls, c => c.StartsWith("no,", StringComparison.Ordinal));
        // With Escape and the close button both ruled out, "pos" is the way left to close it.
        windows.ShowInfo(new("Note", "Only one button") { closeableByPressingBack = false, hasCloseButton = false }, () => closed = true);
        closed = false;
        game.Press(Key.Escape);
        game.Seconds(.3);
        Assert.False(game.CanClick("neg") || game.CanClick("close") || closed);
        game.Click("pos");
        game.Until(() => closed);
    }

    [Fact]
    public void Whatever_a_message_is_about_there_is_a_picture_for_it()
    {
        foreach (var plate in Enum.GetValues<Plate>())
        {
            var window = windows.ShowInfo(new("", "Words", plate));
            game.Seconds(.6);
            // Single fails on no picture as well as on two. The heart is left out by its object's
            // name, since its sprite may start with "plate_" too.
            var picture = window.Object.GetAllBelow<Image>().Single(i => i.SpriteName.StartsWith("plate_", StringComparison.Ordinal) && i.Name != "plate_heart");
            // Cuts "plate_" off the sprite and compares the rest with the lower-case name of the
            // enum value; opacity 1 means it has fully appeared.
            Assert.Equal((plate.ToString().ToLowerInvariant(), 1f), (picture.SpriteName["plate_".Length..], picture.Object.Opacity));
            game.Click("pos");
            game.Seconds(.3);
        }
    }

    /// <summary>A graphics card that has everything but one group of pictures.</summary>
    sealed class Slow(string missing) : Platform
    {
        public bool HasArrived { get; set; }
        /// <summary>
        /// Until HasArrived is set, refuses a request as soon as one of its pages has a name that
        /// begins with the missing group.
        /// </summary>
        public override bool Prepare(IReadOnlyList<TexturePage> pages) => HasArrived || !pages.Any(p => p.Name.StartsWith(missing, StringComparison.Ordinal));
    }

    /// <summary>Has its picture from the first frame on, as the row of a list.</summary>
    sealed class Row : Component
    {
        /// <summary>
        /// Adds the picture in Start, not while the window is laid out, so the window has to find
        /// pictures that come later.
        /// </summary>
        protected override void Start() => Object.Add<Image>(i => i.SpriteName = "quest_rail");
    }

    /// <summary>
    /// The late picture is part of the layout, comes from a row, or belongs to a group that the
    /// window merely names when it is registered.
    /// </summary>
    [Theory]
    [InlineData("shown")]
    [InlineData("listed")]
    [InlineData("named")]
    public void A_window_opens_when_its_pictures_are_there_and_can_be_closed_before(string how)
    {
        var card = new Slow("events-");
        using var other = TestGame.Start(new() { Platform = () => card });
        WindowBase.Register<Probe>(other.App, "Test/D", (_, ui) =>
        {
            var picture = ui.Picture(how == "shown" ? "quest_rail" : "fx_rays", 960, 540);
            if (how == "listed") picture.Object.AddChild("Row").Add<Row>();
        }, how == "named" ? ["events"] : []);
        // Asks Core again, because the field windows was read before this second game started.
        Probe Open() => Core.windowManager.ShowWindow("Test/D", calls).Get<Probe>()!;
        var first = Open();
        other.Seconds(1);
        // After a full second it is still invisible and counts as opening, since the pictures are
        // missing.
        Assert.Equal((0, true), (first.Object.Opacity, first.WindowController.isTweening));
        first.WindowController.CloseWindow();
        other.Seconds(.25);
        Assert.False(first.IsAlive);
        var second = Open();
        card.HasArrived = true;
        other.Seconds(.25);
        Assert.Equal((1, false), (second.Object.Opacity, second.WindowController.isTweening));
        Assert.Equal("D data, D activated, D open, D closed, D data, D activated, D open", Said);
    }
}

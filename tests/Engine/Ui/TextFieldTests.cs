/*
 * Types, pastes and clicks into one text field of a real GameApp and compares its text, label and
 * focus. The constructor builds canvas, field and label. Each test focuses the field by call or by
 * click, sends input through Type, which ends with one frame, and then looks at the result. xUnit
 * makes a new instance for each test, so no text, focus or clipboard carries over.
 */
using System.Numerics;
using Parlour.Engine;

namespace Parlour.Tests.Engine;

public sealed class TextFieldTests : IDisposable
{
    readonly GameApp app = new(new AppOptions { ContentFolder = ContentFolder.Find() });
    readonly TextField field;

    public TextFieldTests()
    {
        var canvas = app.Root.AddChild("Canvas");
        canvas.Add<Canvas>();
        var box = canvas.AddChild("Field");
        box.Rect = new UiRect(200, 60);
        box.Add<HitArea>();
        var words = box.AddChild("Words");
        words.Rect = new UiRect(200, 60);
        field = box.Add<TextField>(f => f.Words = words.Add<Label>(l => (l.Horizontal, l.Literal) = (Align.Start, true)));
    }

    public void Dispose() => app.Dispose();

    /// <summary>
    /// Takes strings as typed text and Keys as presses; anything else fails at the cast. All inputs
    /// arrive before the single frame, so the field has to keep their order.
    /// </summary>
    void Type(params object[] inputs)
    {
        foreach (var i in inputs)
        {
            if (i is Key key) { app.Input.KeyDown(key); app.Input.KeyUp(key); }
            else app.Input.TextTyped((string)i);
        }
        app.Step(1 / 60f);
    }

    [Fact]
    public void Writing_goes_where_the_caret_is()
    {
        field.Focus();
        // Home and x give xAda, Delete xda, Right and Backspace xa, k xka, End and ! xka!; two
        // steps left put the dash after the k.
        Type("Ada", Key.Home, "x", Key.Delete, Key.Right, Key.Backspace, "k", Key.End, "!", Key.Left, Key.Left, "-");
        Assert.Equal("xk-a!", field.Text);
        Type(Key.Escape, "nothing");
        Assert.Equal("xk-a!", field.Text);
    }

    [Fact]
    public void Letters_made_of_several_characters_stay_whole()
    {
        field.Focus();
        // The astronaut is several chars joined into one letter, and the e carries a separate
        // accent, so two Backspaces leave just the a.
        Type("a👩‍🚀e\u0301", Key.Backspace, Key.Backspace);
        Assert.Equal("a", field.Text);
        field.Limit = 2;
        Type("👩‍🚀b");
        Assert.Equal("a👩‍🚀", field.Text);
    }

    [Fact]
    public void No_letter_wears_a_million_accents()
    {
        field.Limit = 20;
        field.Focus();
        // Accents join the letter before them and would never reach the limit of 20 letters, so
        // the flood has to be dropped by another rule.
        Type("Zoe\u0308", "\u0301".PadLeft(1_000_000, '\u0301'));
        Assert.Equal("Zoe\u0308", field.Text);
    }

    [Fact]
    public void A_listener_may_shorten_the_text_and_marks_stay_plain()
    {
        // Setting Text inside the listener may call it again; the length check ends that, as four
        // characters pass it.
        field.Changed.Add(t => { if (t.Length > 4) field.Text = t[..4]; });
        field.Focus();
        Type("<b>", "xyz");
        Assert.Equal("<b>x", field.Text);
        Assert.Equal("<b>x", field.Words!.PlainText);
        app.Platform.Clipboard = "1\n2";
        field.Text = "";
        Type(Key.V);
        Assert.Equal("12", field.Text);
    }

    [Fact]
    public void A_click_puts_the_caret_between_the_letters_and_one_elsewhere_ends_writing()
    {
        field.Text = "WWWWWW";
        // 860 is the field's left edge, and two units past the second W lies nearest to the gap
        // after it. The release further left must not move the caret.
        app.Input.PointerDown(new Vector2(860 + field.Words!.PenAt(2) + 2, 540));
        app.Input.PointerUp(new Vector2(860, 540));
        app.Step(0);
        app.Step(0);
        Type("i");
        Assert.Equal("WWiWWWW", field.Text);
        app.Input.PointerDown(new Vector2(10, 10));
        app.Step(0);
        Assert.False(field.IsFocused);
    }

    [Fact]
    public void Long_text_moves_so_that_the_caret_stays_in_the_field()
    {
        field.Focus();
        Type("A name that is much too long for the field");
        // The label itself slides inside the field, so its offset is added to get the caret's
        // place within the 200 units of width.
        float Pen(int i) => field.Words!.Object.LocalPosition.X + field.Words.PenAt(i);
        Assert.InRange(Pen(field.Text.Length), 0, 200);
        Type(Key.Home);
        Assert.Equal(0, Pen(0));
    }
}

/*
 * Tests how Label reads marks, breaks lines, shrinks letters and divides text into pages. Make
 * puts each label on the canvas of a GameApp that is built for the test and disposed after it; the
 * tests then read measured results such as LineCount, PageEnd and PreferredSize. Widths for
 * Japanese text are multiples of a measured question mark, so the expected breaks can be counted
 * in letters.
 */
using System.Numerics;
using Parlour.Engine;

namespace Parlour.Tests.Engine;

public sealed class LabelTests : IDisposable
{
    readonly GameApp app = new(new AppOptions { ContentFolder = ContentFolder.Find() });
    readonly SceneObject canvas;

    public LabelTests()
    {
        canvas = app.Root.AddChild("Canvas");
        canvas.Add<Canvas>();
    }

    public void Dispose() => app.Dispose();

    Label Make(string text, float width = 400, float height = 200, Action<Label>? set = null)
    {
        var o = canvas.AddChild("Label");
        o.Rect = new UiRect(width, height);
        // The callback runs after text and style are set, so a test can add to them or override
        // them.
        return o.Add<Label>(l => { l.Text = text; l.Style = new(40, Color.White); set?.Invoke(l); });
    }

    [Theory]
    [InlineData("a<color=#FF0000>b", "ab")]
    [InlineData("<color=#FF000080>b</color>c", "bc")]
    [InlineData("5 < 6 > 4, <3 <none>", "5 < 6 > 4, <3 <none>")]
    [InlineData("<sprite name=money> 5", "[money] 5")]
    [InlineData("<sprite name=\"money\">5", "[money]5")]
    [InlineData("<size=80%><b>x</b></size><br>y", "x\ny")]
    public void Marks_are_read_and_everything_else_stays(string text, string plain) => Assert.Equal(plain, Make(text).PlainText);

    [Fact]
    public void Text_of_other_people_shows_as_written() => Assert.Equal("<b>x</b><br>", Make("<b>x</b><br>", set: l => l.Literal = true).PlainText);

    [Fact]
    public void Lines_break_at_words_and_in_Japanese_between_letters_but_not_before_a_full_stop()
    {
        var words = Make("one two three four five six", 200, set: l => l.Wrap = true);
        Assert.InRange(words.LineCount, 2, 4);
        Assert.True(words.PreferredSize.X <= 200);
        // Without a Japanese font each letter is a question mark, so nothing here depends on the machine's fonts.
        var mark = Make("?").PreferredSize.X;
        // Three letters fit, but then the full stop would begin the second line. The break
        // therefore moves one letter back, to 2 and 3 letters. The height of 52 holds a single
        // line, so the end of page 0 is the end of the first line.
        var japanese = Make("日本語。本", mark * 3.1f, 52, l => { l.Wrap = true; l.Page = 0; });
        Assert.Equal(2, japanese.LineCount);
        Assert.Equal(2, japanese.PageEnd(0));
    }

    /// <summary>
    /// The widths leave a tenth of a letter to spare. In the second case 8 letters would fit, but
    /// the phrase ends after 6. In the third 10 would fit, but the ellipsis may not begin a line,
    /// so one letter goes down with it. In the fourth the line ends after the comma, at 4.
    /// </summary>
    [Theory]
    [InlineData("となりのタイルをたたく", 8.1f, 8)]
    [InlineData("箱をたたいて開けましょう", 8.1f, 6)]
    [InlineData("箱をたたいてください…", 10.1f, 9)]
    [InlineData("ここで、お客さんを待つ", 5.1f, 4)]
    public void Japanese_lines_end_with_a_phrase_where_there_is_one(string text, float letters, int firstLine)
    {
        var mark = Make("?").PreferredSize.X;
        Assert.Equal(firstLine, Make(text, mark * letters, 52, l => (l.Wrap, l.Horizontal, l.Page) = (true, Align.Start, 0)).PageEnd(0));
    }

    [Fact]
    public void Letters_shrink_until_all_fits_but_not_below_the_limit()
    {
        var label = Make("A rather long title for such a small place", 300, 60, l => l.MinSize = 12);
        Assert.InRange(label.FittedSize, 12, 39);
        // PreferredSize is measured at the full size of 40 and has to be scaled: a text 600 wide
        // would need size 20 to fit into 300. One unit is allowed for rounding.
        Assert.True(label.PreferredSize.X * label.FittedSize / 40 <= 301);
        label.Text = "Short";
        // A shorter text gets the full size back, so fitting must start from the style and not
        // from the last result.
        Assert.Equal(40, label.FittedSize);
    }

    [Fact]
    public void Pages_hold_all_the_text_once()
    {
        var label = Make("one<br>two<br>three<br>four<br>five", 400, 110, l => l.Page = 0);
        Assert.Equal(3, label.PageCount);
        // PageEnd counts in Text, marks included: "one<br>two<br>" is 14 characters long, so page
        // 0 ends at 14 and "three" begins there. Two lines fit on a page, which makes three pages
        // of five lines.
        Assert.Equal("three", label.Text[label.PageEnd(0)..][..5]);
        Assert.Equal(label.Text.Length, label.PageEnd(2));
    }

    sealed class SecondFont : Platform
    {
        /// <summary>
        /// Offers a font from the content folder as the system's only one, so the result doesn't
        /// depend on the machine.
        /// </summary>
        public override IReadOnlyList<string> FallbackFonts => [Path.Combine(ContentFolder.Find(), "fonts", "Roboto-Black.ttf")];
    }

    [Fact]
    public void Letters_that_a_font_lacks_come_from_one_of_the_system()
    {
        using var other = new GameApp(new AppOptions { Platform = new SecondFont() });
        // The face has no font data, so the letter can only come from the fallback.
        var (face, letter) = other.Fonts.Resolve(new FontFace("without letters", ""), 'a');
        Assert.Equal(("Roboto-Black", 'a'), (face.Name, (char)letter));
    }

    [Fact]
    public void Width_comes_from_the_font_file()
    {
        var narrow = Make("iiii").PreferredSize;
        var wide = Make("WWWW").PreferredSize;
        Assert.True(wide.X > narrow.X * 2);
        // Twice as many letters must be twice as wide; 2 units are allowed for rounding.
        Assert.Equal(new Vector2(wide.X * 2, wide.Y).X, Make("WWWWWWWW").PreferredSize.X, 2f);
    }
}

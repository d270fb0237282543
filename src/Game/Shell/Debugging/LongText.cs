/*
 * Shows text in a scroll area whose content is resized to fit. Create builds the area and its
 * label and hands both to the component; setting Text then measures the label, resizes it and the
 * content, and follows the end if the reader was there.
 */
using System.Numerics;

namespace Parlour.Game.Shell;

/// <summary>Text of any length, to be read by scrolling or page by page. At its end it stays there as more comes.</summary>
sealed class LongText : Component
{
    ScrollArea area = null!;
    Label label = null!;

    public static LongText Create(Ui ui, string name, float left, float top, float width, float height)
    {
        var well = ui.Well(name, left, top, width, height, "dark");
        var text = well.ScrollBox("Lines", left + 20, top + 16, width - 64, height - 32, height - 32);
        var label = text.TextBox("", left + 20, top + 16, width - 64, 10, new(20, Color.White) { Font = "Roboto-Medium" }, Align.Start, Align.Start);
        label.MinSize = 20;
        return well.Object.Add<LongText>(t => (t.area, t.label) = (text.Object.Parent!.Get<ScrollArea>()!, label));
    }

    public string Text
    {
        get => label.Text;
        set
        {
            // Must be read before the content grows, since Range grows with it. One unit of slack
            // absorbs rounding.
            var isAtEnd = area.Offset.Y >= area.Range.Y - 1;
            label.Text = value;
            var (width, corner) = (label.Object.Rect!.Width, label.Object.Rect.AnchoredPosition + new Vector2(0, label.Object.Rect.Height / 2));
            var height = label.Measure(width).Y + 4;
            label.Object.Rect.Size = new(width, height);
            // Keeps the top edge in place: at y -100 and height 10 the top is -95, so height 210
            // moves y to -200.
            label.Object.Rect.AnchoredPosition = corner - new Vector2(0, height / 2);
            area.Content!.Rect!.Size = new(width, height);
            if (isAtEnd) area.Offset = area.Range;
        }
    }

    /// <summary>Goes on by so many pages, or back.</summary>
    public void Turn(int pages) => area.ScrollTo(area.Offset + new Vector2(0, pages * area.Object.Rect!.Height * .9f), .2f);
}

using Parlour.Engine;
using Parlour.Game.Foundation;

namespace Parlour.Game.Shell;

/// <summary>What the small questions to the player share.</summary>
static class PromptParts
{
    /// <summary>A box to tick with its words, in the middle of the panel.</summary>
    public static Toggle Tick(this Ui panel, string name, string text, float y)
    {
        const float box = 52, gap = 16;
        float room = panel.Size.X - 200, middle = panel.Corner.X + panel.Size.X / 2;
        var words = panel.Text(text, middle, y, Theme.Note, Align.Start, room);
        words.MinSize = 16;
        var left = middle - (MathF.Min(words.PreferredSize.X, room) + box + gap) / 2;
        words.Object.Rect!.AnchoredPosition += new System.Numerics.Vector2(left + box + gap + room / 2 - middle, 0);
        return panel.CheckBox(name, false, left + box / 2, y, box);
    }

    public static void Thank() => TooltipManager.Instance.ShowGotSomethingText(Phrases.Of("thanks_for_feedback", "Thanks for your feedback!"), fontSize: 64, showDuration: 4, width: 1000);
}

namespace Parlour.Game.Shell;

/// <summary>What the small questions to the player share.</summary>
static class PromptParts
{
    /// <summary>A box to tick with its words, in the middle of the panel.</summary>
    public static Toggle Tick(this Ui panel, string name, string text, float y)
    {
        const float box = 52, gap = 16;
        var room = panel.Size.X - 200;
        var wide = new SceneObject().Add<Label>(l => (l.Text, l.Style) = (text, Theme.Note)).PreferredSize.X;
        var left = panel.Corner.X + (panel.Size.X - MathF.Min(wide, room) - box - gap) / 2;
        panel.Text(text, left + box + gap, y, Theme.Note, Align.Start, room).MinSize = 16;
        return panel.CheckBox(name, false, left + box / 2, y, box);
    }

    public static void Thank() => TooltipManager.Instance.ShowGotSomethingText(Phrases.Of("thanks_for_feedback", "Thanks for your feedback!"), fontSize: 64, showDuration: 4, width: 1000);
}

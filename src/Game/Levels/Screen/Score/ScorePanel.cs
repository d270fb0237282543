/*
 * Lets the shown score run after the real one in the level's session. Create only builds the
 * pictures, and Update does nothing until Follow has set a level. After that, number, bar and
 * stars all take their state from current, which Update moves towards the session's score, so the
 * three stay in step.
 */
using Parlour.Game.Board;
using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>The score: a number that runs after it, and a bar with a star at each threshold.</summary>
public sealed class ScorePanel : Component
{
    // Share of the third star's score that the number covers in a second.
    const float Pace = .3f;
    const float BarLeft = 99, BarTop = 890, BarWidth = 274, FullAt = .97f;

    readonly List<ScoreStar> stars = [];
    Label label = null!;
    ProgressBar bar = null!;
    Ui panel;
    Level? level;
    float current, written;

    public static ScorePanel Create(Ui ui)
    {
        var panel = ui.Panel("Score panel", 61, 792, 350, 180, "window_small");
        var made = panel.Object.Add<ScorePanel>();
        made.panel = panel;
        panel.Text(Phrases.Of("ui_score", "Score"), 102, 842, Theme.Note with { Size = 27 }, Align.Start, 110).MinSize = 14;
        made.label = panel.Text("0", 372, 841, new(36, Theme.Cocoa), Align.End, 150);
        made.label.MinSize = 20;
        made.label.Object.Name = "score";
        panel.Stretched("slider_track", 93, 886, 286, 34);
        var filling = panel.Stretched("fill_gold", BarLeft, BarTop, BarWidth, 26);
        made.bar = panel.Object.Add<ProgressBar>(b => b.Filling = filling);
        return made;
    }

    /// <summary>
    /// Thresholds already reached get lit stars, so a level that starts with points sets off no
    /// sounds or sparks for them. Each call adds three more stars, so call it once for a panel.
    /// </summary>
    public void Follow(Level shown)
    {
        level = shown;
        current = level.Session.score;
        var design = level.Design;
        foreach (var threshold in (ReadOnlySpan<int>)[design.firstStarScore, design.secondStarScore, design.thirdStarScore])
            stars.Add(ScoreStar.Create(panel, threshold, BarLeft + BarWidth * ShareOf(threshold), 902, current >= threshold));
    }

    /// <summary>
    /// Reads level, so Follow must set that first. If the third star needs 1000, a score of 500
    /// gives .5 * .97 = .485, and its star stands at 99 + 274 * .485, about 232.
    /// </summary>
    float ShareOf(float score) => Math.Clamp(score / Math.Max(1, level!.Design.thirdStarScore), 0, 1) * FullAt;

    protected override void Update()
    {
        if (level == null) return;
        var target = level.Session.score;
        // Going from zero to the third star's score takes 1 / .3, about 3.3 seconds. A score that
        // drops is taken over at once.
        if (current < target) current = Math.Min(target, current + App.Time.RealDelta * Math.Max(1, level.Design.thirdStarScore) * Pace);
        else current = target;
        if (written != MathF.Round(current)) label.Text = Utilities.AddCommas(written = MathF.Round(current));
        bar.Value = ShareOf(current);
        // A star lights up when the bar has reached it, not before.
        foreach (var star in stars) if (current >= star.threshold) star.Light();
    }
}

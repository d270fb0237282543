using Parlour.Game.Shell;

namespace Parlour.Game.Levels;

/// <summary>A bar that runs out, with a glow at its end that turns from green over yellow to red.</summary>
public sealed class TimerBar : Component
{
    const float Height = 64, GlowWidth = 120;

    // Shares of the time left at which the next glow takes over.
    const float Full = .99f, Yellow = .28f, Red = .055f, Empty = .005f;

    ProgressBar bar = null!;
    Image first = null!, second = null!;
    Action timesUp = () => { };
    float width, totalTime, timeScale;

    /// <summary>Seconds that are left.</summary>
    public float timeLeft { get; private set; }

    public static TimerBar Create(Ui ui, float left, float top, float width)
    {
        var box = ui.Box("Timer", left, top, width, Height);
        return box.Object.Add<TimerBar>(t =>
        {
            t.width = width;
            t.bar = box.Bar(left, top, width);
            var glows = box.Box("Glows", left, top, width, Height);
            t.second = glows.Picture("timer_glow_yellow", left, top + Height / 2, GlowWidth);
            t.first = glows.Picture("timer_glow_green", left, top + Height / 2, GlowWidth);
            foreach (var glow in (ReadOnlySpan<Image>)[t.first, t.second]) glow.Color = Color.Clear;
        });
    }

    /// <summary>Starts it; the action runs once, when the time is up.</summary>
    public void Init(float seconds, Action timesUp, float timeScale = 1)
    {
        (totalTime, this.timesUp, this.timeScale) = (seconds, timesUp, timeScale);
        ResetTimer(1);
    }

    /// <summary>Fills it again up to a share of the whole time.</summary>
    public void ResetTimer(float share)
    {
        timeLeft = totalTime * share;
        UpdateTimerEffect();
    }

    protected override void Update()
    {
        if (timeLeft <= 0) return;
        timeLeft = Math.Max(0, timeLeft - App.Time.Delta * timeScale);
        UpdateTimerEffect();
        if (timeLeft == 0) timesUp();
    }

    void UpdateTimerEffect()
    {
        if (totalTime <= .01f) return;
        var left = timeLeft / totalTime;
        bar.Value = left;
        foreach (var glow in (ReadOnlySpan<Image>)[first, second]) glow.Object.Rect!.AnchoredPosition = new((left - .5f) * width, 0);
        var isRed = left <= Red;
        first.SpriteName = isRed ? "timer_glow_red" : "timer_glow_green";
        // Each colour fades out over the one that follows.
        second.Object.SiblingIndex = isRed ? 1 : 0;
        var (one, two) = left switch
        {
            > Full or < Empty => (0f, 0f),
            > Yellow => (1, 0),
            > Red => ((left - .1f) * 2, 1),
            _ => (1, left),
        };
        (first.Color, second.Color) = (Color.White.WithAlpha(Math.Max(0, one)), Color.White.WithAlpha(two));
    }
}

using System.Globalization;

namespace Parlour.Game.Events;

/// <summary>Bar, number and heap of the collector, which rise together when moves have come in.</summary>
sealed class CollectorCount(ButtonJar jar, ProgressBar bar)
{
    const float Longest = .8f, ForEach = .07f;

    static MovesCollector Collector => MovesCollector.Instance;

    public void Show(float count)
    {
        jar.Part = bar.Value = count / Collector.Target;
        bar.Words!.Text = string.Create(CultureInfo.InvariantCulture, $"{MathF.Round(count)} / {Collector.Target}");
    }

    /// <summary>From what the player saw last to what is there now.</summary>
    public void Rise(Action? done = null)
    {
        int from = Collector.Shown, to = Collector.Count;
        Collector.Shown = to;
        if (from >= to)
        {
            Show(to);
            done?.Invoke();
            return;
        }
        GameApp.Current.Tweens.Run(jar.Object, Math.Min(Longest, (to - from) * ForEach), t => Show(from + (to - from) * t)).WithEase(Ease.OutQuad).InRealTime().OnDone(() => done?.Invoke());
    }
}

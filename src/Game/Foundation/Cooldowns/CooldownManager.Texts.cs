using System.Globalization;

namespace Parlour.Game.Foundation;

// Durations in the player's language.
public sealed partial class CooldownManager
{
    public static string GetCooldownTextFromTimeLeft(double seconds, bool shortened) => GetCooldownTextFromTimeLeft(TimeSpan.FromSeconds(seconds), shortened);

    /// <summary>The two largest units, such as "2h 5m"; there is a longer form for labels with more room.</summary>
    public static string GetCooldownTextFromTimeLeft(TimeSpan time, bool shortened)
    {
        var length = shortened ? "" : "_long";
        return time switch
        {
            { Days: > 0 } => Phrase($"{length}_d_h", "(x)d (y)h", time.Days, time.Hours),
            { Hours: > 0 } => Phrase($"{length}_h_m", "(x)h (y)m", time.Hours, time.Minutes),
            { Minutes: > 0 } => Phrase($"{length}_m_s", "(x)m (y)s", time.Minutes, time.Seconds),
            _ => Phrase($"{length}_s", "(x)s", Math.Max(time.Seconds, 0)),
        };
    }

    /// <summary>How long something lasts, as short as it goes: "10m", "2h", "1h 45m".</summary>
    public static string GetLengthText(TimeSpan time) => time switch
    {
        { Days: > 0, Hours: > 0 } or { Days: 0, Hours: > 0, Minutes: > 0 } => GetCooldownTextFromTimeLeft(time, shortened: true),
        { Days: > 0 } => Phrase("_d", "(x)d", time.Days),
        { Hours: > 0 } => Phrase("_h", "(x)h", time.Hours),
        { Minutes: > 0 } => Phrase("_m", "(x)m", time.Minutes),
        _ => Phrase("_s", "(x)s", Math.Max(time.Seconds, 0)),
    };

    static string Phrase(string key, string fallback, int x, int y = 0) => Phrases.Of("cooldown" + key, fallback)
        .Replace("(x)", x.ToString(CultureInfo.InvariantCulture))
        .Replace("(y)", y.ToString(CultureInfo.InvariantCulture));
}
